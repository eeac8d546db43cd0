// The item service: reward strings, prices, bag, props, market and recruiting.
#include <gmock/gmock.h>

#include "app/GlobalTime.h"
#include "data/EventHub.h"
#include "data/Player.h"
#include "data/PlayerLogic.h"
#include "data/PlayerWarInfo.h"
#include "data/tables/ReadPlayerConfig.h"
#include "data/tables/ReadShopConfig.h"
#include "engine/Clock.h"
#include "protos/Mission.pb.h"
#include "protos/User.pb.h"
#include "support/Models.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Ids of rows that SetUp puts into the item table. Other rows are used by bare number further
// down, so a changed row has to be followed up in both places.
enum Prop { pill = 1001, bigPill = 1002, silverBag = 1005, warCard = 1007, letter = 1009, warRefill = 1020 };

// Fills the tables with known rows before each test. A test then asks something of the shop, plays
// the server through `requests`, and reads the callbacks back with news(), which hands over what
// was heard since the last call.
class ShopLogicTest : public Models {
 protected:
  void SetUp() override {
    Models::SetUp();
    // The fields are id, name, kind, effect of one piece, tip, price in gold and a flag; the
    // braces give the columns they fill. Later expectations rest on these numbers: two pills
    // restore 2 x 30 energy, and two pieces of 1020 cost 2 x 10 gold.
    rows(40, {1, 2, 3, 4, 5, 9, 12},
         "1001,小还丹,ENERGY,30,,10,1\n1002,大还丹,ENERGY,50,,20,1\n1003,微还丹,ENERGY,20,,5,1\n"
         "1005,银袋,SILVER,5000,,50,1\n1007,战令,WARTIME,1,,20,1\n1009,推荐书,RECOMMENDATION,1,,300,0\n"
         "1013,兵书,GENERAL_EXP,200,,0,1\n1020,争霸补给,BUY_WARTIME,1,,10,1\n1022,更名帖,NICKNAME,1,,0,1\n"
         "1033,新手礼包,GIFT,1,内有物资,0,1\n1034,号角,HORN,1,喊话,0,0\n");
    // The 550 of the second row is the recruiting price expected once a reply has set the ratio to
    // 2.
    rows(45, {1, 2, 3, 4}, "1,1,300,1\n2,2,550,2\n");
    rows(83, {2, 3}, "FREE_ZHAOXIAN_2,20\n");
    ReadShopConfig::getInstance()->createShopConfig();
    ReadPlayerConfig::getInstance()->createPlayerConfig();
  }

  // Spells the bag as "id x amount" entries, each followed by a space, so that one comparison
  // covers contents, amounts and order.
  static std::string bag() {
    std::string all;
    for (int i = 0; i < shop().getBagShopCount(); ++i)
      all += std::to_string(shop().getBagItemByIdx(i)->getId()) + "x" + std::to_string(shop().getBagItemCountByIdx(i)) +
             " ";
    return all;
  }

  // The callback keeps the bare pointer until the reply arrives, so pass a string literal and not
  // the text of a temporary.
  ShopLogic::Then hear(const char* what) {
    return [this, what] { heard.push_back(what); };
  }
  const ShopLogic::ItemReply hearStatus = [this](const ItemResponse& reply) {
    heard.push_back("status " + std::to_string(reply.status()));
  };
};

// One item is reused for the whole string on purpose: the zeros expected after "1-7-1-12-4" show
// that level and star are reset and don't leak into the next item. The loop ends at the first
// index that yields nothing.
std::string read(const std::string& rewards) {
  std::string text;
  GIFTS_ITEM item;
  for (int i = 0; ShopLogic::genGiftItemByStr(rewards, i, &item); ++i)
    for (const int number : {item.type, item.id, item.count, item.level, item.star})
      text += std::to_string(number) + ' ';
  return text;
}

ItemResponse itemReply(int status) {
  ItemResponse reply;
  reply.set_status(status);
  return reply;
}

}  // namespace

