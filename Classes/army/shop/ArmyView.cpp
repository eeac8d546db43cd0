/*
 * Shows the offers of the shop's army tab as a list below the player's numbers. The view keeps no
 * offers of its own: it reads count and entries from ShopLogic when the list is shown and its rows
 * are built. Taps on an offer go to the weak delegate, either for the details or to buy.
 */
#include "army/shop/ArmyView.h"

#include "army/ArmyList.h"
#include "army/ArmyScreen.h"
#include "shop/GoodsRow.h"
#include "shop/ShopLogic.h"
#include "ui/PlayerNumbers.h"
#include "ui/TitleBars.h"

ArmyView::ArmyView(Weak<ProtocalArmyView> delegate) : delegate_(std::move(delegate)) {
  constexpr int withArmyPay = 2;
  place(this, PlayerInfoBar::create(withArmyPay), {0, 665}, {0, 0});
  place(this, makePicture("rank/PMN_UI_ban_01.png"), {0, 614}, {0, 1});
  Sprite* ribbon = place(this, makePicture("SH_UI_aban_04a.png"), {240, 616}, {0.5f, 0});
  CommonSprite::addCloudTitle(ribbon, 96, 10);
  placeInMiddle(ribbon, makePicture("Army/JBK_logo_01.png"));

  const auto addRow = [this](int index, Layer* cell) { addCell(index, cell); };
  list_ = place(this, make<ArmyList>(Size{480, 492}, goodsRow.height, addRow), {0, 106});
  // The list is filled nowhere else in this class, so both its row count and its refresh depend on
  // this.
  keepCurrent(this, {"OFFERS_CHANGE"}, [this] { list_->showInPlace(ShopLogic::getInstance()->getShopCount(armyTab)); });
}

void ArmyView::addCell(int index, Layer* cell) {
  const ShopItemInfo* offer = ShopLogic::getInstance()->getShopItemByIdx(armyTab, index);
  // ShopLogic may have no offer at this index; the row then stays blank.
  if (!offer) return;
  list_->addMenuChild(addOffer(cell, *offer, tell(delegate_, &ProtocalArmyView::gotoShowArmyShopDetail, *offer),
                               tell(delegate_, &ProtocalArmyView::gotoBuyArmy, *offer)),
                      index);
}
