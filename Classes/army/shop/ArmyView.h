// The army shop: the offers of ShopLogic's army tab, each with its price, its limits and a button to buy.
#pragma once

#include "army/ArmyDelegates.h"
#include "ui/BaseLayer.h"

class ArmyList;

class ArmyView : public CommonTouchLayer {
 public:
  explicit ArmyView(Weak<ProtocalArmyView> delegate);

 private:
  void addCell(int index, Layer* cell);

  Weak<ProtocalArmyView> delegate_;
  ArmyList* list_;
};
