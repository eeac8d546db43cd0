// The account windows and their requests.
#include "login/AccountRequest.h"
#include "login/AccountWindows.h"
#include "login/GameSettingController.h"
#include "ui/CommonTipBox.h"

namespace {

// Gives every window class a maker of one and the same type, so that all fit into one table.
template <class Window>
Node* open() {
  return make<Window>();
}
enum { menu = 1, password, mailAddress, service, about };
// The order must follow the numbers above: window 3, the mail address, is entry 2.
constexpr Node* (*windows[])() = {open<AccCenterLayer>, open<mdfPwdLayer>, open<setMailLayer>, open<kfInfoLayer>,
                                  open<AboutLayer>};

void tell(const std::string& result) { CommonTipBox::showCommonTipBox(result, ButtonKind::green, Caption::ok); }

}  // namespace

void GameSettingController::gotoAccViewById(int window) {
  // Other numbers would reach beyond the five entries.
  if (window < menu || window > about) return;
  Weak<Node>& shown = accountWindows_[window - menu];
  // A window asked for again is replaced by a fresh one, which reads the player's data anew.
  // Windows of other numbers stay.
  if (shown) shown->removeFromParent();
  shown = windows[window - menu]();
  g_gameMidBg->addChild(shown);
}

void GameSettingController::closeAccView() {
  for (const auto& window : accountWindows_)
    if (window) window->removeFromParent();
}

void GameSettingController::finishAccView(int window, const std::string& result) {
  // The window may have been closed before the answer came; the result is told all the same.
  if (const auto& shown = accountWindows_[window - menu]) shown->removeFromParent();
  tell(result);
}

void GameSettingController::mdfPwd(const std::string& oldPassword, const std::string& newPassword) {
  UserRequest message;
  message.set_password(oldPassword);
  message.set_newpwd(newPassword);
  // A refusal goes to tell alone, so the form stays open with what was typed, ready for another
  // try.
  requestAccount(cmd::changePassword, message, {this, [this] { finishAccView(password, "密码修改成功"); }}, tell);
}

void GameSettingController::setmail(const std::string& mail) {
  UserRequest message;
  message.set_email(mail);
  requestAccount(cmd::bindMail, message, {this, [this] { finishAccView(mailAddress, "密保邮箱设置成功"); }}, tell);
}
