/*
 * Builds the account windows on FormLayer's panel and checks what was typed before it goes on. The
 * forms send nothing themselves: they hand the text to GameSettingController, which makes the
 * request and takes the window down after a success. The menu opens the others by number through
 * the same controller, so they don't become its children, and going back from one removes just
 * that one. What a window shows about the player is read from Player in its constructor, so a
 * later change appears when the window is built again.
 */
#include "login/AccountWindows.h"

#include "data/Player.h"
#include "login/GameSettingController.h"
#include "ui/CCLabelSTF.h"
#include "ui/CommonSprite.h"
#include "ui/HelpBox.h"
#include "ui/Layout.h"
#include "ui/TextView.h"

namespace {

constexpr const char* account = "当前帐号:";

GameSettingController* controller() { return GameSettingController::getInstance(); }

}  // namespace

// The base class has to place the panel first, since middle_ is half its width. Back concerns this
// window alone, while the close button goes straight to the controller and takes down all of them.
AccountWindow::AccountWindow(const char* title)
    : FormLayer(SjView2::create()), middle_(panel_->getContentSize().width / 2) {
  setTouchPriority(Menu::defaultPriority);
  place(panel_, makePicture(title), {middle_, 393});
  place(panel_, Buttons::create(ButtonKind::accountBack, Caption::none, {this, &AccountWindow::goBack}), {48, 397});
  place(panel_,
        Buttons::create(ButtonKind::accountClose, Caption::none, {controller(), &GameSettingController::closeAccView}),
        {397, 397});
}

Node* AccountWindow::makeLine(const char* caption, const std::string& text) const {
  return CommonSprite::genMultiLabel({{0, caption, 20, 0x46daff}, {6, text, 16, 0xffffff}}, {2, 16});
}

// --- The menu

AccCenterLayer::AccCenterLayer() : AccountWindow("setting/ZHZX_ui_txt_a01.png") {
  place(panel_, makePicture("setting/ZHZX_obj_00.png"), {183, 325}, {1, 0});
  place(panel_, makeText(Player::getInstance()->getName(), 24, white, "Thonburi"), {191, 325}, {0, 0});
  // The order is that of the window numbers: the first caption opens window 2, the last one window
  // 5. The buttons stand 67 apart, at heights 279, 212, 145 and 78.
  constexpr Caption captions[] = {Caption::changePassword, Caption::bindMail, Caption::serviceCentre, Caption::aboutUs};
  constexpr int firstWindow = 2;
  for (int i = 0; i < 4; ++i) {
    const auto open = [window = firstWindow + i] { controller()->gotoAccViewById(window); };
    place(panel_, Buttons::create(ButtonKind::accountEntry, captions[i], {this, open}), {middle_, 279 - 67.f * i});
  }
}

// No account window lies behind the menu, so going back from it closes everything.
void AccCenterLayer::goBack() { controller()->closeAccView(); }

// --- Password

mdfPwdLayer::mdfPwdLayer() : AccountWindow("setting/ZHZX_ui_txt_a02.png") {
  place(panel_, makeLine(account, Player::getInstance()->getName()), {226, 335}, {0.5f, 0});
  oldPwd_ = addInput(panel_, "setting/ZHZX_ui_txt_b01.png", {172, 272}, "请输入旧密码");
  // The old password may be longer than the 20 characters that addInput allows; the new one keeps
  // that limit.
  oldPwd_->setLimitNum(64);
  newPwd_ = addInput(panel_, "setting/ZHZX_ui_txt_b02.png", {172, 214}, "请输入新密码");
  newPwdCfm_ = addInput(panel_, "setting/ZHZX_ui_txt_b03.png", {172, 156}, "请再次输入新密码");
  for (auto* field : {oldPwd_, newPwd_, newPwdCfm_}) field->setIsPsw(true);
  place(panel_, Buttons::create(ButtonKind::accountRed, Caption::accountOk, {this, &mdfPwdLayer::mdfPwdClick}),
        {middle_, 92});
}

void mdfPwdLayer::mdfPwdClick() {
  const std::string &oldPassword = oldPwd_->getTyped(), &newPassword = newPwd_->getTyped(),
                    &repeated = newPwdCfm_->getTyped();
  if (oldPassword.empty() || newPassword.empty() || repeated.empty()) return;
  // The repetition is compared here because the request carries the new password just once.
  if (newPassword == repeated)
    controller()->mdfPwd(oldPassword, newPassword);
  else
    showError("两次输入密码不同");
}

// --- Mail address

setMailLayer::setMailLayer() : AccountWindow("setting/ZHZX_ui_txt_a03.png") {
  const Player* player = Player::getInstance();
  place(panel_, makeText("温馨提示: 邮箱是找回密码唯一凭证", 18, white, "Thonburi"), {middle_, 338}, {0.5f, 0});
  // With an address already bound the window is for reading: no box and no button are made, and
  // mail_ stays null. setMailClick is reached through that button, so it can rely on the box.
  if (!player->getSafeMail().empty()) {
    place(panel_, makeLine(account, player->getName()), {86, 305}, {0, 0});
    place(panel_, makeLine("密保邮箱:", player->getSafeMail()), {86, 272}, {0, 0});
    return;
  }
  place(panel_, makeLine(account, player->getName()), {middle_, 305}, {0.5f, 0});
  mail_ = addInput(panel_, "setting/ZHZX_ui_txt_b04.png", {169, 213}, "请输入邮箱地址");
  mail_->setLimitNum(longestMail);
  place(panel_, Buttons::create(ButtonKind::accountRed, Caption::accountOk, {this, &setMailLayer::setMailClick}),
        {middle_, 134});
}

void setMailLayer::setMailClick() {
  if (!mail_->getTyped().empty()) controller()->setmail(mail_->getTyped());
}

// --- To read

kfInfoLayer::kfInfoLayer() : AccountWindow("setting/ZHZX_ui_txt_a04.png") {
  // Lines go down from 311 in steps of 35: 311, 276, 241, 206.
  float y = 311;
  const auto add = [&](const char* caption, const std::string& text) {
    place(panel_, makeLine(caption, text), {111, y}, {0, 0});
    y -= 35;
  };
  add("游戏交流群:", helpText("ACC_GAME_QQ_TXT"));
  add("客服QQ号:", helpText("ACC_KF_QQ_TXT"));
  add("官网网址:", helpText("ACC_GAME_WEBSITE_TXT"));
  add("客服邮箱:", helpText("ACC_KF_EMAIL_TXT"));
  // The telephone is left out when its text is empty. Being the last line, at 171, it leaves no
  // gap.
  if (const std::string telephone = helpText("ACC_KF_TEL_TXT"); !telephone.empty()) add("客服电话:", telephone);
}

AboutLayer::AboutLayer() : AccountWindow("setting/ZHZX_ui_txt_a05.png") {
  auto* text = CCLabelSTF::labelWithString(helpText("ACC_AUOUT_US_TXT"), {346, 6}, {0, 0}, bold, 20, 1, 1);
  text->setColor(white);
  // Hung by its upper edge, the view reaches from 337 down to 73.
  auto* view = make<TextView>(Size{348, 264});
  view->setText(text);
  place(panel_, view, {middle_, 337}, {0.5f, 1});
}
