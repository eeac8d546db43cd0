/*
 * Shows one obtainable thing in a window built from a background picture and a set of exchangeable
 * parts. Each part is a tagged child of that background, so setting it again takes the former one
 * out. The three setInfo() variants differ only in how they look the thing up; then show() hands
 * its name, picture, text and price to the part setters. The button takes the window down and then
 * tells the delegate.
 */
#include "team/ShopShowView.h"

#include "data/Records.h"
#include "team/Thing.h"
#include "ui/Buttons.h"
#include "ui/CCLabelSTF.h"
#include "ui/CommonSprite.h"
#include "ui/Layout.h"

namespace {

// Tags for replace(). Two parts sharing a tag would push each other out.
enum Part { picturePart = 1, namePart, tipPart, pricePart, buttonPart };
constexpr float tipWidth = 368, priceX = 52, priceRow = 145, gap = 5;

}  // namespace

ShopShowView::ShopShowView() {
  init();
  setTouchPriority(Menu::defaultPriority);
  setTouchEnabled(true);
  addShade(this);
  bg = place(this, makePicture("SH_UI_aban_04b.png"), {VarnelScreenWidth / 2.f, VarnelScreenHeight / 2.f});
  middle = bg->getContentSize().width / 2;
  place(bg, makePicture("SH_UI_aban_04a.png"), {middle, 350}, {0.5f, 0});
  place(bg, makePicture("SH_UI_aban_04d.png"), {middle, 164}, {0.5f, 0});
  setBtn(ButtonKind::crimson, Caption::close);
}

// Also serves for the first setting of a part, when no child carries the tag yet, as with setBtn()
// in the constructor.
void ShopShowView::replace(int part, Node* node, Vec2 position, Vec2 anchor) {
  bg->removeChildByTag(part);
  place(bg, node, position, anchor, 0, part);
}

void ShopShowView::setShow(Sprite* picture) { replace(picturePart, picture, {middle, 275}); }

void ShopShowView::setName(const std::string& name) {
  replace(namePart, makeText(name, 20, yellow, bold), {middle, 373});
}

void ShopShowView::setTip(const std::string& text) {
  // Measured as a single line: a text 400 wide exceeds 368 and gets the horizontal value 0, one of
  // 300 gets 0.5.
  const bool isLong = Label::textWidth(text, bold, 16) > tipWidth;
  replace(tipPart, CCLabelSTF::labelWithString(text, {tipWidth, 2}, {isLong ? 0 : 0.5f, 0}, bold, 16), {middle, 196});
}

void ShopShowView::setPrice(int type, int value) {
  auto* row = make<Node>();
  float x = 0;
  // Puts nodes side by side: after a label 50 wide at x = 0 the next one stands at 55. If place()
  // returns null, x stays and the following node takes that spot.
  const auto append = [&](auto* node) {
    if (place(row, node, {x, 0}, {0, 0.5f})) x += node->getContentSize().width + gap;
  };
  append(makeText("售价:", 20, white, bold));
  append(CommonSprite::genCoinSpByType(convertCommonTypeToCoinType(type)));
  append(makeText(std::to_string(value), 16, white, bold));
  replace(pricePart, row, {priceX, priceRow}, {0, 0});
}

void ShopShowView::setBtn(ButtonKind kind, Caption caption) {
  replace(buttonPart, Buttons::create(kind, caption, {this, &ShopShowView::closeBtnClick}), {middle, 36}, {0.5f, 0});
}

void ShopShowView::closeBtnClick() {
  // Removal comes first, so that midBtnClick() finds the window already closed.
  removeFromParent();
  if (Delegate) Delegate->midBtnClick(this);
}

void ShopShowView::show(const Thing& thing, int priceType, int price) {
  setName(thing.title());
  setShow(thing.picture);
  setTip(thing.intro);
  // A price of 0, the default of setInfo(), builds no price row.
  if (price > 0) setPrice(priceType, price);
}

void ShopShowView::setInfo(int propId, int count, int priceType, int price) {
  // If no description is found, the window keeps what it has, at first only its frame and button.
  if (const auto prop = describeProp(propId, count)) show(*prop, priceType, price);
}

void PieShowView::setInfo(int chipId, int count, int priceType, int price) {
  if (const auto chip = describeChip(chipId, count)) show(*chip, priceType, price);
}

void CoinShowView::setInfo(int rewardType, int amount, int priceType, int price) {
  show(describeCurrency(rewardType, amount), priceType, price);
}
