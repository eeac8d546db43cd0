/*
 * Builds the dialog in its constructor and fills the input with a drawn name, so a player who only
 * confirms still sends one. The drawing button and the constructor share drawName, and the blue
 * button passes the text to the delegate. The crimson button removes the layer, and onExit reports
 * that to the delegate.
 */
#include "main/ChangeNameLayer.h"

#include "data/tables/ReadPlayerConfig.h"
#include "ui/ui.h"

namespace {

constexpr int width = 436, height = 334, longestName = 7;
constexpr Color brown{82, 37, 10};

// The clouds mirror each other about the panel's middle: 105 + 331 = 436, the width.
constexpr Picture pictures[] = {{"SH_UI_11c.png", {105, 278}, {0, 0}},
                                {.name = "SH_UI_11c.png", .position = {331, 278}, .anchor = {1, 0}, .flipX = true},
                                {"Shop/S_UI_txt_18.png", {width / 2, 278}, {0.5f, 0}},
                                {"Login/Z_zUI_net_txt01.png", {62, 168}}};

}  // namespace

ChangeNameLayer::ChangeNameLayer() {
  addBackdrop(this, 128);
  auto* panel = place(this, MBasicLayer::create(FrameStyle::window, width, height), {240, 400}, {0.5f, 0.5f});
  placeAll(panel, pictures);
  place(panel, makeText("你可以输入一个响亮的名号，", 18, brown), {width / 2, 236}, {0.5f, 0});
  place(panel, makeText("来替换当前的名号。", 18, brown), {width / 2, 208}, {0.5f, 0});
  addInput(panel);
  place(panel,
        Buttons::create("Login/Z_zUI_net_but02.png", "Login/Z_zUI_net_but02q.png", {this, &ChangeNameLayer::drawName}),
        {width - 38, 168}, {1, 0.5f});
  place(panel, Buttons::create(ButtonKind::blue, Caption::treasureOk, {this, &ChangeNameLayer::change}), {30, 36},
        {0, 0});
  place(panel, Buttons::create(ButtonKind::crimson, Caption::treasureCancel, {this, [this] { removeFromParent(); }}),
        {width - 30, 36}, {1, 0});
  // Has to follow addInput, which sets input_.
  drawName();
}

void ChangeNameLayer::addInput(Node* panel) {
  auto* field = DTCursorTextField::textFieldWithPlaceHolder("请输入你的大名", "Thonburi", 24);
  field->setColor({150, 0, 0});
  field->setLimitNum(longestName);
  field->setNotifyBg(this);
  field->setBgNode(panel);
  input_ = place(panel, InputSprite::create(field, "Login/Z_zUI_net_03.png", {10, 0}), {216, 168});
}

// Claims a touch anywhere while visible, not just one on the input.
bool ChangeNameLayer::touchBegan(const Touch& touch) {
  if (!isVisible()) return false;
  if (input_->contains(touch.position)) input_->openIme();
  return true;
}

// Without names in the table the field keeps its text.
void ChangeNameLayer::drawName() {
  auto* names = ReadPlayerConfig::getInstance();
  names->createPlayerConfig();
  if (names->getNameCount() > 0) input_->getInput()->setString(names->getRandomName());
}

// An empty name is dropped without a word. The layer stays up, so the button can send again.
void ChangeNameLayer::change() {
  const std::string name = input_->getInput()->getTyped();
  if (!name.empty() && Delegate) Delegate->ChangeNickNameRequest(name);
}

void ChangeNameLayer::onExit() {
  CommonTouchLayer::onExit();
  if (Delegate) Delegate->ChangeNickNameLayerDismiss();
}