// Pieces are split at '|' and fields at '-'. An empty piece yields no item and takes no index, but
// it does count unless it comes last: "8-0-100||9-0-5" gives two items and a count of 3, while
// "6-1001-3|" counts 1.
TEST_F(ShopLogicTest, ReadsRewardStrings) {
  // Numbers are read leniently. Blanks and a plus sign are accepted, letters after the digits are
  // dropped, a field without digits is 0, and too large a number stops at INT_MAX. Since empty
  // fields are skipped, "6--3" means 6 and 3, not a negative number. A sixth field is ignored.
  const struct {
    const char *text, *items;
    int count;
  } cases[] = {
      {"", "", 0},
      {"6-1001-3", "6 1001 3 0 0 ", 1},
      {"6-1001-3|", "6 1001 3 0 0 ", 1},
      {"1-7-1-12-4-99|8-0-5000", "1 7 1 12 4 8 0 5000 0 0 ", 2},
      {"8-0-100||9-0-5", "8 0 100 0 0 9 0 5 0 0 ", 3},
      {"6-1001-3| 8-0-\t+5000", "6 1001 3 0 0 8 0 5000 0 0 ", 2},
      {"|6-1", "6 1 0 0 0 ", 2},
      {"6--3", "6 3 0 0 0 ", 1},
      {"x-12y-99999999999999999999", "0 12 2147483647 0 0 ", 1},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.text);
    EXPECT_EQ(read(c.text), c.items);
    EXPECT_EQ(ShopLogic::genGiftCountByStr(c.text), c.count);
  }
  // A negative index is refused before the item is written, so the 5 put there survives.
  GIFTS_ITEM item{.type = 5};
  EXPECT_FALSE(ShopLogic::genGiftItemByStr("6-1", -1, &item));
  EXPECT_EQ(item.type, 5);
}

// Names and pictures come from a different table for each reward type, while silver and the box
// have fixed pictures. A level and star in the string win over the table: general 7 has 5 stars,
// but "1-7-1-12-6" shows 6 and puts the level before the name.
TEST_F(ShopLogicTest, DescribesRewards) {
  rows(21, {1, 2, 7, 9}, "7,关羽,5,f7.png\n");
  rows(31, {1, 2, 4, 6}, "8,青龙刀,4,f8.png\n");
  rows(42, {1, 4, 5}, "5,玉片,c5.png\n");
  // SetUp builds the shop and player configs but not this one, so it is built here, after its
  // rows.
  ReadCardConfig::getInstance()->createCardConfig();
  const struct {
    const char *item, *name, *image;
    int star;
  } cases[] = {{"1-7-1", "关羽", "f7.png", 5},
               {"1-7-1-12-6", "12级关羽", "f7.png", 6},
               {"2-8-1", "青龙刀", "f8.png", 4},
               {"6-1001-3", "小还丹", "", 0},
               {"7-5-1", "玉片", "c5.png", 0},
               {"8-0-5000", "银币5000", "D_yinbi_01.png", 0},
               {"50-1-1", "宝箱", "D_qianxiang_01.png", 0},
               {"1-99-1", "", "", 0},
               {"99-1-1", "", "", 0}};
  for (const auto& c : cases) {
    SCOPED_TRACE(c.item);
    GIFTS_ITEM_INFO info;
    // An unknown id or type still succeeds and leaves the texts empty. Success therefore means
    // that the string held an item, not that a table knows it.
    ASSERT_TRUE(ShopLogic::genGiftsItemInfo(c.item, 0, &info));
    EXPECT_EQ(info.name, c.name);
    EXPECT_EQ(info.imageName, c.image);
    EXPECT_EQ(info.star, c.star);
    // Without stars there is no frame, so callers must expect a null pointer here.
    EXPECT_EQ(info.starFrame != nullptr, c.star > 0);
  }
}

// The string mixes items, cards and sums of money, and ends in a box and a broken piece that must
// not disturb the rest. The flag decides whether the sums are added as well.
TEST_F(ShopLogicTest, GivesRewardsToThePlayer) {
  const std::string rewards = "9-0-50|6-1001-2|1-7-3|4-8-1|7-5-9|10-0-4|11-0-5|12-0-6|8-0-7|13-0-8|50-1-1|-6";
  shop().updatePlayerInfoByChargeGiftInfo(rewards, true);
  EXPECT_EQ(bag(), "1001x2 ");
  // Three from "1-7-3" and one from "4-8-1".
  EXPECT_EQ(player().getCardCount(), 4);
  // With the flag set, items and cards arrive but the 50 gold of "9-0-50" does not.
  EXPECT_EQ(player().getGoldCount(), 0);
  shop().updatePlayerInfoByChargeGiftInfo(rewards, false);
  EXPECT_EQ(bag(), "1001x4 ");
  // The sums appear once although the rewards were given twice, so the first call added none of
  // them. The last number stays 0 in spite of "13-0-8".
  const int numbers[] = {player().getGoldCount(), player().getSalaryValue(),    player().getRefineCount(),
                         player().getCoinCount(), player().getKnowledgeCount(), player().getArmyFeeValue()};
  EXPECT_THAT(numbers, ElementsAre(50, 4, 5, 7, 6, 0));
}

