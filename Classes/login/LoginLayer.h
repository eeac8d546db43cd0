// The form by which a player logs in with an account of his own. What he typed goes to the login controller.
#pragma once

#include "login/FormLayer.h"

struct ProtocolLoginLayer {
  virtual ~ProtocolLoginLayer() = default;
  virtual void loginWithNameAndPass(const std::string& name, const std::string& password) {}
  virtual void registerNewPlayer(const std::string& name, const std::string& password) {}
  virtual void findPassWordView(Object* sender) {}
  virtual void goBackFromLoginLayer(Object* sender) {}  // to log in by the channel after all
};

class LoginLayer : public FormLayer {
 public:
  explicit LoginLayer(ProtocolLoginLayer* delegate);

 private:
  void btnLoginClicked();
  void btnRegisterClicked();
  void findPwdClick();
  void goBack();
  const Weak<ProtocolLoginLayer> delegate_;
  DTCursorTextField *password_, *userName_;
};
