/*
 * Puts the question on the screen and passes the answer on. The constructor only makes the shade
 * that takes touches; initUI builds the panel, and must be called for anything to be seen on it.
 * Each button holds a pointer to the delegate's method that it stands for.
 */
#include "login/UpdateResDialogView.h"

#include "ui/Buttons.h"
#include "ui/CCLabelSTF.h"
#include "ui/Layout.h"

namespace {

constexpr int buttonPriority = -148;  // before those of the update screen
constexpr float buttonsY = 35, edge = 60;

}  // namespace

UpdateResDialogView::UpdateResDialogView() : ColorLayer({0, 0, 0, 128}, Size(VarnelScreenWidth, VarnelScreenHeight)) {
  setTouchPriority(Menu::defaultPriority);
  setTouchEnabled(true);
}

void UpdateResDialogView::initUI(const std::string& background, const Look& left, const Look& right, const Look& middle,
                                 const std::string& text) {
  Node* panel = place(this, makePicture(background), {240, 400});
  const float width = panel->getContentSize().width;
  place(panel, CCLabelSTF::labelWithString(text, {300, 15}, {0.5f, 0}, bold, 20), {width / 2, 140}, {0.5f, 0}, 10);
  // Both outer buttons keep the same distance from their side: on a panel 400 wide, the left one
  // begins at 60 and the right one ends at 340.
  addButton(panel, left, "UpdateRes/xb_txt_02.png", {edge, buttonsY}, {0, 0}, &ProtocalUpdateResDialogView::LeftClick);
  addButton(panel, right, "UpdateRes/xb_txt_03.png", {width - edge, buttonsY}, {1, 0},
            &ProtocalUpdateResDialogView::RightClick);
  addButton(panel, middle, "", {width / 2, buttonsY}, {0.5f, 0}, &ProtocalUpdateResDialogView::MiddleClick);
}

void UpdateResDialogView::addButton(Node* panel, const Look& look, const char* caption, Vec2 position, Vec2 anchor,
                                    Click click) {
  if (look.normal.empty() || look.pressed.empty()) return;
  // Delegate and UserTag are read at the press, so they may be set after initUI. If the delegate
  // is gone, the dialog still closes.
  const auto press = [this, click] {
    if (Delegate) (Delegate.get()->*click)(UserTag);
    // Comes last, as the removal may end the dialog's life, and the line above needs its members.
    removeFromParent();
  };
  auto* button =
      place(panel, Buttons::create(look.normal, look.pressed, {this, press}, buttonPriority), position, anchor);
  button->addCaption(caption);
}
