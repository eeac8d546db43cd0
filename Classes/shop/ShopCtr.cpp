#include "shop/ShopCtr.h"

#include "app/NotBuiltYet.h"

void ShopCtr::gotoShopView() { notBuiltYet("ShopCtr::gotoShopView"); }
void ShopCtr::gotoShopViewByIdx(int tab) { notBuiltYet("ShopCtr::gotoShopViewByIdx"); }
void ShopCtr::gotoBagView() { notBuiltYet("ShopCtr::gotoBagView"); }
void ShopCtr::gotoZxView() { notBuiltYet("ShopCtr::gotoZxView"); }
void ShopCtr::gotoVipView() { notBuiltYet("ShopCtr::gotoVipView"); }
void ShopCtr::gotoFirstChargeView() { notBuiltYet("ShopCtr::gotoFirstChargeView"); }
void ShopCtr::gotoChargeRmb(int kind) { notBuiltYet("ShopCtr::gotoChargeRmb"); }
void ShopCtr::initTipChargeView() { notBuiltYet("ShopCtr::initTipChargeView"); }
void ShopCtr::gotoAddCourage() { notBuiltYet("ShopCtr::gotoAddCourage"); }
int ShopCtr::commonBuyCheckEnough(int coinType, int amount) {
  notBuiltYet("ShopCtr::commonBuyCheckEnough");
  return 0;
}
