// The war's help: three rules, and the military grades with the fame that each needs and the salary that it brings.
#pragma once

#include "ui/BaseLayer.h"
#include "ui/ShopList.h"

class WarHelpView : public CommonTouchLayer, public ProtocolShopListLayer {
 public:
  WarHelpView();

  int getCellCount(ShopList*) override;
  Size getCellSize(ShopList*) override;
  void addCell(int index, Layer* cell, ShopList*) override;

 private:
  Node* makeTable();
};
