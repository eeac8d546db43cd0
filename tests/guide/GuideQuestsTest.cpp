// The guide quests, which the game leaves off and these tests switch on.
#include "data/EventHub.h"
#include "guide/GuideQuestLayer.h"
#include "guide/GuideQuests.h"
#include "guide/QuestCtr.h"
#include "guide/ReadQuestConfig.h"
#include "protos/User.pb.h"
#include "support/Lineup.h"
#include "task/TaskLogic.h"
#include "team/TeamCtr.h"
#include "ui/Layout.h"

namespace {

// Lineup supplies the team, the screen and the requests, which a test takes and answers by hand.
// On top of that come the quest tables. Loading them doesn't switch the quests on; a test does so
// with initWithDataLoaded() or guide::start().
class GuideQuestsTest : public Lineup {
 protected:
  void SetUp() override {
    Lineup::SetUp();
    ReadQuestConfig::getInstance()->createQuestConfig();
  }
  static QuestCtr& quests() { return *QuestCtr::getInstance(); }

  // The start of a quest is reported as 100 plus its number, so quest 7 gives 107. The report is
  // answered too, so that the test's next look at the requests finds what it is about.
  void expectRecordOf(int quest) {
    EXPECT_EQ(requests.take(cmd::reportPlayStep).recordtype(), 100 + quest);
    requests.answer(UserResponse());
  }
  // Starts a quest the way a login does, from the list of finished ones: "1|2|3" leads to quest 4.
  // A failed ASSERT leaves only this function, and the test goes on after it.
  void begin(int quest, const std::string& finished) {
    quests().initWithDataLoaded(finished);
    ASSERT_TRUE(guide::at(quest, 0));
    expectRecordOf(quest);
    step();
  }
  // Takes the place from the current step's own row, so tests needn't repeat coordinates. A quest
  // must be running, as the pointer isn't checked.
  void tapTheHole() {
    const Vec2 middle = quests().getCurrentQuest()->getStepRow()->getRectHole().center();
    tap(middle.x, middle.y);
  }
  // Waits until the line is fully typed, so that one tap goes on to the next step. A tap during
  // the typing would only complete the line.
  void hearOut() {
    pass(4);
    tap(240, 400);
  }
  // Sends the event that the current step waits for, without playing the screen that would
  // normally cause it.
  static void passStep() { guide::event(quests().getCurrentQuest()->getStepRow()->getAchievement().c_str()); }
};

TEST_F(GuideQuestsTest, AreOffButLockTheMainGeneral) {
  // With the quests off, this event starts none, and quest 5 counts as finished so that nothing
  // waits for it.
  EventHub::getInstance()->pushEvent("PLAYER_LEVEL_UP_SHOW");
  EXPECT_EQ(guide::currentQuest(), 0);
  EXPECT_TRUE(guide::isFinished(5));
  EXPECT_FALSE(guide::reportsFirst(0, 0, {}));

  // Level 8 is the last that is locked: it gives the notice and sends nothing. Level 9 asks the
  // server for the generals.
  Player::getInstance()->setLevel(8);
  TeamCtr::getInstance()->gotoChangeHeroCard(nullptr, 0);
  EXPECT_TRUE(find("8级以前不能更换主将。"));
  EXPECT_EQ(requests.count(), 0u);
  Player::getInstance()->setLevel(9);
  TeamCtr::getInstance()->gotoChangeHeroCard(nullptr, 0);
  EXPECT_TRUE(requests.isNext(cmd::listTeamGenerals));
}

TEST_F(GuideQuestsTest, AnUnknownStepHasNoHole) {
  // Either number may be out of range: quests 15 and 0, or rows 17 and 0 of quests that exist. The
  // first pair names its type, from which the list takes the type of the others.
  for (const auto& [id, row] : {std::pair(14, 17), {15, 1}, {0, 1}, {1, 0}})
    EXPECT_EQ(ReadQuestConfig::getHoleByLevelIdStep(id, row), Rect());
}

// A newer table may point at what our list of targets lacks.
TEST_F(GuideQuestsTest, LetsThePlayerFindAnUnknownTarget) {
  // Written to the writable path before the tables are read again. The old instance has to go
  // first, as it still holds the table read in SetUp().
  engine::files::write(engine::files::writablePath() + "Resources/ConfigFile/70.csv",
                       "1\n70001,70002,70003,70006\n6,2,1,AddListener(FOUND)\n");
  ReadQuestConfig::deleteInstance();
  ReadQuestConfig::getInstance()->createQuestConfig();
  int found = 0;
  auto* target = make<MenuItemLabel>(make<Label>("here", "", 40), [&found] { ++found; });
  place(g_gameLayer, make<Menu>(std::initializer_list<MenuItem*>{target}), {240, 400});
  const Ref<GuideQuest> quest = make<GuideQuest>(6);
  // Placed after the menu, so the guide lies over the target and gets the taps first.
  place(g_gameLayer, make<GuideQuestLayer>(), {0, 0})->setGuideQuest(quest);
  // The first tap, right after the start, must not reach the target. After pass(5) the same tap
  // does, so found is 0 in the first round and 1 in the second.
  for (const int times : {0, 1}) {
    step();
    tap(240, 400);
    EXPECT_EQ(found, times);
    pass(5);
  }
}

TEST_F(GuideQuestsTest, LeadsThroughTheTeamScreenToItsReport) {
  // The team screen is opened, and the general's equipment tapped, before the quest begins, so
  // that its first step finds the screen it points at.
  TeamCtr::getInstance()->initTeamView(0);
  answerAllTeams();
  step();
  tap(410, 510);  // his equipment
  pass(1);
  begin(7, "1|2|3|4|5|6");
  pass(0.25f);
  tap(400, 460);  // the weapon, which is not its target
  EXPECT_EQ(requests.count(), 0u);

  tapTheHole();
  // A tap in the hole goes through to the button beneath and also counts as the step. While the
  // list is on its way the arrow is hidden.
  ASSERT_TRUE(requests.isNext(cmd::listTeamEquipment));
  EXPECT_FALSE(find("MainLayer/Z_UI_jian_01.png"));
  CardResponse armours;
  *armours.add_equipmentlist() = makeEquipment(51, 301, 3);
  requests.answer(armours);
  EXPECT_TRUE(guide::at(7, 1));
  pass(1);

  // A refused report is made again; the armour is put on only after it.
  tapTheHole();
  EXPECT_EQ(requests.take(cmd::guideQuestStep).newplayerstep(), 7);
  requests.answer(0, "");
  pass(3);
  tapTheHole();
  EXPECT_EQ(requests.take(cmd::guideQuestStep).newplayerstep(), 7);
  requests.answer(UserResponse());
  EXPECT_EQ(requests.take(cmd::equip).cardid(), 51);
  requests.answer(TeamResponse());

  // Only the accepted report finishes quest 7, and quest 8 follows at once with a record of its
  // own.
  EXPECT_TRUE(guide::isFinished(7));
  EXPECT_TRUE(guide::at(8, 0));
  expectRecordOf(8);
  EXPECT_TRUE(find("MainLayer/Z_UI_jian_01.png"));
}

TEST_F(GuideQuestsTest, FeedingIsPreparedAndReported) {
  begin(10, "1|2|3|4|5|6|7|8|9");
  TeamCtr::getInstance()->initTeamView(0);
  answerAllTeams();
  TeamCtr::getInstance()->gotoStrengthHero(nullptr, 0);
  // During this quest the spare generals are asked for by a command of their own.
  ASSERT_TRUE(requests.isNext(cmd::listSpareGeneralsQuest10));
  CardResponse spare;
  for (const int id : {8, 9}) *spare.add_generallist() = makeGeneral(id, 1049, 2, 1);
  requests.answer(spare);
  // Both generals count as chosen without a tap. The tap in the hole then sends the report first,
  // and the feeding with cards 8 and 9 only after its answer.
  EXPECT_TRUE(find("2/15"));
  pass(1);
  tapTheHole();
  EXPECT_EQ(requests.take(cmd::guideQuestStep).newplayerstep(), 10);
  requests.answer(UserResponse());
  EXPECT_EQ(requests.take(cmd::feedGeneral).consumecardids(), "8|9");
}

TEST_F(GuideQuestsTest, ADialogueIsTypedAndCanBeHurried) {
  begin(1, "");
  // Long enough for the first words but not for the whole line. The tap then completes the line
  // and leaves the step at 0; only the second tap moves on to step 1.
  pass(0.25f);
  EXPECT_TRUE(find("主公"));
  EXPECT_FALSE(find("我们出征吧"));
  tap(240, 400);
  pass(0.15f);
  EXPECT_TRUE(guide::at(1, 0));
  EXPECT_TRUE(find("！"));
  tap(240, 400);
  EXPECT_TRUE(guide::at(1, 1));
}

TEST_F(GuideQuestsTest, ALevelBringsTheCompanionWhoseBondBlinks) {
  quests().initWithDataLoaded("1|2|3|4|5|6|7|8|9|10");
  // Quest 11 doesn't follow by itself after 10. It starts with the level event, so the level has
  // to be set before the event is pushed.
  EXPECT_EQ(guide::currentQuest(), 0);
  Player::getInstance()->setLevel(8);
  EventHub::getInstance()->pushEvent("PLAYER_LEVEL_UP_SHOW");
  TeamCtr::getInstance()->initSendHeroCardView();
  ASSERT_TRUE(guide::cue(11, 0, "GUANLIANJISONG:1"));
  pass(4);
  EXPECT_TRUE(find("刘备与"));
  EXPECT_FALSE(find("BB"));
  tap(240, 400);
  EXPECT_TRUE(guide::at(12, 0));  // the tap that ends one quest doesn't count for the next
  hearOut();
  pass(1);
  EXPECT_TRUE(guide::at(12, 1));
  // Step 1 needs no tap; it passes by itself after a while. The two calls of hearOut() below then
  // lead from step 2 to 4.
  pass(1.2f);
  EXPECT_TRUE(guide::at(12, 2));
  hearOut();
  hearOut();
  EXPECT_TRUE(guide::at(12, 4));
  EXPECT_FALSE(find("传记"));
}

TEST_F(GuideQuestsTest, OnlyTheNextOneFollowsAndSpecialOnesWaitForTheirFeature) {
  begin(4, "1|2|3");
  while (guide::currentQuest() == 4) passStep();
  // Quest 5 isn't begun by the end of 4, and the layer is gone as well. Once 5 has been started by
  // hand, its two steps lead straight on to 6.
  EXPECT_EQ(guide::currentQuest(), 0);
  EXPECT_FALSE(quests().getGuideQuestLayer());

  guide::start(13);  // needs level 12
  EXPECT_EQ(guide::currentQuest(), 0);
  guide::start(5);
  passStep();
  passStep();
  EXPECT_TRUE(guide::at(6, 0));
}

TEST_F(GuideQuestsTest, TwoScriptedFightsLeadToTheirQuests) {
  quests().initWithDataLoaded("1|2|3|4");
  TaskLogic& campaign = *TaskLogic::getInstance();
  campaign.init();
  const struct {
    int caseNo, step, command;
    bool isWon;
    int quest;
  } fights[] = {{1, 3, cmd::caseFight, true, 0},
                {1, 4, cmd::caseFightQuest5, false, 0},
                {4, 4, cmd::caseFightQuest9, true, 0},
                {4, 4, cmd::caseFightQuest9, false, 9},
                {1, 4, cmd::caseFightQuest5, true, 5}};
  for (const auto& [caseNo, reached, command, isWon, quest] : fights) {
    MissionResponse progress;
    progress.mutable_lastmission()->set_packageid(1);
    progress.mutable_lastmission()->set_caseid(caseNo);
    progress.mutable_lastmission()->set_step(reached);
    progress.mutable_lastmission()->set_maxstep(5);
    campaign.requestTaskStep(0);
    requests.answer(progress);

    campaign.requestDoTaskFight(1, caseNo);
    EXPECT_TRUE(requests.isNext(command)) << command;
    MissionResponse result;
    result.mutable_fight()->set_iswin(isWon);
    requests.answer(result);
    EXPECT_EQ(guide::currentQuest(), quest);
    // Has to be answered within the round, or it would still be waiting when the next round checks
    // its fight command.
    if (quest) expectRecordOf(quest);
    EXPECT_FALSE(find("MainLayer/Z_UI_jian_01.png"));  // not during the battle
  }
}

TEST_F(GuideQuestsTest, WhoWearsATreasureIsSparedTheLastSteps) {
  Player::getInstance()->setLevel(10);
  // The first round leaves quest 14 at step 12, and starting it again takes it back to the
  // beginning. In the second round a treasure is worn in slot 3, so the event of step 11 ends the
  // quest instead of leading to step 12.
  for (const bool wearsOne : {false, true}) {
    if (wearsOne) TeamLogic::getInstance()->getCurTeamData()->items[0].equipments[3] = makeEquipment(52, 501, 5);
    guide::start(14);
    while (!guide::at(14, 11)) passStep();
    passStep();
    EXPECT_EQ(guide::at(14, 12), !wearsOne);
    EXPECT_EQ(guide::currentQuest(), wearsOne ? 0 : 14);
  }
}

}  // namespace
