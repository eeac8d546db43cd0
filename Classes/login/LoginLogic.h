// Logs the player in, by his identity at the channel or by an account of his own, brings the configuration tables up to
// date and fetches his data. Its delegate, the login controller, hears what came of each step and takes the next.
//
// The accepted reply and the player's data stay in g_pUserResponse and g_pLoadDataResponse. The user id and the check
// code that the server gave him are remembered between runs, the code in protected form.
#pragma once

#include "app/Property.h"
#include "engine/engine.h"
#include "protos/User.pb.h"

struct ProtocolLoginLogic {
  virtual ~ProtocolLoginLogic() = default;
  virtual void succeededInLogin() {}
  virtual void failedInLogin() {}  // after this and the other failures getLastError() says why
  virtual void serverBusy() {}
  virtual void succeededInRegister() {}
  virtual void failedInRegister() {}
  virtual void succeededInConfigData() {}
  virtual void failedInConfigData() {}
  virtual void succeededInLoadingData() {}
  virtual void failedInLoadingData() {}
};

// Who the player is at his channel. Complete once he has logged in there.
struct ChannelIdentity {
  std::string openId, channelId, subChannelId;
  static ChannelIdentity current();
  bool isComplete() const { return !openId.empty() && !channelId.empty() && !subChannelId.empty(); }
};

class LoginLogic : public engine::Object {
 public:
  LoginLogic();
  PROPERTY(engine::Weak<ProtocolLoginLogic>, Delegate)
  const std::string& getLastError() const { return lastError_; }

  void loginByOpenId(const ChannelIdentity& identity);
  void login();  // by the account below
  void loadingConfigData();
  void loadingUserDatas();

  // An account of the player's own.
  PROPERTY(std::string, UserName)
  PROPERTY(std::string, UserPassword)
  PROPERTY(int, UserId)
  PROPERTY(std::string, UserCheckCode)
  bool isOwnAccount() const { return isOwnAccount_; }  // the last login went by it, also before a reset
  void signUp(const UserRequest& message);

  // The same player once more, behind the scenes, after the connection was lost in the game.
  void tbTimeOutLoginByOpenId(const ChannelIdentity& identity);
  void tbTimeOutlogin();

 private:
  enum LoginType { ordinary = 0, afterRetry = 1, silent = 2 };
  static LoginType takeLoginType();
  UserRequest byOpenId(LoginType type, const ChannelIdentity& identity) const;
  UserRequest byAccount(LoginType type) const;
  void sendLogin(UserRequest message);
  void sendSilentLogin(const UserRequest& message);

  void succeededRegister(const UserResponse& reply);
  void failedInRegister(const std::string& why);

  bool keepSession(const UserResponse& reply);  // false when it brings none
  void writeIdentity(const UserResponse& reply);
  void fail(void (ProtocolLoginLogic::*report)(), const std::string& why);
  void tell(void (ProtocolLoginLogic::*report)()) const;
  void removeAutoFile() const;

  int registerType_;
  inline static bool isOwnAccount_ = false;
  std::string lastError_;
};
