// The campaign's tables and model, with a world of three cities and a server that the test plays.
#include <gmock/gmock.h>

#include "protos/User.pb.h"
#include "support/Models.h"
#include "task/TaskLogic.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Item ids as the bag knows them. A reward string spells them out, so "6-1001-1" adds one pill. In
// the copies below, pills pay for entering and a bigPill pays for cooling.
enum { pill = 1001, bigPill = 1002 };

// The fixture is the logic's delegate itself: each callback appends a short text to heard, and a
// test compares what news() hands over with the texts it expects. Requests wait in requests until
// the test answers or loses them, so nothing arrives before the test says so.
class TaskLogicTest : public Models, public engine::Object, public ProtocalTaskLogic {
 protected:
  void SetUp() override {
    Models::SetUp();
    // City 1 is listed twice, and the second row must lose: with its level of 9 the city would be
    // closed to the level 1 player used here. City 2 asks for level 5, city 3 for grade 2. The
    // last column matches the number of cases per city in the next table.
    rows(53, {2, 3, 8, 9, 10}, "1,涿郡,1,0,2\n1,重名,9,9,9\n2,邺城,5,0,2\n3,洛阳,1,2,1\n");
    // One row per case, keyed by city and case. The fifth value is the number of steps: 5 and 4 in
    // city 1, 6 and 3 in city 2, 3 in city 3. Only case 1-1 opens with story 7.
    rows(54, {2, 3, 5, 6, 7, 8, 25, 26},
         "1,1,7,2,5,5,0,0\n1,2,0,0,4,8,8,1\n2,1,0,0,6,5,0,0\n2,2,0,0,3,5,0,0\n3,1,0,0,3,5,0,0\n");
    rows(52, {2, 3, 4}, "7,1,刘备\n7,2,张飞\n8,1,关羽\n");
    // Copies 1 and 2 share type 1, but copy 2 wants level 9. Copy 3 opens on day 3 of the week and
    // allows one visit. Copy 4 has type 5, under which nothing is listed. A step costs 10 stamina.
    rows(56, {1, 2, 5, 7, 8, 9, 13, 20},
         "1,山寨,1,0,3,10,3,1\n2,水寨,9,0,3,10,3,1\n3,书院,1,3,1,10,2,2\n4,无处,1,0,1,10,1,5\n");
    rows(10, {1, 2}, "1,0\n5,400\n");
    ReadPlayerConfig::getInstance()->createPlayerConfig();
    player().setLevel(1);
    // Different from the 8 that the server sends in Sweeps, so that the test can see the value
    // change.
    player().setEnergyCur(7);
    logic().init();
    logic().setDelegate(this);
  }
  void TearDown() override {
    // Both are singletons that would carry one test's progress into the next, and the logic was
    // given a pointer to this fixture, which ends with the test.
    deleteInstances<TaskLogic, ReadTaskConfig>();
    Models::TearDown();
  }
  static TaskLogic& logic() { return *TaskLogic::getInstance(); }
  static ReadTaskConfig& tables() { return *ReadTaskConfig::getInstance(); }

  // The smallest reply that tells where the player stands; callers add missions, results or errors
  // to it.
  static MissionResponse at(int city, int no, int step) {
    MissionResponse reply;
    LastMission& last = *reply.mutable_lastmission();
    last.set_packageid(city);
    last.set_caseid(no);
    last.set_step(step);
    return reply;
  }
  // Status 1 means the step is settled; 0 leaves its fight due. The list owns the mission, and the
  // returned pointer lets the caller fill in more fields.
  static Mission* add(google::protobuf::RepeatedPtrField<Mission>* list, int no, int step, int status = 1) {
    Mission* mission = list->Add();
    mission->set_caseid(no);
    mission->set_step(step);
    mission->set_status(status);
    return mission;
  }
  // Puts the player somewhere the way the game does, by a server reply. The closing news() throws
  // away the callbacks this causes, so that the test hears only its own.
  void reach(int city, int no, int step) {
    logic().requestTaskStep(0);
    requests.answer(at(city, no, step));
    news();
  }
  // Gives city, case, step and number of steps, as in "1-1 3/5".
  static std::string where() {
    const MISSION_ITEM* last = logic().getLastStep();
    return std::to_string(last->packageid) + "-" + std::to_string(last->caseid) + " " + std::to_string(last->step) +
           "/" + std::to_string(last->maxstep);
  }

