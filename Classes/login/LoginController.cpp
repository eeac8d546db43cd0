/*
 * Carries the login forward by callbacks. init shows the title page, startGame and startLogin
 * prepare settings and connection, and tryLogin picks the way in; from there loginLogic_ reports
 * each result through the succeeded and failed overrides, where a success starts the next step and
 * a failure shows a tip. isExit_ helps to decide whether the player's own account is used again,
 * so setIsExit belongs before init. The scene owns the layers and the controller keeps weak
 * pointers to them; screen_ also serves as the sign that a login screen is up.
 */
#include "login/LoginController.h"

#include "app/flow/StateManager.h"
#include "app/Session.h"
#include "bridge/JavaBridge.h"
#include "data/hub/CCDataCenter.h"
#include "login/AccountRequest.h"
#include "login/LoadingLayer.h"
#include "login/Register.h"
#include "login/RegisterType.h"
#include "login/SelectServersCtr.h"
#include "login/SplashController.h"
#include "net/NetManager.h"
#include "team/CardOrder.h"
#include "ui/CommonTipBox.h"

namespace {

constexpr float fadeTime = 0.5f;
constexpr int titleZ = -1, launcherZ = 20;
constexpr int titleMode = 1001;  // of the game, for the channel

// A player who has logged out himself leaves no traces in the lists of the next.
void resetOrderDefaultValue() {
  for (int selectType = 0; selectType <= 2; ++selectType)
    for (int entry = 1; entry <= 8; ++entry)
      for (int cardClass = 1; cardClass <= 5; ++cardClass) CardOrder(selectType, entry, cardClass).store();
  for (const char* key : {"ISSHOWFINGER", "ISRECORDUSERACTION1", "ISRECORDUSERACTION2"}) settings::setBool(key, false);
  for (const char* key :
       {"SystemMessageMax", "ReceivePersonalMax", "ReceiveEveryoneMax", "PlunderLogMax", "MailMessageMax"})
    settings::setInt(key, 0);
}

}  // namespace

LoginController::LoginController() : loginLogic_(make<LoginLogic>()) {
  onEnter();  // it is in no scene, but has timers
  loginLogic_->setDelegate(this);
  regLoginResultNotify(this);
}

// Takes back the registration of the constructor, so the channel no longer reports to a deleted
// controller. A launcher that doesn't exist isn't created just to be closed.
LoginController::~LoginController() {
  resetLoginResultNotify();
  if (auto* launcher = SelectServersCtr::peekInstance()) launcher->close();
}

bool LoginController::init() {
  stateManager::getInstance()->loadShareUI();
  auto* scene = make<LoginScene>();
  adapterLayer_ = addDesignLayer(scene);
  title_ = place(adapterLayer_.get(),
                 make<SplashController>(Callback<>{this, &LoginController::startGame}, !returnsByItself()),
                 {VarnelScreenWidth / 2.f, VarnelScreenHeight / 2.f}, titleZ);

  // Asked before runScene, which changes the answer. With a scene to fade from, tellChannel runs
  // after 0.55 seconds, otherwise after 0.05.
  const float fade = Director::get().runningScene() ? fadeTime : 0;
  Director::get().runScene(scene, fade);
  const auto tellChannel = [] { tqEntryGameModeNotify(titleMode); };
  scheduleOnce("title", tellChannel, 0.05f + fade);
  return true;
}

// --- From the title page to the login

bool LoginController::returnsByItself() const { return isExit_ && stateManager::getInstance()->getIsExitAutoLogin(); }

void LoginController::startGame() { scheduleOnce(&LoginController::startLogin, 0.05f); }

void LoginController::startLogin() {
  if (isExit_ && !returnsByItself()) {
    settings::setBool("ISAUTOLOGIN", false);
    // exchange sets the flag back to 0, so one logout by hand clears the traces once. The check
    // code goes from the settings and from loginLogic_, which took its own copy when it was
    // constructed.
    if (std::exchange(game_logoff_by_hand, 0) != 0) {
      settings::setText("USERCHECKCODE", "");
      loginLogic_->setUserCheckCode("");
      resetOrderDefaultValue();
    }
    settings::flush();
  }
  NetManager::getInstance()->NetworkReset();  // whatever became of the old connection
  scheduleOnce(&LoginController::tryLogin, getFmAnimiSwitch() ? 2.5f : 0.5f);
}

// Tries the conditions in order: without a complete channel identity the channel's login comes
// first, without a server the launcher. An own account is used here only when the title page led
// on by itself; the empty strings keep the name and password that loginLogic_ already has.
// Otherwise the channel's identity logs in.
void LoginController::tryLogin() {
  const auto identity = ChannelIdentity::current();
  if (!identity.isComplete()) return startShowLogin(0, 0, 0);
  if (!NetManager::getInstance()->hasServer()) return showLauncher();
  if (returnsByItself() && loginLogic_->isOwnAccount()) return loginWithNameAndPass("", "");
  switchToLoadingLayer();
  loginLogic_->loginByOpenId(identity);
}

void LoginController::loginResultNotify(int result, const std::string&, const std::string&, const std::string&) {
  // In the game and with a login under way it changes nothing.
  if (stateManager::getInstance()->getCurrentState() != atLogin || screen_) return;
  if (result == 0)
    scheduleOnce(&LoginController::showLauncher, 0.1f);
  else if (title_)
    title_->reSet();
}

void LoginController::showLauncher() {
  closeScreen();
  Layer* launcher = SelectServersCtr::getInstance()->getLayer();
  // The launcher's layer comes from a singleton and may already be shown; it is added only without
  // a parent, as a node can have just one.
  if (!launcher->getParent())
    place(adapterLayer_->getParent(), launcher, {VarnelScreenGamePosX, VarnelScreenGamePosY}, launcherZ);
}