// One gold stands for 100 silver, and a started hundred costs a whole gold. With 1000 silver in
// hand, a price of 1201 lacks 201, which takes 3 gold, one more than the player has.
TEST_F(ShopLogicTest, GoldCoversMissingSilver) {
  player().setCoinCount(1000);
  player().setGoldCount(2);
  // The extreme prices guard the arithmetic. INT_MIN less the silver in hand would overflow an
  // int, and INT_MAX lacks 2147482647, which rounds up to 21474827 gold.
  const struct {
    int price;
    bool missing;
    int gold;
    bool covered;
  } cases[] = {{1000, false, 0, true}, {1001, true, 1, true},     {1200, true, 2, true},
               {1201, true, 3, false}, {INT_MIN, false, 0, true}, {INT_MAX, true, 21474827, false}};
  for (const auto& c : cases) {
    SCOPED_TRACE(c.price);
    EXPECT_EQ(shop().getIsNeedDui(c.price), c.missing);
    EXPECT_EQ(shop().getNeedGoldForCorn(c.price), c.gold);
    EXPECT_EQ(shop().getIsDuiEnouch(c.price), c.covered);
  }
  EXPECT_EQ(shop().getCornByGolden(3), 300);
  // The product is held at INT_MAX instead of wrapping round to a negative amount.
  EXPECT_EQ(shop().getCornByGolden(INT_MAX), INT_MAX);
}

TEST_F(ShopLogicTest, TheBagFollowsServerAndUse) {
  EXPECT_EQ(shop().getBagItemByIdx(0), nullptr);
  EXPECT_TRUE(shop().requestBagListIfNeed(hear("bag")));
  ItemResponse reply;
  // The letter has amount 0 and must not become an entry.
  for (const auto& [id, amount] : {std::pair(pill, 2), std::pair(letter, 0), std::pair(silverBag, 1)}) {
    Item* item = reply.add_item();
    item->set_icid(id);
    item->set_amount(amount);
  }
  requests.take(cmd::bag);
  requests.answer(reply);
  EXPECT_THAT(news(), ElementsAre("bag"));
  EXPECT_EQ(bag(), "1001x2 1005x1 ");
  // Once a list has arrived, neither way of asking sends another request.
  EXPECT_FALSE(shop().requestBagListIfNeed());
  shop().requestBagListIfNeedEmpty();
  EXPECT_EQ(requests.count(), 0u);

  // Taking the last pieces removes the entry, and taking from a prop that isn't there creates
  // none. Adding INT_MAX to 3 stays at INT_MAX.
  shop().addToBag(pill, -2);
  shop().addToBag(letter, -1);
  shop().addToBag(warCard, 3);
  shop().addToBag(warCard, INT_MAX);
  EXPECT_EQ(bag(), "1005x1 1007x2147483647 ");
  // Two entries are left, so index 2 is just past the end. Bad indexes give null or 0 and are no
  // error.
  EXPECT_EQ(shop().getBagItemByIdx(2), nullptr);
  EXPECT_EQ(shop().getBagItemCountByIdx(-1), 0);
}

// A refusal usually explains itself in the tip. Energy props are refused only at the maximum: 100
// of 100 is full, while 99 will do even though most of the pill is lost.
TEST_F(ShopLogicTest, SaysWhetherAPropCanBeUsed) {
  player().setEnergyMax(100);
  const struct {
    int prop, energy;
    ShopLogic::PropUse use;
    const char* tip;
  } cases[] = {
      {pill, 100, ShopLogic::propRefused, "您当前体力充沛"},
      {pill, 99, ShopLogic::propApplies, ""},
      {silverBag, 100, ShopLogic::propApplies, ""},
      {warRefill, 0, ShopLogic::propRefused, "争霸次数达到上线"},
      {1013, 0, ShopLogic::propForGeneral, ""},
      {1022, 0, ShopLogic::propRenames, ""},
      {1033, 0, ShopLogic::propOther, "内有物资"},
      {1034, 0, ShopLogic::propRefused, "喊话"},
      {1, 0, ShopLogic::propRefused, ""},
  };
  for (const auto& c : cases) {
    SCOPED_TRACE(c.prop);
    player().setEnergyCur(c.energy);
    // Some outcomes leave the tip alone, so the text of the case before would otherwise show up in
    // this one.
    shop().setUsePropsTip("");
    // The last case asks for an id that has no row, and this too must end in a plain refusal.
    EXPECT_EQ(shop().canEffectProps(ReadShopConfig::getInstance()->getItemConfigById(c.prop)), c.use);
    EXPECT_EQ(shop().getUsePropsTip(), c.tip);
  }
}

