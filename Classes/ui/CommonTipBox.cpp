#include "ui/CommonTipBox.h"

#include <algorithm>
#include <array>

#include "engine/Modal.h"
#include "ui/CCLabelSTF.h"
#include "ui/CommonList.h"
#include "ui/Layout.h"
#include "ui/UnaskedPopUp.h"

namespace {

constexpr float width = 467, middle = 233;  // of the panel's pictures
constexpr float buttonRow = 34, sideInset = 50, gap = 4, titleInset = 31;
constexpr float textWidth = 360;
constexpr float patience = 2;  // seconds that a box without buttons stays

enum { left, right, mid };
constexpr struct {
  Vec2 position, anchor;
} spots[] = {
    {{sideInset, buttonRow}, {0, 0}}, {{width - sideInset, buttonRow}, {1, 0}}, {{middle, buttonRow}, {0.5f, 0}}};
constexpr const char* exitMark = "MainLayer/SH_UI_obj_17.png";

// Large, medium or small: as asked for, or as the contents need.
const char* panelFor(int type, float height) {
  if (type == 0) type = height >= 351 ? 3 : height >= 213 ? 2 : 1;
  return type == 3 ? "SH_UI_aban_04f.png" : type == 2 ? "SH_UI_aban_04b.png" : "SH_UI_aban_04c.png";
}

// What comes unasked would cover it until it has gone.
CommonTipBox* show(CommonTipBox* box) {
  holdPopUps(box);
  if (g_gameMidBg) g_gameMidBg->addChild(box);
  return box;
}

}  // namespace

CommonTipBox* CommonTipBox::createCommonTipBox(const std::string& title, const std::string& tip, ButtonKind midBtn,
                                               Caption midBtnTxt, Vec2 tipAnchorPos) {
  auto* box = make<CommonTipBox>();
  box->setTitle(title);
  box->setTip(tip);
  box->setTipAnchorPos(tipAnchorPos);
  box->setOpenAnimi(true);
  box->setMidBtn(midBtn, midBtnTxt);
  box->initUI();
  return box;
}

CommonTipBox* CommonTipBox::showCommonTipBox(const std::string& tip, ButtonKind midBtn, Caption midBtnTxt,
                                             Vec2 tipAnchorPos) {
  return show(createCommonTipBox({}, tip, midBtn, midBtnTxt, tipAnchorPos));
}

CommonTipBox* CommonTipBox::showCommonTipBox(Node* content, ButtonKind midBtn, Caption midBtnTxt) {
  auto* box = make<CommonTipBox>();
  box->setMidLayer(content);
  box->setMidBtn(midBtn, midBtnTxt);
  box->initUI();
  return show(box);
}

CommonTipBox* CommonTipBox::showCommonTipBox(const std::string& tip, const std::string& title, Vec2 tipAnchorPos) {
  auto* box = make<CommonTipBox>();
  box->setTip(tip);
  box->setType(2);
  box->setTipAnchorPos(tipAnchorPos);
  box->setTitle(title);
  box->setMidBtn(ButtonKind::green, Caption::ok);
  box->initUI();
  return show(box);
}

CommonTipBox::CommonTipBox() {
  setTouchPriority(Menu::defaultPriority);
  makeModal(this);
}

// --- Building

void CommonTipBox::initUI() {
  if (MidLayer) MidLayer->removeFromParent(false);
  init();
  removeAllChildren();
  unscheduleAll();
  setTouchEnabled(true);

  if (HasBlackBg) addShade(this);

  Node* content = Tip.empty() ? MidLayer.get() : makeTip();
  const float height = content ? std::trunc(content->getContentSize().height) : 0;
  const std::array buttons{makeButton(left), makeButton(right), makeButton(mid)};
  const Buttons* highest = buttons[left] ? buttons[left] : buttons[right] ? buttons[right] : buttons[mid];
  const float low = buttonRow + (highest ? highest->getContentSize().height + gap : 0);

  panel_ = place(this, NetSprite::createWithSpriteFrameName(panelFor(Type, low + height)), Pos, AnchorPos);
  const Size size = panel_->getContentSize();
  const bool isCrowded = buttons[mid] && (buttons[left] || buttons[right]);
  for (const int side : {left, right, mid}) {
    if (place(panel_, buttons[side], spots[side].position, spots[side].anchor) && isCrowded)
      buttons[side]->setScale(0.8f);
  }
  if (HasExitBtn) {
    auto* mark = Buttons::create(exitMark, exitMark, {this, &CommonTipBox::exitBtnClick});
    mark->getItem()->getPressed()->setScale(1.2f);
    place(panel_, mark, {size.width - 30, size.height - 30});
  }
  addTitle(size.height - titleInset);
  if (content) addContent(content, low, size.height - titleInset - gap);

  if (OpenAnimi) springOpen(panel_);
  const bool hasButtons =
      std::ranges::any_of(buttons_, [](const Button& button) { return button.kind != ButtonKind::none; });
  if (AutoCloseTick >= 1)
    scheduleOnce(&CommonTipBox::autoCloseed, AutoCloseTick + (OpenAnimi ? patience : 0));
  else if (!hasButtons)
    scheduleOnce(&CommonTipBox::autoCloseed, patience);
}