  void taskCurUpdate() override { heard.push_back("map"); }
  void taskStepUpdate() override { heard.push_back("cases"); }
  void copyStepUpdate() override { heard.push_back("copies"); }
  void doTaskResult(int event, int value) override {
    heard.push_back("result " + std::to_string(event) + " " + std::to_string(value));
  }
  void lateStepStored() override { heard.push_back("late step"); }
  void doResetCopyFinish() override { heard.push_back("reset"); }
  void enterCopyFinish() override { heard.push_back("entered"); }
  void coolCopyFinish() override { heard.push_back("cooled"); }
  // Reads the price from the logic, not from the argument, and so checks that it is stored before
  // the callback comes.
  void doSdInfoResult(int) override {
    heard.push_back("price " + std::to_string(logic().getSdNeedTl()) + " " + std::to_string(logic().getSdNeedYb()));
  }
  // The list has to be read here: once the callback is over, the logic returns an empty one.
  void doSdResult(int) override { heard.push_back("swept " + logic().getSdAwardList()); }
  void errorUpdata(int code) override { heard.push_back("error " + std::to_string(code)); }
  // Code 0 is no error: nothing is noted and the answer is false. Any other code notes the
  // server's text and returns true.
  bool errorShow(int code, const std::string& text) override {
    if (code) heard.push_back(text);
    return code;
  }
};

TEST_F(TaskLogicTest, TheTablesAnswerByKeyAndOrder) {
  EXPECT_EQ(tables().getTaskCount(), 3);
  EXPECT_EQ(tables().getTaskConfigByNo(1)->getName(), "涿郡");  // the first of two
  EXPECT_EQ(tables().getTaskItemCount(4), 0);
  EXPECT_EQ(tables().getCopyCountByType(1), 2);
  EXPECT_EQ(tables().getCopyCountByType(5), 0);
  // Indexes start at 0, so 2 is one past the two copies of type 1.
  EXPECT_EQ(tables().getCopyConfigByTypeIdx(1, 2), nullptr);
  EXPECT_EQ(tables().getCopyConfigByIdx(-1), nullptr);
  EXPECT_EQ(tables().getTaskItemConfigByNo(1, 1)->getFightBg(), 2);  // has no such column
}

TEST_F(TaskLogicTest, AFinishedCaseLeadsToTheNextThatIsOpen) {
  // The first two columns describe the player, the next three what the server reports. Case 1-1 at
  // 5 of 5 leads to 1-2, but 1-2 at 4 of 4 stays there at level 1, since city 2 needs level 5.
  // Grade 1 likewise stops at 2-2, before city 3. After 3-1 nothing follows, and a place without a
  // row, 9-9, counts its step as its maximum.
  const struct {
    int level, grade, city, no, step;
    const char* then;
  } cases[] = {
      {1, 0, 1, 1, 3, "1-1 3/5"}, {1, 0, 1, 1, 5, "1-2 0/4"}, {1, 0, 1, 2, 4, "1-2 4/4"}, {5, 0, 1, 2, 4, "2-1 0/6"},
      {5, 1, 2, 2, 3, "2-2 3/3"}, {5, 2, 2, 2, 3, "3-1 0/3"}, {5, 2, 3, 1, 3, "3-1 3/3"}, {5, 2, 9, 9, 9, "9-9 9/9"},
  };
  for (const auto& [level, grade, city, no, step, then] : cases) {
    player().setLevel(level);
    PlayerWarInfo::getInstance()->setGrade(grade);
    reach(city, no, step);
    EXPECT_EQ(where(), then);
  }
}

