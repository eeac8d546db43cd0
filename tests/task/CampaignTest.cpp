// The campaign's screens and their controller: what comes late, twice, or not at all.
#include "app/flow/StateManager.h"
#include "data/PlayerLogic.h"
#include "fight/FightLogic.h"
#include "guide/NewGuideCtr.h"
#include "main/Hub.h"
#include "main/LvUpView.h"
#include "net/Request.h"
#include "protos/Item.pb.h"
#include "protos/User.pb.h"
#include "support/Fights.h"
#include "task/CopyListView.h"
#include "task/DoCopyView.h"
#include "task/DoTaskView.h"
#include "task/StoryView.h"
#include "task/TaskCtr.h"
#include "task/TaskListView.h"
#include "task/TaskView.h"
#include "ui/Layout.h"

namespace {

class CampaignTest : public Hub {
 protected:
  // load is changed after Hub's own set-up, so it has to be handed over here for the 50 of 100
  // stamina to reach the player.
  void SetUp() override {
    Hub::SetUp();
    load.mutable_playervalue()->set_energy(50);
    load.mutable_playervalue()->set_energymax(100);
    hub()->initializeAllData(load);
  }
  static TaskCtr* campaign() { return TaskCtr::getInstance(); }
  static TaskLogic* logic() { return TaskLogic::getInstance(); }
  // The first direct child of g_gameMidBg that is of this type, or null. The tests use it both to
  // reach a screen and to prove that it is gone.
  template <class Screen>
  static Screen* open() {
    for (Node* child : g_gameMidBg->getChildren())
      if (auto* screen = dynamic_cast<Screen*>(child)) return screen;
    return nullptr;
  }

  // Replies
  static MissionResponse at(int city, int no, int step) {
    MissionResponse reply;
    reply.mutable_lastmission()->set_packageid(city);
    reply.mutable_lastmission()->set_caseid(no);
    reply.mutable_lastmission()->set_step(step);
    return reply;
  }
  // Always for the second case of the first city. stepped(3, 1) is step 3 with status 1 and
  // nothing met; stepped(3, 0, 1) is step 3 with a monster that has to be fought.
  static MissionResponse stepped(int step, int status, int needsFight = 0) {
    MissionResponse reply = at(1, 2, step);
    Mission* mission = reply.add_usermissions();
    mission->set_caseid(2);
    mission->set_step(step);
    mission->set_status(status);
    reply.mutable_missionresult()->set_needfight(needsFight);
    reply.mutable_missionresult()->set_eventtype(needsFight ? monsterMet : nothingMet);
    return reply;
  }
  // The reply is built from load, so a test that changes load beforehand changes what the player
  // is told.
  void answerPlayerInfo() {
    requests.take(cmd::playerInfo);
    UserResponse reply;
    *reply.mutable_playervalue() = load.playervalue();
    requests.answer(reply);
  }

