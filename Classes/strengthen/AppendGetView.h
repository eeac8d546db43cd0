// The tab on which war souls are obtained: what each offer consumes, and what it gives.
#pragma once

#include "app/Property.h"
#include "strengthen/AppendDelegates.h"
#include "strengthen/AppendLogic.h"
#include "ui/ui.h"

class AppendGetView : public Layer, public ProtocolShopListLayer {
 public:
  AppendGetView();
  PROPERTY(Weak<ProtocalAppendGetView>, Delegate)
  void updateView() { list->UpdataMoreInf(); }

  Size getCellSize(ShopList*) override;
  int getCellCount(ShopList*) override;
  void addCell(int row, Layer* cell, ShopList*) override;

 private:
  using Good = AppendLogic::Good;
  void addCard(Layer* cell, OwnCCMenu* menu, int row, int index, Vec2 spot);
  void addAward(Layer* cell, OwnCCMenu* menu, int row);
  ShopList* list;
};