TEST_F(TaskLogicTest, ANewPlayerBeginsAtTheFirstCase) {
  logic().requestTaskStep(0);
  // City 0 stands for no particular city, so the field is left out.
  EXPECT_FALSE(requests.take(cmd::listCases).has_packageid());
  // Without a last mission in the reply, the logic has to fall back on the first case of the first
  // city.
  requests.answer(MissionResponse());
  EXPECT_EQ(where(), "1-1 0/5");
  EXPECT_THAT(news(), ElementsAre("map"));
  EXPECT_FALSE(logic().getCurPageCityItem(0)->isLocked());
  EXPECT_TRUE(logic().getCurPageCityItem(1)->levelLock);
  EXPECT_TRUE(logic().getCurPageCityItem(2)->gradeLock);
  EXPECT_FALSE(logic().getCurPageCityItem(3));  // there is none
  EXPECT_FALSE(logic().getCurPageCityItem(5));  // the page ends
}

TEST_F(TaskLogicTest, TheCasesOfACity) {
  reach(1, 2, 1);
  logic().gotoTasByIdx(0);
  EXPECT_EQ(requests.take(cmd::listCases).packageid(), 1);
  MissionResponse reply = at(1, 2, 1);
  add(reply.mutable_usermissions(), 1, 5);
  // The step was reached but its fight is not won, so it does not count: the progress below is 0,
  // not 1.
  add(reply.mutable_usermissions(), 2, 1, 0);  // its fight is still due
  requests.answer(reply);
  EXPECT_THAT(news(), ElementsAre("cases"));
  ASSERT_EQ(logic().getCurCityListCount(), 2);
  EXPECT_EQ(logic().getCurCityListItem(0)->progress, 5);
  EXPECT_FALSE(logic().getCurCityListItem(0)->isCurrent);
  EXPECT_EQ(logic().getCurCityListItem(1)->progress, 0);
  EXPECT_TRUE(logic().getCurCityListItem(1)->isCurrent);
  EXPECT_FALSE(logic().getCurCityListItem(2));
  EXPECT_EQ(logic().getTaskCaseNeedFight(1, 2), MISSION_ITEM::fightDue);

  // One case without a row spoils the whole reply: error 9 is heard and "cases" is not.
  add(reply.mutable_usermissions(), 7, 1);  // no row
  logic().requestTaskStep(1);
  requests.answer(reply);
  EXPECT_THAT(news(), ElementsAre("error 9"));
}

TEST_F(TaskLogicTest, StoriesAreToldWhereThePlayerArrives) {
  // An opening story is due only while its case stands at step 0; one step later it is no longer
  // needed.
  reach(1, 1, 0);
  logic().setCurTaskNo(1);
  logic().setCurCaseNo(1);
  logic().genCurPlotInfo();
  EXPECT_TRUE(logic().getCurStoryIsNeed());
  EXPECT_EQ(logic().getCurStory().line()->getName(), "刘备");
  reach(1, 1, 1);
  EXPECT_FALSE(logic().getCurStoryIsNeed());

  // At level 1 the player remains on the finished case 1-2, where its end story is due. Once the
  // server places him in city 2, it is over.
  reach(1, 2, 4);
  logic().setCurCaseNo(2);
  logic().genCurEndPlotInfo();
  EXPECT_TRUE(logic().getCurEndStoryIsNeed());
  EXPECT_EQ(logic().getCurEndStory().line()->getName(), "关羽");
  reach(2, 1, 1);
  EXPECT_FALSE(logic().getCurEndStoryIsNeed());

  logic().setCurCaseNo(9);  // no row: no story
  logic().genCurPlotInfo();
  EXPECT_FALSE(logic().getCurStory().line());
}

