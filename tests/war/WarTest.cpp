// The war: opponents by chest, who may fight, what a fight changes, paying for others, records and ranking.
#include "app/GlobalTime.h"
#include "contest/war/WarCtr.h"
#include "contest/war/WarLogic.h"
#include "data/PlayerLogic.h"
#include "data/PlayerWarInfo.h"
#include "fight/FightRoad.h"
#include "protos/User.pb.h"
#include "shop/ShopLogic.h"
#include "support/Fights.h"
#include "support/Lineup.h"

namespace {

constexpr Vec2 firstOpponent{152, 468};
constexpr int refreshProp = 1008, refreshPrice = 10;

// Plays the server as well as the player: `requests` holds what the game has asked, take() expects
// a certain command next and answer() replies to it. The order of these calls is therefore part of
// each test. The player starts at level 12, the lowest at which the war opens.
class WarTest : public Lineup {
 protected:
  void SetUp() override {
    Lineup::SetUp();
    GlobalTime::getInstance()->checkTime(1700000000);
    player().setLevel(12);
    player().setCourageCur(5);
  }
  static Player& player() { return *Player::getInstance(); }
  static PlayerWarInfo& standing() { return *PlayerWarInfo::getInstance(); }
  static WarLogic& model() { return *WarLogic::getInstance(); }

