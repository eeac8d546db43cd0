// The market with the army shop, recruiting, payments. Offers and prices are those of the packaged tables.
//   charge 30   a payment of 30 yuan arrives from everybody who plays
#include "server/Shop.h"

#include <algorithm>
#include <stdexcept>

#include "protos/Shop.pb.h"
#include "server/Mail.h"
#include "server/Rewards.h"
#include "server/Tables.h"

namespace server {
namespace {

constexpr int offerTable = 43, drawTable = 45, vipTable = 80, firstGiftTable = 81;
constexpr int goldReward = 9, silverReward = 8, armyPayReward = 13;
constexpr int letter = 1009, silverForGold = 100;
constexpr int letterKind = 4;

// Kept with each player and empty at first; drawsOf fills the draws when they are first needed.
struct Customer {
  std::map<int, ShopBuyInfo> purchases;  // by offer
  std::vector<UserEnlist> draws;
  // Counts free and paid draws alike, to choose whose turn it is.
  std::map<int, size_t> drawn;  // by kind of draw
};

// Takes what something costs; false when the player hasn't got it.
bool take(Belongings& belongings, int coin, int price, SimplePlayerValue& changes) {
  // Any coin but silver and army pay is taken as gold.
  if (coin != silverReward && coin != armyPayReward) return pay(belongings, price, changes);
  // A reference, not a copy: after the cost is taken it shows the new balance, and that total, not
  // the difference, is what the client is told.
  const PlayerValue& value = belongings.value;
  if ((coin == silverReward ? value.coin() : value.armyfeevalue()) < price) return false;
  if (coin == silverReward) {
    belongings.value.set_coin(value.coin() - price);
    changes.set_coin(value.coin());
  } else {
    belongings.value.set_armyfeevalue(value.armyfeevalue() - price);
    changes.set_armyfeevalue(value.armyfeevalue());
  }
  return true;
}

// --- The market

void describe(const Cells& row, ShopBaseInfo& offer) {
  // An absent cell gives an empty text, where at alone would throw.
  const auto text = [&](int column) { return row.contains(column) ? row.at(column) : ""; };
  offer.set_id(number(row, 1));
  offer.set_ishot(number(row, 3));
  offer.set_isnew(number(row, 4));
  offer.set_type(number(row, 5));
  offer.set_name(text(6));
  offer.set_imgname(text(7));
  offer.set_imgtype(6);
  offer.set_description(text(8));
  offer.set_showaward(text(9));
  // The old price is sent only if it differs from the sale price: 100 against 80 shows both, 80
  // against 80 only the sale price.
  if (number(row, 11) != number(row, 13)) {  // a discount
    offer.set_initpricetype(number(row, 10));
    offer.set_initpricevalue(number(row, 11));
  }
  offer.set_salepricetype(number(row, 12));
  offer.set_salepricevalue(number(row, 13));
  offer.set_timesperday(number(row, 15));
  offer.set_timeslimit(number(row, 16));
  offer.set_viplimit(number(row, 17));
  offer.set_lvlimit(number(row, 19));
  offer.set_gradelimit(number(row, 20));
}

const Answer offers(cmd::shopOffers, [](Player& player, const ShopRequest&, ShopResponse& answer) {
  for (const auto& [id, row] : rowsOf(offerTable)) {
    ShopItemInfo& offer = *answer.add_shopinfo();
    describe(row, *offer.mutable_baseinfo());
    const auto& purchases = player.state<Customer>().purchases;
    // An offer that he has never tried to buy goes out without purchase data.
    if (purchases.contains(id)) *offer.mutable_buyinfo() = purchases.at(id);
  }
});

const Answer purchases(cmd::shopPurchases, [](Player& player, const ShopRequest&, ShopResponse& answer) {
  for (const auto& [id, purchase] : player.state<Customer>().purchases)
    *answer.add_shopinfo()->mutable_buyinfo() = purchase;
});

void sell(Player& player, const ShopRequest& asked, ShopResponse& answer) {
  // An unknown offer is refused outright. A used up limit or an empty purse is told in fields of
  // the answer instead, and the reply still counts as a success.
  const auto row = rowsOf(offerTable).find(asked.marketid());
  if (row == rowsOf(offerTable).end()) throw Refusal{"没有这件商品", 3};
  ShopBaseInfo offer;
  describe(row->second, offer);
  // Makes the entry if there is none, so even an attempt that fails leaves one with zero counts.
  ShopBuyInfo& purchase = player.state<Customer>().purchases[offer.id()];
  purchase.set_type(offer.type());
  purchase.set_id(offer.id());
  // Zero purchases a day means no limit. This is checked before the price, so he loses nothing
  // when the limit is reached.
  if (offer.timesperday() && purchase.todaybuytimes() >= offer.timesperday()) {
    answer.set_isinlimit(0);
    return;
  }
  SimplePlayerValue& changes = *answer.mutable_simpleplayervalue();
  // Paid before anything is granted: if he lacks the money, he keeps what he has and gets nothing.
  if (!take(belongingsOf(player), offer.salepricetype(), offer.salepricevalue(), changes)) {
    answer.set_errocode(1);
    answer.set_errorstring(offer.salepricetype() == armyPayReward ? "军饷不足" : "元宝或银币不足");
    return;
  }
  grant(belongingsOf(player), offer.showaward(), changes);
  purchase.set_todaybuytimes(purchase.todaybuytimes() + 1);
  purchase.set_totalbuytimes(purchase.totalbuytimes() + 1);
  // True from the purchase that uses up the limit: with three a day, the third sets it.
  purchase.set_cannotbuy(offer.timesperday() && purchase.todaybuytimes() >= offer.timesperday());
  answer.set_isinlimit(1);
  answer.mutable_dropboxinfo()->set_awardlist(offer.showaward());
  *answer.add_shopinfo()->mutable_buyinfo() = purchase;
}
// One seller for both commands; the offer's own coin decides what is taken, not the command.
const Answer buy(cmd::buyShopItem, sell), buyForArmyPay(cmd::buyGuildShopItem, sell);

const Answer exchange(cmd::exchangeGold, [](Player& player, const ShopRequest& asked, ShopResponse& answer) {
  Belongings& belongings = belongingsOf(player);
  // The amount is tested first, so pay isn't asked for nothing or for a negative sum. For 5 gold
  // he gets 500 silver.
  if (asked.amount() <= 0 || !pay(belongings, asked.amount(), *answer.mutable_simpleplayervalue()))
    throw Refusal{"元宝不足", 3};
  belongings.value.set_coin(belongings.value.coin() + asked.amount() * silverForGold);
  answer.mutable_simpleplayervalue()->set_coin(belongings.value.coin());
});

// --- Recruiting

constexpr struct {
  // The interval is in minutes. Free type 0 is never free, 1 is free a limited number of times, 2
  // whenever the interval has passed. So the first kind costs 2000 silver, with five free draws at
  // least 10 minutes apart; the second costs 100 gold and is free once in 24 hours. The fourth has
  // no price here, since it takes a letter or a price from the table.
  int silver, gold, freeType, freeTimes, interval;
} kinds[] = {{2000, 0, 1, 5, 10}, {0, 100, 2, 0, 24 * 60}, {0, 280, 2, 0, 72 * 60}, {0, 0, 0, 0, 0}};
constexpr const char* recruits[][3] = {{"1-1007-1-1-4", "1-2006-1-1-4", "1-3006-1-1-4"},  // in turn
                                       {"1-1005-1-1-5", "1-2003-1-1-5", "1-3005-1-1-5"},
                                       {"1-1004-1-1-5", "1-2002-1-1-5", "1-3002-1-1-5"},
                                       {"1-1003-1-1-4", "1-2004-1-1-5", "1-3009-1-1-5"}};

std::vector<UserEnlist>& drawsOf(Player& player) {
  auto& draws = player.state<Customer>().draws;
  // Filled up to one entry for each kind, with ids from 1, so that a kind's draw is found at its
  // number less one.
  while (draws.size() < std::size(kinds)) {
    UserEnlist& draw = draws.emplace_back();
    draw.set_id(static_cast<int>(draws.size()));
    draw.set_enlistratio(1);
  }
  return draws;
}

// A template because the recruiting screen and the loading of a player's data have different
// response types with the same two lists.
template <class Reply>
void describeRecruiting(Player& player, Reply& reply) {
  for (const UserEnlist& draw : drawsOf(player)) *reply.add_uelist() = draw;
  for (size_t i = 0; i < std::size(kinds); ++i) {
    EnlistConf& offer = *reply.add_enlistconflist();
    offer.set_id(static_cast<int>(i) + 1);
    offer.set_silver(kinds[i].silver);
    offer.set_gold(kinds[i].gold);
    offer.set_freetype(kinds[i].freeType);
    offer.set_freetimes(kinds[i].freeTimes);
    offer.set_freeinterval(kinds[i].interval);
  }
}

const Answer recruiting(cmd::recruitList, [](Player& player, const ShopRequest&, ShopResponse& answer) {
  describeRecruiting(player, answer);
});

const Answer recruit(cmd::recruit, [](Player& player, const ShopRequest& asked, ShopResponse& answer) {
  // Must come before the indexing below, which uses the client's number less one in three arrays.
  if (asked.type() < 1 || asked.type() > static_cast<int>(std::size(kinds))) throw Refusal{"没有这种招贤", 3};
  Belongings& belongings = belongingsOf(player);
  SimplePlayerValue& changes = *answer.mutable_simpleplayervalue();
  const auto& kind = kinds[asked.type() - 1];
  UserEnlist& draw = drawsOf(player)[asked.type() - 1];
  const int64_t now = server::now();
  // The time of the last free draw starts at zero, so the first is free at once. After one at
  // 9:30:00 the first kind is free again at 9:40:00, until its five are used; for type 2 the
  // number of times isn't looked at.
  const bool isFree = kind.freeType != 0 && now - draw.lastdonefreetime() >= kind.interval * 60 &&
                      (kind.freeType == 2 || draw.freetimes() < kind.freeTimes);
  if (isFree) {
    draw.set_lastdonefreetime(now);
    draw.set_freetimes(draw.freetimes() + 1);
  } else if (asked.type() != letterKind || !takeProp(belongings, letter, 1)) {
    // Reached when the draw isn't free and, for the fourth kind, when he has no letter to give. A
    // gold price of zero means that silver is taken: the first kind asks for 2000 of it.
    const int gold = asked.type() == letterKind ? number(rowsOf(drawTable).at(1), 3) : kind.gold;
    if (!take(belongings, gold ? goldReward : silverReward, gold ? gold : kind.silver, changes))
      throw Refusal{"元宝或银币不足", 3};
  }
  draw.set_donefirstmustcard(1);
  const auto& inTurn = recruits[asked.type() - 1];
  // The counter moves on only after the cost is settled, so a refused draw doesn't use up a turn.
  // With three in a row, draws one to three give each of them and the fourth begins again.
  const std::string recruited = inTurn[player.state<Customer>().drawn[asked.type()]++ % std::size(inTurn)];
  // Has to precede the next line, which takes the last general he owns for the one just recruited.
  grant(belongings, recruited, changes);
  *answer.mutable_general() = belongings.generals.back();
  answer.mutable_dropboxinfo()->set_awardlist(recruited);
  *answer.mutable_userenlist() = draw;
});

// --- Payments

const Word charge("charge", [](Server& server, std::istream& words) {
  constexpr int goldForYuan = 10, firstGifts = 1;
  int yuan = 0;
  if (!(words >> yuan) || yuan <= 0) throw std::invalid_argument("charge");
  for (Player& player : server.players()) {
    PlayerValue& value = belongingsOf(player).value;
    ServerNoticeResponse notice;
    // Must be seen before the new sum is added, or no payment would ever look like the first.
    if (value.totalfee() == 0) {
      notice.set_gotowhere(firstGifts);
      sendAward(player, "首充大礼已经送到，请主公查收。", rowsOf(firstGiftTable).at(1).at(5).c_str());
    }
    value.set_totalfee(value.totalfee() + yuan);
    value.set_gold(value.gold() + yuan * goldForYuan);
    // The table's thresholds are in hundredths of a yuan: a total of 30 reaches every row up to
    // 3000, and the highest level among them counts. A level he already has is never lowered.
    for (const auto& [id, level] : rowsOf(vipTable))
      if (number(level, 12) <= value.totalfee() * 100) value.set_viplv(std::max(value.viplv(), number(level, 2)));
    *notice.mutable_playervalue() = value;
    notice.set_remindtext("充值" + std::to_string(yuan) + "元已到账");
    server.push(push::charged, notice);
  }
});

}  // namespace

// Lets the loading of a player's data carry the same lists as the recruiting screen.
void addRecruiting(Player& player, LoadDataResponse& load) { describeRecruiting(player, load); }

}  // namespace server