  // Into the second case of the first city, at its second step, and on to the request of the next one.
  void enterCase() {
    campaign()->gotoTaskView();
    requests.answer(at(1, 2, 2));
    campaign()->gotoTaskListView(0);
    requests.answer(at(1, 2, 2));
    // Screens count from 0, replies from 1: index 1 is case 2, the one named in the replies above.
    campaign()->gotoDoTaskView(1);
    answerPlayerInfo();
    step();
  }
  // The tap starts the walk, and the request goes out at its end, about two seconds later. It is
  // left unanswered: the caller decides whether a reply, a refusal or nothing comes.
  void walk() {
    tap("前进");
    pass(2.1f);
    requests.take(cmd::caseStep);
  }
  // isWin is used twice: as the status of the step and as the outcome of the battle. The battle's
  // layer is still up on return; skipFightLayer() leads on to the consequences.
  void fight(int isWin) {
    MissionResponse reply = stepped(3, isWin);
    *reply.mutable_fight() = makeFight(isWin);
    logic()->requestDoTaskFight(1, 2);
    requests.answer(reply);
    step();
  }
};

// ---- The map

TEST_F(CampaignTest, TheMapIsSwipedAndTapped) {
  campaign()->gotoTaskView();
  requests.answer(at(2, 1, 1));
  const auto page = [] { return logic()->getCurPage(); };
  drag({300, 400}, {100, 400});
  EXPECT_EQ(page(), 1);
  drag({300, 400}, {320, 400});  // too short
  EXPECT_EQ(page(), 1);
  drag({100, 400}, {300, 400});
  EXPECT_EQ(page(), 0);
  drag({100, 400}, {300, 400});  // there is none before it
  EXPECT_EQ(page(), 0);

  // A press on a city counts as a tap only if it ends there. Both drags start on the point that
  // opens the first city further down, and neither may send a request.
  drag({344, 206}, {344, 500});  // begins on a city, ends elsewhere
  drag({344, 206}, {364, 206});  // leaves it sideways
  EXPECT_EQ(requests.count(), 0u);
  tap(125, 656);
  EXPECT_TRUE(find("达到16级解锁,目前12级"));
  pass(3);
  tap(344, 206);
  EXPECT_EQ(requests.take(cmd::listCases).packageid(), 1);
  requests.answer(0, "");
  EXPECT_TRUE(open<TaskView>());
}

TEST_F(CampaignTest, ReopenedTheMapShowsThePlayersPage) {
  // The logic keeps its page when the screen goes. The second round opens the map with the second
  // page still set, and the reply for city 1 must bring the first one back.
  for (int i = 0; i < 2; ++i) {
    campaign()->gotoTaskView();
    requests.answer(at(1, 1, 1));
    EXPECT_TRUE(find("涿郡"));
    drag({300, 400}, {100, 400});
    EXPECT_FALSE(find("涿郡"));
  }
  EXPECT_EQ(g_gameMidBg->getChildrenCount(), 1);
}

TEST_F(CampaignTest, TheListOfCasesOpensFilled) {
  campaign()->gotoTaskView();
  requests.answer(at(1, 4, 1));
  campaign()->gotoTaskListView(0);
  requests.answer(at(1, 4, 1));
  step();
  for (const char* name : {"剿灭山贼", "黄巾来犯", "初战告捷"}) EXPECT_TRUE(find(name)) << name;
}

// ---- The walk

TEST_F(CampaignTest, AStepGoesOnByItselfUntilAFight) {
  enterCase();
  walk();
  requests.answer(stepped(3, 1));
  // No tap here: the step brought nothing, so the walk goes on by itself and sends the next
  // request.
  pass(2.1f);
  requests.take(cmd::caseStep);
  requests.answer(stepped(4, 0, 1));
  pass(1);
  requests.take(cmd::team);
  requests.answer(TeamResponse());
  campaign()->receiveTeamInfoResponse();  // once more
  tap("返回");
  step();
  EXPECT_TRUE(open<DoTaskView>());
  // Had the repeated answer put up a second line-up, it would still stand after the single tap
  // that closes one.
  EXPECT_FALSE(find("出战"));
}

TEST_F(CampaignTest, TheWalkEndsWhenNoReplyComes) {
  enterCase();
  walk();
  requests.lose();
  pass(1);
  EXPECT_TRUE(find("我还是先休息一下！"));
  requests.take(cmd::playerInfo);  // what has the step brought?
  requests.answer(1, "");
  requests.take(cmd::bag);
  requests.answer(1, "");
  walk();
  requests.answer(0, "忙");
  step();
  EXPECT_TRUE(find("忙"));
}

TEST_F(CampaignTest, ARefusedFightOrSweepSaysWhy) {
  enterCase();
  logic()->requestDoTaskFight(1, 2);
  requests.answer(0, "还没有上阵武将");
  step();
  EXPECT_TRUE(find("还没有上阵武将"));
  logic()->requestSdTask(1, 2);
  MissionResponse wordless;
  // A message of nothing but a line break counts as none, and the general text takes its place.
  wordless.set_errorcode(2);
  wordless.set_errormsg("\n");
  requests.answer(wordless);
  pass(0.5f);
  EXPECT_TRUE(find(noReasonGiven));
}

TEST_F(CampaignTest, TheErrorOfAStepDoesntFollowHimToTheCity) {
  enterCase();
  walk();
  // He leaves while the step is under way. Its error belongs to the screen he left and must not
  // appear over the city.
  hub()->btmAction(0, nullptr);
  MissionResponse reply;
  reply.set_errorcode(5);
  requests.answer(reply);
  pass(0.5f);
  EXPECT_FALSE(find("网络有点忙，请重试"));
}

TEST_F(CampaignTest, ALateStepIsStoredButNotPlayedInAnotherCase) {
  enterCase();
  // The accepted step has to be the last round: it leaves a fight due in case 2, which the line
  // after the loop checks.
  for (const bool isRefused : {true, false}) {
    walk();
    campaign()->gotoBackFromTask();
    campaign()->gotoDoTaskView(0);
    // The step of case 2 is answered while case 1 is on the screen: its outcome belongs in the
    // stored state, not in this screen.
    isRefused ? requests.answer(0, "忙") : requests.answer(stepped(3, 0, 1));
    answerPlayerInfo();
    pass(3);
    EXPECT_FALSE(find("task/B_ZUI_Cban_05.png")) << "he meets nothing";
    EXPECT_EQ(requests.count(), 0u);
    campaign()->gotoBackFromTask();
    campaign()->gotoDoTaskView(1);
    answerPlayerInfo();
  }
  EXPECT_EQ(logic()->getTaskCaseNeedFight(1, 2), MISSION_ITEM::fightDue);
}

TEST_F(CampaignTest, ALevelGainedBeforeAFightIsAnnouncedAfterIt) {
  enterCase();
  walk();
  MissionResponse reply = stepped(3, 0, 1);
  reply.mutable_missionresult()->set_upclass(1);
  requests.answer(reply);
  pass(1);
  requests.answer(0, "");                                            // the line-up
  PlayerLogic::getInstance()->modifyPlayerInfo(load.playervalue());  // of a push that is older than the step
  pass(3);
  // The battle is won twice. The first time the new level is shown, the second time not, since the
  // news is used up.
  for (const bool isFirst : {true, false}) {
    fight(1);
    campaign()->skipFightLayer();
    step();
    ASSERT_EQ(open<LvUpView>() != nullptr, isFirst);
    if (!isFirst) break;
    answerPlayerInfo();
    open<LvUpView>()->removeFromParent();
  }
}

TEST_F(CampaignTest, ALevelThatHasNotRisenEndsNoResult) {
  enterCase();
  walk();
  // maxstep is the last step of the case, so this reply finishes it.
  MissionResponse reply = stepped(logic()->getCurStep()->maxstep, 1);
  reply.mutable_missionresult()->set_upclass(1);
  // The player is at his highest level, so the reply's upclass raises nothing. The result of the
  // case has to appear all the same instead of waiting for a level screen.
  load.mutable_playervalue()->set_maxlevel(load.playervalue().level());
  PlayerLogic::getInstance()->modifyPlayerInfo(load.playervalue());
  requests.answer(reply);
  pass(3);
  EXPECT_FALSE(open<LvUpView>());
  EXPECT_TRUE(find("敌军已被主公尽数歼灭"));
}

TEST_F(CampaignTest, WordsWithoutAFaceAndHelp) {
  enterCase();
  open<DoTaskView>()->playAnimiTipEndTaskResultStep(silverMet, 4711);
  pass(0.3f);
  EXPECT_TRUE(find("4711"));
  EXPECT_FALSE(find("task/B_UI_BIAO_04a.png"));
  TaskListView::helpBtnClick();
  pass(0.5f);
  EXPECT_TRUE(find("天下帮助") && find("每座城池"));
}

TEST_F(CampaignTest, NothingIsAskedWithoutStaminaOrRoom) {
  enterCase();
  // First stamina 1 with room for cards, then stamina 50 with 9999 cards. The 2.1 seconds are
  // enough for a walk, so a step request would be counted if one were sent.
  for (const bool isTired : {true, false}) {
    player()->setEnergyCur(isTired ? 1 : 50);
    player()->setCardCount(isTired ? 0 : 9999);
    tap("前进");
    pass(2.1f);
    if (isTired) {  // what he can restore it with
      requests.take(cmd::bag);
      requests.answer(0, "");
    }
    EXPECT_EQ(requests.count(), 0u);
    pass(3);
    EXPECT_EQ(find("军营已满") == nullptr, isTired);
  }
}

TEST_F(CampaignTest, ABattleWhosePlayerHasLeftHasNoConsequences) {
  enterCase();
  fight(0);
  EXPECT_TRUE(FightLogic::getInstance()->getIsHaveFightLayer());
  campaign()->gotoTaskView();
  requests.answer(at(1, 2, 3));
  step();
  EXPECT_TRUE(open<TaskView>());
  EXPECT_EQ(g_gameMidBg->getChildrenCount(), 1);

  // These come in as if he were still there. With the battle's screen gone they must open nothing,
  // which the count of children shows.
  campaign()->doTaskResult(silverMet, 5);  // too late
  campaign()->receiveTeamInfoResponse();
  campaign()->dropShowFinish();
  EXPECT_EQ(g_gameMidBg->getChildrenCount(), 1);
}

TEST_F(CampaignTest, ALogoutEndsALostBattleForGood) {
  enterCase();
  fight(0);
  stateManager::getInstance()->releaseGame();
  // The controller itself has to be gone, and the lost battle's state with it.
  EXPECT_FALSE(Singleton<TaskCtr>::peekInstance());
}

TEST_F(CampaignTest, ALostBattleCanBeSeenAgainAndFoughtAgain) {
  enterCase();
  fight(0);
  campaign()->skipFightLayer();
  tap("重播");
  step();
  EXPECT_TRUE(FightLogic::getInstance()->getIsHaveFightLayer());
  campaign()->skipFightLayer();
  pass(0.5f);
  tap("再战");
  requests.take(cmd::team);
  EXPECT_FALSE(find("你失败了"));
  requests.answer(0, "");
  fight(1);
  campaign()->skipFightLayer();
  step();
  EXPECT_FALSE(find("你失败了"));
  EXPECT_TRUE(find("前进"));
}

// ---- What no table knows

TEST_F(CampaignTest, UnknownPlacesAreNoDeadEnds) {
  campaign()->gotoTaskView();
  // City 99 and case 99 stand for places that the tables lack. The screens have to open all the
  // same and offer a way back.
  requests.answer(at(99, 99, 1));
  EXPECT_TRUE(open<TaskView>());
  logic()->setCurTaskNo(99);
  logic()->requestTaskStep(99);
  requests.answer(at(99, 99, 1));
  ASSERT_TRUE(open<TaskListView>());
  campaign()->gotoDoTaskView(98);
  answerPlayerInfo();
  EXPECT_TRUE(find("Hello! How are you?"));
  tap("task/B_ZUI_DTXT_01.png");
  step();
  EXPECT_TRUE(open<TaskListView>());

  campaign()->gotoDoCopyView(99, 0);
  answerPlayerInfo();
  ASSERT_TRUE(open<DoCopyView>());
  tap("前进");
  requests.take(cmd::bag);  // he has no stamina
  requests.answer(0, "");
  EXPECT_EQ(requests.count(), 0u);
}

TEST_F(CampaignTest, AnUnknownCaseLeadsBackToTheMap) {
  enterCase();
  walk();
  MissionResponse reply = stepped(3, 1);
  // The reply is about another case than the one he plays, and an unknown one. Going on must lead
  // to the map rather than nowhere.
  reply.mutable_usermissions(0)->set_caseid(99);
  requests.answer(reply);
  tap("继续");
  step();
  EXPECT_TRUE(open<TaskView>());
}

// ---- Copies

class CopiesTest : public CampaignTest {
 protected:
  // The level goes into load before the base hands it over, and to the player again afterwards.
  // The copy cools for 3 more seconds and could be freed earlier by one piece of item 1002.
  void SetUp() override {
    load.mutable_playervalue()->set_level(30);
    CampaignTest::SetUp();
    player()->setLevel(30);
    Mission* copy = copies.add_usercounterparts();
    copy->set_caseid(1);
    copy->set_cooltime(today + 3);
    copy->mutable_coolobjname()->set_icid(1002);
    copy->mutable_coolobjname()->set_amount(1);
  }
  void enterCopy() {
    campaign()->gotoCopyListView();
    requests.answer(copies);
    campaign()->gotoDoCopyView(1, 0);
    answerPlayerInfo();
  }
  MissionResponse copies;
};

TEST_F(CopiesTest, ACoolDownEndsByItself) {
  campaign()->gotoCopyListView();
  requests.answer(copies);
  pass(1);
  EXPECT_TRUE(find("冷却时间："));
  campaign()->gotoCoolTimeView(1, 0);
  pass(0.5f);
  tap("确定");  // he hasn't got the item
  EXPECT_TRUE(find("您还没有该道具，请先努力获取"));
  pass(0.5f);
  tap("确定");
  // Together 1 + 0.5 + 0.5 + 4 = 6 seconds have passed, more than the 3 of the cool-down. No new
  // reply has come: the screen counts down by itself.
  pass(4);
  EXPECT_FALSE(find("冷却时间："));
  tap("进入");
  answerPlayerInfo();
  EXPECT_TRUE(open<DoCopyView>());
}

TEST_F(CopiesTest, AnEnemyFallsOnlyWhenHeIsBeaten) {
  enterCopy();
  pass(2.5f);
  const Node* enemy = find("generals/h30004.png");
  ASSERT_TRUE(enemy);
  player()->setEnergyCur(0);
  tap("前进");  // refreshes the screen
  pass(2.5f);
  // The same node, not just the same picture: the enemy must not have been removed and set up
  // again.
  EXPECT_EQ(find("generals/h30004.png"), enemy);
}

TEST_F(CopiesTest, ASecondRunBeginsAtItsFirstEnemy) {
  Mission& copy = *copies.mutable_usercounterparts(0);
  copy.set_step(3);
  copy.set_counterstatus(1);
  copy.set_amount(1);
  enterCopy();
  pass(2.5f);
  const Node* enemy = find("generals/h30004.png");
  ASSERT_TRUE(enemy);
  EXPECT_TRUE(find("剩余:2次"));
  EXPECT_FALSE(find("重置"));

  tap("前进");
  // The same message, changed, becomes the answer: a second run, begun at step 0. Of 3 runs a day
  // one was used and now two are, so the display falls from 2 to 1.
  copy.set_step(0);
  copy.set_counterstatus(MISSION_ITEM::running);
  copy.set_amount(2);
  copies.mutable_missionresult()->set_needfight(1);
  requests.answer(copies);
  requests.take(cmd::team);
  pass(2.5f);
  EXPECT_TRUE(find("剩余:1次"));
  EXPECT_EQ(find("generals/h30004.png"), enemy);
}

TEST_F(CopiesTest, TheDailyLimitLeadsBackToTheList) {
  // 3 is the daily limit, so the tap is turned down on the spot and no request goes out.
  copies.mutable_usercounterparts(0)->set_amount(3);
  enterCopy();
  tap("前进");
  pass(0.5f);
  EXPECT_TRUE(find("超过当日次数限制"));
  EXPECT_EQ(requests.count(), 0u);
  tap("关闭");
  EXPECT_TRUE(open<CopyListView>());
}

TEST_F(CopiesTest, AMissingEntryItemLeadsToTheMarket) {
  Item& entry = *copies.mutable_usercounterparts(0)->mutable_enterobjname();
  entry.set_icid(1001);
  entry.set_amount(99);
  campaign()->gotoCopyListView();
  requests.answer(copies);
  campaign()->gotoDoEnterView(1, 0);
  pass(0.5f);
  tap("确定");
  pass(0.5f);
  EXPECT_TRUE(find("很遗憾，您没有该道具"));
  EXPECT_EQ(requests.count(), 0u);
  tap("去购买");
  EXPECT_EQ(requests.count(), 1u);
  // Something is asked for the market, but not the entry into the copy.
  EXPECT_FALSE(requests.isNext(cmd::enterCopy));
}

TEST_F(CopiesTest, TabsWithoutCopiesSaySo) {
  campaign()->gotoCopyListView();
  requests.answer(copies);
  tap("task/NPB_Nui_ban03a.png");
  EXPECT_TRUE(find("副本暂未开启！"));
  tap("task/NPB_Nui_ban01a.png");
  EXPECT_FALSE(find("副本暂未开启！"));
}

TEST_F(CopiesTest, TheNoticeOfANewCopyLeadsThere) {
  for (const int copy : {2, 3, 11}) copies.add_usercounterparts()->set_caseid(copy);
  const struct {
    int level;
    const char* copy;
  } notices[] = {{16, "演武场"}, {19, "长江水寨"}, {14, "山贼窝点"}};
  for (const auto& [level, copy] : notices) {
    player()->setLevel(level);
    NewGuideCtr::getInstance()->initNewGuideOpenFunLayer();
    tap("去看看");
    requests.answer(copies);
    pass(0.5f);
    EXPECT_TRUE(find(copy)) << level;
    hub()->btmAction(0, nullptr);
  }
}

// ---- Stories

TEST_F(CampaignTest, AStoryEndsOnce) {
  struct Owner : engine::Object, ProtocalStoryView, ProtocalAfStoryView {
    void endStory() override { ++ends; }
    void endAfStory() override { ++ends; }
    int ends = 0;
  } owner;
  campaign()->gotoTaskView();
  requests.answer(at(1, 1, 0));
  logic()->setCurCaseNo(1);
  logic()->genCurPlotInfo();
  // The closing story gets the words of the opening one, so both views play the same text and the
  // difference in taps comes from the views.
  logic()->getCurEndStory() = logic()->getCurStory();
  const auto tell = [&](auto* story) {
    story->setDelegate(&owner);
    place(g_gameMidBg, story, {0, 0});
    owner.ends = 0;
    // At most 8 taps until the end is reported; without it taps stops at 9. When the third tap
    // ends the story, ends == 0 fails before taps is raised again, and 3 is returned. The further
    // tap must not report a second end.
    int taps = 0;
    while (owner.ends == 0 && ++taps < 9) tap(240, 400);
    tap(240, 400);
    EXPECT_EQ(owner.ends, 1);
    story->removeFromParent();
    return taps;
  };
  EXPECT_EQ(tell(make<StoryView>()), 3);
  EXPECT_EQ(tell(make<AfStoryView>()), 4);
}

}  // namespace