  static Enemy& add(WarResponse& reply, int boxType) {
    Enemy& enemy = *reply.add_enemys();
    enemy.set_boxtype(boxType);
    // The enemy is already in the list here, so numbers start at 1: the second has user id 2,
    // record id 52 and the name ending in 2.
    enemy.set_userid(reply.enemys_size());
    enemy.set_uwdid(50 + reply.enemys_size());
    enemy.set_nickname("对手" + std::to_string(reply.enemys_size()));
    enemy.set_maingeneralid(1002);
    return enemy;
  }
  static WarResponse opponents(std::initializer_list<int> boxTypes) {
    WarResponse reply;
    for (const int boxType : boxTypes) add(reply, boxType);
    return reply;
  }
  // Overwrites the standing in the reply but leaves its opponents. The gold amount of 2 fits the
  // default list, which has two opponents of chest 1.
  void open(WarResponse reply = opponents({1, 1, 2})) {
    reply.mutable_warinfo()->set_remainwartime(3);
    reply.mutable_warinfo()->set_maxwartimes(10);
    reply.mutable_warinfo()->set_goldamount(2);
    WarCtr::getInstance()->gotoWarView();
    requests.take(cmd::warOpponents);
    requests.answer(reply);
    step();
  }
  void tapOpponent() { tap(firstOpponent.x, firstOpponent.y); }
  // From the request for the line-up to that for the fight.
  WarRequest march(const decltype(cmd::warFight)& command) {
    // The line-up is asked for twice, before it is shown and again after the tap that starts the
    // fight; the fight itself is requested only when the second answer is in.
    requests.take(cmd::team);
    requests.answer(TeamResponse());
    pass(0.2f);
    tap("出战");
    requests.answer(TeamResponse());
    return requests.take(command);
  }
  static WarResponse outcome(bool isWon) {
    WarResponse reply;
    *reply.mutable_fight() = makeFight(isWon);
    reply.set_couragevalue(isWon ? 30 : -15);
    return reply;
  }
  void watch(const WarResponse& reply) {
    requests.answer(reply);
    // A failed assertion leaves only this function, not the test that called it.
    ASSERT_TRUE(FightRoad::getInstance()->isPlaying());
    // The fight is the topmost layer, so removing it ends the fight at once instead of playing it
    // through.
    g_gameMidBg->getChildren().back()->removeFromParent();
    pass(0.5f);
  }
  // Zero props means an empty bag, in which case gold has to pay. The request for new opponents is
  // left unanswered, so that the test can decide how it ends.
  void refresh(int props) {
    tap("换一批");
    ItemResponse bag;
    if (props) {
      bag.add_item()->set_icid(refreshProp);
      bag.mutable_item(0)->set_amount(props);
    }
    requests.answer(bag);
    step();
    tap("使用");
  }
};

TEST_F(WarTest, BelowItsLevelNothingIsAsked) {
  player().setLevel(11);
  WarCtr::getInstance()->gotoWarView();
  EXPECT_EQ(requests.count(), 0u);
  EXPECT_TRUE(find("达到12级激情开启"));
}

TEST_F(WarTest, OpponentsStandByChestAndFiveAtMost) {
  // Seven opponents belong to chest 1, of whom five may stand; 4 and 0 are no chest at all.
  WarResponse reply = opponents({1, 3, 4, 0, 1, 1, 1, 1, 1, 1});
  // Exactly 3000 is shown as a plain number. The other four shown and the player have no rank,
  // which reads as 3000+.
  reply.mutable_enemys(0)->set_orderno(3000);
  open(reply);
  EXPECT_EQ(driver->findAll("war/ZBN_UI_txt_ban01.png").size(), 5u);
  EXPECT_EQ(driver->findAll("排名:3000+").size(), 5u);  // four of them, and the player
  EXPECT_TRUE(find("击败敌将:0/7"));
  EXPECT_FALSE(find("军阶奖励"));
  tap("木宝箱");
  EXPECT_TRUE(find("对手2"));
  EXPECT_FALSE(find("对手1"));
  EXPECT_EQ(requests.count(), 0u);
}

TEST_F(WarTest, AVictoryCountsAndTheButtonsWaitForTheStamp) {
  open();
  tapOpponent();
  const WarRequest asked = march(cmd::warFight);
  EXPECT_EQ(asked.userid(), 1);
  EXPECT_EQ(asked.boxtype(), 1);
  // The record id is sent for a revenge alone; an ordinary fight names the user and the chest.
  EXPECT_FALSE(asked.has_uwdid());
  watch(outcome(true));
  EXPECT_EQ(standing().getGoldAmount(), 1);
  EXPECT_EQ(standing().getCourageValue(), 30);
  EXPECT_FALSE(find("war/ZBN_sb_1.png"));
  tap("关闭");
  // The stamp hasn't fallen yet, so this tap must ask for nothing. A new list at this moment would
  // take away the opponent it is meant for.
  tap("换一批");
  EXPECT_EQ(requests.count(), 0u);
  pass(1);
  EXPECT_TRUE(find("war/ZBN_sb_1.png"));
  tap("换一批");
  EXPECT_EQ(requests.count(), 1u);
}

TEST_F(WarTest, TheStampFallsOnNobodyOfAnotherChest) {
  open();
  tapOpponent();
  march(cmd::warFight);
  watch(outcome(true));
  tap("关闭");
  pass(0.2f);
  // After 0.2 s the stamp is still on its way; changing the chest now has to take it off the
  // screen.
  EXPECT_TRUE(find("war/ZBN_yjb_1.png"));
  tap("银宝箱");
  pass(0.2f);
  EXPECT_FALSE(find("war/ZBN_yjb_1.png"));
}

TEST_F(WarTest, AFightThatIsNotGrantedIsSaid) {
  open();
  tapOpponent();
  march(cmd::warFight);
  WarResponse reply;
  reply.set_status(3);
  requests.answer(reply);
  EXPECT_TRUE(find(noReasonGiven));
}

TEST_F(WarTest, WithoutABattleOnlyTheNumbersCount) {
  open();
  tapOpponent();
  march(cmd::warFight);
  WarResponse reply;
  // There is no fight in this reply. The courage is taken over nevertheless, but the missing fight
  // counts neither as a victory nor as a defeat.
  reply.set_couragevalue(7);
  requests.answer(reply);
  EXPECT_EQ(standing().getCourageValue(), 7);
  EXPECT_EQ(model().getWinNumb(goldChest), 0);
  EXPECT_TRUE(find("网络数据出错"));
  EXPECT_FALSE(find("你失败了"));
}

TEST_F(WarTest, ARevengeIsUsedUpAndShowsNothingOfAnEarlierFight) {
  open();
  tapOpponent();
  march(cmd::warFight);
  WarResponse defeat = outcome(false);
  // The award list belongs to this defeat. The victory further down brings none, so a chest shown
  // there would be left over from here.
  defeat.mutable_dropboxinfo()->set_awardlist("6-1001-2|8-0-500");
  watch(defeat);
  EXPECT_EQ(standing().getGoldAmount(), 2);
  tap("关闭");

  tap("战报");
  WarResponse records;
  add(records, 9).set_lostcouragevalue(-15);  // of no chest: it has no button
  // Second in the list, hence the record id 52 that the revenge has to send.
  add(records, 2).set_isbeatback(1);
  requests.answer(records);
  pass(0.5f);
  EXPECT_TRUE(find("减少15 勇名！"));
  EXPECT_EQ(driver->findAll("反击").size(), 1u);
  tap("反击");
  EXPECT_EQ(march(cmd::warRevenge).uwdid(), 52);
  watch(outcome(true));
  EXPECT_FALSE(find("宝箱内容"));
  tap("关闭");
  pass(0.2f);
  EXPECT_FALSE(find("已击败"));
  EXPECT_TRUE(find("SH_UI_30b.png"));
}

TEST_F(WarTest, RecordsAreAskedForOnceAVisit) {
  open();
  // Both rounds of the loop must send a request: the empty answer of the first isn't remembered,
  // the one record of the second is. Opening the war again forgets it.
  for (const WarResponse& records : {WarResponse(), opponents({1})}) {  // none don't count as known
    WarCtr::getInstance()->gotoWarRecList();
    requests.answer(records);
  }
  WarCtr::getInstance()->gotoWarRecList();
  EXPECT_EQ(requests.count(), 0u);
  open();
  WarCtr::getInstance()->gotoWarRecList();
  EXPECT_EQ(requests.count(), 1u);
}

TEST_F(WarTest, OtherOpponentsCostAPropOrExactlyItsPrice) {
  open();
  player().setGoldCount(refreshPrice);
  // With two props in the bag one is used up and the gold stays. The reply has no standing of its
  // own, yet the gold amount becomes 3, the number of its opponents of chest 1.
  refresh(2);
  requests.answer(opponents({1, 1, 1, 3}));
  EXPECT_EQ(ShopLogic::getInstance()->getBagItemCountById(refreshProp), 1);
  EXPECT_EQ(player().getGoldCount(), refreshPrice);
  EXPECT_EQ(standing().getGoldAmount(), 3);

  // Until the standing has come, nobody is fought.
  requests.take(cmd::warStanding);
  requests.lose();
  tapOpponent();
  EXPECT_TRUE(find("正在更新信息，请稍候"));
  WarResponse fresh;
  fresh.mutable_warinfo()->set_remainwartime(3);
  // The standing was lost the first time; a request for it is waiting again here, and with this
  // answer the next tap gets as far as the line-up.
  requests.answer(fresh);
  pass(3);
  tapOpponent();
  requests.take(cmd::team);
  requests.lose();

  refresh(0);
  // An empty answer brings no opponents, so the price must not be taken. The later try succeeds
  // and takes all 10, which shows that owning exactly the price is enough.
  requests.answer(0, "");
  EXPECT_EQ(player().getGoldCount(), refreshPrice);
  pass(3);
  refresh(0);
  requests.answer(opponents({1}));
  EXPECT_EQ(player().getGoldCount(), 0);
}

TEST_F(WarTest, OnceLeftItHearsNoMoreOfPlayerAndBag) {
  open();
  refresh(1);
  requests.answer(opponents({1}));
  requests.answer(WarResponse());
  tap("换一批");
  // The bag request fails, so the war is left in the middle of a refresh, while it may still be
  // listening for the bag.
  requests.answer(0, "");
  removeCurrentScreen();

  UserResponse refresh;
  refresh.mutable_playervalue();
  // News of the player and of the bag arrive after the screen has gone. A listener that was still
  // registered would send a request or put a window into the empty layer.
  PlayerLogic::getInstance()->responsePlayerInfo(refresh);
  EXPECT_EQ(requests.count(), 0u);
  ShopLogic::getInstance()->requestBagList();
  requests.answer(ItemResponse());
  EXPECT_EQ(g_gameMidBg->getChildrenCount(), 0);
}

TEST_F(WarTest, SalaryAndChestsCanBeAskedFor) {
  open();
  WarResponse reply;
  reply.set_gradevalue(80);
  reply.mutable_dropboxinfo()->set_awardlist("6-1001-2|8-0-500");
  model().requestGetSalary();
  requests.take(cmd::warSalary);
  requests.answer(reply);
  EXPECT_EQ(player().getSalaryValue(), 80);
  EXPECT_TRUE(find("军阶奖励"));

  model().requestGetReward(silverChest);
  // The chest goes out as its number, 2 for silver.
  EXPECT_EQ(requests.take(cmd::warBoxReward).boxtype(), 2);
  requests.answer(reply);
  pass(0.5f);
  EXPECT_TRUE(WarLogic::isOpened(silverChest));
  EXPECT_TRUE(find("宝箱内容"));
  // In the list `6-1001-2` stands for two of item 1001. Both replies above carry it, yet the bag
  // ends with 2 and not 4.
  EXPECT_EQ(ShopLogic::getInstance()->getBagItemCountById(1001), 2);
  tap("确定");
  EXPECT_TRUE(requests.isNext(cmd::warStanding));  // the chest has changed it
}

}  // namespace
