// The form by which a player makes an account of his own. It checks what he typed, says what is wrong with it, and
// sends the registration; the login logic hears what came of it.
#pragma once

#include "login/FormLayer.h"

class LoginLogic;

class Register : public FormLayer {
 public:
  Register(LoginLogic* logic, Callback<> closed);

 private:
  void menuCallback();
  const char* judeLogic() const;  // in words for the player; null when there is none
  void rquestNet();
  const Ref<LoginLogic> registerLogic_;
  DTCursorTextField *userName_, *password_, *confirmation_, *mail_;
};
