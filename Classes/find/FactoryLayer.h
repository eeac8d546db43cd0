// The factory, a screen of explore to which nothing leads so far: a hidden banner with a list of two empty products.
#pragma once

#include "ui/BaseLayer.h"
#include "ui/ShopList.h"

class FactoryLayer : public CommonTouchLayer, public ProtocolShopListLayer {
 public:
  FactoryLayer();
  void refreshProductList() { productList->UpdataMoreInf(); }
  void setProductListIsEnable(bool isShown) { setVisible(isShown); }

  int getCellCount(ShopList*) override { return 2; }
  Size getCellSize(ShopList*) override { return {388, 116}; }

 private:
  ShopList* productList;
};
