// The player's numbers: snapshots, rewards and costs, levels, and what comes back with time.
#include <gmock/gmock.h>

#include "engine/Director.h"
#include "protos/Item.pb.h"
#include "protos/Msg.pb.h"
#include "protos/PlayerValue.pb.h"
#include "protos/User.pb.h"
#include "protos/War.pb.h"
#include "server/Rewards.h"
#include "support/Models.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Checks the player's numbers by feeding in server snapshots, changes and costs and comparing the
// values and news that come out. SetUp() loads small config tables and subscribes to the player's
// events; these and the delegate calls, which the fixture receives itself, go into one list, so
// their order can be checked too. news() hands that list over and empties it, which is why tests
// call it before the step they look at. Time passes through pass(), in single frames of any
// length.
class PlayerTest : public Models, public engine::Object, public ProtocolPlayer, public ProtocolPlayerLogic {
 protected:
  void SetUp() override {
    Models::SetUp();
    // Level, experience at its start, caps of energy, courage and war fights, cards, seconds for one energy
    rows(10, {1, 2, 3, 4, 5, 11, 12}, "9,900,50,10,5,90,300\n10,1200,60,12,6,95,200\n11,1700,70,14,7,99,100\n");
    rows(83, {2, 3}, "WAR,10\nPATTERN,10\nCOPY,11\n");
    ReadPlayerConfig::getInstance()->createPlayerConfig();
    for (const char* event : {"PLAYER_COIN_COUNT", "PLAYER_GOLD_COUNT", "PLAYER_REFINE_COUNT", "PLAYER_ENERGY_CURR",
                              "PLAYER_COURAGE_CURR", "PLAYER_EXP_CHANGE", "PLAYER_LEVEL_UP", "PLAYER_INFO_UPDATA"})
      EventHub::getInstance()->addObserver(
          this,
          [this, event](engine::Object* info) {
            const auto* number = dynamic_cast<DCInteger*>(info);
            // Adding 7 skips the prefix "PLAYER_", so PLAYER_COIN_COUNT with 5 is kept as
            // "COIN_COUNT 5". An event without a number is kept as its name only.
            heard.push_back(std::string(event + 7) + (number ? " " + std::to_string(number->value) : ""));
          },
          event);
  }

  // Experience is sent as a total: 1000 with 900 at the start of the level is 100, and 1200 - 900
  // makes 300 for the level. Energy is full, while courage is 100 seconds into an interval of 300.
  static PlayerValue snapshot() {
    PlayerValue value;
    value.set_level(9);
    value.set_maxlevel(30);
    value.set_expmaxprelevel(900);
    value.set_exp(1000);
    value.set_expmax(1200);
    value.set_energy(50);
    value.set_energymax(50);
    value.set_courage(5);
    value.set_couragemax(10);
    value.set_revertinterval(300);
    value.set_nextcouragetime(start - 100);
    return value;
  }
  static void pass(double seconds) { engine::Director::get().frame(static_cast<float>(seconds)); }

  void coinHasChanged() override { heard.push_back("told"); }
  void playerValueUpdate(Player* before, Player* now) override {
    heard.push_back("level " + std::to_string(before->getLevel()) + " to " + std::to_string(now->getLevel()));
  }
  void extendArmySuccess() override { heard.push_back("extended"); }
  void submitBugResult(int accepted) override { heard.push_back("bug " + std::to_string(accepted)); }
};

}  // namespace

// setPlayerInfo() replaces everything, also with zeros for what is absent; modifyPlayerInfo()
// touches only fields that are set. So coins survive the change at 70 and fall to 0 with the empty
// snapshot.
TEST_F(PlayerTest, SnapshotsReplaceAllOrOnlyWhatTheyCarry) {
  PlayerValue all = snapshot();
  all.set_coin(70);
  all.set_nickname("赵\n云");
  all.set_energymax(55);
  all.set_rankworld(int64_t{1} << 40);
  all.mutable_warinfo()->set_remainwartime(3);
  player().setPlayerInfo(all);
  EXPECT_EQ(player().getNickname(), "赵 云") << "many screens have one line for it";
  EXPECT_EQ(player().getExp(), 100);
  EXPECT_EQ(player().getExpMax(), 300);
  EXPECT_EQ(player().getEnergyMax(), 55) << "the snapshot's, not the level's";
  EXPECT_EQ(player().getCardMax(), 90);
  EXPECT_EQ(player().getRankWorld(), INT_MAX);
  EXPECT_EQ(player().getWarInfo()->getRemainWarTime(), 3);
  EXPECT_EQ(news().back(), "INFO_UPDATA 0");

  SimplePlayerValue change;
  PlayerLogic::getInstance()->modifyPlayerInfo(change);
  EXPECT_THAT(news(), ElementsAre("INFO_UPDATA 0"));
  change.set_gold(8);
  change.set_exp(1150);
  PlayerLogic::getInstance()->modifyPlayerInfo(change);
  EXPECT_THAT(news(), ElementsAre("GOLD_COUNT 8", "EXP_CHANGE 250", "INFO_UPDATA 0"));
  EXPECT_EQ(player().getCoinCount(), 70);

  player().setPlayerInfo(PlayerValue());
  EXPECT_EQ(player().getCoinCount(), 0);
  EXPECT_EQ(player().getLevel(), 9) << "a level without a row is refused";
}

