// The tab on which chips of war souls are sold.
#pragma once

#include "app/Property.h"
#include "strengthen/AppendDelegates.h"
#include "ui/ui.h"

class AppendChipView : public Layer, public ProtocolShopListLayer {
 public:
  AppendChipView();
  PROPERTY(Weak<ProtocalAppendChipView>, Delegate)

  Size getCellSize(ShopList*) override;
  int getCellCount(ShopList*) override;
  void addCell(int row, Layer* cell, ShopList*) override;

 private:
  ShopList* list;
};
