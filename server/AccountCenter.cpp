// What players do from the settings: account, gift codes, bug reports.
#include "protos/ActivityGift.pb.h"
#include "protos/Msg.pb.h"
#include "protos/User.pb.h"
#include "server/Account.h"
#include "server/Belongings.h"
#include "server/Mail.h"

namespace server {
namespace {

// The handlers that change something check the request first and return with a refusal in the
// answer, so nothing is stored when a check fails. The password changed here is the one that login
// compares. A mail address goes into the player's belongings, and the gift travels by mail instead
// of in the answer.
constexpr const char* giftCode = "TAOYUAN";
struct Gift {
  bool isTaken = false;  // each player gets it once
};

// Such refusals come inside the answer.
void refuse(UserResponse& answer, const char* why) {
  answer.set_optag(1);
  answer.set_errmsg(why);
}

bool isMail(const std::string& text) { return text.find('@') != std::string::npos; }

const Answer bindMail(cmd::bindMail, [](Player& player, const UserRequest& asked, UserResponse& answer) {
  if (!isMail(asked.email())) return refuse(answer, "邮箱地址无效");
  belongingsOf(player).value.set_email(asked.email());
});

const Answer findPassword(cmd::findPassword, [](Player&, const UserRequest& asked, UserResponse& answer) {
  if (!isMail(asked.email())) refuse(answer, "没有账号绑定这个邮箱");
});

const Answer changePassword(cmd::changePassword, [](Player& player, const UserRequest& asked, UserResponse& answer) {
  std::string& password = player.state<Account>().password;
  // An account with an empty password has no old one to match, so its first password is taken
  // without this comparison.
  if (!password.empty() && password != asked.password()) return refuse(answer, "旧密码错误");
  password = asked.newpwd();
});

const Answer gift(cmd::giftCode, [](Player& player, const ActivityGiftRequest& asked, ActivityGiftResponse& answer) {
  bool& isTaken = player.state<Gift>().isTaken;
  // Only the right code learns that the gift is gone; a wrong one is called invalid, taken or not.
  const bool isKnown = asked.activitygiftcode() == giftCode;
  if (!isKnown || isTaken) {
    answer.set_operateresultcode(1);
    return answer.set_errorstr(isKnown ? "礼包已经领取过了" : "礼包卡号无效");
  }
  isTaken = true;
  sendAward(player, "桃园礼包已经送到，请主公查收。", "9-0-50|6-1002-2");
});

const Answer reportBug(cmd::reportBug, [](Player&, const MsgRequest&, MsgResponse&) {});

}  // namespace
}  // namespace server
