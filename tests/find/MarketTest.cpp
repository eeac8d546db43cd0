// The black market: what is sent, what is taken and given, and when.
#include <gmock/gmock.h>

#include "Explore.h"
#include "protos/pattern.pb.h"

namespace {

// A price is a list of things parted by '|', each written type-id-count-level-star with the last
// parts optional: 8-0-3000|7-1011-2 asks for 3000 coins and two chips 1011.
MarketBuyLog offer(int id, const char* price, int type = rewardProp, int good = 1001, int count = 1) {
  MarketBuyLog row;
  row.set_marketid(id);
  row.set_consumeids(price);
  row.set_cardtype(type);
  row.set_cardid(good);
  row.set_cardamount(count);
  row.set_cardlevel(1);
  row.set_cardstar(1);
  row.set_celltype(MarketRow::currentIssue);
  row.set_isinlimit(1);
  return row;
}

ShopResponse listOf(const std::vector<MarketBuyLog>& offers) {
  ShopResponse list;
  for (const MarketBuyLog& row : offers) *list.add_mbloglist() = row;
  return list;
}

// Unlike a bare ShopResponse, this leaves the row within its limit, so a row that can't be bought
// afterwards is short of something else.
ShopResponse agreed() {
  ShopResponse reply;
  reply.set_isinlimit(1);
  return reply;
}

class MarketTest : public Explore {
 protected:
  void open(const std::vector<MarketBuyLog>& offers, int64_t end = now + 60) {
    ctr()->initFindLogic(0, FindCtr::marketEntry);
    answerLists(offers, end);
    pass(1);
  }
  // The chips are asked for first and the goods after them, and the requests must be taken in that
  // order. The two chips 1011 are what later prices draw on.
  void answerLists(const std::vector<MarketBuyLog>& offers, int64_t end = now + 60) {
    requests.take(cmd::chips);
    PatternResponse chips;
    chips.add_chips()->set_chipid(1011);
    chips.mutable_chips(0)->set_amount(2);
    requests.answer(chips);
    EXPECT_EQ(requests.take(cmd::marketGoods).markettypeid(), 1);
    ShopResponse list = listOf(offers);
    for (const char* title : {"甲", "乙"}) {
      MarketTabInfo& tab = *list.add_markettypelist();
      tab.set_title(title);
      tab.set_curendtime(end);
    }
    requests.answer(list);
  }
  // Leaves the request unanswered, so that each test decides how the server replies, or what
  // happens before it does.
  ShopRequest buy(int index) {
    ctr()->buyClikCallback(row(index));
    tap("确定");
    return requests.take(cmd::buyMarketGoods);
  }
  void choose(int index, int element, const CardGeneral& card) {
    ctr()->selectClikCallback(row(index), element);
    EXPECT_EQ(requests.take(cmd::listMarketGenerals).cardid(), card.cardtypeid());
    CardResponse page;
    *page.add_generallist() = card;
    requests.answer(page);
    pass(1);
    tap("确定");
    step();
  }
  static const MarketRow& row(int index) { return logic()->getGoodsRows().at(index); }
};

TEST_F(MarketTest, PricesAreReadItemByItem) {
  open({offer(1, "8-0-5000|1-1001-1-30-4|6-1001"), offer(2, "8-0-1|8-0-1|8-0-1|8-0-1"), offer(3, "", rewardGold, 0, -5),
        offer(4, "")});
  ASSERT_EQ(logic()->getGoodsRows().size(), 2u);  // no room for four prices, and no good takes something away
  std::vector<std::array<int, 5>> price;
  for (const auto& thing : row(0).price)
    price.push_back({thing.type, thing.id, thing.count, thing.cardLevel, thing.cardStar});
  // Level and star become 1 where they are left out, and a missing count becomes 0: 6-1001 is read
  // as 6, 1001, 0, 1, 1.
  EXPECT_EQ(price, (decltype(price){{8, 0, 5000, 1, 1}, {1, 1001, 1, 30, 4}, {6, 1001, 0, 1, 1}}));
  EXPECT_EQ(row(1).marketId, 4);
}

TEST_F(MarketTest, HeCanBuyOnlyWhatHeCanPay) {
  bag()->addToBag(1003, 2);
  // Many cases sit on the border of what he owns: 10000 coins, 100 gold, two each of item 1003 and
  // chip 1011. A card price fails while no card is chosen, and type 13 even with a count of 0.
  const std::pair<const char*, bool> cases[] = {
      {"", true},          {"8-0-10000|9-0-100", true}, {"8-0-10001", false}, {"9-0-101", false},  {"10-0-1", false},
      {"6-1003-2", true},  {"6-1003-3", false},         {"7-1011-2", true},   {"7-1011-3", false}, {"7-1012-1", false},
      {"1-1007-1", false}, {"13-0-0", false},           {"50-501-1", false}};
  for (const auto& [price, isAffordable] : cases) {
    open({offer(1, price)});
    tap(394, 328);
    EXPECT_EQ(find("确定兑换吗？") != nullptr, isAffordable) << price;
  }
}

TEST_F(MarketTest, NothingIsTakenUnlessTheServerAgrees) {
  const std::vector offers{offer(7, "8-0-3000|7-1011-2", rewardChip, 1012, 3)};
  open(offers);
  ShopResponse error;
  error.set_errocode(1);
  const std::function<void()> failures[] = {[&] { requests.answer(0, "不卖"); }, [&] { requests.answer(1, "\xff"); },
                                            [&] { requests.answer(error); }, [&] { requests.lose(); }};
  for (const auto& fail : failures) {
    buy(0);
    fail();
    if (requests.isNext(cmd::playerInfo)) {  // it may have agreed, so all is asked for
      // Two requests, playerInfo the first, are lost on purpose; the market's own two are
      // answered, so that the row is there for the next attempt.
      for (int i = 0; i < 2; ++i) requests.lose();
      answerLists(offers);
    }
    closeTip();
    EXPECT_EQ(player()->getCoinCount(), 10000);
  }
  EXPECT_EQ(buy(0).marketid(), 7);
  requests.answer(ShopResponse());
  // 10000 - 3000 coins, 2 - 2 of chip 1011, 0 + 3 of chip 1012. The bare reply has no limit flag,
  // so the row then reads 已兑换.
  EXPECT_EQ(player()->getCoinCount(), 7000);
  EXPECT_EQ(logic()->getOwnedCount({rewardChip, 1011}), 0);
  EXPECT_EQ(logic()->getOwnedCount({rewardChip, 1012}), 3);
  EXPECT_TRUE(find("已兑换"));
}

TEST_F(MarketTest, APurchaseIsBookedAsItWasAskedFor) {
  open({offer(1, "9-0-10", rewardProp, 1003, 4)});
  buy(0);
  // The list changes and the screen goes while the purchase is under way. Gold must fall by the 10
  // that was asked, to 90, and not by the new row's 90.
  logic()->initGoods(listOf({offer(2, "9-0-90")}), 1);
  removeCurrentScreen();
  requests.answer(ShopResponse());
  EXPECT_EQ(player()->getGoldCount(), 90);
  EXPECT_EQ(bag()->getBagItemCountById(1003), 4);
  EXPECT_TRUE(row(0).isInLimit);
  EXPECT_EQ(g_gameMidBg->getChildrenCount(), 0);
}

TEST_F(MarketTest, ACardIsGivenOnce) {
  MarketBuyLog trade = offer(2, "1-1007-1", rewardGeneral, 2006);
  trade.set_changedesc("继承");
  open({offer(1, "1-1007-1|1-1007-1"), trade});
  player()->setCardCount(10);
  const CardGeneral first = makeGeneral(11, 1007, 5, 40), second = makeGeneral(12, 1007);
  choose(1, 0, first);
  // With 继承 the good takes over level and star of the card that is given for it.
  EXPECT_EQ(row(1).good.cardLevel, 40);
  EXPECT_EQ(row(1).good.cardStar, 5);
  choose(0, 0, first);
  // Card 11 can fill only one place of a row, so choosing it for the second place empties the
  // first. Card 12 then goes there, which gives the order 12, 11.
  choose(0, 1, first);
  EXPECT_FALSE(logic()->isCanBuy(row(0)));
  choose(0, 0, second);

  const ShopRequest sent = buy(0);
  ASSERT_EQ(sent.generallist_size(), 2);
  EXPECT_EQ(sent.generallist(0).cardid(), 12);
  EXPECT_EQ(sent.generallist(1).cardid(), 11);
  requests.answer(agreed());
  EXPECT_EQ(player()->getCardCount(), 8);
  // Both cards are gone: row 0 has lost its choice, and row 1, which also held card 11, falls back
  // to star 1.
  EXPECT_FALSE(logic()->isCanBuy(row(0)));
  EXPECT_FALSE(logic()->isCanBuy(row(1)));
  EXPECT_EQ(row(1).good.cardStar, 1);
}

TEST_F(MarketTest, ATradedGeneralIsRevealedWithTheStarThatHeTookOver) {
  MarketBuyLog trade = offer(1, "1-1007-1", rewardGeneral, 2006);
  trade.set_changedesc("继承");
  open({trade});
  choose(0, 0, makeGeneral(11, 1007, 7, 40));
  buy(0);
  requests.answer(agreed());
  pass(1);
  EXPECT_TRUE(find("Lv.40"));
  ASSERT_TRUE(find("SH_UI_obj_11p.png"));
  EXPECT_EQ(static_cast<BitmapLabel*>(find("SH_UI_obj_11p.png")->getChildren().front())->getString(), "7");
}

TEST_F(MarketTest, TheTabChangesWithItsGoods) {
  open({offer(1, "")});
  tap("乙");
  EXPECT_EQ(requests.take(cmd::marketGoods).markettypeid(), 2);
  // A refused list leaves tab and goods as they were; the index moves once the goods have come,
  // even if there are none.
  requests.answer(0, "");
  closeTip();
  EXPECT_EQ(logic()->getMarketTabIndex(), 0);
  EXPECT_TRUE(find("小还丹"));
  tap("乙");
  requests.answer(listOf({}));
  EXPECT_EQ(logic()->getMarketTabIndex(), 1);
  EXPECT_FALSE(find("小还丹"));
}

TEST_F(MarketTest, TheCountdownRunsAndStops) {
  // 93785 s are 1 day, 2 h, 3 min and 5 s, and open() lets one second pass, hence the 4. Later the
  // clock jumps past the end, where the rest must stop at 0.
  open({}, now + 93785);
  pass(0.1f);
  EXPECT_TRUE(find("黑市活动结束时间：1天 2时 3分 4秒"));
  GlobalTime::getInstance()->checkTime(now + 100000);
  pass(1);
  EXPECT_TRUE(find("：0天 0时 0分 0秒"));
}

TEST_F(MarketTest, ThingsThatNoTableKnowsCanBeBought) {
  for (const int type : {1, 3, 6, 7, 50, 99}) {
    open({offer(1, "6-9999-0|7-9999-0", type, 9999)});
    tap(394, 328);
    EXPECT_TRUE(find("确定兑换吗？")) << type;
  }
}

TEST_F(MarketTest, CardsForAMarketThatIsGoneAreDropped) {
  open({offer(1, "1-1007-1")});
  ctr()->selectClikCallback(row(0), 0);
  removeCurrentScreen();
  CardResponse page;
  *page.add_generallist() = makeGeneral(11, 1007);
  // The cards arrive after the screen has gone, and must open nothing on g_gameMidBg.
  requests.answer(page);
  EXPECT_EQ(g_gameMidBg->getChildrenCount(), 0);
}

}  // namespace