// The effect, the tip and the bag change when the reply has status 0, not when the request goes
// out.
TEST_F(ShopLogicTest, UsesPropsWhenTheServerAgrees) {
  player().setEnergyMax(100);
  player().setEnergyCur(20);
  player().setGoldCount(100);
  player().getWarInfo()->setMaxWarTimes(15);
  player().getWarInfo()->setRemainWarTime(13);
  shop().addToBag(pill, 5);

  shop().requestUseShop(pill, 2, hearStatus);
  EXPECT_EQ(requests.take(cmd::useItem).amount(), 2);
  requests.answer(itemReply(0));
  // 20 + 2 x 30, still below the maximum of 100.
  EXPECT_EQ(player().getEnergyCur(), 80);
  EXPECT_EQ(shop().getUsePropsTip(), "体力增加60");
  EXPECT_EQ(bag(), "1001x3 ");
  shop().requestUseShop(pill, 1, hearStatus);
  requests.answer(itemReply(0));
  // 80 + 30 would pass the maximum, so the tip reports a full bar instead of the amount.
  EXPECT_EQ(shop().getUsePropsTip(), "体力已经加满");
  shop().requestUseShop(pill, 1, hearStatus);
  requests.answer(itemReply(3));
  // Status 3 costs nothing: the bag stays at the two pills left by the use before. The callback
  // hears of the refusal all the same.
  EXPECT_EQ(bag(), "1001x2 ");
  EXPECT_THAT(news(), ElementsAre("status 0", "status 0", "status 3"));

  // Buying and using in one step never touches the bag. Two pieces cost 2 x 10 of the 100 gold,
  // and 13 + 2 reaches the maximum of 15, hence the tip.
  shop().requestBuyUseShop(warRefill, 2, hearStatus);
  requests.take(cmd::buyAndUseItem);
  requests.answer(itemReply(0));
  EXPECT_EQ(player().getGoldCount(), 80);
  EXPECT_EQ(shop().getUsePropsTip(), "争霸次数加到最大15");
  EXPECT_THAT(news(), ElementsAre("status 0"));
}

TEST_F(ShopLogicTest, ExperiencePropsNeedACardAndTheServersConsent) {
  shop().addToBag(1013, 2);
  // With neither a general nor the other id there is no target. Nothing is sent and the callback
  // stays silent, so news() holds two entries at the end and not three.
  shop().requestUseExpCard(1013, 1, 0, 0, hearStatus);
  EXPECT_EQ(requests.count(), 0u);
  shop().requestUseExpCard(1013, 1, 7, 8, hearStatus);
  const ItemRequest asked = requests.take(cmd::useItem);
  EXPECT_EQ(asked.ugid(), 7);
  // When both ids are given the first one wins, and the second is not sent at all.
  EXPECT_FALSE(asked.has_ueid());
  requests.answer(itemReply(1));
  EXPECT_EQ(bag(), "1013x2 ");
  shop().requestUseExpCard(1013, 1, 0, 8, hearStatus);
  EXPECT_EQ(requests.take(cmd::useItem).ueid(), 8);
  requests.answer(itemReply(0));
  EXPECT_EQ(bag(), "1013x1 ");
  // The experience has changed a card, so the current team is marked for an update.
  EXPECT_EQ(TeamLogic::getInstance()->getNeedUpdateCurTeam(), 1);
  EXPECT_THAT(news(), ElementsAre("status 1", "status 0"));
}

