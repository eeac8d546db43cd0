// The invasion: its campaigns, battles and tallies.
#include "data/hub/CCDataCenter.h"
#include "Explore.h"
#include "fight/FightRoad.h"
#include "support/Fights.h"

namespace {

constexpr const char* march = "find/X_UI_txt_17.png";

class InvasionTest : public Explore {
 protected:
  // Five campaigns a day, two of them for 100 gold each; a record of four waves; one tally is listed.
  static ActivityResponse day(int used, bool isRunning = false) {
    // The tally has no amount yet, so he owns none. Tests that need one set the amount themselves.
    ActivityResponse reply;
    Tower& tower = *reply.mutable_tower();
    tower.set_maxwintimes(4);
    tower.set_maxbattletimes(5);
    tower.set_curbattletimes(used);
    tower.set_maxlosetimes(2);
    tower.set_canbuynum(2);
    tower.set_canbuycost(100);
    tower.set_isbattle(isRunning);
    Item& tally = *tower.add_itemlist();
    tally.set_icid(1025);
    tally.set_costvalue(10);
    return reply;
  }
  static ActivityResponse wave(int number, int defeats = 0) {
    // Only what belongs to the wave is set here. The record and the daily limits have to survive
    // from day().
    ActivityResponse reply;
    Tower& tower = *reply.mutable_tower();
    tower.set_npcnum(number);
    tower.set_losetimes(defeats);
    tower.set_silver(700);
    tower.set_needfight(1);
    return reply;
  }
  void open(const ActivityResponse& state) {
    openHub({dailyInvasion});
    requests.take(cmd::invasion);
    requests.answer(state);
  }
  // A running campaign asks for its wave without a tap, right after the state, and shows no button
  // for setting out. The two requests must be answered in this order.
  void openAt(const ActivityResponse& current, const ActivityResponse& state = day(0, true)) {
    open(state);
    EXPECT_FALSE(find(march));
    requests.take(cmd::currentWave);
    requests.answer(current);
  }
  // Has to follow a tap that brings up the line-up. The battle or sweep itself is requested only
  // once the saving is answered.
  void sendOut() {
    requests.answer(1, "");  // the line-up
    pass(0.5f);
    tap("出战");
    requests.answer(1, "");  // is saved
  }
  // Leaves the battle playing. The caller then either watches it to the end or leaves the screen.
  void fight(bool isWon, const std::string& rewards) {
    tap("迎战");
    sendOut();
    requests.take(cmd::fightWave);
    ActivityResponse reply;
    *reply.mutable_fight() = makeFight(isWon);
    reply.set_awardlist(rewards);
    requests.answer(reply);
    EXPECT_TRUE(FightRoad::getInstance()->isPlaying());
  }
  void watchBattle() {
    // The limit of 20 seconds keeps a battle that never ends from hanging the test.
    for (int seconds = 0; seconds < 20 && FightRoad::getInstance()->isPlaying(); ++seconds) pass(1);
  }
  // The tally's card is the topmost one.
  void tapTally() { tap(361, 500); }
};

TEST_F(InvasionTest, SettingOutIsFreeThenSoldThenOver) {
  // Of the five campaigns two are sold, so three are free. With 2 used he can start, with 3 used
  // he is offered one for gold, and with 5 used nothing happens.
  for (const auto [used, starts, offers] : {std::tuple{2, true, false}, {3, false, true}, {5, false, false}}) {
    open(day(used));
    tap(100, 260);
    EXPECT_EQ(requests.isNext(cmd::startInvasion), starts) << used;
    EXPECT_EQ(find("可购买出征次数") != nullptr, offers) << used;
    if (starts) requests.answer(0, "");
  }
}

TEST_F(InvasionTest, AnExtraCampaignNeedsItsGoldAndStartsAtOnce) {
  open(day(3));
  // One gold less than the price of 100. No purchase is sent and the offer stays open.
  player()->setGoldCount(99);
  tap(march);
  pass(0.5f);
  tap("find/X_UI_txt_23a.png");
  EXPECT_EQ(requests.count(), 0u);
  EXPECT_TRUE(find("可购买出征次数"));

  open(day(3));
  player()->setGoldCount(100);
  tap(march);
  pass(0.5f);
  tap("find/X_UI_txt_23a.png");
  requests.take(cmd::buyInvasion);
  // Sending the purchase does not touch the gold. The start follows only when the purchase has
  // been confirmed.
  EXPECT_EQ(player()->getGoldCount(), 100);
  requests.answer(ActivityResponse());
  requests.take(cmd::startInvasion);
  EXPECT_FALSE(find("可购买出征次数"));

  // The start fails after the purchase went through. The bought campaign must remain, so the next
  // tap starts it and does not offer another for sale.
  requests.answer(0, "");
  pass(3);
  tap(march);
  EXPECT_TRUE(requests.isNext(cmd::startInvasion)) << "it is paid for";
}

TEST_F(InvasionTest, TheLevelThatOpensItLeadsThere) {
  player()->setLevel(15);
  // The update compares the player before and after, so a copy is needed from before the step from
  // 15 to 16, the level that opens the invasion.
  Player before = *player();
  player()->setLevel(16);
  CCDataCenter::getInstance()->playerValueUpdate(before, *player());
  pass(1.5f);
  tap("去看看");
  requests.take(cmd::dailyGames);
  ArcheryResponse list;
  // All games are listed, so the hub has to pick the invasion itself instead of showing the first
  // one.
  for (int game = 0; game < dailyCount; ++game) list.add_dailyids(game);
  requests.answer(list);
  requests.take(cmd::invasion);
  requests.answer(day(0));
  EXPECT_TRUE(find(march));
  EXPECT_FALSE(find("本级新开启"));
}

TEST_F(InvasionTest, AReplyWithoutABattleIsNoDefeat) {
  openAt(wave(2));
  tap("迎战");
  sendOut();
  ActivityResponse reply;
  // This makes the field present but leaves it empty. Its presence alone must not count as a
  // battle, or he would be charged with a defeat.
  reply.mutable_fight();
  requests.answer(reply);
  EXPECT_TRUE(find(noReasonGiven));
  EXPECT_EQ(logic()->getXnrqEnemy().losetimes(), 0);
}

TEST_F(InvasionTest, BeforeTheFirstBattleThereIsNothingToCollectAndNoSecondStart) {
  openAt(wave(1));
  tap("收兵领奖");
  // The same spot starts a campaign when none is running. In the first wave it must do nothing,
  // just like the button that collects the reward.
  tap(100, 260);
  EXPECT_FALSE(find("结束本次出征"));
  EXPECT_EQ(requests.count(), 0u);
}

TEST_F(InvasionTest, TheSilverOfAnEndedCampaignIsAnnouncedOnce) {
  openAt(wave(3));
  ActivityResponse ended;
  // The reply says only that the campaign is over. The 700 silver comes from the wave that was
  // kept on the screen.
  ended.set_needrefresh(1);
  tap("迎战");
  sendOut();
  requests.answer(ended);
  EXPECT_TRUE(find("奖励700银币"));
  requests.take(cmd::invasion);
  requests.answer(day(1));
  pass(0.5f);
  tap("确定");
  tap(march);
  // By now the kept silver has been used up, so a second ending announces 0 instead of the same
  // 700 again.
  requests.answer(ended);
  EXPECT_TRUE(find("奖励0银币"));
}

TEST_F(InvasionTest, AWonWaveIsCreditedThoughHeLeavesItsBattle) {
  openAt(wave(3));
  fight(true, "6-1014-2");
  // He leaves in the middle of the battle. The rewards are credited all the same, but no next wave
  // is asked for and no window is left behind.
  removeCurrentScreen();
  step();
  EXPECT_EQ(bag()->getBagItemCountById(1014), 2);
  EXPECT_EQ(requests.count(), 0u);
  EXPECT_EQ(g_gameMidBg->getChildrenCount(), 0);
}

TEST_F(InvasionTest, TheLastDefeatEndsTheCampaignWithoutItsReward) {
  // One defeat of two is already counted, so losing this battle ends the campaign. The reward in
  // the reply must be ignored.
  openAt(wave(7, 1));
  fight(false, "6-1014-2");
  watchBattle();
  EXPECT_EQ(bag()->getBagItemCountById(1014), 0);
  EXPECT_FALSE(find("主公本次出征已失败"));  // no silver is left to tell of
  // The state has been asked for but not answered, so these numbers are worked out here. The used
  // campaigns go from 0 to 1, and reaching wave 7 means 6 were won, which beats the record of 4.
  EXPECT_TRUE(find("今天已出征1次"));
  EXPECT_EQ(logic()->getXnInfo().maxwintimes(), 6);
  requests.take(cmd::invasion);
}

// What the game asks of itself is refused in silence; then the buttons ask again before they do anything.
TEST_F(InvasionTest, AnOutdatedWaveIsNeitherFoughtNorSwept) {
  ActivityResponse state = day(0, true);
  // With one tally owned, a tap on it would sweep at once if the wave were still taken as valid.
  state.mutable_tower()->mutable_itemlist(0)->set_amount(1);
  const std::string sweep = "自动战斗";
  for (const std::string& button : {std::string("迎战"), std::string("收兵领奖"), sweep}) {
    SCOPED_TRACE(button);
    openAt(wave(1), state);
    fight(true, "");
    watchBattle();
    // The won wave is over and the next one is refused, so the screen is left with a wave that no
    // longer counts.
    requests.take(cmd::currentWave);
    requests.answer(0, "大雪封山");
    EXPECT_FALSE(find("大雪封山"));

    tap(button);
    // The sweep button only opens the list of tallies, and the tap on the tally is what asks for
    // something.
    if (button == sweep) tapTally();
    requests.take(cmd::invasion);
    requests.answer(state);
    requests.take(cmd::currentWave);
    requests.answer(wave(2));
    EXPECT_TRUE(find("当前第2波叛军"));
    EXPECT_FALSE(find("结束本次出征"));
    // The tap was spent on renewing the state and the wave. It is not carried out afterwards,
    // since he made it with the old wave in view.
    EXPECT_EQ(requests.count(), 0u);
  }
}

TEST_F(InvasionTest, ACampaignWhoseWaveDoesNotComeCanBeAskedForAgain) {
  open(day(0, true));
  requests.take(cmd::currentWave);
  requests.answer(0, "大雪封山");
  EXPECT_TRUE(find("大雪封山"));
  closeTip();
  // Without a wave there is nothing to fight, so the button asks for the state first, and the wave
  // follows as it does on opening.
  tap("迎战");
  requests.take(cmd::invasion);
  requests.answer(day(0, true));
  requests.answer(wave(2));
  EXPECT_TRUE(find("当前第2波叛军"));
}

TEST_F(InvasionTest, TalliesAreBoughtInTheChosenNumberAndCountAfterLeaving) {
  openAt(wave(2));
  tap("自动战斗");
  tapTally();
  // The number starts at 1 and this button lowers it to 0. The total is then 0 and buying must
  // send nothing.
  tap("Pattern/X_UI_txt_28a.png");
  EXPECT_TRUE(find("购入价格：0"));
  tap("Pattern/BAO_txt_06d.png");
  EXPECT_EQ(requests.count(), 0u);

  tapTally();
  // The number starts at 1 again and is raised to 2, which costs 2 * 10 = 20.
  tap("Pattern/X_UI_txt_28d.png");
  tap("Pattern/BAO_txt_06d.png");
  const ItemRequest asked = requests.take(cmd::buyItem);
  EXPECT_EQ(asked.itemid(), 1025);
  EXPECT_EQ(asked.amount(), 2);
  // The two tallies are added to the kept state even without the screen, and the player's values
  // are asked for anew.
  removeCurrentScreen();
  requests.answer(ItemResponse());
  EXPECT_EQ(logic()->getXnInfo().itemlist(0).amount(), 2);
  EXPECT_TRUE(requests.isNext(cmd::playerInfo));
}

TEST_F(InvasionTest, ATotalBeyondAllNumbersIsTooDear) {
  ActivityResponse state = day(0, true);
  state.mutable_tower()->mutable_itemlist(0)->set_costvalue(1 << 30);
  openAt(wave(2), state);
  tap("自动战斗");
  tapTally();
  // Three taps raise the number from 1 to 4. The total is 4 * 2^30 = 2^32, which would wrap to 0
  // in 32 bits and look free.
  for (int i = 0; i < 3; ++i) tap("Pattern/X_UI_txt_28d.png");
  tap("Pattern/BAO_txt_06d.png");
  EXPECT_EQ(requests.count(), 0u);
}

TEST_F(InvasionTest, TalliesSweepUpToTheRecord) {
  ActivityResponse state = day(0, true);
  state.mutable_tower()->mutable_itemlist(0)->set_amount(1);
  // Wave 5 lies beyond the record of 4, so the tally is not used. Wave 4 equals the record and can
  // still be swept.
  openAt(wave(5), state);
  tap("自动战斗");
  tapTally();
  EXPECT_TRUE(find("无法扫荡"));
  EXPECT_EQ(requests.count(), 0u);

  openAt(wave(4), state);
  tap("自动战斗");
  tapTally();
  EXPECT_EQ(requests.take(cmd::sweepWaves).itemid(), 1025);
}

TEST_F(InvasionTest, TheFightWithoutATallyFollowsTheLineUp) {
  openAt(wave(2));
  ctr()->xnrqEnemyLayerAutoFight();
  sendOut();
  // The id has to be absent, not just 0, as that is what tells this sweep from one with a tally.
  EXPECT_FALSE(requests.take(cmd::sweepWaves).has_itemid());
  ActivityResponse reply;
  // The rewards of a sweep are in the tower and not in the reply itself, where those of a battle
  // are.
  reply.mutable_tower()->set_awardlist("6-1013-3");
  requests.answer(reply);
  EXPECT_TRUE(find("扫荡奖励"));
  EXPECT_EQ(bag()->getBagItemCountById(1013), 3);
}

}  // namespace
