/*
 * Builds the shop's bag screen and feeds its list, which has this view as its delegate and asks it
 * for the size, number and content of the cells. What the cells show is read from ShopLogic as
 * each is built, so on BAG_CHANGE the list's UpdataMoreInf is called. A press on a cell's button
 * goes out through Delegate.
 */
#include "shop/BagView.h"

#include "data/tables/ReadShopConfig.h"
#include "shop/GoodsRow.h"
#include "shop/ShopLogic.h"
#include "ui/PlayerNumbers.h"
#include "ui/TitleBars.h"

BagView::BagView() {
  setTitlePath("Shop/JSN_UI_alogo_01d.png");
  initUi();
  place(this, ShopTitleBar::create(), {0, 680}, {0, 0});
  place(this, makePicture("Shop/JSN_UI_abg_00.png"), {5, 666}, {0, 1});
  list = place(this, make<ShopList>(), {0, 88});
  list->SetListBoxClip({0, 0}, {480, 562});
  list->setDelegate(this);
  keepCurrent(this, {"BAG_CHANGE"}, [this] { list->UpdataMoreInf(); });
}

Size BagView::getCellSize(ShopList*) { return goodsRow; }
int BagView::getCellCount(ShopList*) { return ShopLogic::getInstance()->getBagShopCount(); }

void BagView::addCell(int index, Layer* cell, ShopList*) {
  constexpr Color brown{56, 19, 0};
  const ShopLogic* shop = ShopLogic::getInstance();
  const ItemConfig* prop = shop->getBagItemByIdx(index);
  // An index without a prop leaves its cell blank.
  if (!prop) return;
  Sprite* ground = addGoodsGround(cell, prop->getName(), prop->getInfo());
  place(ground, makeText(std::to_string(shop->getBagItemCountByIdx(index)), 16, brown), {62, 36});
  place(cell, ShopLogic::genPropsPic(prop->getHeadImg()), goodsPictureSpot);
  if (!prop->getNeedInit()) return;
  // The id is copied into the handler, so a later press doesn't depend on the index or on the
  // config pointer.
  const auto use = [this, id = prop->getId()] {
    if (Delegate) Delegate->gotoUseShop(id);
  };
  auto* menu = OwnCCMenu::menuWithItems({});
  place(menu, makeGoodsButton(tradeButton, "MainLayer/ZHU_UI_txt_a03.png", {this, use}), goodsButtonSpot);
  list->addMenuChild(menu, index);
}
