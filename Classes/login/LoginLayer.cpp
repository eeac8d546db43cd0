/*
 * Builds the form with its two fields and turns taps into calls on the delegate, made only while
 * it still exists. The strings are read from the fields at the moment of the tap; the layer keeps
 * no copy of its own.
 */
#include "login/LoginLayer.h"

#include "login/RegisterType.h"
#include "ui/Layout.h"

namespace {
constexpr Color linkBlue{15, 212, 255};
}  // namespace

LoginLayer::LoginLayer(ProtocolLoginLayer* delegate) : FormLayer(SjView::create()), delegate_(delegate) {
  const float width = panel_->getContentSize().width, middle = width / 2;
  place(panel_, makePicture("Login/ZHIOS_ui_txt_a01.png"), {middle, 344}, {0.5f, 0});
  addBackButton({this, &LoginLayer::goBack});
  place(panel_,
        Buttons::create(ButtonKind::loginGreen, Caption::formSignUpAgain, {this, &LoginLayer::btnRegisterClicked}),
        {112, 88}, {0.5f, 0});
  place(panel_, Buttons::create(ButtonKind::loginRed, Caption::formLogIn, {this, &LoginLayer::btnLoginClicked}),
        {width - 124, 88}, {0.5f, 0});

  password_ = addInput(panel_, "Login/ZHIOS_ui_txt_b02.png", {132, 208}, "请输入密码");
  password_->setIsPsw(true);
  userName_ = addInput(panel_, "Login/ZHIOS_ui_txt_b01.png", {132, 278}, "请输入用户名");
  userName_->setIsLimitAscii(false);

  auto* forgotten = make<MenuItemLabel>(makeText("找回密码", 20, linkBlue, "Thonburi"),
                                        Callback<MenuItem*>{this, &LoginLayer::findPwdClick});
  forgotten->setAnchorPoint(0.5f, 0);
  forgotten->setPosition(middle, 46);
  place(panel_, OwnCCMenu::menuWithItems({forgotten}), {0, 0});
}

void LoginLayer::btnLoginClicked() {
  const std::string &name = userName_->getTyped(), &password = password_->getTyped();
  // Both are needed: LoginController takes an empty string to mean that the known value stays, so
  // an empty field would log in with an earlier name or password.
  if (name.empty() || password.empty()) return;
  // LoginLogic reads this type from the settings when it is constructed.
  RegisterType::store(RegisterType::byName);
  settings::flush();
  if (delegate_) delegate_->loginWithNameAndPass(name, password);
}

// Empty fields aren't held back here: this is only the start of a registration, and whatever was
// typed is carried along.
void LoginLayer::btnRegisterClicked() {
  if (delegate_) delegate_->registerNewPlayer(userName_->getTyped(), password_->getTyped());
}

void LoginLayer::findPwdClick() {
  if (delegate_) delegate_->findPassWordView(this);
}

void LoginLayer::goBack() {
  if (delegate_) delegate_->goBackFromLoginLayer(this);
}
