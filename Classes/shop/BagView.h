// The bag: the player's props, each with its number and, where it can be used from here, a button.
#pragma once

#include "app/Property.h"
#include "shop/ShopDelegates.h"
#include "ui/CommonBaseLayer.h"
#include "ui/ShopList.h"

class BagView : public CommonBaseLayer, public ProtocolShopListLayer {
 public:
  BagView();
  PROPERTY(Weak<ProtocalBagView>, Delegate)

  Size getCellSize(ShopList*) override;
  int getCellCount(ShopList*) override;
  void addCell(int index, Layer* cell, ShopList* list) override;

 private:
  ShopList* list;
};
