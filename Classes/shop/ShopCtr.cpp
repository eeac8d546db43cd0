#include "shop/ShopCtr.h"

#include "app/NotBuiltYet.h"
#include "data/Player.h"
#include "shop/ShopLogic.h"
#include "ui/CommonTipBox.h"

void ShopCtr::gotoShopView() { notBuiltYet("ShopCtr::gotoShopView"); }
void ShopCtr::gotoShopViewByIdx(int tab) { notBuiltYet("ShopCtr::gotoShopViewByIdx"); }
void ShopCtr::gotoBagView() { notBuiltYet("ShopCtr::gotoBagView"); }
void ShopCtr::gotoZxView() { notBuiltYet("ShopCtr::gotoZxView"); }
void ShopCtr::gotoVipView() { notBuiltYet("ShopCtr::gotoVipView"); }
void ShopCtr::gotoFirstChargeView() { notBuiltYet("ShopCtr::gotoFirstChargeView"); }
void ShopCtr::gotoChargeRmb(int kind) { notBuiltYet("ShopCtr::gotoChargeRmb"); }
void ShopCtr::initTipChargeView() { notBuiltYet("ShopCtr::initTipChargeView"); }
void ShopCtr::initTipDuiView(int gold, int silver) { notBuiltYet("ShopCtr::initTipDuiView"); }
void ShopCtr::gotoAddEnergy() { notBuiltYet("ShopCtr::gotoAddEnergy"); }

int ShopCtr::commonBuyCheckEnough(int coinType, int price) {
  ShopLogic* const shop = ShopLogic::getInstance();
  const Player* const player = Player::getInstance();
  switch (coinType) {
    case coinGold:
      if (shop->getIsGoleEnouch(price)) return coinType;
      initTipChargeView();
      return 0;
    case coinSilver:
      if (!shop->getIsNeedDui(price)) return coinType;
      if (shop->getIsDuiEnouch(price)) {
        constexpr int exchange = 3;
        const int gold = shop->getNeedGoldForCorn(price);
        shop->setCornType(exchange);
        shop->setCornValue(gold);
        initTipDuiView(gold, shop->getCornByGolden(gold));
      } else {
        initTipChargeView();
      }
      return 0;
    case coinSalary:
      if (player->getSalaryValue() >= price) return coinType;
      CommonTipBox::showCommonTipBox("俸禄不足");
      return 0;
    case coinArmyPay:
      if (player->getArmyFeeValue() >= price) return coinType;
      CommonTipBox::showCommonTipBox("军饷不足");
      return 0;
  }
  return 0;
}