// Coins that don't cover a cost stay untouched and silent, whereas refine falls to 0 at 20 - 50.
// Sums stop at 0 and INT_MAX instead of wrapping round.
TEST_F(PlayerTest, CostsAreCoveredOrIgnored) {
  player().setDelegate(this);
  player().setCoinCount(300);
  news();
  player().addCoin(-500);
  EXPECT_THAT(news(), IsEmpty());
  player().addCoin(-300);
  EXPECT_THAT(news(), ElementsAre("COIN_COUNT 0", "told"));

  player().setRefineCount(20);
  player().addRefine(-50);
  EXPECT_THAT(news(), ElementsAre("REFINE_COUNT 20", "REFINE_COUNT 0"));

  player().setGoldCount(INT_MAX - 1);
  player().addGold(100);
  EXPECT_EQ(player().getGoldCount(), INT_MAX);
  player().addCardCount(INT_MIN);
  EXPECT_EQ(player().getCardCount(), 0);
  player().addCardMax(-2);
  EXPECT_EQ(player().getExtPackageCount(), 0);
}

TEST_F(PlayerTest, CourageComesBackByTheServersClock) {
  player().setPlayerInfo(snapshot());
  pass(0);
  EXPECT_EQ(player().getTimeCourage(), 200) << "the interval began 100 seconds ago";
  EXPECT_EQ(player().getTimeEnergy(), 300) << "full";
  pass(199);
  EXPECT_EQ(player().getCourageCur(), 5);
  news();
  pass(1);
  EXPECT_THAT(news(), ElementsAre("COURAGE_CURR 6"));
  EXPECT_EQ(player().getTimeCourage(), 300);

  // 650 seconds hold two intervals of 300, so courage goes from 6 to 8, and the remaining 50 leave
  // 250 to wait.
  pass(650);  // a pause of the app
  EXPECT_EQ(player().getCourageCur(), 8);
  EXPECT_EQ(player().getTimeCourage(), 250);
  player().addCurrentCourage(-1);  // spending doesn't disturb the countdown
  pass(10);
  EXPECT_EQ(player().getTimeCourage(), 240);

  pass(100000);
  EXPECT_EQ(player().getCourageCur(), 10);
  pass(0);
  EXPECT_EQ(player().getTimeCourage(), 300);
  // Time spent at the full value must not be saved up, or the 3 spent next would come back at
  // once.
  pass(1000);
  player().addCurrentCourage(-3);  // from the full value a whole interval begins
  pass(0);
  pass(299);
  EXPECT_EQ(player().getCourageCur(), 7);
  pass(1);
  EXPECT_EQ(player().getCourageCur(), 8);
}

// What the head shows must be what the next answer says.
TEST_F(PlayerTest, TheSampleServerCountsAlike) {
  // Server and client count on separately from one snapshot and must agree after each step. Added
  // up, the first steps end at 299, 300, 650, 899 and 901 seconds: before, on, between and after
  // multiples of the interval.
  GlobalTime::getInstance()->checkTime(server::now());
  PlayerValue value = snapshot();
  value.set_energy(20);
  server::recover(value);
  player().setPlayerInfo(value);
  for (const double seconds : {299., 1., 350., 249., 2., 1500., 500000.}) {
    SCOPED_TRACE(seconds);
    pass(seconds);
    server::recover(value);
    EXPECT_EQ(std::pair(player().getEnergyCur(), player().getCourageCur()), std::pair(value.energy(), value.courage()));
    if (seconds != 350) continue;
    // The change must not restart the client's countdown. Begun anew at 650, it would pay next at
    // 950, too late for the check at 901.
    SimplePlayerValue changes;  // a cost in the middle of an interval
    value.set_energy(value.energy() - 5);
    server::tellStrength(value, changes);
    player().setSmpPlayerInfo(changes);
  }
  EXPECT_EQ(std::pair(value.energy(), value.courage()), std::pair(50, 10));
}

