// Where the player is: at the login screens or in the game. Builds the game after a login, a step a frame, and tears it
// down again.
#pragma once

#include <memory>

#include "app/Singleton.h"
#include "bridge/BridgeDelegates.h"
#include "engine/engine.h"

enum EGameState { atLogin = 0, inGame = 1, inFriendGame = 2, returnInGame = 3 };

class IGameState {
 public:
  virtual ~IGameState() = default;
  virtual void onStart() {}
  virtual void onEnd() {}
  virtual engine::Layer* getCurrentScene() { return nullptr; }
};

class GameStateNodeFactory : public Singleton<GameStateNodeFactory> {
 public:
  std::unique_ptr<IGameState> createStateNode(EGameState state);  // null for any other number
};

class stateManager : public engine::Node, public Singleton<stateManager>, public ProrocalLoginOutNotify {
 public:
  stateManager();
  ~stateManager() override;

  void switchToNextScene(EGameState next);
  EGameState getCurrentState() const { return currentStateId; }
  // The layer in design points that network dialogs and other overlays go to; may be null.
  engine::Layer* getCurrentScene() const { return currentState ? currentState->getCurrentScene() : nullptr; }

  // The player's data has arrived: builds the game in eleven steps, the first now and one in each frame that follows,
  // and enters it.
  void initializeGame(float = 0);

  // Back to the login screens, without and with a new login. Happens at the start of the next frame: screens and
  // controllers that ask for it go themselves.
  void exitGame() { exitLater(false); }
  void exitGameAutoLogin() { exitLater(true); }
  bool getIsExitAutoLogin() const { return isExitAutoLogin; }

  // The reset: packets, screens, then everything that belongs to the player's session, now.
  void releaseGame();

  void loadShareUI();       // the sheet of the common widgets; again: nothing
  void loadFightAnimiUI();  // the sheets of the battle

  void loginOutNotify(int result) override;

 private:
  struct LoaderStep;
  static const LoaderStep loaderSteps[];
  void loadData();
  void buildScene();
  void showFirstScreen();
  void enterGame();

  void exitLater(bool autoLogin);

  EGameState currentStateId = atLogin;
  std::unique_ptr<IGameState> currentState;
  size_t loaderStep = 0;  // the next
  bool isExitAutoLogin = false, exitPending = false;
};

void deleteLastingSingletons();  // at exit: what lives through every reset