TEST_F(TaskLogicTest, WhatAStepBrings) {
  reach(1, 1, 0);
  // The event type picks what is reported: 1 the experience, 2 the silver. For type 3 the contents
  // decide: an item of kind 6 gives 3, kind 1 gives 6, several rewards give 7, a box gives 8 and
  // nothing gives 0. An unknown type, 6, also ends as 0.
  const struct {
    int type;
    const char* rewards;
    int boxes;
    const char* then;
  } cases[] = {
      {1, "", 0, "result 1 11"},
      {2, "", 0, "result 2 22"},
      {3, "6-1001-1", 0, "result 3 0"},
      {3, "1-1003-1", 0, "result 6 0"},
      {3, "6-1-1|8-0-1", 0, "result 7 0"},
      {3, "", 1, "result 8 0"},
      {3, "", 0, "result 0 0"},
      {4, "", 0, "result 4 0"},
      {6, "", 0, "result 0 0"},
  };
  for (const auto& [type, rewards, boxes, then] : cases) {
    logic().requestDoTask(1, 1);
    MissionResponse reply = at(1, 1, 1);
    MissionResult& result = *reply.mutable_missionresult();
    result.set_eventtype(type);
    // Experience and silver are in every reply, so a wrong choice by type would show up as 11 or
    // 22.
    result.set_exp(11);
    result.set_silver(22);
    result.mutable_dropboxinfo()->set_awardlist(rewards);
    for (int i = 0; i < boxes; ++i) result.mutable_dropboxinfo()->add_boxlist();
    requests.answer(reply);
    EXPECT_THAT(news(), ElementsAre(then));
  }
  // Of all the replies only one held a pill, and it must be credited exactly once.
  EXPECT_EQ(shop().getBagItemCountById(pill), 1);
}

TEST_F(TaskLogicTest, AStepIsPlayedOnlyOnTheWalkThatAskedForIt) {
  reach(1, 1, 0);
  // Setting the case again begins a new walk while the request of the old one is still open. Its
  // success is stored, as where() shows, but is announced as a late step and not played; its
  // failure is not announced at all.
  const auto leaveAndEnterAnew = [] {
    logic().requestDoTask(1, 1);
    logic().setCurCaseNo(1);
  };
  leaveAndEnterAnew();
  requests.answer(at(1, 1, 1));
  EXPECT_THAT(news(), ElementsAre("late step"));
  EXPECT_EQ(where(), "1-1 1/5");
  leaveAndEnterAnew();
  requests.answer(0, "忙");
  EXPECT_THAT(news(), IsEmpty());
}

TEST_F(TaskLogicTest, TheLastCaseFinishesTheCity) {
  reach(1, 2, 3);
  logic().setCurCaseNo(2);
  // Step 4 is the last of case 1-2. With status 0 the fight is lost and neither case nor city is
  // finished; with status 1 both are.
  for (const bool fought : {false, true}) {
    logic().requestDoTaskFight(1, 2);
    MissionResponse reply = at(1, 2, 4);
    add(reply.mutable_usermissions(), 2, 4, fought);
    // Calling the mutable accessor is enough to make the empty result present in the message.
    reply.mutable_missionresult();
    reply.mutable_fight()->set_iswin(fought);
    requests.answer(reply);
    EXPECT_EQ(logic().getIsCaseFinish(), fought);
    EXPECT_EQ(logic().getIsPackageFinish(), fought);
  }
}

