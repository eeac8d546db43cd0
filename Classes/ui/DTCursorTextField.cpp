#include "ui/DTCursorTextField.h"

#include "ui/CommonTipBox.h"
#include "ui/Layout.h"

namespace {

constexpr int tipTag = 3;
constexpr float blink = 0.5f;

// The field that has the keyboard.
Weak<DTCursorTextField> typing;

// Where a node stands on the screen, in design points.
float heightOf(const Node& node) { return (node.toWorld({0, 0}).y - VarnelScreenGamePosY) / VarnelScreenScaleY; }

}  // namespace

DTCursorTextField* DTCursorTextField::textFieldWithPlaceHolder(const std::string& placeholder, const std::string& font,
                                                               float fontSize) {
  return make<DTCursorTextField>(placeholder, font, fontSize);
}

DTCursorTextField::DTCursorTextField(const std::string& placeholder, const std::string& font, float fontSize)
    : TextField(placeholder, font, fontSize), cursor_(place(this, makeText("|", fontSize), {0, 0}, {0, 0.5f})) {
  cursor_->setVisible(false);
}

// --- What is shown

void DTCursorTextField::setString(const std::string& text) {
  TextField::setString(text);
  resetCursorPos();
}

void DTCursorTextField::setColor(Color color) {
  TextField::setColor(color);
  cursor_->setColor(color);
}

void DTCursorTextField::resetCursorPos() {
  const Size size = getContentSize();
  cursor_->setPosition(getTyped().empty() ? -2 : size.width + 2, size.height / 2);
  if (ChangeNotify) ChangeNotify->resetPos(this);
}

bool DTCursorTextField::onAttach() {
  typing = this;
  cursor_->setVisible(true);
  cursor_->stopAllActions();
  cursor_->run(act::repeatForever(act::sequence(act::fadeOut(blink), act::fadeIn(blink))));
  resetCursorPos();
  return true;
}

bool DTCursorTextField::onDetach() {
  if (typing == this) typing = nullptr;
  cursor_->setVisible(false);
  cursor_->stopAllActions();
  return true;
}

void DTCursorTextField::onExit() {
  detachKeyboard();
  TextField::onExit();
}

// --- What may be typed

float DTCursorTextField::getWordCount(const std::string& text) {
  float count = 0;
  for (size_t at = 0; at < text.size();) {
    const bool isChinese = static_cast<uint8_t>(text[at]) > 0x80;
    at += isChinese ? 3 : 1;
    if (at <= text.size()) count += isChinese ? 1 : 0.5f;
  }
  return count;
}

bool DTCursorTextField::onInsert(const std::string& text) {
  if (LimitNum != 0 && text.starts_with('\n')) return true;  // closes the keyboard
  const std::string piece = text.substr(0, text.find('\n'));
  const auto isForeign = [](char c) { return static_cast<uint8_t>(c) > 0x80; };
  if (IsLimitAscii && std::ranges::any_of(piece, isForeign)) return refuse("请输入数字和字母");
  const float length =
      IsLimitAscii ? static_cast<float>(getCharCount() + piece.size()) : getWordCount(getTyped()) + getWordCount(piece);
  return length <= LimitNum || refuse("超过最大长度" + std::to_string(LimitNum));
}

bool DTCursorTextField::refuse(const std::string& why) {
  if (!NotifyBg || NotifyBg->getChildByTag(tipTag)) return false;
  auto* box = make<CommonTipBox>();
  box->setTip(why);
  box->setAnchorPos({0.5f, 1});
  box->setPos({VarnelScreenWidth / 2.f, VarnelScreenHeight - 100.f});
  box->initUI();
  NotifyBg->addChild(box, 0, tipTag);
  return false;
}

// --- Room for the keyboard

void DTCursorTextField::setBgNode(Node* panel) {
  panel_ = panel;
  if (panel) panelHome_ = panel->getPosition();
}

void DTCursorTextField::keyboardWillShow(const KeyboardNotice&) {
  unschedule(&DTCursorTextField::bgMoveDownDelay);
  if (typing == this) scheduleOnce(&DTCursorTextField::bgMoveUpDelay, 0.1f);
}

// The keyboard may also go to another field of the same panel.
void DTCursorTextField::keyboardWillHide(const KeyboardNotice&) {
  unschedule(&DTCursorTextField::bgMoveUpDelay);
  if (!typing || typing == this) scheduleOnce(&DTCursorTextField::bgMoveDownDelay, 0.05f);
}

// Another field may have raised the panel already, or it is on its way back.
void DTCursorTextField::bgMoveUpDelay() {
  if (!panel_) return;
  const float wanted = 2 * VarnelScreenHeight / 3.f;
  const float atHome = heightOf(*this) - (panel_->getPosition().y - panelHome_.y);
  movePanel(panelHome_.y + std::max(0.f, wanted - atHome), 0.1f);
}

void DTCursorTextField::bgMoveDownDelay() {
  if (panel_ && panel_->getPosition().y > panelHome_.y) movePanel(panelHome_.y, 0.1f);
}

void DTCursorTextField::movePanel(float y, float seconds) {
  panel_->stopAllActions();
  panel_->run(act::sequence(act::delay(0.02f), act::moveTo(seconds, {panel_->getPosition().x, y})));
}

ChatInputTTF* ChatInputTTF::textFieldWithPlaceHolder(const std::string& placeholder, const std::string& font,
                                                     float fontSize) {
  return make<ChatInputTTF>(placeholder, font, fontSize);
}

void ChatInputTTF::bgMoveUpDelay() {
  if (!panel_) return;
  const float top = VarnelScreenHeight - panel_->getContentSize().height;
  if (panel_->getPosition().y >= top) return;
  movePanel(top, 0.2f);
  if (NotifyDelegate) NotifyDelegate->notifyChange(1);
}

void ChatInputTTF::bgMoveDownDelay() {
  if (!panel_ || panel_->getPosition().y <= panelHome_.y) return;
  movePanel(panelHome_.y, 0.2f);
  if (NotifyDelegate) NotifyDelegate->notifyChange(3);
}