TEST_F(ShopLogicTest, SortsProps) {
  shop().addToBag(bigPill, 3);
  shop().addToBag(pill, 1);
  // A reference to the config's own list: sortProps reorders it in place, and ids() reads the new
  // order from it.
  std::vector<ItemConfig*>& pills = ReadShopConfig::getInstance()->EnergyProps;
  const auto ids = [&] {
    std::vector<int> all;
    for (const ItemConfig* prop : pills) all.push_back(prop->getId());
    return all;
  };
  // 3 + 1 pieces; 1003 is in the list but not in the bag and adds nothing.
  EXPECT_EQ(shop().getPropsCount(pills), 4);
  shop().sortProps(pills, true);
  // With true, props in the bag come first, which sends 1003 to the end although it is the
  // weakest. With false it leads again.
  EXPECT_THAT(ids(), ElementsAre(pill, bigPill, 1003));
  shop().sortProps(pills, false);
  EXPECT_THAT(ids(), ElementsAre(1003, pill, bigPill));
}

TEST_F(ShopLogicTest, SortsOffersIntoTabsAndSells) {
  ShopResponse list;
  // Id 10 stands in two tabs, so an offer is known by tab and id together. Tab 5 is unknown and
  // its offer is dropped.
  for (const auto& [tab, id] : {std::pair(1, 10), std::pair(2, 10), std::pair(2, 11), std::pair(5, 12)}) {
    ShopBaseInfo* offer = list.add_shopinfo()->mutable_baseinfo();
    offer->set_type(tab);
    offer->set_id(id);
    offer->set_salepricetype(rewardSilver);
    offer->set_salepricevalue(500);
    offer->set_timeslimit(2);
  }
  EXPECT_TRUE(shop().requestShopListIfEmpty(hear("offers")));
  requests.take(cmd::shopOffers);
  requests.answer(list);
  EXPECT_FALSE(shop().requestShopListIfEmpty());
  EXPECT_EQ(shop().getShopCount(saleTab), 1);
  EXPECT_EQ(shop().getShopCount(normalTab), 2);
  EXPECT_EQ(shop().getShopCount(5), 0);
  EXPECT_EQ(shop().getShopItemByIdx(normalTab, 2), nullptr);
  EXPECT_EQ(ShopLogic::getShopPriceByCfg(*shop().getShopItemByIdx(normalTab, 0)).type, coinSilver);

  // The reply tells the player's own price and what he has bought.
  const ShopLogic::ShopReply sold = [this](const ShopResponse& reply) {
    // The error code is looked at before the limit, so a reply with neither an error nor the limit
    // flag reads as "beyond the limit".
    heard.push_back(reply.errocode() ? reply.errorstring() : reply.isinlimit() ? "bought" : "beyond the limit");
  };
  shop().requestBuyShop(normalTab, 10, 1, sold);
  EXPECT_EQ(requests.take(cmd::buyShopItem).marketid(), 10);
  ShopResponse bought;
  ShopBuyInfo* own = bought.add_shopinfo()->mutable_buyinfo();
  // Type 2 and id 10 point at the offer in the normal tab. Its price changes from 500 silver to 9
  // gold, and one of the two allowed purchases is used up.
  own->set_type(2);
  own->set_id(10);
  own->set_totalbuytimes(1);
  own->set_pricetype(rewardGold);
  own->set_pricevalue(9);
  bought.set_isinlimit(1);
  bought.mutable_dropboxinfo()->set_awardlist("6-1001-2|9-0-5");
  requests.answer(bought);
  EXPECT_THAT(news(), ElementsAre("offers", "bought"));
  EXPECT_EQ(bag(), "1001x2 ");
  // The dropped pills go into the bag, but the 5 gold from the same list are not added here.
  EXPECT_EQ(player().getGoldCount(), 0);
  const ShopPrice price = ShopLogic::getShopPriceByCfg(*shop().getShopItemByIdx(normalTab, 0));
  EXPECT_EQ(price.type, coinGold);
  EXPECT_EQ(price.value, 9);
  // A purchase is followed by a fresh request for the bag, which must be answered before the next
  // step.
  requests.take(cmd::bag);
  requests.answer(ItemResponse());

  // `own` still points into `bought`, so this changes the reply that is sent again below. Two
  // purchases reach the limit of 2 and the offer leaves its tab.
  own->set_totalbuytimes(2);
  shop().requestBuyShop(normalTab, 10, 1, sold);
  requests.answer(bought);
  EXPECT_EQ(shop().getShopCount(normalTab), 1) << "sold out for this player";
  requests.answer(0, "");
  news();

  // Both replies lack the limit flag and so refuse the sale, with and without an error code. The
  // player's gold is taken from them in either case.
  for (const int code : {0, 7}) {
    ShopResponse refused;
    refused.set_errocode(code);
    refused.set_errorstring("军衔不足");
    refused.mutable_simpleplayervalue()->set_gold(60 + code);
    shop().requestBuyShop(normalTab, 11, 1, sold);
    requests.answer(refused);
    EXPECT_EQ(player().getGoldCount(), 60 + code);
    if (requests.count()) requests.answer(0, "");  // for the bag, which is empty
  }
  EXPECT_THAT(news(), ElementsAre("beyond the limit", "军衔不足"));
}

