// The battle scene: whatever battle the server sends, it plays to its end, may be left at any moment and tells its
// owner.
#include "app/flow/StateManager.h"
#include "data/Player.h"
#include "engine/Settings.h"
#include "fight/FightLayer.h"
#include "fight/FightLogic.h"
#include "fight/FightSpeed.h"
#include "support/Fights.h"
#include "support/GameStage.h"
#include "ui/BottomBar.h"

namespace {

constexpr const char *skip = "fight/ZD_ui_txt_02.png", *victoryBanner = "fight/ZD_ui_obj_03.png",
                     *defeatBanner = "fight/ZD_ui_obj_04.png", *speeds = "fight/ZD_ui_txt_03.png";

class FightTest : public GameStage, public Object, public ProtocolFightLayer {
 protected:
  void SetUp() override {
    GameStage::SetUp();
    stateManager::getInstance()->loadFightAnimiUI();
    hideBottomBar(g_gameLayer);
    Player::getInstance()->setVipLevel(3);
    settings::setInt("FightSpeed", 2);  // the fastest
  }
  void skipFightLayer() override { ++skipped; }
  // Counts only the battle that the test holds, so a scene from an earlier round of a loop
  // wouldn't pass for the present one.
  void fightLayerDismiss(Object* scene) override { dismissed += scene == battle; }

  // The scene gets no fight passed to it and takes it from the model, so the model has to be
  // filled first.
  void play(const Fight& fight) {
    FightLogic::getInstance()->InitDataByTask(fight);
    battle = make<FightLayer>();
    battle->setDelegate(this);
    g_gameMidBg->addChild(battle);
  }
  bool waitFor(const std::string& what) {
    return waitUntil([&] { return driver->find(what) != nullptr; });
  }
  // Looks before each step, so something already there is found at once. It gives up after 3600
  // steps, a minute at 60 frames a second, instead of hanging.
  bool waitUntil(const std::function<bool()>& happens) {
    for (int frame = 0; frame < 60 * 60; ++frame, step())
      if (happens()) return true;
    return false;
  }
  // The end has three signs: the owner was told, the scene has left the stage, and the model no
  // longer counts a battle as running.
  bool playsToItsEnd() {
    return waitUntil([this] { return dismissed > 0; }) && !battle->getParent() &&
           !FightLogic::getInstance()->getIsHaveFightLayer();
  }
  // How much of his life bar is filled; 0 when it isn't seen.
  float lifeOf(int member) const {
    constexpr float fullWidth = 102;
    FightField places;
    places.build({}, nullptr);
    const Vec2 home = (member < gridSize ? places.lower : places.upper)[member % gridSize].getHome();
    for (const Node* node : battle->getChildren().at(1)->getChildren()) {  // the field, over the background
      const auto* bar = dynamic_cast<const ScheduleLine*>(node);
      // The position is compared exactly, which works because a bar stays at home while its
      // general moves about.
      if (!bar || !bar->isVisible() || bar->getPosition() != home - Vec2{56, 81}) continue;
      for (const Node* part : bar->getChildren())
        if (dynamic_cast<const ColorLayer*>(part)) return part->getContentSize().width / fullWidth;
    }
    return 0;
  }

