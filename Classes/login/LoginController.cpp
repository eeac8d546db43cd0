#include "login/LoginController.h"

#include "app/NotBuiltYet.h"
#include "app/SceneGlobals.h"
#include "app/StateManager.h"
#include "bridge/JavaBridge.h"
#include "login/SelectServersCtr.h"

namespace {

constexpr int launcherZ = 20;

// The channel's login leads to the launcher.
struct ChannelLogin : Object, ProrocalLoginResultNotify {
  void loginResultNotify(int result, const std::string&, const std::string&, const std::string&) override {
    if (result != 0 || !scene) return;
    Layer* launcher = SelectServersCtr::getInstance()->getLayer();
    launcher->setPosition(VarnelScreenGamePosX, VarnelScreenGamePosY);
    if (!launcher->getParent()) scene->addChild(launcher, launcherZ);
  }
  Weak<Scene> scene;
};

}  // namespace

bool LoginController::init() {
  auto* scene = make<Scene>();
  adapterLayer_ = addDesignLayer(scene);
  Director::get().runScene(scene, 0.5f);
  static ChannelLogin channelLogin;
  channelLogin.scene = scene;
  regLoginResultNotify(&channelLogin);
  startShowLogin(0, 0, 0);
  return true;
}

void LoginController::tryLogin() { notBuiltYet("LoginController::tryLogin"); }
void LoginController::tbTimeOutAutoLogin() { notBuiltYet("LoginController::tbTimeOutAutoLogin"); }
void LoginController::changeLoadingState(const std::string&) {}
void LoginController::finishIntialize() { stateManager::getInstance()->switchToNextScene(inGame); }
