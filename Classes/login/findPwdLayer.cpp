/*
 * Offers two ways back to a lost password, as two pages on one panel. Both are built at once and
 * stay alive; showPage only switches which is visible, so a typed address survives a look at the
 * contacts. Sending the address and leaving the form are left to the delegate.
 */
#include "login/findPwdLayer.h"

#include "ui/HelpBox.h"
#include "ui/Layout.h"

namespace {

constexpr Color blue{15, 212, 255}, contact{0, 210, 255};

Label* addText(Node* parent, const std::string& text, Vec2 position, Vec2 anchor, Color color = white,
               float size = 18) {
  return place(parent, makeText(text, size, color, "Thonburi"), position, anchor);
}

}  // namespace

// The base class provides panel_, so the pages can be hung on it in the initializer list. They
// must exist before the add methods fill them, and showPage comes last to hide the contacts.
findPwdLayer::findPwdLayer()
    : FormLayer(SjView::create()),
      mailPage_(place(panel_, make<Node>(), {0, 0})),
      contactPage_(place(panel_, make<Node>(), {0, 0})) {
  const float middle = panel_->getContentSize().width / 2;
  place(panel_, makePicture("Login/ZHIOS_ui_txt_a03.png"), {middle, 344}, {0.5f, 0});
  addBackButton({this, &findPwdLayer::closeClick});
  addMailPage();
  addContactPage();
  showPage(mailPage_);
}

void findPwdLayer::addMailPage() {
  const float middle = panel_->getContentSize().width / 2;
  place(mailPage_, Buttons::create(ButtonKind::loginRed, Caption::findPassword, {this, &findPwdLayer::findPwdClick}),
        {middle, 118}, {0.5f, 0});
  mail_ = addInput(mailPage_, "Login/ZHIOS_ui_txt_b05.png", {146, 220}, "请输入邮箱地址");
  mail_->setLimitNum(longestMail);
  addText(mailPage_, "输入需要验证的邮箱号", {270, 270}, {0.5f, 0}, white, 16);

  // This line, the link and the last text read as one sentence: the first ends at x = 250, the
  // link is centred on 294 and the last begins at 338, 44 to either side. A longer link needs both
  // ends moved.
  addText(mailPage_, "忘记密保邮箱，通过", {250, 60}, {1, 0});
  auto* other = make<MenuItemLabel>(makeText("其他方式", 18, blue, "Thonburi"),
                                    Callback<MenuItem*>{this, [this] { showPage(contactPage_); }});
  other->setAnchorPoint(0.5f, 0);
  other->setPosition(294, 60);
  // The menu lies at the page's origin, so the link's position counts in the page's coordinates.
  place(mailPage_, OwnCCMenu::menuWithItems({other}), {0, 0});
  addText(mailPage_, "找回", {338, 60}, {0, 0});
}

void findPwdLayer::addContactPage() {
  const float middle = panel_->getContentSize().width / 2;
  place(contactPage_, Buttons::create(ButtonKind::loginRed, Caption::formOk, {this, [this] { showPage(mailPage_); }}),
        {middle, 70}, {0.5f, 0});
  addText(contactPage_, "您可以通过以下方式联系我们", {middle, 275}, {0.5f, 0});

  const struct {
    const char *caption, *key;
    float y;
  } contacts[] = {{"客服QQ:", "ACC_KF_QQ_TXT", 222}, {"客服邮箱:", "ACC_KF_EMAIL_TXT", 176}};
  // Captions end at 183 and values begin at 187, which leaves a gap of 4 whatever their lengths.
  for (const auto& [caption, key, y] : contacts) {
    addText(contactPage_, caption, {183, y}, {1, 0});
    addText(contactPage_, helpText(key), {187, y}, {0, 0}, contact);
  }
}

void findPwdLayer::showPage(const Node* page) {
  for (Node* one : {mailPage_, contactPage_}) one->setVisible(one == page);
}

void findPwdLayer::findPwdClick() {
  // An empty field is passed over silently. Otherwise the text goes out as typed; its form is not
  // checked here.
  if (Delegate && !mail_->getTyped().empty()) Delegate->mailCheck(this, mail_->getTyped());
}

void findPwdLayer::closeClick() {
  // The form does not remove itself; without a delegate the back button does nothing.
  if (Delegate) Delegate->goBackFromFindPwdLayer(this);
}