// Without another update, which would end the downloads of the last.
void LoginController::backToServers() {
  auto* launcher = SelectServersCtr::getInstance();
  if (!launcher->hasServerList()) return showLauncher();
  closeScreen();
  launcher->gotoSelectSer();
}

// Chooses by the kind of the last login and shows no screen. Without an own account or a complete
// identity nothing can be sent, so the failure is reported to NetManager at once.
void LoginController::tbTimeOutAutoLogin() {
  const auto identity = ChannelIdentity::current();
  if (loginLogic_->isOwnAccount())
    loginLogic_->tbTimeOutlogin();
  else if (identity.isComplete())
    loginLogic_->tbTimeOutLoginByOpenId(identity);
  else
    NetManager::getInstance()->tbTimeOutAutoConnectFail();
}

// --- The screens, one at a time

void LoginController::closeScreen() {
  if (screen_) screen_->removeFromParent();
  screen_ = nullptr;
}

// The old screen is removed before the new one is made. The pointer comes back with its own type,
// so that callers can go on setting it up, as switchToFindPwdLayer does.
template <class Screen, class... Arguments>
Screen* LoginController::show(Arguments&&... arguments) {
  closeScreen();
  auto* screen = make<Screen>(std::forward<Arguments>(arguments)...);
  adapterLayer_->addChild(screen);
  screen_ = screen;
  return screen;
}

void LoginController::switchToLoadingLayer() { show<LoadingLayer>(); }
LoginLayer* LoginController::switchToLoginLayer() { return show<LoginLayer>(this); }
void LoginController::switchToRegisterLayer() {
  show<Register>(loginLogic_.get(), Callback<>{this, [this] { switchToLoginLayer(); }});
}
void LoginController::switchToFindPwdLayer() { show<findPwdLayer>()->setDelegate(this); }

// The box isn't kept in screen_, so closeScreen leaves it alone. Callers that also change the
// screen do so first; the box is then added after it.
void LoginController::showTip(const std::string& text, Callback<CommonTipBox*> closed) {
  auto* box = make<CommonTipBox>();
  box->setTip(text);
  box->setMidBtn(ButtonKind::green, Caption::ok, std::move(closed));
  box->initUI();
  adapterLayer_->addChild(box);
}

// --- An account of the player's own

void LoginController::loginWithNameAndPass(const std::string& name, const std::string& password) {
  switchToLoadingLayer();
  if (!name.empty()) loginLogic_->setUserName(name);
  if (!password.empty()) loginLogic_->setUserPassword(password);
  loginLogic_->login();
}

void LoginController::quickLogin() {
  constexpr int gender = 1;
  UserRequest message;
  message.set_name("");
  message.set_password("");
  message.set_gender(gender);
  message.set_registertype(RegisterType::quick);
  loginLogic_->signUp(message);
}

void LoginController::registerNewPlayer(const std::string& name, const std::string& password) {
  loginLogic_->setUserName(name);
  loginLogic_->setUserPassword(password);
  switchToRegisterLayer();
}

// Empty arguments change nothing, so the login uses what loginLogic_ holds, with the id and check
// code it took from the sign-up reply.
void LoginController::succeededInRegister() { loginWithNameAndPass("", ""); }

void LoginController::failedInRegister() {
  switchToRegisterLayer();
  showTip(loginLogic_->getLastError());
}

void LoginController::goBackFromLoginLayer(Object*) {
  // returnsByItself is now false, so tryLogin no longer takes its branch for an own account.
  isExit_ = false;  // from now on he goes by the channel's identity
  backToServers();
}

void LoginController::mailCheck(Object*, const std::string& mail) {
  UserRequest message;
  message.set_email(mail);
  requestAccount(cmd::findPassword, message, {this, &LoginController::findPwdSucceed},
                 {this, [this](const std::string& why) { showTip(why); }});
}

void LoginController::findPwdSucceed() {
  switchToLoginLayer();
  showTip("新密码已发送到您的密保邮箱");
}

// --- Login, tables, the player's data, the game

void LoginController::succeededInLogin() {
  settings::setBool("FIRSTLOGIN", false);
  settings::flush();
  loginLogic_->loadingConfigData();
}

void LoginController::succeededInConfigData() {
  CCDataCenter::getInstance();  // hears of payments from now on
  loginLogic_->loadingUserDatas();
}

void LoginController::succeededInLoadingData() {
  settings::setBool("HASLOGINSUCCESS", true);
  settings::flush();
  stateManager::getInstance()->initializeGame();
}

void LoginController::finishIntialize() { stateManager::getInstance()->switchToNextScene(inGame); }

void LoginController::failedInLogin() {
  resetOrderDefaultValue();
  showLastError();
}

void LoginController::serverBusy() {
  // Another reason, say "x", is added on a second line; the same words or no reason at all give
  // the plain sentence.
  const std::string full = "服务器人数已满，请稍后再试", why = loginLogic_->getLastError();
  switchToLoginLayer();
  showTip(why == full || why == noReasonGiven ? full : full + "\n" + why);
}

void LoginController::failedInConfigData() { showLastError(); }

void LoginController::failedInLoadingData() {
  CCDataCenter::deleteInstance();  // payments that wait there aren't for the player of another server
  showLastError();
}

void LoginController::showLastError() { showTip(loginLogic_->getLastError(), {this, &LoginController::tryAgain}); }

// With another name or password, or on another server.
void LoginController::tryAgain() {
  // isOwnAccount tells how the last login was made: by name and password leads back to the form,
  // by the channel back to the choice of a server.
  if (loginLogic_->isOwnAccount())
    switchToLoginLayer();
  else
    backToServers();
}
