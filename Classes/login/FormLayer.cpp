/*
 * Places a form's panel, its labelled boxes and its messages, and leads touches to the keyboard.
 * Boxes made by addInput are remembered in boxes_, which is what touchBegan searches.
 */
#include "login/FormLayer.h"

#include <algorithm>

#include "ui/CommonTipBox.h"
#include "ui/Layout.h"

FormLayer::FormLayer(SjView* panel) : panel_(place(this, panel, {240, 400}, {0.5f, 0.5f})) {}

DTCursorTextField* FormLayer::addInput(Node* parent, const char* label, Vec2 corner, const char* placeholder) {
  auto* field = DTCursorTextField::textFieldWithPlaceHolder(placeholder, "Thonburi", 20);
  field->setIsLimitAscii(true);
  field->setNotifyBg(this);
  field->setBgNode(panel_);
  Node* words = place(parent, makePicture(label), corner, {1, 0});
  const Size size = words->getContentSize();
  boxes_.push_back(place(words, InputSprite::create(field), {size.width + 2, size.height / 2}, {0, 0.5f}));
  return field;
}

void FormLayer::addBackButton(Buttons::Handler pressed) {
  constexpr const char* picture = "Login/ZHIOS_ui_obj_04.png";
  // Both states use the same picture, so the smaller scale is what shows the press.
  auto* button = place(panel_, Buttons::create(picture, picture, std::move(pressed)), {50, 372});
  button->getItem()->getPressed()->setScale(0.9f);
}

void FormLayer::showError(const std::string& text) {
  auto* box = make<CommonTipBox>();
  box->setTip(text);
  box->initUI();
  addChild(box);
}

bool FormLayer::touchBegan(const Touch& touch) {
  // A hidden form lets touches pass. A visible one takes them even beside its boxes, so they don't
  // reach what lies below.
  if (!isVisible()) return false;
  const auto isTouched = [&](InputSprite* box) { return box->isShown() && box->contains(touch.position); };
  if (const auto box = std::ranges::find_if(boxes_, isTouched); box != boxes_.end())
    (*box)->openIme();
  else
    std::ranges::for_each(boxes_, &InputSprite::closeIme);
  return true;
}