Buttons* CommonTipBox::makeButton(int side) {
  const Button& button = buttons_[side];
  if (button.kind == ButtonKind::none) return nullptr;
  return Buttons::create(button.kind, button.text, {this, [this, side] { press(side); }});
}

Node* CommonTipBox::makeTip() const {
  auto* label = make<CCLabelSTF>();
  label->setAutoTab(AutoTab);
  label->setFirstLineTab(FirstLineTab);
  label->InitLabel(Tip, {textWidth, 2}, TipAnchorPos, "Arial", 20);
  label->setColor(yellow);
  return label;
}

void CommonTipBox::addTitle(float y) {
  Node* const words = !Title.empty()         ? makeText(Title, 24, yellow)
                      : !TitleSpName.empty() ? static_cast<Node*>(NetSprite::create(TitleSpName))
                                             : nullptr;
  if (!words) return;
  auto* bar = place(panel_, NetSprite::createWithSpriteFrameName("SH_UI_aban_04a.png"), {middle, y}, {0.5f, 0});
  place(bar, words, {bar->getContentSize().width / 2, bar->getContentSize().height / 2}, {0.5f, 0.5f});
}

// Between two heights of the panel: in the middle, or scrolling when it is too high for that.
void CommonTipBox::addContent(Node* content, float low, float high) {
  const Size size = content->getContentSize();
  if (high - low < std::trunc(size.height) && !NotUseList)
    place(panel_, CommonList::scrolling(content, {size.width, high - low}), {middle, low}, {0.5f, 0});
  else
    place(panel_, content, {middle, low + std::trunc((high - low) / 2)}, {0.5f, 0.5f});
}

void CommonTipBox::setBtnsPriority(int priority) {
  for (Node* child : panel_->getChildren())
    if (auto* button = dynamic_cast<Buttons*>(child)) button->setPriority(priority);
}

// --- Closing

void CommonTipBox::press(int side) {
  static constexpr void (ProtocalCommonTipBox::*handlers[])(Object*) = {&ProtocalCommonTipBox::commonTipBoxLeftHandler,
                                                                        &ProtocalCommonTipBox::commonTipBoxRightHandler,
                                                                        &ProtocalCommonTipBox::commonTipBoxMidHandler};
  const auto tell = handlers[side];
  if (buttons_[side].pressed)
    buttons_[side].pressed(this);
  else if (Delegate)
    (Delegate.get()->*tell)(this);
  removeFromParent();
}

void CommonTipBox::exitBtnClick() {
  if (Delegate) Delegate->commonTipBoxExitHandler(this);
  removeFromParent();
}

void CommonTipBox::autoCloseed() {
  if (!NotAutoCloseed) closeByItself();
}

void CommonTipBox::closeByItself() {
  if (Delegate) Delegate->commonTipBoxAutoClosed(this);
  removeFromParent();
}

void CommonTipBox::onExit() {
  Layer::onExit();
  if (Delegate) Delegate->commonTipBoxDismiss(this);
}

bool CommonTipBox::touchBegan(const Touch& touch) {
  if (!isShown()) return false;
  const bool hasButtons =
      std::ranges::any_of(buttons_, [](const Button& button) { return button.kind != ButtonKind::none; });
  if (!hasButtons && !NotCloseByTouch && panel_ && !panel_->contains(touch.position)) closeByItself();
  return true;
}
