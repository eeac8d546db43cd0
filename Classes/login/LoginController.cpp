#include "login/LoginController.h"

#include "app/NotBuiltYet.h"
#include "app/SceneGlobals.h"
#include "app/StateManager.h"
#include "bridge/JavaBridge.h"
#include "login/SelectServersCtr.h"

namespace {

constexpr int launcherZ = 20;

// The channel's login leads to the launcher.
class ChannelLogin : public Object, public ProrocalLoginResultNotify {
  void loginResultNotify(int result, const std::string&, const std::string&, const std::string&) override {
    if (result != 0) return;
    Layer* launcher = SelectServersCtr::getInstance()->getLayer();
    launcher->setPosition(VarnelScreenGamePosX, VarnelScreenGamePosY);
    Director::get().runningScene()->addChild(launcher, launcherZ);
  }
};

}  // namespace

bool LoginController::init() {
  auto* scene = make<Scene>();
  adapterLayer_ = addDesignLayer(scene);
  Director::get().runScene(scene, 0.5f);
  static ChannelLogin channelLogin;
  regLoginResultNotify(&channelLogin);
  startShowLogin(0, 0, 0);
  return true;
}

void LoginController::tryLogin() { notBuiltYet("LoginController::tryLogin"); }
void LoginController::tbTimeOutAutoLogin() { notBuiltYet("LoginController::tbTimeOutAutoLogin"); }
void LoginController::changeLoadingState(const std::string&) {}
void LoginController::finishIntialize() { stateManager::getInstance()->switchToNextScene(inGame); }