TEST_F(TaskLogicTest, WhoeverWaitsHearsOfEveryFailure) {
  reach(1, 1, 0);
  // Sends a step, lets it fail in the given way, then answers whatever is still queued, so that
  // each failure starts from an empty queue.
  const auto fail = [this](auto answer) {
    logic().requestDoTask(1, 1);
    answer();
    request(cmd::playerInfo, {});  // after a loss he goes on when this has come
    while (requests.count() > 0) requests.answer(1, "");
    return news();
  };
  EXPECT_THAT(fail([this] { requests.answer(0, "忙"); }), ElementsAre("error 201"));
  // These bytes are no valid message, so parsing fails and counts like a refusal. An error code
  // inside a valid reply is passed on as it is.
  EXPECT_THAT(fail([this] { requests.answer(1, "\xff\xff"); }), ElementsAre("error 201"));
  EXPECT_THAT(fail([this] { requests.lose(); }), ElementsAre("error 201"));
  EXPECT_THAT(fail([this] {
                MissionResponse reply;
                reply.set_errorcode(1);
                requests.answer(reply);
              }),
              ElementsAre("error 1"));
  logic().requestCopyStep();
  requests.answer(0, "忙");
  EXPECT_THAT(news(), ElementsAre("error 200"));
}

TEST_F(TaskLogicTest, TheReportOfTheFirstCityNeverBarsTheWay) {
  engine::settings::setBool("ISRECORDUSERACTION2", true);
  constexpr int lost = -1;
  // Refused, lost, accepted: the list of city 2 is requested each time. Acceptance comes last
  // because it clears the flag that makes the logic report.
  for (const int state : {0, lost, 1}) {
    logic().gotoTasByIdx(1);
    EXPECT_EQ(requests.take(cmd::reportAction).actiontype(), 2);
    state == lost ? requests.lose() : requests.answer(state, "");
    EXPECT_EQ(requests.take(cmd::listCases).packageid(), 2);
    // Ends the list request too, or it would still be waiting in the next round.
    requests.answer(0, "");
    EXPECT_EQ(engine::settings::getBool("ISRECORDUSERACTION2"), state != 1);
  }
}

class Copies : public TaskLogicTest {
 protected:
  void SetUp() override {
    TaskLogicTest::SetUp();
    shop().addToBag(pill, 3);
    shop().addToBag(bigPill, 1);
    MissionResponse reply;
    // The ids come out of order, and 77 has no row in the table. Only copy 1 costs something to
    // enter, two pills; cooling costs one bigPill everywhere.
    for (const int id : {3, 1, 2, 4, 77}) {
      Mission* copy = add(reply.mutable_usercounterparts(), id, 0);
      copy->set_amount(1);
      if (id == 1) copy->mutable_enterobjname()->set_icid(pill), copy->mutable_enterobjname()->set_amount(2);
      copy->mutable_coolobjname()->set_icid(bigPill);
      copy->mutable_coolobjname()->set_amount(1);
      copy->set_cooltime(start + 60);
    }
    logic().requestCopyStep();
    requests.answer(reply);
    news();
    logic().setCurEntryType(TaskLogic::inCopy);
  }
};

TEST_F(Copies, AreListedByTypeWithTheirLocks) {
  EXPECT_EQ(logic().getCopyListCountByType(1), 2);
  EXPECT_EQ(logic().getCopyListCountByType(5), 0);
  EXPECT_EQ(logic().getCopyListCountByType(0), 0);
  EXPECT_EQ(logic().getCopyListIdByTpAndInd(1, 0), 1);
  EXPECT_EQ(logic().getCopyListIdByTpAndInd(1, 2), -1);
  EXPECT_TRUE(logic().getCopyListItemByType(1, 0)->canEnter());
  EXPECT_FALSE(logic().getCopyListItemByType(1, 1)->canEnter());  // his level
  const auto academy = logic().getCopyListItemByType(2, 0);       // only on Wednesdays, once
  EXPECT_TRUE(academy->closedToday && academy->timesOut);
  EXPECT_FALSE(logic().getCopyListItemByType(3, 0));
}

TEST_F(Copies, AStepNeedsStaminaAndARow) {
  // A step costs 10: 9 is too little and exactly 10 is enough. Copy 77 has no row and so no price,
  // and no amount of stamina suffices. The first tuple fixes the type for the braces after it.
  for (const auto& [copy, energy, isEnough] : {std::tuple(1, 9, false), {1, 10, true}, {77, 99, false}}) {
    logic().setCurCopyById(copy);
    player().setEnergyCur(energy);
    EXPECT_EQ(logic().getNeedTlEnough(), isEnough);
  }
}

