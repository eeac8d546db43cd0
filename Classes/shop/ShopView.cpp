#include "shop/ShopView.h"

#include <algorithm>

#include "main/PopUps.h"
#include "shop/GoodsRow.h"
#include "shop/ShopLogic.h"
#include "ui/Notices.h"
#include "ui/TitleBars.h"

namespace {

constexpr int shopTabs[] = {saleTab, normalTab, vipTab};
constexpr Color darkRed{72, 0, 0};

bool isSoldOut(const ShopItemInfo& offer) {
  const ShopBaseInfo& info = offer.baseinfo();
  const ShopBuyInfo& bought = offer.buyinfo();
  const bool today = info.timesperday() > 0 && bought.todaybuytimes() >= info.timesperday() && bought.cannotbuy();
  return today || (info.timeslimit() > 0 && bought.totalbuytimes() >= info.timeslimit());
}

Sprite* makeBadge(const ShopBaseInfo& info) {
  if (info.initpricetype() > 0) return CommonSprite::genShopCutSprite();
  if (info.isnew()) return CommonSprite::genShopNewSprite();
  return info.ishot() ? CommonSprite::genShopHotSprite() : nullptr;
}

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
    place(this, makePalingButton(picture, {this, pressed}), position, {position.x / 480, 0.5f}, 1);
  };
  addHeaderButton("Shop/JSN_UI_ban_01.png", {0, 742}, &ProtocalShopView::gotoVipView);
  addHeaderButton("Shop/JSN_UI_ban_02.png", {480, 742}, &ProtocalShopView::gotoChargeView);

  list = place(this, make<ShopList>(), {0, 88});
  list->SetListBoxClip({0, 0}, {480, 524});
  list->setDelegate(this);
}

void ShopView::showShopList(int shown) {
  tab = shown;
  tabs->setIdx(static_cast<int>(std::ranges::find(shopTabs, tab) - shopTabs));
  list->UpdataInf();
}

void ShopView::updateView() { list->UpdataMoreInf(); }

Size ShopView::getCellSize(ShopList*) { return goodsRow; }
int ShopView::getCellCount(ShopList*) { return ShopLogic::getInstance()->getShopCount(tab); }

void ShopView::addCell(int index, Layer* cell, ShopList*) {
  const ShopItemInfo* offer = ShopLogic::getInstance()->getShopItemByIdx(tab, index);
  if (!offer) return;
  const ShopBaseInfo& info = offer->baseinfo();
  addPrice(addGoodsGround(cell, info.name(), info.description()), cell, *offer);

  const auto report = [&](void (ProtocalShopView::*what)(int, int)) {
    return Callback<MenuItem*>{this, [this, what, index] {
                                 if (Delegate) (Delegate.get()->*what)(tab, index);
                               }};
  };
  auto* menu = OwnCCMenu::menuWithItems({});
  place(menu,
        make<MenuItemSprite>(ShopLogic::genShopPic(info.imgtype(), info.imgname()), nullptr, nullptr,
                             report(&ProtocalShopView::gotoShopInfo)),
        goodsPictureSpot);
  place(menu,
        makeGoodsButton(tradeButton, "MainLayer/ZHU_UI_txt_a07a.png",
                        isSoldOut(*offer) ? nullptr : report(&ProtocalShopView::gotoBuyShop)),
        goodsButtonSpot);
  list->addMenuChild(menu, index);
}

void ShopView::addPrice(Sprite* ground, Layer* cell, const ShopItemInfo& offer) {
  const ShopBaseInfo& info = offer.baseinfo();
  const ShopPrice price = ShopLogic::getShopPriceByCfg(offer);
  place(ground, CommonSprite::genPriceSprite(price.type, price.value, 0, 0.9f), {25, 34}, {0, 0.5f});
  const auto addLimit = [&](const char* words, int times, float y) {
    if (times > 0) place(ground, makeText(words + std::to_string(times) + "次", 16, darkRed), {360, y});
  };
  addLimit("每日限购", info.timesperday(), 32);
  addLimit("限购", info.timeslimit(), 50);
  place(cell, makeBadge(info), {25, 142}, {0, 1}, 1);
}
