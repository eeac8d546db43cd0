/*
 * Lets the player choose a number with a minus and a plus and hands the exchange to a delegate;
 * nothing is bought here. The constructor looks the item up and builds the number controls only if
 * it is found. A touch on a stepper changes the number at once and starts the frame updates, which
 * repeat the step until the touch ends. The number and the owned amount live in the view, and
 * their labels are rewritten with them.
 */
#include "ui/CommonMultBuyView.h"

#include "data/Records.h"
#include "data/tables/ReadShopConfig.h"
#include "ui/Buttons.h"
#include "ui/CardsUpdateLoad.h"
#include "ui/CommonSprite.h"
#include "ui/Layout.h"

namespace {

constexpr float stripHeight = 350, row = 160, buttonRow = 36, buttonInset = 72, textInset = 15;

// Minus and plus: the pictures and what of the panel belongs to them.
const struct {
  const char* picture;
  int step;
  // In the panel's own coordinates; its x also places the picture, so both move together.
  Rect area;
} steppers[] = {{"SH_UI_wen_03a.png", -1, {176, 148, 48, 49}}, {"SH_UI_wen_04a.png", 1, {346, 148, 48, 49}}};

// Held down, they repeat faster and faster.
constexpr float firstPause = 0.6f, hurry = 0.2f, leastPause = 0.02f;

Label* addBox(Node* panel, const char* picture, Vec2 position, const std::string& text, bool isCentred,
              Color color = white) {
  auto* box = place(panel, makePicture(picture), position, {0, 0});
  const Size size = box->getContentSize();
  const float x = isCentred ? size.width / 2 : textInset;
  return place(box, makeText(text, 16, color, bold), {x, size.height / 2}, {isCentred ? 0.5f : 0, 0.5f});
}

std::string owned(int number) { return "拥有数量：" + std::to_string(number); }

}  // namespace

commonMultBuyView::commonMultBuyView(int itemId, int haveNum, int valueType, int value)
    : itemId(itemId), haveNum(haveNum) {
  init();
  setTouchPriority(Menu::defaultPriority);
  setTouchEnabled(true);
  addShade(this);
  bg = place(this, makePicture("SH_UI_aban_04b.png"), {VarnelScreenWidth / 2.f, VarnelScreenHeight / 2.f});
  const float width = bg->getContentSize().width;
  auto* strip = place(bg, makePicture("SH_UI_aban_04a.png"), {width / 2, stripHeight}, {0.5f, 0});

  ReadShopConfig::getInstance()->createShopConfig();
  const ItemConfig* item = ReadShopConfig::getInstance()->getItemConfigById(itemId);
  const std::string title = item ? "兑换" + item->getName() : "id " + std::to_string(itemId) + " not find";
  place(strip, makeText(title, 24, yellow, bold), strip->getTextureRect().center());
  // An unknown item gets a title naming its id and only the cancel button, and the labels stay
  // null.
  if (item) {
    addContents(*item, valueType, value);
    place(bg, Buttons::create(ButtonKind::crimson, Caption::exchange, {this, &commonMultBuyView::exchangeBtnClick}),
          {buttonInset, buttonRow}, {0, 0});
  }
  auto* cancel = Buttons::create(ButtonKind::crimson, Caption::boxCancel, {this, [this] { removeFromParent(); }});
  place(bg, cancel, {width - buttonInset, buttonRow}, {1, 0});
}

void commonMultBuyView::addContents(const ItemConfig& item, int valueType, int value) {
  Sprite* picture = CardsUpdateLoad::getInstance()->getSpriteFromWriteablePath(item.getHeadImg(), "props");
  if (place(bg, picture, {112, 266})) picture->setScale(0.9f);

  haveNumStr = addBox(bg, "Card/QHS_ui_ban_05.png", {196, 270}, owned(haveNum), false);
  Label* price = addBox(bg, "Card/QHS_ui_ban_05.png", {196, 236}, "单价：" + std::to_string(value), false);
  if (Sprite* coin = CommonSprite::genCoinSpByType(convertCommonTypeToCoinType(valueType))) {
    const float height = price->getParent()->getContentSize().height;
    // Fits the coin to the box: a coin 40 high in a box 20 high is drawn at half size.
    coin->setScale(height / coin->getContentSize().height);
    // The price text starts at textInset, so a text 60 wide puts the coin at 60 + 15 + 5 = 80.
    place(price->getParent(), coin, {price->getContentSize().width + textInset + 5, height / 2}, {0, 0.5f});
  }

  addBox(bg, "Card/QHS_ui_ban_06.png", {64, row}, "兑换数量：", true);
  exchangeStr = addBox(bg, "Card/QHS_ui_ban_06.png", {240, row}, "0", true, yellow);
  for (const auto& stepper : steppers) place(bg, makePicture(stepper.picture), {stepper.area.x, row}, {0, 0});
}

void commonMultBuyView::setHaveNum(int number) {
  haveNum = number;
  if (haveNumStr) haveNumStr->setString(owned(number));
}

void commonMultBuyView::exchangeBtnClick() {
  if (Delegate) Delegate->exchangeBtnClick(this);
}

void commonMultBuyView::onEnter() {
  Layer::onEnter();
  // Read only here, so OpenAnimi must be set before the view is added.
  if (OpenAnimi) springOpen(bg);
}

void commonMultBuyView::onExit() {
  Layer::onExit();
  // Sent on leaving, so a removal by other code is reported as well as the cancel button.
  if (Delegate) Delegate->commonMultBuyViewDismiss(this);
}

// --- The number

void commonMultBuyView::changeBy(int step) {
  exchangeNum = std::max(exchangeNum + step, 0);
  exchangeStr->setString(std::to_string(exchangeNum));
}

bool commonMultBuyView::touchBegan(const Touch& touch) {
  if (!isShown()) return false;
  held = 0;
  // Without exchangeStr, for an unknown item, held stays 0, which keeps changeBy from using a null
  // label.
  for (const auto& stepper : steppers)
    if (exchangeStr && stepper.area.contains(touch.in(*bg))) held = stepper.step;
  if (held) {
    changeBy(held);
    touchCount = 0;
    touchSpace = firstPause;
    scheduleUpdate();
  }
  return true;
}

void commonMultBuyView::touchEnded(const Touch&) {
  held = 0;
  unscheduleUpdate();
}

void commonMultBuyView::update(float dt) {
  touchCount += dt;
  if (touchCount <= touchSpace) return;
  // Surplus time is dropped, so a long frame still makes one step.
  touchCount = 0;
  // The waits run 0.6, 0.4, 0.2 and then 0.02 seconds; the floor keeps them from reaching 0 or
  // below.
  touchSpace = std::max(touchSpace - hurry, leastPause);
  changeBy(held);
}
