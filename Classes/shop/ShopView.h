// The market: three lists of offers (limited sale, ordinary goods, for VIP players), each row with its price, its
// limits and a button to buy. What is on offer is in ShopLogic.
#pragma once

#include "app/Property.h"
#include "shop/ShopDelegates.h"
#include "ui/CommonBaseLayer.h"
#include "ui/ShopList.h"

class CommonTabLayer;

class ShopView : public CommonBaseLayer, public ProtocolShopListLayer {
 public:
  ShopView();
  PROPERTY(Weak<ProtocalShopView>, Delegate)
  void showShopList(int tab);  // a ShopTab, from the beginning

  Size getCellSize(ShopList*) override;
  int getCellCount(ShopList*) override;
  void addCell(int index, Layer* cell, ShopList* list) override;

 private:
  ShopList* list;
  CommonTabLayer* tabs;
  int tab;
};
