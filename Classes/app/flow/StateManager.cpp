/*
 * Holds one state object at a time and moves between them: switchToNextScene ends the current
 * state, has the factory build the next and starts it. The way back to the login takes another
 * path: exitLater posts a teardown that releases the session, ends the old state and starts a
 * LoginState marked as an exit. The battle and share sheets are loaded on request and unloaded in
 * the destructor.
 */
#include "app/flow/StateManager.h"

#include "app/SceneGlobals.h"
#include "app/Session.h"
#include "bridge/JavaBridge.h"
#include "login/LoginController.h"

namespace {

constexpr float fadeTime = 0.5f;
// Without an extension: the login reads the .png ahead, the sheet calls take the .plist.
constexpr const char* fightSheets[] = {"fight/fightAnim", "fight/fightAnim2", "fight/fightAnimNew"};
constexpr const char* shareSheet = "shareUI.plist";

struct LoginState : IGameState {
  explicit LoginState(bool isExit = false) : isExit(isExit) {}
  void onStart() override {
    // They are large: the player would see the game halt when he enters it.
    for (const char* sheet : fightSheets) textures::readAhead(std::string(sheet) + ".png");
    auto* login = LoginController::getInstance();
    login->setIsExit(isExit);
    login->init();
  }
  Layer* getCurrentScene() override {
    // Peeks, so that asking for the layer does not create a controller after the reset has deleted
    // it.
    auto* login = LoginController::peekInstance();
    return login ? login->getLoginAdapterLayer() : nullptr;
  }
  const bool isExit;
};

struct InGameState : IGameState {
  void onStart() override { Director::get().runScene(g_gameScene, fadeTime); }
  void onEnd() override { g_gameMidSprite = nullptr; }
  Layer* getCurrentScene() override { return g_gameLayer; }
};

struct InFriendGameState : IGameState {
  Layer* getCurrentScene() override { return g_gameLayer; }
};

struct ReturnInGameState : IGameState {};

}  // namespace

std::unique_ptr<IGameState> GameStateNodeFactory::createStateNode(EGameState state) {
  switch (state) {
    case atLogin:
      return std::make_unique<LoginState>();
    case inGame:
      return std::make_unique<InGameState>();
    case inFriendGame:
      return std::make_unique<InFriendGameState>();
    case returnInGame:
      return std::make_unique<ReturnInGameState>();
  }
  return nullptr;
}

stateManager::stateManager() {
  // Paired with the reset in the destructor, so that a logout is not reported to a deleted object.
  regLoginOutNotify(this);
  g_settingSwitch = tqGetSettingSwitch();
  g_vernumbColor = tqGetParamsById(0);
  onEnter();  // it is in no scene, but has a timer
}

stateManager::~stateManager() {
  resetLoginOutNotify();
  textures::unloadSheet(shareSheet);
  for (const char* sheet : fightSheets) textures::unloadSheet(std::string(sheet) + ".plist");
}

void stateManager::loadShareUI() { textures::loadSheet(shareSheet); }

void stateManager::loadFightAnimiUI() {
  for (const char* sheet : fightSheets) textures::loadSheet(std::string(sheet) + ".plist");
}

void stateManager::switchToNextScene(EGameState next) {
  const LogScope scope("stateManager::switchToNextScene");
  if (currentState) currentState->onEnd();
  // returnInGame is not stored: 3 becomes 1, and getCurrentState reports inGame for both.
  currentStateId = next == returnInGame ? inGame : next;
  currentState = GameStateNodeFactory::getInstance()->createStateNode(next);
  if (currentState) currentState->onStart();
}

void stateManager::exitLater(bool autoLogin) {
  isExitAutoLogin = autoLogin;
  // Only the first request before the posted call runs posts anything, but the latest one sets the
  // flag: exitGame and then exitGameAutoLogin give one teardown with autoLogin true.
  if (std::exchange(exitPending, true)) return;
  postToMain(
      [this] {
        const LogScope scope("stateManager::exitGame");
        // Cleared first, so that a request made during the teardown is posted anew and not
        // swallowed.
        exitPending = false;
        releaseGame();
        if (currentState) currentState->onEnd();
        currentStateId = atLogin;
        // Built here and not by the factory, whose login state has isExit false.
        currentState = std::make_unique<LoginState>(true);
        currentState->onStart();
      },
      0, this);
}

// The channel's own logout. It waits a moment, so that the channel's screen is gone before ours comes.
void stateManager::loginOutNotify(int result) {
  if (result != 0) return;
  postToMain(
      [this] {
        game_logoff_by_hand = 1;
        exitGame();
      },
      0.1f, this);
}
