// Leads the player from the title page into the game:
//
//   title page → the channel's login → launcher: updates, choice of a server → login → tables → his data → the loader
//
// Each step begins when the one before has succeeded. A refusal shows the server's words and leads back to where he can
// try again. The controller lives on in the game, where it logs him in once more after a lost connection, until the
// reset deletes it; each return to the login screens makes a new one.
#pragma once

#include "app/SceneGlobals.h"
#include "app/Singleton.h"
#include "bridge/BridgeDelegates.h"
#include "login/findPwdLayer.h"
#include "login/LoginLayer.h"
#include "login/LoginLogic.h"

class CommonTipBox;
class SplashController;

class LoginScene : public Scene {};

class LoginController : public Node,
                        public Singleton<LoginController>,
                        public ProrocalLoginResultNotify,
                        public ProtocolLoginLogic,
                        public ProtocolLoginLayer,
                        public ProtocolfindPwdLayer {
 public:
  LoginController();
  ~LoginController() override;

  // The login state begins: builds the login scene and shows it. isExit: after a logout; when that asked for a new
  // login, the title page leads on by itself.
  void setIsExit(bool isExit) { isExit_ = isExit; }
  bool init();
  // Holds the login screens and the network dialogs, in design points; null once the login scene has gone.
  Layer* getLoginAdapterLayer() const { return adapterLayer_; }

  void startGame();           // the player wants to go on from the title page
  void tryLogin();            // he has chosen a server
  void quickLogin();          // makes him an account that needs neither name nor password; no screen offers it yet
  void tbTimeOutAutoLogin();  // after a silent reconnect

  // The loader of the game reports here.
  void changeLoadingState(const std::string&) {}  // the loading screen doesn't show its steps
  void finishIntialize();

 private:
  void startLogin();
  bool returnsByItself() const;  // after a lost connection or a server error
  void loginResultNotify(int result, const std::string&, const std::string&, const std::string&) override;
  void showLauncher();  // the update, then the servers
  void backToServers();

  // The screens on the adapter layer, one at a time
  template <class Screen, class... Arguments>
  Screen* show(Arguments&&... arguments);
  void closeScreen();
  void switchToLoadingLayer();
  LoginLayer* switchToLoginLayer();
  void switchToRegisterLayer();
  void switchToFindPwdLayer();
  void showTip(const std::string& text, Callback<CommonTipBox*> closed = {});  // above the screen, until its button
  void showLastError();
  void tryAgain();

  // Of the login form and its neighbours
  void loginWithNameAndPass(const std::string& name, const std::string& password) override;
  void registerNewPlayer(const std::string& name, const std::string& password) override;
  void findPassWordView(Object*) override { switchToFindPwdLayer(); }
  void goBackFromLoginLayer(Object*) override;
  void mailCheck(Object* sender, const std::string& mail) override;
  void goBackFromFindPwdLayer(Object*) override { switchToLoginLayer(); }
  void findPwdSucceed();

  // Of the login logic
  void succeededInLogin() override;
  void failedInLogin() override;
  void serverBusy() override;
  void succeededInRegister() override;
  void failedInRegister() override;
  void succeededInConfigData() override;
  void failedInConfigData() override;
  void succeededInLoadingData() override;
  void failedInLoadingData() override;

  bool isExit_ = false;
  const Ref<LoginLogic> loginLogic_;
  Weak<Layer> adapterLayer_;
  Weak<SplashController> title_;
  Weak<BaseLayer> screen_;  // loading, login, register or recovery
};
