/*
 * Builds the sign-up form and, on a tap, has judeLogic() look for the first fault in what was
 * typed. A fault is shown to the player; without one rquestNet() puts the fields into a
 * UserRequest, together with the chosen server and the logic's user id and check code, and passes
 * it to signUp().
 */
#include "login/Register.h"

#include <algorithm>

#include "login/LoginLogic.h"
#include "login/RegisterType.h"
#include "ui/Layout.h"

namespace {
constexpr size_t shortest = 5;  // name and password
constexpr int gender = 1;
}  // namespace

Register::Register(LoginLogic* logic, Callback<> closed) : FormLayer(SjView::create()), registerLogic_(logic) {
  const float middle = panel_->getContentSize().width / 2;
  place(panel_, makePicture("Login/ZHIOS_ui_txt_a02.png"), {middle, 344}, {0.5f, 0});
  addBackButton({this, [closed] { closed(); }});
  place(panel_, Buttons::create(ButtonKind::loginWide, Caption::signUpNow, {this, &Register::menuCallback}),
        {middle, 24}, {0.5f, 0});

  userName_ = addInput(panel_, "Login/ZHIOS_ui_txt_b03.png", {152, 295}, "请输入用户名");
  password_ = addInput(panel_, "Login/ZHIOS_ui_txt_b02.png", {152, 242}, "请输入密码");
  confirmation_ = addInput(panel_, "Login/ZHIOS_ui_txt_b04.png", {152, 191}, "请确认密码");
  password_->setIsPsw(true);
  confirmation_->setIsPsw(true);
  const Size box = boxes_[0]->getContentSize();
  // Runs before the mail field is added, so that only the fields that must be filled in get this
  // mark.
  for (InputSprite* needed : boxes_)
    place(needed, makePicture("Login/ZHIOS_ui_obj_03.png"), {box.width + 4, box.height / 2}, {0, 0.5f});

  mail_ = addInput(panel_, "Login/ZHIOS_ui_txt_b05.png", {152, 109}, "请输入邮箱地址");
  mail_->setLimitNum(64);
  place(boxes_.back(), makeText("可选填用于密码找回", 16, {255, 255, 255}, "Thonburi"), {box.width / 2, box.height + 2},
        {0.5f, 0});
}

void Register::menuCallback() {
  if (const char* fault = judeLogic())
    showError(fault);
  else
    rquestNet();
}

const char* Register::judeLogic() const {
  const std::string &name = userName_->getTyped(), &password = password_->getTyped(),
                    &confirmation = confirmation_->getTyped(), &mail = mail_->getTyped();
  // The characters are taken as unsigned because std::isalnum() is undefined for negative values.
  // Bytes from 0x80 up, which make up Chinese characters in UTF-8, are refused before it is asked,
  // whatever the locale.
  const auto isPlain = [](unsigned char c) { return c < 0x80 && std::isalnum(c); };
  const auto isForeign = [](unsigned char c) { return c >= 0x80; };
  if (name.empty()) return "请输入用户名";
  if (password.empty()) return "请输入密码";
  if (!std::ranges::all_of(name, isPlain) || std::ranges::any_of(password, isForeign))
    return "帐号或密码只能使用字母、数字。";
  // The name is plain ASCII by now, so its size in bytes is its number of characters: "abcd" is
  // refused, "abcd1" passes.
  if (name.size() < shortest) return "帐号长度错误,需5-20位字母、数字";
  if (password.size() < shortest || confirmation.size() < shortest) return "密码长度错误,需5-20位字母、数字";
  if (password != confirmation) return "两次输入密码不同";
  // Only an @ is looked for, so "a@b" passes; an empty address is allowed.
  if (!mail.empty() && mail.find('@') == std::string::npos) return "邮箱格式错误";
  return nullptr;
}

void Register::rquestNet() {
  UserRequest message;
  message.set_name(userName_->getTyped());
  message.set_password(password_->getTyped());
  // Without an address the field stays unset instead of being sent empty.
  if (!mail_->getTyped().empty()) message.set_email(mail_->getTyped());
  message.set_gender(gender);
  message.set_registertype(RegisterType::byName);
  message.set_serverid(g_loginSeversInfo.id);
  message.set_id(registerLogic_->getUserId());
  message.set_checkcode(registerLogic_->getUserCheckCode());
  registerLogic_->signUp(message);
}
