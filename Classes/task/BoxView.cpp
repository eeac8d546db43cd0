/*
 * Lays out a window with up to three treasure boxes, each with its picture, its price and a button
 * to open it. The constructor builds everything once from the message, and makeBox() gives the
 * buttons their own copies of what they need, so the message needn't outlive it. Opening a box
 * only reports its id to the delegate; paying and closing the view are left to the owner.
 */
#include "task/BoxView.h"

#include "ui/BottomBar.h"
#include "ui/ui.h"
#include "ui/UnaskedPopUp.h"

namespace {

constexpr Size panelSize{470, 470};
constexpr int most = 3;  // that are offered at once
constexpr float boxRow = 120;
// Row count - 1 holds the x of each box: two boxes stand at 130 and 340. The places left at zero
// aren't read, as the index stays below count.
constexpr float places[most][most] = {{235}, {130, 340}, {92, 235, 378}};  // by the number of boxes
constexpr Color nameColors[most] = {{54, 34, 0}, {46, 9, 73}, {91, 16, 24}};
constexpr Color tipColor{135, 81, 48};

Sprite* makePrice(const ShopPrice& price) {
  switch (price.type) {
    case coinGold:
      return CommonSprite::genGoldSprite(price.value);
    case coinSilver:
      return CommonSprite::genCoinSprite(price.value);
    case coinSalary:
      return CommonSprite::genSalarySprite(price.value);
    case coinArmyPay:
      return CommonSprite::genArmyFeeSprite(price.value);
  }
  // Reached when the type is none of the four; addPrice() then leaves the picture without a price.
  return nullptr;
}

void addPrice(Node* picture, const BoxInfo& box) {
  if (box.isfree()) return (void)place(picture, makePicture("task/FB_UI_TXT_05.png"), {62, 38});
  Sprite* price = makePrice(getBoxPrice(box));
  int width = 0, height = 0;
  if (!price || !CommonSprite::getCornValueSpriteSize(price, width, height)) return;
  // The price is anchored at its lower left corner, so half its width is taken off to centre it on
  // 62: one 50 wide begins at 37.
  place(picture, price, {62 - width / 2.f, 30}, {0, 0});
}

}  // namespace

ShopPrice getBoxPrice(const BoxInfo& box) {
  const ShopPrice prices[] = {
      {coinGold, box.gold()}, {coinSilver, box.silver()}, {coinSalary, box.salary()}, {coinArmyPay, box.fund()}};
  // The first amount above zero wins, in the order of the list: gold 0, silver 500 and fund 20
  // give a price of 500 silver.
  const auto* price = std::ranges::find_if(prices, [](const ShopPrice& price) { return price.value > 0; });
  return price == std::end(prices) ? ShopPrice() : *price;
}

BoxView::BoxView(const DropBoxInfo& drop) {
  addShade(this);
  holdPopUps(this);
  auto* panel =
      place(this, MBasicLayer::create(FrameStyle::window, panelSize.width, panelSize.height), {240, 451}, {0.5f, 0.5f});
  CommonSprite::addCloudTitle(panel, 200, 20);
  place(panel, makePicture("task/FB_UI_TXT_04.png"), {235, 454}, {0.5f, 1});
  // Boxes after the third are dropped. This also keeps the index within places and nameColors,
  // which have room for just three.
  const int count = std::min(drop.boxlist_size(), most);
  if (count == 0) return;
  // He takes the free one at least, instead of leaving it behind for good.
  if (std::any_of(drop.boxlist().begin(), drop.boxlist().begin() + count,
                  [](const BoxInfo& box) { return box.isfree(); }))
    hideBottomBar(this);

  const std::string tip = "请选择一个战利品\n点击图片可以查看战利品详情";
  place(panel, CCLabelSTF::labelWithString(tip, {470, 10}, {0.5f, 0}, "Arial", 20), {235, 40}, {0.5f, 0})
      ->setColor(tipColor);
  for (int i = 0; i < count; ++i)
    place(panel, makeBox(drop.boxlist(i), nameColors[i]), {places[count - 1][i], boxRow}, {0.5f, 0});
  springOpen(panel);
}

Node* BoxView::makeBox(const BoxInfo& box, Color nameColor) {
  auto* cell = make<Node>();
  cell->setContentSize({128, 280});
  place(cell,
        Buttons::create(ButtonKind::green, Caption::copyOpen,
                        {this,
                         [this, id = box.id()] {
                           if (Delegate) Delegate->boxViewSelectedId(this, id);
                         }}),
        {64, 30});

  const std::string ground = "task/FB_UI_ban02.png";
  auto* picture = place(cell,
                        Buttons::create(ground, ground,
                                        {this,
                                         [box] {
                                           CommonTipBox* about = CommonTipBox::createCommonTipBox(
                                               box.name(), box.desc(), ButtonKind::green, Caption::boxOk, {0, 0});
                                           // The description hangs on g_gameMidBg and not on this
                                           // view, so it isn't bound to the window's position and
                                           // scale.
                                           g_gameMidBg->addChild(about);
                                         }}),
                        {64, 148});
  // A box without a head picture keeps its ground, price and name.
  if (Sprite* head = place(picture, ShopLogic::getBoxHeadImg(box.headimgtype(), box.headimg(), 0), {62, 115}))
    head->setScale(1.2f);
  addPrice(picture, box);

  auto* ribbon = place(cell, makePicture("task/FB_UI_ban01.png"), {64, 258});
  Label* name = makeText(box.name(), 16, nameColor);
  fitWidth(name, 98);
  placeInMiddle(ribbon, name);
  return cell;
}
