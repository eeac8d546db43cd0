/*
 * Lays out the market's screen and passes presses on to its delegate. The constructor only builds
 * the tabs, header buttons and list; showShopList() then picks the tab and fills the list, which
 * asks back for the size, number and content of its rows. Offers are read from ShopLogic whenever
 * a row is built, so the view holds no more than the current tab.
 */
#include "shop/ShopView.h"

#include <algorithm>

#include "data/EventHub.h"
#include "main/PopUps.h"
#include "shop/GoodsRow.h"
#include "shop/ShopLogic.h"
#include "ui/Notices.h"
#include "ui/TitleBars.h"

namespace {

// The index of a tab button is the index here, so the order must match that of the pictures given
// to tabs->initUi().
constexpr int shopTabs[] = {saleTab, normalTab, vipTab};

}  // namespace

ShopView::ShopView() : tab(saleTab) {
  setTitlePath("Shop/JSN_UI_alogo_01a.png");
  initUi();
  showNotices(this);
  place(this, ShopTitleBar::create(), {0, 680}, {0, 0});
  place(this, makePicture("Shop/JSN_UI_abg_00.png"), {5, 633}, {0, 1});

  tabs = make<CommonTabLayer>();
  tabs->initUi({{"Shop/JSN_UI_biao_01.png", "Shop/JSN_UI_biao_01a.png"},
                {"Shop/JSN_UI_biao_02.png", "Shop/JSN_UI_biao_02a.png"},
                {"Shop/JSN_UI_biao_03.png", "Shop/JSN_UI_biao_03a.png"}},
               {this, [this](int index) {
                  if (Delegate) Delegate->gotoShowShop(shopTabs[index]);
                }});
  place(this, tabs, {4, 612}, {0, 0});

  const auto addHeaderButton = [&](const char* picture, Vec2 position, void (ProtocalShopView::*report)()) {
    const auto pressed = [this, report] {
      if (Delegate) (Delegate.get()->*report)();
    };
    // The anchor follows the position: 0 at x = 0 and 1 at x = 480, so both buttons reach inwards
    // from their edge.
    place(this, makePalingButton(picture, {this, pressed}), position, {position.x / 480, 0.5f}, 1);
  };
  addHeaderButton("Shop/JSN_UI_ban_01.png", {0, 742}, &ProtocalShopView::gotoVipView);
  addHeaderButton("Shop/JSN_UI_ban_02.png", {480, 742}, &ProtocalShopView::gotoChargeView);

  list = place(this, make<ShopList>(), {0, 88});
  list->SetListBoxClip({0, 0}, {480, 524});
  list->setDelegate(this);
  EventHub::getInstance()->addObserver(
      this, [this] { list->UpdataMoreInf(); }, "OFFERS_CHANGE");
}

void ShopView::showShopList(int shown) {
  tab = shown;
  // Expects one of shopTabs; for another value find() would yield 3, one past the last tab.
  tabs->setIdx(static_cast<int>(std::ranges::find(shopTabs, tab) - shopTabs));
  list->UpdataInf();
}

Size ShopView::getCellSize(ShopList*) { return goodsRow; }
int ShopView::getCellCount(ShopList*) { return ShopLogic::getInstance()->getShopCount(tab); }

void ShopView::addCell(int index, Layer* cell, ShopList*) {
  const ShopItemInfo* offer = ShopLogic::getInstance()->getShopItemByIdx(tab, index);
  if (!offer) return;
  const auto report = [&](void (ProtocalShopView::*what)(const ShopItemInfo&)) {
    // Captures a copy of the offer, so a press reports what the row showed even if ShopLogic has
    // changed its lists since.
    return Callback<MenuItem*>{this, [this, what, shown = *offer] {
                                 if (Delegate) (Delegate.get()->*what)(shown);
                               }};
  };
  list->addMenuChild(
      addOffer(cell, *offer, report(&ProtocalShopView::gotoShopInfo), report(&ProtocalShopView::gotoBuyShop)), index);
}