TEST_F(Copies, ItemsOpenTheWayUnlessTheServerRefuses) {
  MissionResponse refusal;
  refusal.set_errorcode(5);
  logic().setCurCopyById(1);
  logic().requestEnterCopy(1);
  requests.answer(refusal);
  EXPECT_THAT(news(), ElementsAre("error 5"));
  EXPECT_EQ(shop().getBagItemCountById(pill), 3);

  // The refusal left all 3 pills in the bag; this time the 2 for the entry are taken, and 1
  // remains.
  logic().requestEnterCopy(1);
  requests.answer(MissionResponse());
  EXPECT_THAT(news(), ElementsAre("entered"));
  EXPECT_EQ(shop().getBagItemCountById(pill), 1);

  logic().requestCoolCopy(1);
  requests.answer(MissionResponse());
  EXPECT_THAT(news(), ElementsAre("cooled"));  // it takes an item to enter
  EXPECT_EQ(shop().getBagItemCountById(bigPill), 0);
  EXPECT_EQ(logic().getCopyCaseStep(1)->cooltime, 0);

  // Copy 3 asks for no item at the door, so cooling it leads straight inside: "entered" is heard
  // instead of "cooled".
  logic().setCurCopyById(3);
  logic().requestCoolCopy(3);
  requests.answer(MissionResponse());
  EXPECT_THAT(news(), ElementsAre("entered"));
}

TEST_F(Copies, StepsAndResetsReplaceTheProgress) {
  logic().setCurCopyById(1);
  MissionResponse reply;
  // Step 3 is the last one of copy 1, hence the finished case below.
  add(reply.mutable_usercounterparts(), 1, 3)->set_counterstatus(MISSION_ITEM::running);
  reply.mutable_missionresult();
  logic().requestDoCopy(1);
  requests.answer(reply);
  EXPECT_THAT(news(), ElementsAre("result 0 0"));
  EXPECT_TRUE(logic().getIsCaseFinish());
  EXPECT_TRUE(logic().getCopyListItemByType(1, 0)->isRunning);
  // Changes the stored state only; no request is answered here.
  logic().resetCopyCaseStepCounterStatus(1);
  EXPECT_FALSE(logic().getCopyListItemByType(1, 0)->isRunning);

  // The same reply with step 0: progress must be replaced even when it goes backwards from 3.
  reply.mutable_usercounterparts(0)->set_step(0);
  logic().requestResetCopyStep(1);
  requests.answer(reply);
  EXPECT_THAT(news(), ElementsAre("reset"));
  EXPECT_EQ(logic().getCurStep()->step, 0);
}

TEST_F(Copies, Sweeps) {
  MissionResponse reply;
  reply.set_errorcode(3);
  reply.set_errormsg("体力不足");
  // The refusal is shown with the server's own text, and no price follows it.
  logic().requestSdCopyInfo(1);
  requests.answer(reply);
  EXPECT_THAT(news(), ElementsAre("体力不足"));

  // Removes the error code as well, which would otherwise turn the next reply into a refusal.
  reply.Clear();
  reply.set_needenergy(30);
  reply.set_needgold(5);
  logic().requestSdCopyInfo(1);
  requests.answer(reply);
  EXPECT_THAT(news(), ElementsAre("price 30 5"));

  reply.set_awardlist("6-1001-2");
  reply.mutable_simpleplayervalue()->set_energy(8);
  logic().requestSdCopy(1);
  requests.answer(reply);
  EXPECT_EQ(player().getEnergyCur(), 8);
  EXPECT_THAT(news(), ElementsAre("swept 6-1001-2"));
  EXPECT_EQ(logic().getSdAwardList(), "");
  // The bag began with 3 pills and the sweep brought 2.
  EXPECT_EQ(shop().getBagItemCountById(pill), 5);
}

}  // namespace