TEST_F(ShopLogicTest, AsksForHourlyListsWhenTheClockStrikes) {
  // The start of the next full hour: 10000 gives 10000 - 2800 + 3600 = 10800.
  const int64_t now = GlobalTime::getInstance()->getNowTime(), hour = now - now % 3600 + 3600;
  GlobalTime::getInstance()->checkTime(hour + 1800);
  // The last two times are just a minute apart but lie in different hours. What counts is the hour
  // on the clock, not the time since the last request.
  for (const auto& [time, asks] : {std::pair(hour + 1800, 1), std::pair(hour + 3540, 0), std::pair(hour + 3600, 1)}) {
    SCOPED_TRACE(time - hour);
    GlobalTime::getInstance()->checkTime(time);
    shop().requestBuyLogIfNeed();
    shop().requestZxListIfNeed();
    // Two lists are asked for, hence two requests or none. Stopping here on a mismatch keeps the
    // loop below from answering requests that were never sent.
    ASSERT_EQ(requests.count(), 2u * asks);
    for (int i = 0; i < 2 * asks; ++i) requests.answer(ShopResponse());
  }
}

TEST_F(ShopLogicTest, KnowsWhatADrawCosts) {
  const int64_t now = GlobalTime::getInstance()->getNowTime();
  LoadDataResponse load;
  // Server ids are one above the kinds used by the shop, so id 3 below sets up kind 2. Id 0 and
  // INT_MIN fit no kind and must be ignored, which leaves kind 4 without an offer.
  for (int id = 0; id < 6; ++id) {
    EnlistConf* offer = load.add_enlistconflist();
    offer->set_id(id == 5 ? INT_MIN : id);
    offer->set_freetype(1);
    offer->set_freetimes(3);
    offer->set_freeinterval(10);
    offer->set_silver(500);
    offer->set_gold(id == 2 ? 100 : 0);
    UserEnlist* state = load.add_uelist();
    state->set_id(id);
    state->set_freetimes(id == 3 ? 3 : 2);
    // The interval of 10 is in minutes: 600 seconds are enough, 599 are not.
    state->set_lastdonefreetime(now - (id == 4 ? 599 : 600));
  }
  shop().setZxDataFormLoadData(load);
  EXPECT_TRUE(shop().getZxIsFree(0));
  EXPECT_FALSE(shop().getZxIsFree(1)) << "opens at level 20";
  EXPECT_EQ(shop().getZxFreeLvLimit(1), 20);
  EXPECT_FALSE(shop().getZxIsFree(2)) << "all used";
  EXPECT_FALSE(shop().getZxIsFree(3)) << "a second early";
  EXPECT_FALSE(shop().getZxIsFree(4));
  const auto price = [](int kind) {
    const ShopPrice price = shop().getZxNeedCorn(kind);
    return std::to_string(price.type) + ":" + std::to_string(price.value);
  };
  // Type 1 is gold and 2 is silver. Kind 3 ignores the 500 silver of its offer and costs 300 gold,
  // and kind 4 without an offer gives 0:0.
  EXPECT_EQ(price(0) + " " + price(1) + " " + price(3) + " " + price(4), "2:500 1:100 1:300 0:0");

  // Paid with letters, which the reply doesn't count.
  shop().addToBag(letter, 5);
  shop().requestZx(3, 2, hear("recruited"));
  // Kind 3 goes out as 4, the same shift by one as in the loaded data.
  EXPECT_EQ(requests.take(cmd::recruit).type(), 4);
  ShopResponse drawn;
  drawn.mutable_general()->set_cardtypeid(77);
  drawn.mutable_userenlist()->set_id(4);
  drawn.mutable_userenlist()->set_enlistratio(2);
  requests.answer(drawn);
  EXPECT_EQ(shop().getJxlProposCountInBag(), 3);
  EXPECT_EQ(shop().getZxCardGeneral()->cardtypeid(), 77);
  EXPECT_EQ(price(3), "1:550");
  EXPECT_EQ(shop().getJxlPropos(), 2);
  EXPECT_THAT(news(), ElementsAre("recruited"));
}
