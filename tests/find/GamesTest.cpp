// The hub with worship, retiring, the smithy and warm wine.
#include "card/CardListLogic.h"
#include "Explore.h"
#include "protos/Activity.pb.h"
#include "protos/Drink.pb.h"
#include "protos/Guess.pb.h"

namespace {

// --- The hub

TEST_F(Explore, APositionIsNoGame) {
  // The entries -1 and 7 are passed over, so position 1 is worship, the second of the remaining
  // games, and not the -1 that stands second in the list.
  openHub({dailySmithy, -1, 7, dailyWorship}, 1);
  requests.take(cmd::worship);
  requests.lose();
  // Position 5 is past the end of a list of two. The hub still opens, but no game is chosen and so
  // no state is asked for.
  openHub({dailySmithy, dailyWorship}, 5);
  EXPECT_EQ(requests.count(), 0u);
  EXPECT_TRUE(find("find/X_UI_icon_05.png"));
  EXPECT_FALSE(find("学徒"));
}

TEST_F(Explore, ALateStateLeavesTheChosenPanel) {
  openHub({dailyWorship, dailyRetiring});
  // The request for worship is still open when he turns to retiring. Its reply must neither bring
  // the worship panel back nor ask for anything.
  tap("find/X_UI_icon_04.png");
  requests.answer(ActivityResponse());
  EXPECT_EQ(requests.count(), 0u);
  EXPECT_TRUE(find("卸甲归田"));
  EXPECT_FALSE(find("已连续祭拜"));
}

// --- Worship and retiring

TEST_F(Explore, NoDaysOfWorshipAreClaimedBeforeTheyAreKnown) {
  openHub({dailyWorship});
  ActivityResponse state;
  state.set_visittimes(3);
  state.set_maxvisittimes(5);
  state.set_isdonevisit(1);
  // Until the reply is there the panel must stay silent, since a count shown now would be a guess.
  EXPECT_FALSE(find("已连续祭拜"));
  requests.answer(state);
  EXPECT_TRUE(find("已连续祭拜3/5天"));
  // The second visit starts without the 3/5 of the first, and a failed reply must not bring the
  // old numbers back either.
  openHub({dailyWorship});
  EXPECT_FALSE(find("已连续祭拜"));
  requests.answer(0, "");
  EXPECT_FALSE(find("已连续祭拜"));
}

TEST_F(Explore, WorshipIsCreditedAlsoAfterLeaving) {
  openHub({dailyWorship});
  requests.answer(ActivityResponse());
  tap("find/X_UI_txt_07.png");
  requests.take(cmd::worshipToday);
  // The screen is gone before the reply comes, so the credit must not depend on the panel still
  // being there.
  removeCurrentScreen();
  ActivityResponse reply;
  // The entries are parted by a bar: two of item 1003, and 500 silver. The reply also gives the
  // new balance, 10000 + 500 = 10500, so the silver must not be counted twice.
  reply.set_awardlist("6-1003-2|8-0-500");
  reply.mutable_simpleplayervalue()->set_coin(10500);
  requests.answer(reply);
  EXPECT_EQ(bag()->getBagItemCountById(1003), 2);
  EXPECT_EQ(player()->getCoinCount(), 10500);
  // No window with the rewards may open over the place he went to.
  EXPECT_EQ(g_gameMidBg->getChildrenCount(), 0);
}

TEST_F(Explore, TheGeneralThatHeChoseRetires) {
  openHub({dailyRetiring});
  CardListLogic::getInstance()->cardListRequest(77);  // an earlier list was for a card
  tap("find/X_UI_txt_09.png");
  // An empty page leads to a message instead of an empty list, and the message has to be confirmed
  // before the button can be used again.
  requests.answer(CardResponse());
  EXPECT_TRUE(find("没有未上阵的4星及以上的将领."));
  pass(0.5f);
  tap("确定");

  tap("find/X_UI_txt_09.png");
  // The 77 from the earlier request would otherwise still be set, as the list logic is shared. It
  // has to be reset for each new purpose.
  EXPECT_EQ(CardListLogic::getInstance()->getCardId(), -1);
  CardResponse page;
  *page.add_generallist() = makeGeneral(11, 1005);
  *page.add_generallist() = makeGeneral(12, 1006);
  requests.answer(page);
  pass(1);
  // He picks the second general, whose card is 1006 and whose own id is 12. The request must carry
  // the id, and not that of the first in the list.
  tap("f1006.png");
  tap("确定");
  // The first confirmation only leads to a question. A general is given up for good, so the
  // request waits for the second one.
  EXPECT_EQ(requests.count(), 0u);
  tap("确定");
  EXPECT_EQ(requests.take(cmd::retireGeneral).ugid(), 12);
}

// --- The smithy

class SmithyTest : public Explore {
 protected:
  // Only the apprentice is there, and the sure win takes 60 gold.
  static GuessResponse state(int coin, int price) {
    // Only one tier is listed, with id 31 and type 1. The price can be in gold or silver, while
    // the extra price of the sure win stays at 60.
    GuessResponse reply;
    GuessConf& tier = *reply.add_guessconflist();
    tier.set_guessid(31);
    tier.set_guesstype(1);
    tier.set_guesscostmoneytype(coin);
    tier.set_guesscost(price);
    tier.set_guesswincost(60);
    return reply;
  }
  static GuessResponse bout(const char* result, const char* coin = "2", int price = 200) {
    GuessResponse reply;
    // Action 1 marks the reply to a bout, whereas state() leaves the action at 0. The error code
    // is text, and "0" means success.
    reply.set_reqaction(1);
    reply.set_errorcode("0");
    reply.set_guessresult(result);
    reply.set_guesscostmoneytype(coin);
    reply.set_guesscost(price);
    reply.set_guessprize(40);
    return reply;
  }
  void open(int coin = coinSilver, int price = 200) {
    openHub({dailySmithy});
    requests.answer(state(coin, price));
    tap("学徒");
  }
};

TEST_F(SmithyTest, TheSmithsHandFollowsFromTheResult) {
  open();
  // The reply tells only who won, so the smith's picture is worked out from the player's hand and
  // the result. 10D02 therefore belongs to a win with 10a as well as to a defeat with 10c.
  constexpr struct {
    const char *hand, *result, *smith;
  } cases[] = {{"find/X_UI_ban_10a.png", "-1", "10D03"},
               {"find/X_UI_ban_10a.png", "1", "10D02"},
               {"find/X_UI_ban_10c.png", "1", "10D01"},
               {"find/X_UI_ban_10c.png", "-1", "10D02"}};
  for (const auto& [hand, result, smith] : cases) {
    tap(hand);
    EXPECT_EQ(requests.take(cmd::smithy).reqguessid(), 31);
    requests.answer(bout(result));
    // The smith's hand is visible after 2.1 seconds. The further 2 seconds let the bout end, so
    // that the next hand can be tapped.
    pass(2.1f);
    EXPECT_TRUE(find(std::string("find/X_UI_ban_") + smith + ".png")) << hand << result;
    pass(2);
  }
  // Each of the four bouts costs 200 and brings 40, won or lost: 9200 silver and 160 are left.
  EXPECT_EQ(player()->getCoinCount(), 10000 - 4 * 200);
  EXPECT_EQ(player()->getRefineCount(), 4 * 40);
}

TEST_F(SmithyTest, TheSureWinTakesBothPrices) {
  // The bout at 41 and the sure win at 60 are both paid in gold. Together that is 101, one more
  // than he has, though each alone could be paid.
  open(coinGold, 41);
  tap("必胜");
  EXPECT_EQ(requests.count(), 0u);

  // 40 + 60 is exactly 100, which is enough and leaves nothing. Both prices are taken although he
  // has left before the reply.
  open(coinGold, 40);
  tap("必胜");
  EXPECT_EQ(requests.take(cmd::smithy).reqguesschoose(), 4);
  removeCurrentScreen();
  requests.answer(bout("1", "1", 40));
  EXPECT_EQ(player()->getGoldCount(), 0);
  EXPECT_EQ(player()->getRefineCount(), 40);
  EXPECT_EQ(g_gameMidBg->getChildrenCount(), 0);
}

TEST_F(SmithyTest, ARefusedOrAbsurdBoutCostsNothing) {
  open();
  GuessResponse refused = bout("1");
  refused.set_errorcode("1");
  // The first reply has an error code. The second claims success at a price of -200, which would
  // give him silver if it were simply subtracted.
  for (const GuessResponse& reply : {refused, bout("1", "2", -200)}) {
    tap("必胜");
    requests.answer(reply);
    EXPECT_TRUE(find("网络异常，请重试！"));
    // After either reply the prices are no longer relied on and are asked for again with action 0.
    // They must arrive before the next round of the loop can play.
    EXPECT_EQ(requests.take(cmd::smithy).reqaction(), 0);
    requests.answer(state(coinSilver, 200));
    closeTip();
  }
  EXPECT_EQ(player()->getCoinCount(), 10000);
  EXPECT_EQ(player()->getGoldCount(), 100);
  EXPECT_EQ(player()->getRefineCount(), 0);
}

TEST_F(SmithyTest, WithoutItsPricesEveryButtonAsksForThem) {
  open();
  GuessResponse refused = bout("1");
  refused.set_errorcode("1");
  refused.set_errormsg("铁匠正忙");
  tap("必胜");
  requests.answer(refused);
  // The refused bout makes the screen ask for the prices by itself, and that request is refused
  // too. The first message stays, because it answers what the player did.
  requests.take(cmd::smithy);
  requests.answer(0, "铁匠铺今日不开门");
  EXPECT_TRUE(find("铁匠正忙"));
  EXPECT_FALSE(find("铁匠铺今日不开门")) << "it would hide the reason";
  closeTip();

  // Without prices the first tap only fetches them, action 0. Once they are there the same button
  // plays, action 1.
  tap("必胜");
  EXPECT_EQ(requests.take(cmd::smithy).reqaction(), 0);
  requests.answer(state(coinSilver, 200));
  closeTip();
  tap("必胜");
  EXPECT_EQ(requests.take(cmd::smithy).reqaction(), 1);
}

TEST_F(SmithyTest, ATierWithoutPricesStaysShut) {
  open();
  tap("返回");
  // The state lists only the apprentice's tier, so this one has no prices and its panel must not
  // open.
  tap("大师");
  EXPECT_TRUE(find("网络异常，请重试！"));
  EXPECT_FALSE(find("必胜"));
}

// --- Warm wine

class WineTest : public Explore {
 protected:
  static constexpr int cup = 1028;
  void open(int window, int status, int cups = 0) {
    openHub({dailyWine});
    DrinkResponse state;
    state.set_curconfid(window);
    state.set_curstatus(status);
    state.set_haveitems(cups);
    requests.answer(state);
  }
  static DrinkResponse drunk(const char* code) {
    DrinkResponse reply;
    reply.set_reqaction(1);
    reply.set_errorcode(code);
    reply.set_haveitems(2);
    reply.set_curnum(55);
    reply.set_gotnum(20);
    return reply;
  }
};

TEST_F(WineTest, WindowsAndHint) {
  // Status 3 alone decides whether he can receive: window 9 is unknown and shows the same texts as
  // window 0, yet its row differs in the last column.
  constexpr struct {
    int window, status;
    const char *hint, *shown, *notShown;
    bool canReceive;
  } cases[] = {{0, 3, "还未到", "时间未到", "时间已过", false},   {2, 3, "12点-14点", "未领取", "已经领取", true},
               {1, 9, "还未到", "时间未到", "时间已过", false},   {4, 2, "明天再来", "已经领取", "时间未到", false},
               {4, 1, "明天再来", "时间已过", "已经领取", false}, {9, 3, "还未到", "时间未到", "时间已过", true}};
  for (const auto& [window, status, hint, shown, notShown, canReceive] : cases) {
    SCOPED_TRACE(std::to_string(window) + " " + std::to_string(status));
    open(window, status);
    EXPECT_TRUE(find(hint));
    EXPECT_TRUE(find(shown));
    EXPECT_FALSE(find(notShown));
    tap(240, 194);
    // The flag counts as 0 or 1, so exactly one request is expected where he can receive. It is
    // answered at once to leave nothing open for the next row.
    ASSERT_EQ(requests.count(), canReceive);
    if (canReceive) requests.answer(0, "");
  }
}

TEST_F(WineTest, OnlyCupsThatWereDrunkFromLeaveTheBag) {
  bag()->addToBag(cup, 2);
  open(4, 3, 2);
  tap("find/X_UI_txt_20.png");
  tap("find/X_UI_txt_21.png");
  EXPECT_EQ(requests.take(cmd::drinkWine).reqitemnum(), 2);
  // The code is not "0", so nothing is drunk. The two cups stay although they were part of the
  // request.
  requests.answer(drunk("2"));
  EXPECT_TRUE(find(noReasonGiven));
  closeTip();
  tap("find/X_UI_txt_20.png");
  tap("不使用");
  // Declining still sends the drink, but with 0 cups, and a success then takes none from the bag.
  EXPECT_EQ(requests.take(cmd::drinkWine).reqitemnum(), 0);
  requests.answer(drunk("0"));
  EXPECT_EQ(bag()->getBagItemCountById(cup), 2);

  open(4, 3, 2);
  // The reply has 55 as the current number and 20 as the gain. The energy must become 55, not 1 +
  // 20 = 21, and the two cups go even though he has left.
  player()->setEnergyCur(1);
  tap("find/X_UI_txt_20.png");
  tap("find/X_UI_txt_21.png");
  removeCurrentScreen();
  requests.answer(drunk("0"));
  EXPECT_EQ(bag()->getBagItemCountById(cup), 0);
  EXPECT_EQ(player()->getEnergyCur(), 55);
}

}  // namespace
