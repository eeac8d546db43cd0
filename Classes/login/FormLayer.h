// The base of login and account forms: a panel in the middle of the screen with boxes to type into. A touch in a box
// opens the keyboard there, one beside all of them closes it.
//
//   LoginLayer::LoginLayer() : FormLayer(SjView::create()) {
//     name_ = addInput(panel_, "Login/ZHIOS_ui_txt_b01.png", {132, 278}, "请输入用户名");
//     password_ = addInput(panel_, "Login/ZHIOS_ui_txt_b02.png", {132, 208}, "请输入密码");
//     password_->setIsPsw(true);
//   }
#pragma once

#include <vector>

#include "ui/BaseLayer.h"
#include "ui/Buttons.h"
#include "ui/InputSprite.h"
#include "ui/PanelBackgrounds.h"

class FormLayer : public BaseLayer {
 public:
  void showError(const std::string& text);  // goes by itself, or by a touch beside it
  bool touchBegan(const Touch& touch) override;

 protected:
  static constexpr int longestMail = 254;
  explicit FormLayer(SjView* panel);
  // A box to the right of its label; `corner` is the label's lower right one. It takes 20 characters of ASCII.
  DTCursorTextField* addInput(Node* parent, const char* label, Vec2 corner, const char* placeholder);
  void addBackButton(Buttons::Handler pressed);  // in the panel's upper left corner

  SjView* const panel_;
  std::vector<InputSprite*> boxes_;
};
