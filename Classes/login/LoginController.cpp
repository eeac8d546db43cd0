#include "login/LoginController.h"

#include "app/NotBuiltYet.h"
#include "app/SceneGlobals.h"
#include "app/StateManager.h"

bool LoginController::init() {
  auto* scene = make<Scene>();
  adapterLayer_ = addDesignLayer(scene);
  notBuiltYet("LoginController::init");
  Director::get().runScene(scene, 0.5f);
  return true;
}

void LoginController::tryLogin() { notBuiltYet("LoginController::tryLogin"); }
void LoginController::tbTimeOutAutoLogin() { notBuiltYet("LoginController::tbTimeOutAutoLogin"); }
void LoginController::changeLoadingState(const std::string&) {}
void LoginController::finishIntialize() { stateManager::getInstance()->switchToNextScene(inGame); }
