/*
 * Builds two boxes around CommonTipBox: one offers a VIP level for some hours or tells of its end,
 * the other celebrates a new level. Both make their content first, with the privileges drawn by
 * addPrivileges(), then hand it to the box and add that as a child. Buttons only report to the
 * delegate, and do nothing there if it is not set. They differ in how they end: the first box
 * waits for its owner to remove it, the second removes itself after one of its own buttons.
 */
#include "shop/VipViews.h"

#include "data/tables/ReadChargeConfig.h"
#include "shop/Charging.h"
#include "ui/ui.h"

namespace {

// In cocos2d a lower number gets touches earlier. Given to the buttons made for the new level's
// box and to the box's own, so that they all answer alike.
constexpr int aboveTheTutorial = -351;

void addPrivileges(Node* content, int vipLevel, float y) {
  constexpr Size box{346, 246};
  Sprite* ground = place(content, makePicture("SH_UI_aban_04e.png"), {200, y}, {0.5f, 0});
  auto* text = make<TextView>(box);
  text->setText(vipPrivileges(vipLevel), 4, bold, 16, yellow);
  // Centred by the picture's real size, so another picture doesn't need a new position.
  place(ground, text, Rect({0, 0}, ground->getContentSize()).center(), {0.5f, 0.5f});
}

Node* makeTip(const char* text, float width, Color color) {
  auto* tip = CCLabelSTF::labelWithString(text, {width, 4}, {0, 0}, bold, 16);
  tip->setColor(color);
  return tip;
}

}  // namespace

// --- The free level

FreeVipView::FreeVipView(Kind kind, int vipLevel, int hours) {
  Node* content = makeGround({400, 544});
  Sprite* ribbon = place(content, makePicture("LevelUp/VIP_zman_obj_01.png"), {200, 508}, {0.5f, 0});
  const Vec2 middle = Rect({0, 0}, ribbon->getContentSize()).center();
  place(ribbon, makeText("VIP" + std::to_string(vipLevel), 20, white, bold), {middle.x, middle.y + 3});
  addPrivileges(content, vipLevel, 215);
  // The hours matter only here. The offer has one button, at 40; the end has two, so closing goes
  // above, at 136.
  if (kind == offer) {
    place(content, makeTip("温馨提示: 在免费VIP时效内,同样可以购买对应VIP等级的特价商品!", 300, {255, 255, 200}),
          {200, 188}, {0.5f, 0.5f});
    placeInMiddle(place(content, makePicture("SH_UI_aban_04a.png"), {200, 126}),
                  makeText("免费赠送时间为" + std::to_string(hours) + "小时", 24, yellow, bold));
    addButton(content, ButtonKind::vipRed, Caption::vipClaim, 40, &ProtocalFreeVipView::getFreeVip);
  } else {
    addButton(content, ButtonKind::vipGreen, Caption::vipClose, 136, &ProtocalFreeVipView::closeFreeVipView);
    addButton(content, ButtonKind::vipRed, Caption::vipCharge, 40, &ProtocalFreeVipView::gotoPayView);
  }

  auto* box = make<CommonTipBox>();
  // Follows the same test as the content, so title and buttons can't disagree.
  box->setTitle(kind == offer ? "VIP特权免费赠送" : "VIP特权到期");
  box->setType(3);
  box->setAnchorPos({0.5f, 0});
  box->setPos({240, 80});
  box->setMidLayer(content);
  box->stayOpen();
  box->initUI();
  addChild(box);
}

// Its owner removes it.
void FreeVipView::addButton(Node* content, ButtonKind kind, Caption caption, float y,
                            void (ProtocalFreeVipView::*report)()) {
  // The member pointer lets one function serve all three buttons; the delegate is looked up at the
  // press, so it can be set after the constructor.
  const auto pressed = [this, report] {
    if (Delegate) (Delegate.get()->*report)();
  };
  place(content, Buttons::create(kind, caption, {this, pressed}), {200, y});
}

