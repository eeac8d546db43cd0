// The main city: where its buttons lead, and what it shows of the player.
#include "data/hub/ScreenCartoon.h"
#include "Hub.h"
#include "main/FireLayer.h"
#include "main/MainLayer.h"
#include "protos/pattern.pb.h"

using testing::ElementsAre;

namespace {

class Guide : public Object, public ProtocolMainLayer {
 public:
  std::string way;
// Each override stores its own name as text through #name, so the tests can compare it with the
// expected way.
#define LEADS(name) \
  void name() override { way = #name; }
  LEADS(goToActivitySystem);
  LEADS(goToFind);
  LEADS(goToWar);
  LEADS(goToPattern);
  LEADS(goToUnions);
  LEADS(goToZx);
  LEADS(goToArmyShop);
  LEADS(goToPromotion);
  LEADS(goToChat);
  LEADS(goToMessage);
  LEADS(goToOption);
  LEADS(goToTaskReward);
  LEADS(goToRank);
  LEADS(goToRace);
  LEADS(goToStore);
  LEADS(goToNotice);
  LEADS(goToBlackMarket);
  LEADS(goToVip);
  LEADS(goToFirstCharge);
  LEADS(goToWuji);
  LEADS(goToSign);
  LEADS(goToAppend);
  LEADS(goToEquipmentExchange);
#undef LEADS
};

class MainLayerTest : public Hub {
 protected:
  MainLayer* city() { return hub()->getCurMainLayer(); }
  // One drag to the left turns the ring by one position, and the second after it lets the ring
  // come to rest before the next drag.
  void turnTeam(int positions) {
    for (; positions > 0; --positions) {
      drag({300, 330}, {100, 330});
      pass(1);
    }
  }
};

TEST_F(MainLayerTest, EveryButtonLeadsSomewhere) {
  // Without an activity status the city has no activity button to tap.
  load.mutable_playervalue()->set_activitystatus(1);
  enter();
  Guide guide;
  city()->setDelegate(&guide);
  const auto expectWays = [&](std::initializer_list<std::pair<const char*, const char*>> buttons) {
    for (const auto& [words, way] : buttons) {
      // Cleared before each tap, or a dead button would pass with the way of the one before.
      guide.way.clear();
      tap(words);
      EXPECT_EQ(guide.way, way) << words;
    }
  };
  expectWays({{"探索", "goToFind"},
              {"招贤", "goToZx"},
              {"军需", "goToArmyShop"},
              {"军团", "goToUnions"},
              {"签到", "goToSign"},
              {"黑市", "goToBlackMarket"},
              {"首充", "goToFirstCharge"},
              {"活动", "goToActivitySystem"},
              {"聊天", "goToChat"},
              {"图鉴", "goToPromotion"},
              {"任务", "goToTaskReward"},
              {"舞姬", "goToWuji"},
              {"战魂", "goToAppend"},
              {"置换", "goToEquipmentExchange"},
              {"背包", "goToStore"}});
  tap("竞技");
  expectWays({{"争霸", "goToWar"}, {"排行", "goToRank"}, {"夺宝", "goToPattern"}, {"比武", "goToRace"}});
  // A second tap folds the four buttons away again.
  tap("竞技");
  EXPECT_FALSE(find("争霸"));
  drag({400, 120}, {100, 120});
  pass(2);
  expectWays({{"情报", "goToMessage"}, {"公告", "goToNotice"}, {"贵宾", "goToVip"}, {"设置", "goToOption"}});
  // The guide is a local object, so the city must let go of it before the test ends.
  city()->setDelegate(hub());
}

TEST_F(MainLayerTest, TheRingShowsTheTeamAndItsEmptyPlaces) {
  enter();
  EXPECT_TRUE(find("h1001.png"));
  EXPECT_TRUE(find("7"));  // the level of the general in front
  // Four positions on, the ring shows a place that opens at level 15. The player has level 12, so
  // tapping it gives a notice and not the team screen.
  turnTeam(4);
  EXPECT_TRUE(find("15级"));
  tap(240, 330);
  EXPECT_TRUE(find("达到15级开启"));
  EXPECT_FALSE(find("切换阵型"));
  pass(4);
  turnTeam(3);
  tap(240, 330);  // empty and open
  EXPECT_TRUE(find("切换阵型"));
}

TEST_F(MainLayerTest, AGeneralWithoutARowStillOpensHisTeam) {
  // No general has this type id; the tap must work without his data.
  load.mutable_teams()->mutable_teams(0)->mutable_general()->set_cardtypeid(987654);
  enter();
  tap(240, 330);
  EXPECT_TRUE(find("切换阵型"));
}

TEST_F(MainLayerTest, ButtonsFollowThePlayer) {
  struct Case {
    int paid, activity;
    bool hasFirstCharge, hasActivities, blinks;
  };
  for (const auto& [paid, activity, hasFirstCharge, hasActivities, blinks] :
       {Case{0, 0, true, false, false}, {0, 1, true, true, false}, {600, 2, false, true, true}}) {
    SCOPED_TRACE(activity);
    load.mutable_playervalue()->set_totalfee(paid);
    load.mutable_playervalue()->set_activitystatus(activity);
    hub()->initializeAllData(load);
    hub()->goToMainLayer();
    EXPECT_EQ(find("首充") != nullptr, hasFirstCharge);
    EXPECT_EQ(find("活动") != nullptr, hasActivities);
    int lit = 0;
    // Eight looks 0.3 s apart cover 2.4 s. A steady picture would give 0 or 8, so 3 to 5 hits
    // count as blinking.
    for (int i = 0; i < 8; ++i, pass(0.3f)) lit += find("SH_ZJ_button_16b.png") != nullptr;
    EXPECT_EQ(lit > 2 && lit < 6, blinks) << lit;
  }
}

TEST_F(MainLayerTest, TheSignInButtonBlinksUntilItIsDone) {
  enter();
  const auto lit = [&] {
    int count = 0;
    for (int i = 0; i < 8; ++i, pass(0.3f)) count += find("SH_ZJ_button_17_01.png") != nullptr;
    return count;
  };
  EXPECT_GT(lit(), 2);
  player()->setDoSign(1);
  // Gives a blink that is under way time to end before counting.
  pass(0.5f);
  EXPECT_EQ(lit(), 0);
}

// The picture changes under the finger, the button stays.
TEST_F(MainLayerTest, TheMessageButtonBlinksAndCanBeTapped) {
  enter();
  drag({400, 120}, {100, 120});
  pass(2);
  hub()->updateMessageSign(true);
  pass(0.55f);
  EXPECT_TRUE(find("SH_ZJ_button_11a.png"));
  // The place is taken while the lit picture shows, and the finger stays down there while the
  // picture changes back.
  const Vec2 place = find("情报")->worldBox().center();
  auto& touches = Director::get().touches();
  touches.began(0, place);
  pass(0.6f);
  EXPECT_FALSE(find("SH_ZJ_button_11a.png"));
  touches.ended(0, place);
  requests.take(cmd::plunderLog);  // the message box opens
}

// No screen uses these two yet.
TEST_F(MainLayerTest, ScreenEffectsEndAndLeaveTheCity) {
  enter();
  int ended = 0;
  for (int effect = 0; effect < 14; ++effect) {
    playCartoon(effect, hub()->getCurMainLayer(), {hub(), [&] { ++ended; }}, true);
    // Each effect must still show at 0.6 s and be gone at 1.2 s.
    pass(0.6f);
    EXPECT_TRUE(g_WSceneSprite->isVisible());
    pass(0.6f);
    EXPECT_FALSE(g_WSceneSprite->isVisible());
  }
  // Effects run from 0 to 13; 14 doesn't exist and must not call back, so the count stays at 14.
  playCartoon(14, hub()->getCurMainLayer(), {hub(), [&] { ++ended; }}, true);
  pass(1.2f);
  EXPECT_EQ(ended, 14);
}

TEST_F(MainLayerTest, FlamesDriftOverTheCity) {
  enter();
  hub()->getCurMainLayer()->addChild(make<FireLayer>());
  pass(4);
  // Which flames are in the air at this moment isn't fixed, so one of the four pictures is enough.
  EXPECT_TRUE(find("TX_55_01.png") || find("TX_55_02.png") || find("TX_55_03.png") || find("TX_55_04.png"));
}

}  // namespace