// Each stamp lies at least one interval back or in the future. None may bring courage at once; a
// full interval begins. INT64_MIN would overflow a plain subtraction from the time.
TEST_F(PlayerTest, OldOrSenselessStampsBeginAnInterval) {
  for (const int64_t stamp : {int64_t{0}, start - 300, start + 5000, INT64_MAX, INT64_MIN}) {
    SCOPED_TRACE(stamp);
    PlayerValue value = snapshot();
    value.set_nextcouragetime(stamp);
    player().setPlayerInfo(value);
    pass(0);
    EXPECT_EQ(player().getCourageCur(), 5);
    EXPECT_EQ(player().getTimeCourage(), 300);
  }
  PlayerValue never = snapshot();
  // Nothing comes back with an interval of 0, which must not be divided by either.
  never.set_revertinterval(0);
  player().setPlayerInfo(never);
  pass(1000);
  EXPECT_EQ(player().getCourageCur(), 5);
}

// Deleting the player ends a session, yet the answer given in session 1 must last: session 2 hears
// neither event. Start and end are answered separately.
TEST_F(PlayerTest, TheTemporaryVipIsAnnouncedUntilThePlayerAnswers) {
  for (const char* event : {"TMP_VIP_START", "TMP_VIP_END"})
    EventHub::getInstance()->addObserver(
        this, [this, event] { heard.push_back(event); }, event);
  // He answers in the second session only.
  const auto expectNews = [this](int session, const char* event) {
    for (int i = 0; i < 4; ++i) pass(5);
    EXPECT_EQ(std::ranges::count(news(), event) > 0, session < 2) << event << " in session " << session;
    if (session == 1) player().tmpVipAnswered();
    news();
  };
  for (int session = 0; session < 3; ++session) {
    player().startCheckTmpVip();
    player().setTmpVipStataus(2);
    expectNews(session, "TMP_VIP_START");
    player().setTmpVipStataus(3);
    player().setTmpVipEndTime(GlobalTime::getInstance()->getNowTime() + 10);
    pass(5);
    EXPECT_THAT(news(), IsEmpty());
    expectNews(session, "TMP_VIP_END");
    Player::deleteInstance();
  }
}

// Level 10 takes its caps from its own row: 1700 - 1200 gives 500 experience. Current courage
// stays at 5, so the 0 sent with COURAGE_CURR isn't its value. Level 11 has no row after it and
// counts as full, although the snapshot names 30.
TEST_F(PlayerTest, ALevelUpBringsTheNextRow) {
  player().setPlayerInfo(snapshot());
  news();
  player().levelUp();
  EXPECT_EQ(player().getLevel(), 10);
  EXPECT_EQ(player().getCourageMax(), 12);
  EXPECT_EQ(player().getExpMax(), 500);
  EXPECT_EQ(player().getCourageCur(), 5);
  EXPECT_EQ(player().getWarInfo()->getMaxWarTimes(), 6);
  EXPECT_EQ(player().getPlayerNewOpenFunc(), 5) << "the first feature of two";
  EXPECT_THAT(news(), ElementsAre("LEVEL_UP", "COIN_COUNT 0", "GOLD_COUNT 0", "LEVEL_UP 0", "EXP_CHANGE 0",
                                  "ENERGY_CURR 0", "COURAGE_CURR 0"));
  player().levelUp();
  player().levelUp();
  EXPECT_EQ(player().getLevel(), 11) << "the last";
  EXPECT_TRUE(player().getIsFullLevel());
}

// A copy has neither events nor a delegate nor a running clock. After 300 seconds only the
// original has gained courage.
TEST_F(PlayerTest, CopiesOnlyRemember) {
  player().setPlayerInfo(snapshot());
  player().setDelegate(this);
  Player copy = player();
  news();
  copy.addCoin(5);
  EXPECT_THAT(news(), IsEmpty());
  pass(300);
  EXPECT_THAT(news(), ElementsAre("COURAGE_CURR 6"));
  EXPECT_EQ(copy.getCourageCur(), 5);
  EXPECT_EQ(copy.getCoinCount(), 5);
  EXPECT_EQ(player().getCoinCount(), 0);
}

