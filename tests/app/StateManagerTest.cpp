// The road from the login into the game and back, at every step of the way.
#include "app/flow/StateManager.h"
#include "app/SceneGlobals.h"
#include "app/Session.h"
#include "data/hub/CCDataCenter.h"
#include "login/LoginController.h"
#include "net/NetManager.h"
#include "protos/User.pb.h"
#include "support/Stage.h"

namespace {

constexpr int loaderSteps = 11;

class StateManagerTest : public Stage {
 protected:
  void SetUp() override {
    Stage::SetUp();
    fitScreen(Director::get().winSize());
    manager = stateManager::getInstance();
    manager->switchToNextScene(atLogin);
    pass(1);
  }
  void TearDown() override {
    manager->releaseGame();
    NetManager::deleteInstance();
    deleteLastingSingletons();
    Stage::TearDown();
  }

  // As the login logic does when the player's data has come, and so many frames of it.
  void load(int steps = loaderSteps) {
    g_pUserResponse = std::make_unique<UserResponse>();
    g_pLoadDataResponse = std::make_unique<LoadDataResponse>();
    auto& player = *g_pLoadDataResponse->mutable_playervalue();
    player.set_selectgeneral(1);
    player.set_nickname("刘备");
    if (steps > 0) manager->initializeGame();
    step(std::max(0, steps - 1));
  }

  void expectLoginScreens() {
    EXPECT_EQ(manager->getCurrentState(), atLogin);
    ASSERT_TRUE(LoginController::peekInstance());
    EXPECT_TRUE(manager->getCurrentScene());
    EXPECT_EQ(manager->getCurrentScene(), LoginController::getInstance()->getLoginAdapterLayer());
    EXPECT_EQ(manager->getCurrentScene()->getParent(), Director::get().runningScene());
    EXPECT_FALSE(CCDataCenter::peekInstance());
    EXPECT_FALSE(g_gameMidBg);
    EXPECT_FALSE(g_pUserResponse);
    EXPECT_FALSE(g_pLoadDataResponse);
  }

  stateManager* manager = nullptr;
};

TEST_F(StateManagerTest, LoadsAStepAFrameAndEntersTheGame) {
  load(loaderSteps - 1);
  EXPECT_EQ(manager->getCurrentState(), atLogin);
  EXPECT_TRUE(g_gameMidBg);
  step();
  EXPECT_EQ(manager->getCurrentState(), inGame);
  EXPECT_EQ(Director::get().runningScene(), g_gameScene);
  EXPECT_EQ(manager->getCurrentScene(), g_gameLayer);
  step(3);  // the loader has stopped
  EXPECT_EQ(Director::get().runningScene(), g_gameScene);
}

TEST_F(StateManagerTest, LeavesFromEveryStepOfTheLoader) {
  for (int steps = 0; steps <= loaderSteps; ++steps) {
    SCOPED_TRACE(steps);
    load(steps);
    manager->exitGame();
    step(2);
    expectLoginScreens();
    EXPECT_FALSE(manager->getIsExitAutoLogin());
    pass(1);  // nothing of the old loader goes on
    expectLoginScreens();

    load();
    EXPECT_EQ(manager->getCurrentState(), inGame);
    manager->exitGameAutoLogin();
    pass(1);
    expectLoginScreens();
    EXPECT_TRUE(manager->getIsExitAutoLogin());
  }
}

TEST_F(StateManagerTest, ChannelLogoutLeadsBackFromEverywhere) {
  for (int steps : {0, 5, loaderSteps}) {
    SCOPED_TRACE(steps);
    load(steps);
    settings::setText("USERCHECKCODE", "code");
    manager->loginOutNotify(1);  // refused
    pass(0.2f);
    EXPECT_EQ(settings::getText("USERCHECKCODE"), "code");
    const auto before = manager->getCurrentScene();
    manager->loginOutNotify(0);
    pass(0.2f);
    EXPECT_EQ(settings::getText("USERCHECKCODE"), "");  // the next login starts anew
    EXPECT_NE(manager->getCurrentScene(), before);
    pass(1);
    expectLoginScreens();
  }
}

// The settings' logout and the channel's notice of the same logout come shortly after each other.
TEST_F(StateManagerTest, TwoLogoutsInARowEndInOneLoginScreen) {
  load();
  manager->loginOutNotify(0);
  manager->exitGame();
  manager->exitGame();
  pass(1);
  expectLoginScreens();
}

// A request that is answered after the logout would call into what is gone.
TEST_F(StateManagerTest, PacketsGoBeforeTheirOwners) {
  struct Packet : NetBase {
    explicit Packet(int& alive) : alive(alive) { ++alive; }
    ~Packet() override { --alive; }
    int& alive;
  };
  int alive = 0;
  load();
  auto* net = NetManager::getInstance();
  net->setSessionId("session");
  for (int i = 0; i < 3; ++i) net->sendNetPacket(new Packet(alive));
  EXPECT_EQ(alive, 3);
  manager->exitGame();
  step(2);
  EXPECT_EQ(alive, 0);
}

// Buttons ask for the logout from inside the screen that it removes, and go on afterwards.
TEST_F(StateManagerTest, ACallerMayBeOfWhatGoes) {
  struct Screen : Layer {
    void leave() {
      stateManager::getInstance()->exitGame();
      value = 1;
      g_gameMidBg->setVisible(true);
    }
    int value = 0;
  };
  load();
  auto* screen = make<Screen>();
  g_gameMidBg->addChild(screen);
  screen->scheduleOnce(&Screen::leave, 0);
  step(3);
  expectLoginScreens();
}

TEST_F(StateManagerTest, ReturningCountsAsInGame) {
  load();
  manager->switchToNextScene(returnInGame);
  EXPECT_EQ(manager->getCurrentState(), inGame);
  EXPECT_FALSE(manager->getCurrentScene());
}

TEST(Session, SettingsWordShowsEntries) {
  g_settingSwitch = 0x20 | 0x04;
  EXPECT_TRUE(getFmAnimiSwitch() && getSettingLogOutSwitch());
  EXPECT_FALSE(getSettingPushSwitch() || getSettingAccoutMngSwitch() || getSettingSheQuSwitch() ||
               getSettingLunTanSwitch() || getSettingTieBaSwitch());
  EXPECT_TRUE(getSettingGiftSwitch());
  g_serversType = 1;
  EXPECT_FALSE(getSettingGiftSwitch());
  g_serversType = 0;
  g_vernumbColor = 0x102030;
  EXPECT_EQ(getVernumbColor(), (Color{0x10, 0x20, 0x30}));
}

}  // namespace
