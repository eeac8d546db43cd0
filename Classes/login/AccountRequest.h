// A request about the player's account at his channel: sign up, bind a mail address, find or change the password.
//
//   UserRequest message;
//   message.set_email(mail);
//   requestAccount(cmd::findPassword, message, {this, &Form::sent}, {this, &Form::refused});
//
// Some of the refusals come inside an ordinary reply. `refused` gets every reason, in words for the player.
#pragma once

#include <string>

#include "net/Request.h"
#include "protos/User.pb.h"

void requestAccount(const UserCommand& command, UserRequest message, engine::Callback<const UserResponse&> done,
                    engine::Callback<const std::string&> refused);