  Ref<FightLayer> battle;
  int skipped = 0, dismissed = 0;
};

TEST_F(FightTest, PlaysTheOpeningStory) {
  auto* screen = make<Layer>();
  g_gameMidBg->addChild(screen);
  FightLogic::getInstance()->InitStoryFightData();
  // A copy, because play() hands the fight back to the very model that holds the original.
  const Fight story = *FightLogic::getInstance()->getFightInfo();
  ASSERT_EQ(story.memberlist_size(), 10);
  ASSERT_EQ(story.roundlist_size(), 10);
  EXPECT_EQ(story.roundlist(7).defenderlist(4).gcid(), 3012);
  EXPECT_EQ(story.roundlist(7).defenderlist(4).life(), 73000);
  play(story);
  step();
  EXPECT_FALSE(screen->isVisible());  // the battle alone is seen
  // Frames only go forward, so these waits also check the order: the first must show up before the
  // second is looked for.
  EXPECT_TRUE(waitFor("1053"));
  EXPECT_TRUE(waitFor("-10000"));
  EXPECT_TRUE(playsToItsEnd());
  EXPECT_TRUE(screen->isVisible());
  EXPECT_EQ(dismissed, 1);
  EXPECT_EQ(skipped, 0);
  EXPECT_EQ(takeMissing(), std::vector<std::string>());
}

TEST_F(FightTest, EndsAsTheServerSays) {
  // Anything but 1 counts as a defeat here, except 3, which is tried below and shows no banner.
  for (const auto& [isWin, banner] : {std::pair{1, victoryBanner}, {0, defeatBanner}, {2, defeatBanner}}) {
    play(makeFight(isWin));  // nobody strikes
    EXPECT_TRUE(waitFor(banner)) << isWin;
    EXPECT_TRUE(playsToItsEnd()) << isWin;
    // Without this the next playsToItsEnd() would take the old dismissal for its own.
    dismissed = 0;
  }
  play(makeFight(3));
  EXPECT_TRUE(waitFor(speeds));
  // The wait ends at whichever comes first. If a banner had shown, dismissed would still be 0 in
  // the next line.
  EXPECT_TRUE(waitUntil([this] { return dismissed || driver->find(victoryBanner) || driver->find(defeatBanner); }));
  EXPECT_EQ(dismissed, 1);
}

// What a server should never send.
TEST_F(FightTest, BearsOddBattles) {
  const std::pair<const char*, std::function<void(Fight&)>> oddities[] = {
      {"nobody", [](Fight& fight) { fight.clear_memberlist(); }},
      {"no lower side", [](Fight& fight) { fight.mutable_memberlist()->DeleteSubrange(0, 6); }},
      {"off the grid",
       [](Fight& fight) {
         for (int i : {0, 7}) fight.mutable_memberlist(i)->set_x(i ? 3 : -1);
         addRound(fight, 0, 0, -10, {6});
         addRound(fight, 1, 0, -10, {7, 6});
       }},
      {"a round without anybody", [](Fight& fight) { fight.add_roundlist(); }},
      {"no targets", [](Fight& fight) { addRound(fight, 4, 1, -10, {}); }},
      {"too many targets",
       [](Fight& fight) {
         // Nine targets for a side of six, three of them named twice.
         addRound(fight, 4, 2, -10, {6, 7, 8, 9, 10, 11, 6, 7, 8});
       }},
      {"strangers",
       [](Fight& fight) {
         // Neither the cards nor the skill exist, so nothing can be looked up for them.
         for (Member& member : *fight.mutable_memberlist()) member.set_gcid(-5);
         fight.mutable_memberlist(8)->set_isnpc(1);
         addRound(fight, 4, 77777, -10, {8});
       }},
      {"an ambush that never strikes", [](Fight& fight) { addRound(fight, 4, 9, -10, {}); }},
  };
  for (const auto& [name, distort] : oddities) {
    Fight fight = makeFight(3);
    distort(fight);
    play(fight);
    EXPECT_TRUE(playsToItsEnd()) << name;
    dismissed = 0;
  }
}

TEST_F(FightTest, TheFallenStayAway) {
  Fight fight = makeFight(1);
  // He falls in the first round; the second one brings somebody back after an absence, which must
  // not bring back the fallen.
  addRound(fight, 4, 0, -1000, {7})->mutable_defenderlist(0)->set_isdead(-1);
  addRound(fight, 3, 9, -10, {8});  // vanishes and comes back
  play(fight);
  // Seeing him first gives his absence at the banner a meaning.
  ASSERT_TRUE(waitFor("generals/h6001.png"));
  ASSERT_TRUE(waitFor(victoryBanner));
  EXPECT_FALSE(driver->find("generals/h6001.png"));
  EXPECT_TRUE(driver->find("generals/h1008.png"));
  EXPECT_TRUE(driver->find("generals/h20003.png"));
}

// What is seen first in each phase: entrance, dancers, speeds, a cut-in, a blow, the banner.
constexpr const char* phases[] = {"generals/h1002.png", "武力+120", speeds, "fight/dz_ty_02.png", "-77", victoryBanner};

// The -77 of its only round is the text that marks the blow in phases.
Fight fightWithAllPhases() {
  Fight fight = makeFight(1);
  addDancers(fight);
  addRound(fight, 4, 31, -77, {6, 7});
  return fight;
}

TEST_F(FightTest, EveryPhaseMayBeSkipped) {
  for (const char* phase : phases) {
    skipped = dismissed = 0;
    play(fightWithAllPhases());
    ASSERT_TRUE(waitFor(phase));
    // The button may come later than the phase itself, as in the entrance, so it is waited for
    // separately.
    ASSERT_TRUE(waitFor(skip));
    tap(skip);
    step();
    EXPECT_EQ(skipped, 1) << phase;
    EXPECT_EQ(dismissed, 1) << phase;
    EXPECT_FALSE(battle->getParent()) << phase;
    // More frames run after the scene has gone, so that anything it left scheduled would show
    // itself here.
    step(10);
  }
}

TEST_F(FightTest, EveryPhaseMayBeLeft) {
  for (const char* phase : phases) {
    play(fightWithAllPhases());
    ASSERT_TRUE(waitFor(phase));
    // The test lets go of its own reference first, or the scene would live on and the removal
    // wouldn't really end it.
    battle = nullptr;
    removeCurrentScreen();
    step(10);
  }
}

TEST_F(FightTest, ALogoutEndsIt) {
  play(fightWithAllPhases());
  ASSERT_TRUE(waitFor("-77"));
  battle = nullptr;
  // The whole game goes here while a blow is under way, not just the current screen.
  stateManager::getInstance()->releaseGame();
  step(10);
}

TEST_F(FightTest, SpeedCountsFromTheNextRound) {
  const auto press = [this] { tap(fightSpeed::picture()); };
  // A stored speed that doesn't exist falls back to 0, and that 0 is written to the settings, too.
  settings::setInt("FightSpeed", 7);  // there is none
  Fight fight = makeFight(3);
  addRound(fight, 4, 0, -11, {7});
  addRound(fight, 4, 0, -22, {7});
  play(fight);
  EXPECT_EQ(g_fightSpeedNum, 0.7f);
  EXPECT_EQ(settings::getInt("FightSpeed"), 0);

  ASSERT_TRUE(waitFor("-11"));
  // The picture on the button changes at once, but the round under way keeps its 0.7. Only the
  // next one runs at the 0.5 of speed 1.
  press(), press(), press(), press();  // 1, 2, 0, 1
  EXPECT_TRUE(find("fight/ZD_ui_txt_04a.png"));
  EXPECT_EQ(g_fightSpeedNum, 0.7f);
  ASSERT_TRUE(waitFor("-22"));
  EXPECT_EQ(g_fightSpeedNum, 0.5f);
  EXPECT_TRUE(playsToItsEnd());

  // Speed 1 is still stored, but at this level it no longer counts: the battle runs at 0.7, and
  // pressing the button doesn't get past the first picture.
  Player::getInstance()->setVipLevel(1);  // it has run out
  play(fight);
  EXPECT_EQ(g_fightSpeedNum, 0.7f);
  press();
  EXPECT_EQ(fightSpeed::picture(), "fight/ZD_ui_txt_04.png");
}

// A slow frame delays what it meets; nothing is left out or piles up.
TEST_F(FightTest, BearsSlowFrames) {
  Fight fight = makeFight(1);
  addRound(fight, 4, 30, -500, {6, 7, 8, 9, 10, 11});
  addRound(fight, 7, 0, -750, {1});
  play(fight);
  // Each frame lasts 0.7 seconds, longer than many steps of a round, so several things fall due at
  // once. Sixty of them allow 42 seconds.
  for (int i = 0; i < 60 && !driver->find(victoryBanner); ++i) Director::get().frame(0.7f);
  pass(0.2f);
  // Of a life of 1000 the blow of 500 leaves half, and the 750 taken from member 1 leaves a
  // quarter. A blow left out or counted twice would show in the bars.
  for (int member = 6; member < 12; ++member) EXPECT_NEAR(lifeOf(member), 0.5f, 0.03f) << member;
  EXPECT_NEAR(lifeOf(1), 0.25f, 0.03f);
  EXPECT_TRUE(playsToItsEnd());
}

TEST_F(FightTest, ABarStaysWhileItsGeneralIsAwayAndGoesForGoodWhenEmpty) {
  Fight fight = makeFight(1);
  addRound(fight, 4, 0, -1000, {7})->mutable_defenderlist(0)->set_isdead(-1);
  // The healing comes after the death: it brings the general's picture back, but not his bar.
  addRound(fight, 8, 0, 300, {7});
  play(fight);
  ASSERT_TRUE(waitFor("-1000"));
  // Member 4 is the one who strikes, away from his place at this moment, and his bar is still at
  // home and full.
  EXPECT_NEAR(lifeOf(4), 1, 0.03f);
  ASSERT_TRUE(waitFor(victoryBanner));
  EXPECT_TRUE(driver->find("generals/h6001.png"));  // raised from the dead
  EXPECT_EQ(lifeOf(7), 0);
}

TEST_F(FightTest, NoDancersWhenSwitchedOffAndNoSkippingBeforeItsTime) {
  settings::setBool("WUJIISDISPLAYOPEN", false);
  Fight fight = fightWithAllPhases();
  // This puts the skip button off beyond the end of the battle.
  fight.set_skiptime(1000);
  play(fight);
  // Either sight would end the wait before the dismissal, so the count of 1 shows that neither the
  // dancers nor the button ever appeared.
  EXPECT_TRUE(waitUntil([this] { return dismissed || driver->find("武力+120") || driver->find(skip); }));
  EXPECT_EQ(dismissed, 1);
}

}  // namespace
