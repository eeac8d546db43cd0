/*
 * Builds the account requests, sends them and turns the replies into reports. An ordinary login
 * goes through sendLogin and answers to the Delegate, whose next calls load the tables and then
 * the player's data; a silent one goes through sendSilentLogin and answers to NetManager. Both
 * keep the session by keepSession, and loadingConfigData depends on the g_pUserResponse it sets.
 * The members for name, password, id and check code are read from the settings at construction and
 * are what byAccount sends.
 */
#include "login/LoginLogic.h"

#include "app/SceneGlobals.h"
#include "app/Secret.h"
#include "app/Session.h"
#include "bridge/JavaBridge.h"
#include "login/AccountRequest.h"
#include "login/ConfigLogic.h"
#include "login/RegisterType.h"
#include "net/NetManager.h"
#include "net/Request.h"

namespace {

constexpr int busy = 2;  // a reply's state

// The player may have left a form open until the old connection was dead.
void reconnect() { NetManager::getInstance()->NetworkReset(); }

// A server that gives no answer on the way into the game is not asked again by itself: the next try begins at the list.
void forgetServer() { NetManager::getInstance()->NetworkResetIpAndPort(); }

UserRequest greet(int loginType, const ChannelIdentity& identity) {
  UserRequest message;
  message.set_channelid(identity.channelId);
  message.set_subchannelid(identity.subChannelId);
  if (!g_loginTestAccontStr.empty()) message.set_testaccount(g_loginTestAccontStr);
  message.set_clientvesion(g_clientVersion);
  message.set_logintype(loginType);
  message.set_serverid(g_loginSeversInfo.id);
  return message;
}

}  // namespace

ChannelIdentity ChannelIdentity::current() { return {tqPayGetOpenId(), tqPayGetChanelId(), tqPayGetSubChanelId()}; }

// The type is read in any case, the account's data only while ISAUTOLOGIN is set; once
// removeAutoFile has cleared it, a new object starts without them.
LoginLogic::LoginLogic() : registerType_(RegisterType::stored()) {
  if (!settings::getBool("ISAUTOLOGIN")) return;
  UserName = settings::getText("USERNAME");
  UserPassword = settings::getText("PASSWORD");
  UserId = settings::getInt("USERID");
  UserCheckCode = unprotect(settings::getText("USERCHECKCODE"));
}

// --- Login

LoginLogic::LoginType LoginLogic::takeLoginType() {
  return NetManager::getInstance()->takeRestarted() ? afterRetry : ordinary;
}

UserRequest LoginLogic::byOpenId(LoginType type, const ChannelIdentity& identity) const {
  UserRequest message = greet(type, identity);
  message.set_openid(identity.openId);
  return message;
}

UserRequest LoginLogic::byAccount(LoginType type) const {
  UserRequest message = greet(type, ChannelIdentity::current());
  message.set_name(UserName);
  message.set_password(UserPassword);
  message.set_id(UserId);
  message.set_checkcode(UserCheckCode);
  message.set_registertype(registerType_);
  return message;
}

// isOwnAccount_ remembers the way of the last login; LoginController asks it when it has to
// reconnect or to offer another try.
void LoginLogic::loginByOpenId(const ChannelIdentity& identity) {
  isOwnAccount_ = false;
  sendLogin(byOpenId(takeLoginType(), identity));
}

void LoginLogic::login() {
  isOwnAccount_ = true;
  reconnect();
  sendLogin(byAccount(takeLoginType()));
}

void LoginLogic::sendLogin(UserRequest message) {
  message.set_devicenum(tqGetDeviceNumb());
  message.set_nettype(tqGetNetInfoType());
  // State 2 reports serverBusy, any other state failedInLogin. The handlers run after sendLogin
  // has returned, so accepted holds refused by value.
  const auto refused = [this](int state, const std::string& why) {
    removeAutoFile();
    fail(state == busy ? &ProtocolLoginLogic::serverBusy : &ProtocolLoginLogic::failedInLogin, why);
  };
  const auto accepted = [this, refused](const UserResponse& reply) {
    // A reply without a session is no login and is treated as a refusal; state 0 sends it to
    // failedInLogin.
    if (!keepSession(reply)) return refused(0, noReasonGiven);
    tell(&ProtocolLoginLogic::succeededInLogin);
  };
  requestQuietly(cmd::login, message, this, accepted, onRefusal(refused), onLoss(forgetServer));
}

// The session id is tested before anything is stored, so a reply without one leaves the former
// response and identity as they were.
bool LoginLogic::keepSession(const UserResponse& reply) {
  if (reply.sessionid().empty()) return false;
  g_pUserResponse = std::make_unique<UserResponse>(reply);
  NetManager::getInstance()->setSessionId(reply.sessionid());
  writeIdentity(reply);
  return true;
}