// --- A new level

// From the new level's down to the first.
static Node* makeGiftPacks(int vipLevel) {
  constexpr Size pack{100, 110};
  ReadChargeConfig::getInstance()->createChargeConfig();
  // The table limits the row: a level of 15 with 12 levels in the table gives 12 packs, from VIP12
  // down. The table must be loaded before its levels are counted.
  vipLevel = std::min(vipLevel, ReadChargeConfig::getInstance()->getVipLevelCount());
  Node* row = makeGround({pack.width * vipLevel, pack.height});
  for (int i = 0; i < vipLevel; ++i) {
    // The middle of each pack's column: 50 for the first, 150 for the second.
    const float x = (i + 0.5f) * pack.width;
    place(row, makePicture("props/D_liwu_01.png"), {x, 30}, {0.5f, 0});
    // Counts down while i counts up, so at level 3 the row reads VIP3, VIP2, VIP1 and the newest
    // pack is visible without scrolling.
    place(row, makeText("VIP" + std::to_string(vipLevel - i) + "礼包", 16, {255, 255, 198}), {x, 15});
  }
  return row;
}

TipVipView::TipVipView(int vipLevel) {
  constexpr Color red{255, 0, 0}, brown{66, 30, 1};
  Node* content = makeGround({400, 600});
  addPrivileges(content, vipLevel, 0);

  Sprite* bar = place(content, makePicture("Shop/JSN_UI_obj_02.png"), {204, 276}, {0.5f, 0});
  const float middle = bar->getContentSize().height / 2;
  place(bar, makeText("VIP" + std::to_string(vipLevel), 20, red, bold), {20, middle}, {0, 0.5f});
  place(bar, makeText("特权", 20, brown, bold), {86, middle}, {0, 0.5f});
  addButton(bar, ButtonKind::vipMore, Caption::none, {290, middle}, {0, 0.5f}, &ProtocalTipVipView::gotoVipView);

  Sprite* gifts = place(content, makePicture("SH_UI_aban_04e.png"), {200, 316}, {0.5f, 0});
  auto* packs = place(gifts, make<ShopList>(), {8, 136});
  // Shows 368 of the row, so it has to scroll from four packs on, which are 400 wide.
  packs->SetListBoxClip({0, 0}, {368, 120});
  packs->setScrollDirection(ListBoxClass::horizontal);
  packs->setCellNode(makeGiftPacks(vipLevel));
  packs->UpdataInf();
  place(gifts, makeTip("达到相应VIP等级后可在集市中购买VIP特权礼包", 230, yellow), {13, 73}, {0, 0.5f});
  addButton(gifts, ButtonKind::red, Caption::vipBuy, {322, 73}, {0.5f, 0.5f}, &ProtocalTipVipView::gotoBuyVipView);

  auto* box = make<CommonTipBox>();
  box->setTitle("恭喜您升到VIP" + std::to_string(vipLevel));
  box->setType(3);
  box->setAnchorPos({0.5f, 0});
  box->setPos({240, 75});
  box->setMidLayer(content);
  box->setNotUseList(true);
  box->setHasExitBtn(true);
  // The exit button comes back to commonTipBoxExitHandler(), which only tells the delegate; it
  // doesn't remove this view itself.
  box->setDelegate(this);
  box->stayOpen();
  box->initUI();
  box->setBtnsPriority(aboveTheTutorial);
  addChild(box);
}

void TipVipView::addButton(Node* ground, ButtonKind kind, Caption caption, Vec2 position, Vec2 anchor,
                           void (ProtocalTipVipView::*report)()) {
  const auto pressed = [this, report] {
    // Reports before the removal, so the delegate acts while this view is still in place.
    if (Delegate) (Delegate.get()->*report)();
    removeFromParent();
  };
  place(ground, Buttons::create(kind, caption, {this, pressed}, aboveTheTutorial), position, anchor);
}
