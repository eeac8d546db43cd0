// Market, bag, recruiting, charge and VIP screens, and the dialogs in which other features ask for money.
#pragma once

#include "app/Singleton.h"
#include "engine/Object.h"

class ShopCtr : public engine::Object, public Singleton<ShopCtr> {
 public:
  void gotoShopView();
  void gotoShopViewByIdx(int tab);
  void gotoBagView();
  void gotoZxView();
  void gotoVipView();
  void gotoFirstChargeView();
  void gotoChargeRmb(int kind);
  void initTipChargeView();
  void initTipDuiView(int gold, int silver);  // offers that silver for gold
  void gotoAddEnergy();                       // stamina is short: props and purchases that restore it
  // The coin type when the player can pay; else 0, and he is told what he can do.
  int commonBuyCheckEnough(int coinType, int price);
};
