// Registration and login.
#include "server/Account.h"

#include "protos/User.pb.h"
#include "server/Awards.h"
#include "server/Guidance.h"
#include "server/Tables.h"

namespace server {
namespace {

// Signing up and logging in both end in logIn, which gives the player a new session and a check
// code made of his id and that session. The counter is shared by all players: the first login gets
// session1, the next session2, whoever it is.
void logIn(Player& player, const UserRequest& asked, UserResponse& answer) {
  static int sessions = 0;
  player.session = "session" + std::to_string(++sessions);
  answer.set_id(player.id);
  answer.set_openid(asked.openid());
  answer.set_name(asked.name());
  answer.set_sessionid(player.session);
  answer.set_checkcode(player.checkCode = "check" + std::to_string(player.id) + "." + player.session);
  answer.set_registertype(asked.registertype());
  answer.set_servertime(now());
  addLoginAwards(player, answer);
  addLoginTasks(player, answer);
}

const Answer signUp(cmd::signUp, [](Player& player, const UserRequest& asked, UserResponse& answer) {
  auto& account = player.state<Account>();
  // A stored password marks the account as taken; the refusal then goes inside the answer and the
  // old password stays.
  if (!account.password.empty()) {
    answer.set_optag(1);
    answer.set_errmsg("这个账号已经有人使用了");
    return;
  }
  account.password = asked.password();
  logIn(player, asked, answer);
});

const Answer login(cmd::login, [](Player& player, const UserRequest& asked, UserResponse& answer) {
  const bool ownAccount = asked.openid().empty() && player.account == asked.name();  // else by his check code
  const auto& password = player.state<Account>().password;
  // An account without a stored password is refused here even when the request brings an empty one
  // too.
  if (ownAccount && (password.empty() || password != asked.password())) throw Refusal{"账号或密码错误"};
  logIn(player, asked, answer);
  listTables(answer);
});

}  // namespace
}  // namespace server