void LoginLogic::writeIdentity(const UserResponse& reply) {
  if (reply.id() == 0) return;  // the one that is known stays
  UserId = reply.id();
  UserCheckCode = reply.checkcode();
  settings::setInt("USERID", UserId);
  // Only the stored copy is protected; the constructor reverses it with unprotect, and the member
  // stays as the server sent it.
  settings::setText("USERCHECKCODE", protect(UserCheckCode));
  settings::setBool("ISAUTOLOGIN", true);
  settings::flush();
}

// After a refusal an account that logs in by name isn't loaded at the next construction; for other
// register types the setting stays as it is.
void LoginLogic::removeAutoFile() const {
  if (registerType_ != RegisterType::byName) return;
  settings::setBool("ISAUTOLOGIN", false);
  settings::flush();
}

// --- After a lost connection

void LoginLogic::tbTimeOutLoginByOpenId(const ChannelIdentity& identity) {
  sendSilentLogin(byOpenId(silent, identity));
}
void LoginLogic::tbTimeOutlogin() { sendSilentLogin(byAccount(silent)); }

// Tells NetManager instead of the Delegate, so the login screens don't hear of it and lastError_
// keeps its value.
void LoginLogic::sendSilentLogin(const UserRequest& message) {
  const auto refused = [](int, const std::string& why) {
    log("Login Fail, Raison : %s", why.c_str());
    NetManager::getInstance()->tbTimeOutAutoConnectFail();
  };
  const auto accepted = [this, refused](const UserResponse& reply) {
    if (!keepSession(reply)) return refused(0, noReasonGiven);
    NetManager::getInstance()->tbTimeOutAutoConnectSuccess();
    askForNumbers();  // pushes may have been lost with the connection
  };
  request(cmd::login, message, this, accepted, onRefusal(refused));
}

// --- Registration

void LoginLogic::signUp(const UserRequest& message) {
  reconnect();
  requestAccount(cmd::signUp, message, {this, &LoginLogic::succeededRegister}, {this, &LoginLogic::failedInRegister});
}

void LoginLogic::succeededRegister(const UserResponse& reply) {
  // writeIdentity would silently skip an id of 0, and the login that follows is to use the new id,
  // so this counts as a failure.
  if (reply.id() == 0) return failedInRegister(noReasonGiven);
  // Set in the member as well as in the settings, because byAccount sends the member.
  registerType_ = reply.registertype();
  RegisterType::store(registerType_);
  writeIdentity(reply);
  tell(&ProtocolLoginLogic::succeededInRegister);
}

void LoginLogic::failedInRegister(const std::string& why) {
  removeAutoFile();
  fail(&ProtocolLoginLogic::failedInRegister, why);
}

// --- Tables and the player's data

void LoginLogic::loadingConfigData() {
  // Needs the response that keepSession has stored, so it may run only after an accepted login.
  settings::setText("MAIN_CONFIG_CODE", g_pUserResponse->configcode());
  settings::flush();
  const auto arrived = [this](const UserResponse& reply) {
    ConfigLogic::storeTables(reply);
    tell(&ProtocolLoginLogic::succeededInConfigData);
  };
  const auto refused = [this](int, const std::string& why) { fail(&ProtocolLoginLogic::failedInConfigData, why); };
  requestQuietly(cmd::loadTables, ConfigLogic::changedTables(*g_pUserResponse), this, arrived, onRefusal(refused),
                 onLoss(forgetServer));
}

void LoginLogic::loadingUserDatas() {
  const auto arrived = [this](const LoadDataResponse& reply) {
    // Stored before the report, because LoginController goes straight on from there to start the
    // game.
    g_pLoadDataResponse = std::make_unique<LoadDataResponse>(reply);
    tell(&ProtocolLoginLogic::succeededInLoadingData);
  };
  const auto refused = [this](int, const std::string& why) { fail(&ProtocolLoginLogic::failedInLoadingData, why); };
  requestQuietly(cmd::loadData, {}, this, arrived, onRefusal(refused), onLoss(forgetServer));
}

void LoginLogic::fail(void (ProtocolLoginLogic::*report)(), const std::string& why) {
  // Set before the report: the receiver reads it through getLastError during the call.
  lastError_ = why;
  log("Login Fail, Raison : %s", lastError_.c_str());
  tell(report);
}

void LoginLogic::tell(void (ProtocolLoginLogic::*report)()) const {
  if (Delegate) (Delegate.get()->*report)();
}