// The first reply is compared with the saved level 9 and uses the saved player up. The second
// finds none, so it compares with the current level 10.
TEST_F(PlayerTest, ARefreshIsComparedWithTheSavedPlayerOnce) {
  PlayerLogic& logic = *PlayerLogic::getInstance();
  logic.setDelegate(static_cast<ProtocolPlayerLogic*>(this));
  player().setPlayerInfo(snapshot());
  logic.saveOldPlayer();
  ShopLogic::getInstance()->setNeedUpdateBag(0);

  UserResponse reply;
  *reply.mutable_playervalue() = snapshot();
  reply.mutable_playervalue()->set_level(10);
  for (const char* change : {"level 9 to 10", "level 10 to 10"}) {
    logic.requesetPlayerInfo();
    requests.take(cmd::playerInfo);
    news();
    requests.answer(reply);
    EXPECT_EQ(news().back(), change);
    EXPECT_EQ(logic.getOldPlayer(), nullptr);
  }
  EXPECT_EQ(ShopLogic::getInstance()->getNeedUpdateBag(), 1);
}

// Neither answer holds a record. Booking the defaults would set 460 and 120 to 0.
TEST_F(PlayerTest, AReplyWithoutNumbersLeavesThem) {
  PlayerLogic& logic = *PlayerLogic::getInstance();
  player().setGoldCount(120);
  player().getWarInfo()->setCourageValue(460);
  logic.requesetWarInfo();
  requests.answer(1, "");
  logic.requesetPlayerInfo();
  requests.answer(1, "");
  EXPECT_EQ(player().getWarInfo()->getCourageValue(), 460);
  EXPECT_EQ(player().getGoldCount(), 120);
}

// The item gives 5 places for 50 gold. Booked twice, that makes 10 places and leaves 20 of 120;
// the refusal with state 0 takes nothing.
TEST_F(PlayerTest, AnExtensionIsPaidAndCountedHere) {
  PlayerLogic& logic = *PlayerLogic::getInstance();
  logic.setDelegate(static_cast<ProtocolPlayerLogic*>(this));
  rows(40, {1, 3, 4, 9}, "1010,UPSTEPPACKAGE,5,50\n");
  ReadShopConfig::getInstance()->createShopConfig();
  player().setGoldCount(120);
  logic.requesetExtendArmy();
  EXPECT_EQ(requests.take(cmd::extendBarracks).itemid(), 1010);
  requests.answer(UserResponse());
  logic.requesetExtendArmy();
  requests.answer(2, "");
  logic.requesetExtendArmy();
  requests.answer(0, "System Error!!");
  EXPECT_EQ(player().getExtPackageCount(), 10);
  EXPECT_EQ(player().getGoldCount(), 20);

  news();
  for (const int state : {1, 2, 0, -1}) {
    logic.requesetSubmitBug("坏了");
    EXPECT_EQ(requests.take(cmd::reportBug).bugdesc(), "坏了");
    requests.answer(state, "");
  }
  EXPECT_THAT(news(), ElementsAre("bug 1", "bug 1", "bug 0"));
}

// An unset grade counts as 1, and the table supplies the names. A name in the info wins over the
// table's, but getPinName() still reads the row: 都头 with 什.
TEST_F(PlayerTest, WarGradesNameThePlayer) {
  rows(60, {2, 3, 4, 5}, "小卒,卒,1,0\n伍长,伍,2,100\n什长,什,3,300\n");
  PlayerWarInfo& war = *player().getWarInfo();
  WarInfo info;
  war.setPlayerWarInfo(info);
  EXPECT_EQ(war.getGrade(), 1);
  EXPECT_EQ(war.getGradeName() + war.getPinName(), "小卒卒");
  EXPECT_EQ(war.getNextCourageValue(), 100);
  EXPECT_EQ(war.getWarOrderNo(), 3002);

  info.set_grade(3);
  info.set_gradename("都头");
  info.set_couragevalue(40);
  info.set_remainwartime(3);
  info.set_maxwartimes(5);
  war.setPlayerWarInfo(info);
  EXPECT_EQ(war.getGradeName() + war.getPinName(), "都头什");
  // The last grade has no next row, so its own 300 stays the goal.
  EXPECT_EQ(war.getNextCourageValue(), 300);
  // 3 + 10 stops at the maximum of 5, and 40 - 100 at 0.
  player().addRemainWarTime(10);
  player().addCourageValue(-100);
  EXPECT_EQ(war.getRemainWarTime(), 5);
  EXPECT_EQ(war.getCourageValue(), 0);
  player().addRemainWarTime(INT_MIN);
  EXPECT_EQ(war.getRemainWarTime(), 0);
}
