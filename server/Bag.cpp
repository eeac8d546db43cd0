// What is in the bag, and using it: there, or bought for the purpose.
//   props 1013 3   gives everybody who plays three of that prop
#include <algorithm>
#include <stdexcept>

#include "protos/Item.pb.h"
#include "server/Cards.h"
#include "server/Rewards.h"
#include "server/Tables.h"

namespace server {
namespace {

constexpr int levelTable = 30, itemTable = 40;
// Counted on from 3, so effectColumn is 4; a name put between them would move it.
enum { kindColumn = 3, effectColumn, priceColumn = 9 };

// Returns the table's own row, not a copy. An unknown id ends the request with a Refusal, so
// callers need no check.
const Cells& propOf(int id) {
  const auto row = rowsOf(itemTable).find(id);
  if (row == rowsOf(itemTable).end()) throw Refusal{"没有这件道具", 3};
  return row->second;
}

// The first three kinds are matched by their ending, the others by the whole word. A kind that
// matches none changes nothing, so use can call this for each prop, whatever else it did.
void apply(Belongings& belongings, const Cells& prop, int amount, SimplePlayerValue& changes) {
  PlayerValue& value = belongings.value;
  const std::string& kind = prop.at(kindColumn);
  const int effect = number(prop, effectColumn) * amount;
  if (kind.ends_with("ENERGY")) {
    // The sum stops at the maximum: 86 and an effect of 50 under a maximum of 100 give 100, and
    // the rest is lost.
    value.set_energy(std::min(value.energy() + effect, value.energymax()));
    tellStrength(value, changes);
  } else if (kind.ends_with("COURAGE")) {
    value.set_courage(std::min(value.courage() + effect, value.couragemax()));
    tellStrength(value, changes);
  } else if (kind.ends_with("WARTIME")) {
    WarInfo& standing = *value.mutable_warinfo();
    standing.set_remainwartime(std::min(standing.remainwartime() + effect, standing.maxwartimes()));
  } else if (kind == "SILVER") {
    value.set_coin(value.coin() + effect);
    changes.set_coin(value.coin());
  } else if (kind == "GIFT") {
    // The effect column plays no part here: three gifts become "8-0-15000".
    grant(belongings, "8-0-" + std::to_string(5000 * amount), changes);
  }
}

// Experience counts from the first level on. Cards that the server has made up have none, whatever their level.
template <class Card>
void addExperience(Card& card, int amount) {
  // Takes the rows for this card's stars alone, since the same level can need different experience
  // at another star.
  std::map<int, int> needed;  // by level
  for (const auto& [id, row] : rowsOf(levelTable))
    if (number(row, 3) == card.curstar()) needed[number(row, 2)] = number(row, 4);
  // Lifts a card without experience to what its level needs before adding. If level 10 needs 900,
  // a card with 0 that gains 500 ends at 1400, not 500.
  card.set_cardexp(std::max(card.cardexp(), needed[card.cardlevel()]) + amount);
  // Several levels can be gained at once. The test with contains must come first: for a level that
  // is not in the map, [] would insert 0, and the loop would never end.
  while (needed.contains(card.cardlevel() + 1) && needed[card.cardlevel() + 1] <= card.cardexp())
    card.set_cardlevel(card.cardlevel() + 1);
}

const Answer bag(cmd::bag, [](Player& player, const ItemRequest&, ItemResponse& answer) {
  for (const Item& item : belongingsOf(player).bag) *answer.add_item() = item;
});

const Answer use(cmd::useItem, [](Player& player, const ItemRequest& asked, ItemResponse& answer) {
  Belongings& belongings = belongingsOf(player);
  const Cells& prop = propOf(asked.itemid());
  // A missing, zero or negative amount counts as 1; takeProp subtracts it, so a negative one would
  // add to the bag.
  const int amount = std::max(asked.amount(), 1);
  // Both name checks stand before takeProp, so a refused name costs no prop.
  if (asked.has_nickname()) refuseBlank(asked.nickname());
  if (asked.nickname() == "刘备") throw Refusal{"这个名号已经有人使用了"};
  if (!takeProp(belongings, asked.itemid(), amount)) throw Refusal{"道具数量不足"};
  if (asked.has_nickname()) belongings.value.set_nickname(asked.nickname());
  if (asked.has_ugid()) {
    CardGeneral& card = generalOf(belongings, asked.ugid());
    addExperience(card, number(prop, effectColumn) * amount);
    // Called once the experience is added, and the reply is copied after it, so both work with the
    // card's new level.
    showInTeams(belongings, card);
    *answer.mutable_general() = card;
  }
  if (asked.has_ueid()) {
    CardEquipment& card = equipmentOf(belongings, asked.ueid());
    addExperience(card, number(prop, effectColumn) * amount);
    showInTeams(belongings, card);
    *answer.mutable_equipment() = card;
  }
  apply(belongings, prop, amount, *answer.mutable_simpleplayervalue());
  answer.set_status(0);
});

const Answer buyAndUse(cmd::buyAndUseItem, [](Player& player, const ItemRequest& asked, ItemResponse& answer) {
  Belongings& belongings = belongingsOf(player);
  const Cells& prop = propOf(asked.itemid());
  // Kept apart from the answer, because the branch for card room returns without sending it.
  // Otherwise it carries both the payment and the effect.
  SimplePlayerValue changes;
  if (!pay(belongings, number(prop, priceColumn), changes)) throw Refusal{"元宝不足", 3};
  if (prop.at(kindColumn) == "UPSTEPPACKAGE") {  // room for cards, whose reply says nothing
    belongings.value.set_extpackagecount(belongings.value.extpackagecount() + number(prop, effectColumn));
    return;
  }
  // Buys and uses exactly one; the bag is not touched, and the amount asked for is not read.
  apply(belongings, prop, 1, changes);
  *answer.mutable_simpleplayervalue() = changes;
});

const Word props("props", [](Server& server, std::istream& words) {
  int id = 0, amount = 0;
  if (!(words >> id >> amount)) throw std::invalid_argument("props");
  // Shared by all players in the loop and then dropped, so no reply carries these changes.
  SimplePlayerValue changes;
  for (Player& player : server.players())
    grant(belongingsOf(player), "6-" + std::to_string(id) + "-" + std::to_string(amount), changes);
});

}  // namespace
}  // namespace server
