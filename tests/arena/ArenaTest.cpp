// The arena: stages, standings and lit lines; cool-down and its price; challenges; replays.
#include "app/GlobalTime.h"
#include "contest/arena/MatchCtr.h"
#include "contest/arena/MatchLogic.h"
#include "fight/FightRoad.h"
#include "support/Fights.h"
#include "support/Lineup.h"

namespace {

constexpr int hour = Timetable::hour, me = 77;
constexpr const char *skipButton = "match/BW_ui_txt_06.png", *litLine = "match/BW_ui_txt_13a.png";

class ArenaTest : public Lineup {
 protected:
  // At ten in the morning the sign-up of day() is open, which challenge() relies on.
  void SetUp() override {
    Lineup::SetUp();
    Player::getInstance()->setIdentity(me);
    setTime(10 * hour);
  }
  // The first call sets a known moment so that secondsOfDay() can be read for it in whatever zone
  // holds; taking that off gives midnight. If it reads 80000, ten o'clock (36000) becomes someDay
  // - 44000.
  static void setTime(int timeOfDay) {
    constexpr int64_t someDay = 1700000000;
    GlobalTime::getInstance()->checkTime(someDay);
    GlobalTime::getInstance()->checkTime(someDay - secondsOfDay() + timeOfDay);
  }
  // The sign-up runs from 8:00 to 11:30 and the rounds begin at 13:00, 14:00, 15:00 and 16:00.
  // Skipping the wait costs 30.
  static RaceResponse day() {
    RaceResponse reply;
    reply.set_starttime(8 * hour);
    reply.set_endtime(11 * hour + 1800);
    reply.set_starttime8(13 * hour);
    reply.set_starttime4(14 * hour);
    reply.set_starttime2(15 * hour);
    reply.set_starttime1(16 * hour);
    reply.set_goldforcd(30);
    return reply;
  }
  // Every entry gets an opponent, so a test for an unknown one has to set that id back to 0.
  static RaceInfo& add(RaceResponse& reply, int userId, int ranking, int place = 1) {
    RaceInfo& info = *reply.add_raceinfolist();
    info.set_userid(userId);
    info.set_nickname("玩家" + std::to_string(userId));
    info.set_ranking(ranking);
    info.set_positionno(place);
    info.set_enemyuserid(userId + 100);
    return info;
  }
  void open(const RaceResponse& reply) {
    MatchCtr::getInstance()->initMatchLogic();
    requests.take(cmd::arena);
    requests.answer(reply);
    step();
  }
  // Opens the sign-up and gets as far as the server's answer.
  RaceRequest challenge() {
    // The only place on offer is number 7, held by player 5, and the request must name it. The
    // team is asked for twice, on opening the sign-up and again on setting out, and the fight is
    // requested only after the second answer. That request is left unanswered for the test to
    // reply to.
    RaceResponse reply = day();
    add(reply, 5, 16, 7);
    open(reply);
    tap("match/BW_ui_ban_01b.png");
    requests.answer(TeamResponse());
    pass(0.2f);
    tap("出战");
    requests.answer(TeamResponse());
    return requests.take(cmd::arenaFight);
  }
};

// A stage begins one second after its hour: at 8:00:00 the arena is still closed, at 8:00:01 the
// sign-up is open.
TEST(Timetable, AStageIncludesItsLastSecond) {
  const Timetable day;
  EXPECT_EQ(day.stageAt(8 * hour), ArenaStage::notOpen);
  EXPECT_EQ(day.stageAt(8 * hour + 1), ArenaStage::signUp);
  EXPECT_EQ(day.stageAt(12 * hour), ArenaStage::signUp);
  EXPECT_EQ(day.stageAt(16 * hour), ArenaStage::lastTwo);
  EXPECT_EQ(day.stageAt(16 * hour + 1), ArenaStage::over);
  // Times outside the day wrap around, so an hour before midnight is 23:00 and 25:05 is 01:05.
  EXPECT_EQ(ClockTime(-hour).text(), "23:00");
  EXPECT_EQ(ClockTime(25 * hour + 300).text(), "01:05");
}

TEST_F(ArenaTest, StageAndRankSayWhereThePlayerStandsAndLightHisPath) {
  // The rank is the round that a player has reached, so the same rank reads differently as the day
  // goes on: 8 is through at 13:00 and out at 14:00. The path is lit only for one who is still in
  // or has won; the loser of the final gets no lines.
  constexpr struct {
    int hour, rank;
    const char *standing, *next;
    size_t litSegments;
  } cases[] = {
      {12, 16, "您已进入淘汰赛", "13:00将进行八强赛", 0},  {12, 0, "您已进入淘汰赛", "淘汰赛报名已截止", 0},
      {12, 32, "您未进入淘汰赛", "淘汰赛报名已截止", 0},   {13, 8, "您已进入四强赛", "14:00将进行四强赛", 2},
      {13, 16, "您已止步八强赛", "八强赛已结束", 0},       {14, 4, "您已进入半决赛", "15:00将进行半决赛", 3},
      {14, 8, "您已止步四强赛", "四强赛已结束", 0},        {15, 2, "您已进入决赛", "16:00将进行决赛、季军赛", 4},
      {15, 4, "您已进入季军赛", "半决赛已结束", 0},        {15, 16, "您已止步八强赛", "半决赛已结束", 0},
      {16, 1, "恭喜你获得本届冠军", "明日08:00将继续", 4}, {16, 2, "恭喜你获得本届亚军", "校场比武已结束", 0},
      {16, 4, "您已止步季军赛", "校场比武已结束", 0}};
  for (const auto& one : cases) {
    SCOPED_TRACE(testing::Message() << one.hour << " o'clock, rank " << one.rank);
    // Ten minutes past the hour is well inside the stage that began with it.
    setTime(one.hour * hour + 600);
    RaceResponse reply = day();
    add(reply, me, one.rank);
    add(reply, 0, 0, 2);   // an empty place lights nothing,
    add(reply, 9, 1, 40);  // nor does one that isn't in the bracket
    open(reply);
    EXPECT_TRUE(find(one.standing));
    EXPECT_TRUE(find(one.next));
    EXPECT_EQ(driver->findAll(litLine).size(), one.litSegments);
  }
  // It is still 16:10 from the last case. One who went out in an early round gets no line about
  // himself once the day is over.
  RaceResponse reply = day();
  add(reply, me, 8);
  open(reply);
  EXPECT_FALSE(find("您"));
}

TEST_F(ArenaTest, ANewStageIsAskedForOnceAndNotBehindAPage) {
  // Two seconds before the sign-up opens, so the wait below crosses the change of stage while the
  // rules cover the screen.
  setTime(8 * hour - 2);
  open(day());
  tap("规则");
  EXPECT_TRUE(find("11点30"));
  pass(4);
  EXPECT_EQ(requests.count(), 0u);
  tap("返回");
  pass(1);
  requests.take(cmd::arena);
  // A refusal is neither shown nor followed by another try, and the times known before stay on the
  // screen.
  requests.answer(0, "稍后再来");
  pass(2);
  EXPECT_EQ(requests.count(), 0u);
  EXPECT_FALSE(find("稍后再来"));
  EXPECT_TRUE(find("抢位时间：08:00-11:30"));
}

// The places that he knows are those before the final: by them nobody has won it.
TEST_F(ArenaTest, ARoundThatBeginsIsShownWithItsResults) {
  RaceResponse before = day(), after = day();
  add(before, me, 2);
  add(after, me, 1);
  // The old standing is still shown and no winner is named, although the final's time has come.
  const auto isUnknown = [&] { return find("您已进入决赛") && !find("恭喜你获得本届"); };

  setTime(16 * hour - 2);
  open(before);
  pass(4);
  requests.take(cmd::arena);
  EXPECT_TRUE(isUnknown());
  requests.answer(0, "稍后再来");
  pass(2);
  EXPECT_TRUE(isUnknown());

  removeCurrentScreen();
  setTime(16 * hour - 2);
  // open() would answer at once. Here the first request has to stay unanswered across 16:00, so
  // that its reply is out of date when it arrives and the screen has to ask again.
  MatchCtr::getInstance()->initMatchLogic();
  pass(4);
  requests.take(cmd::arena);
  requests.answer(before);  // as it was when he asked
  EXPECT_TRUE(isUnknown());
  pass(1);
  requests.take(cmd::arena);
  requests.answer(after);
  EXPECT_TRUE(find("恭喜你获得本届冠军"));
}

// The player starts with 100. The first skip takes the 30 that were on display, not the 60 that
// the reply names as the next price.
TEST_F(ArenaTest, SkippingCostsThePriceThatWasShownUnlessTheWaitWasOver) {
  RaceResponse waiting = day(), skipped;
  waiting.set_cdtime(3700);
  open(waiting);
  // Minutes aren't turned into hours: 3700 seconds are 61:40.
  EXPECT_TRUE(find("冷却时间61:40"));
  tap(skipButton);
  skipped.set_goldforcd(60);
  requests.answer(skipped);
  EXPECT_EQ(Player::getInstance()->getGoldCount(), 70);
  EXPECT_TRUE(find("60"));

  open(waiting);
  tap(skipButton);
  // With this status the wait had run out by itself, so nothing is charged and 70 remain.
  skipped.set_status(6);
  requests.answer(skipped);
  EXPECT_EQ(Player::getInstance()->getGoldCount(), 70);
  EXPECT_TRUE(find("冷却时间00:00"));

  // One more than he has, so he is turned down before any request goes out.
  waiting.set_goldforcd(71);
  open(waiting);
  tap(skipButton);
  EXPECT_EQ(requests.count(), 0u);
  EXPECT_TRUE(find("元宝不够"));
}

// Neither reply contains a fight, whatever its status. The sign-up closes, the new wait of 75
// seconds is shown as 01:15, and the arena is the only screen left.
TEST_F(ArenaTest, AChallengeWithoutABattleOnlyRefreshes) {
  for (const int status : {1, 9}) {
    const RaceRequest asked = challenge();
    EXPECT_EQ(asked.positionno(), 7);
    EXPECT_EQ(asked.userid(), me);
    RaceResponse reply;
    reply.set_status(status);
    reply.set_cdtime(75);
    requests.answer(reply);
    EXPECT_TRUE(find("冷却时间01:15"));
    EXPECT_TRUE(find("match/BW_ui_ban_01b.png"));  // the places stay
    EXPECT_FALSE(find("出战"));
    EXPECT_EQ(g_gameMidBg->getChildrenCount(), 1);
  }
}

// Any result other than 1 counts as no victory, also the 2. The tip comes only after the battle
// has been left, hence the skip.
TEST_F(ArenaTest, OnlyAVictoryBringsAPlace) {
  constexpr struct {
    int isWin;
    const char* tip;
  } cases[] = {{0, "还需磨练"}, {1, "成功挤进16强"}, {2, "还需磨练"}};
  for (const auto& [isWin, tip] : cases) {
    challenge();
    RaceResponse reply;
    reply.set_status(1);
    *reply.mutable_fight() = makeFight(isWin);
    requests.answer(reply);
    pass(0.5f);
    tap("跳过");
    pass(0.5f);
    EXPECT_TRUE(find(tip)) << isWin;
  }
}

// Removing the screens ends the battle without its usual finish, and even a won one must not put a
// tip on the empty game area.
TEST_F(ArenaTest, ABattleThatIsSweptAwayLeavesNoTip) {
  challenge();
  RaceResponse reply;
  reply.set_status(1);
  *reply.mutable_fight() = makeFight(1);
  requests.answer(reply);
  ASSERT_TRUE(FightRoad::getInstance()->isPlaying());
  removeCurrentScreen();
  EXPECT_EQ(g_gameMidBg->getChildrenCount(), 0);
}

// The clock says 10:00 from SetUp, inside the sign-up, but the reply's own time of 12:00 counts,
// and by then it is closed.
TEST_F(ArenaTest, TheDayIsTheServersWhereverTheDeviceIs) {
  RaceResponse reply = day();
  reply.set_curtime(12 * hour);  // 10:00 here
  open(reply);
  EXPECT_TRUE(find("淘汰赛报名已截止"));
}

TEST_F(ArenaTest, TheLastRoundsAreKeptOnlyOnceTheyHaveBegun) {
  RaceResponse reply = day();
  int id = 0;
  // The ids run from 1 to 9 in this order, so each entry can be told apart. There is one
  // semi-final and one final too many, and round 5 doesn't exist.
  for (const int round : {8, 4, 2, 2, 2, 1, 1, 3, 5}) add(reply, ++id, round);
  auto* model = MatchLogic::getInstance();
  const auto countsAt = [&](int time) {
    reply.set_curtime(time);
    model->initVideos(reply);
    std::vector<size_t> counts;
    for (const auto round : {eighthFinal, quarterFinal, semiFinal, finalRound, thirdPlaceRound})
      counts.push_back(model->getVideos(round).size());
    return counts;
  };
  // One second before 15:00 the semi-finals are held back; from 15:00 two of the three are kept.
  // The final and the match for third place follow at 16:00.
  EXPECT_EQ(countsAt(15 * hour - 1), (std::vector<size_t>{1, 1, 0, 0, 0}));
  EXPECT_EQ(countsAt(15 * hour), (std::vector<size_t>{1, 1, 2, 0, 0}));
  EXPECT_EQ(countsAt(16 * hour), (std::vector<size_t>{1, 1, 2, 1, 1}));
  // Of the two finals, with ids 6 and 7, the later one is kept.
  EXPECT_EQ(model->getVideos(finalRound)[0].userid(), 7);
}

TEST_F(ArenaTest, OnlyBattlesOfTwoKnownFightersCanBeSeenAgain) {
  open(day());
  tap("战果");
  RaceResponse battles = day();
  // By 17:00 every round has begun, so none is held back for its time.
  battles.set_curtime(17 * hour);
  // Without an opponent this final can't be replayed, while the match for third place below can.
  add(battles, 1, finalRound).set_enemyuserid(0);
  add(battles, 2, thirdPlaceRound);
  for (int id = 11; id <= 15; ++id) add(battles, id, quarterFinal);  // one too many
  requests.answer(battles);
  pass(1);
  EXPECT_TRUE(find("match/BW_ui_ban_01ia.png"));
  // Of the five quarter-finals the first gives way, as only four have room.
  EXPECT_FALSE(find("玩家11"));
  tap("match/BW_ui_ban_01e.png");
  const RaceRequest asked = requests.take(cmd::replayArenaBattle);
  EXPECT_EQ(asked.ranking(), 3);
  EXPECT_EQ(asked.userid(), 2);
  // An empty reply brings neither a battle nor a message, so the general text has to appear.
  requests.answer(RaceResponse());
  EXPECT_TRUE(find(noReasonGiven));
}

}  // namespace
