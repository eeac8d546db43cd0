// War souls: what there is to obtain, and the chips for sale.
#include <algorithm>

#include "protos/Possessed.pb.h"
#include "server/Cards.h"
#include "server/Rewards.h"

namespace server {
namespace {

// An evolution keeps the general's star and level; an exchange gives a soul of its own.
constexpr struct {
  // isOpen is both shown in the list and checked in obtain; a closed offer is still listed.
  int id, isOpen;
  const char *award, *consumed;
} offers[] = {{1, 1, "1-1005-1-0-0", "1-1005-1-1-5|8-0-5000-0-0"},
              {2, 1, "1-1004-1-60-6", "6-1074-2-0-0|9-0-100-0-0"},
              {3, 0, "1-1006-1-60-6", "6-1074-50-0-0"},
              {4, 1, "6-1071-5-0-0", "8-0-2000-0-0"}};
constexpr struct {
  int id, price, vip;
  const char *picture, *award;
} chips[] = {{11, 50, 0, "props/D_jianghun_01.png", "6-1074-1-0-0"},
             {12, 200, 3, "props/D_qianxiang_01.png", "6-1074-5-0-0"}};

// Serves offers and chips alike: their row types have no names, so the list's type is deduced and
// the id is read by a generic lambda. An unknown id ends in a Refusal, so callers always get a
// row.
template <class List>
const auto& offerOf(const List& list, int id) {
  const auto offer = std::ranges::find(list, id, [](const auto& row) { return row.id; });
  if (offer == std::end(list)) throw Refusal{"没有这个战魂"};
  return *offer;
}

const Answer listOffers(cmd::soulOffers, [](Player&, const PossessedRequest&, PossessedResponse& answer) {
  for (const auto& offer : offers) {
    Possessed& entry = *answer.add_possessedlist();
    entry.set_confid(offer.id);
    entry.set_isinlimit(offer.isOpen);
    entry.set_getawardlist(offer.award);
    entry.set_consumelist(offer.consumed);
  }
});

// The offer must exist and be open before anything is paid, and the award comes after the payment.
const Answer obtain(cmd::obtainSoul, [](Player& player, const PossessedRequest& asked, PossessedResponse& answer) {
  Belongings& belongings = belongingsOf(player);
  const auto& offer = offerOf(offers, asked.confid());
  if (!offer.isOpen) throw Refusal{"尚未开启"};
  payAll(belongings, offer.consumed);
  // grant needs somewhere to write its changes; here they are not passed on to the player.
  SimplePlayerValue changes;
  if (asked.generallist_size() == 0) grant(belongings, offer.award, changes);  // else the general himself is the soul
  answer.set_isinlimit(1);
});

const Answer listChips(cmd::soulChips, [](Player&, const PossessedRequest&, PossessedResponse& answer) {
  for (const auto& chip : chips) {
    Possessed& entry = *answer.add_possessedlist();
    entry.set_confid(chip.id);
    entry.set_pricetype(9);
    entry.set_pricevalue(chip.price);
    entry.set_viplv(chip.vip);
    entry.set_getawardlist(chip.award);
    entry.set_itempic(chip.picture);
    entry.set_buttonpic("MainLayer/ZHU_UI_txt_b01.png");
  }
});

// The level is checked before pay, which already takes the price: chip 12 turns away level 2 and
// admits level 3. pay and grant write into the same message of the answer, since
// mutable_simpleplayervalue returns the existing one on the second call.
const Answer buyChip(cmd::buySoulChip, [](Player& player, const PossessedRequest& asked, PossessedResponse& answer) {
  Belongings& belongings = belongingsOf(player);
  const auto& chip = offerOf(chips, asked.confid());
  if (belongings.value.viplv() < chip.vip) throw Refusal{"贵宾等级不足"};
  if (!pay(belongings, chip.price, *answer.mutable_simpleplayervalue())) throw Refusal{"元宝不足"};
  grant(belongings, chip.award, *answer.mutable_simpleplayervalue());
  answer.mutable_dropboxinfo()->set_awardlist(chip.award);
});

}  // namespace
}  // namespace server
