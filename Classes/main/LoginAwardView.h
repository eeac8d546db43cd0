// The daily login award: the awards of all days, and the button that collects today's. Shows the hub's getAwardInfo().
#pragma once

#include "main/MainDelegates.h"
#include "main/PopUps.h"
#include "ui/BaseLayer.h"
#include "ui/ShopList.h"

class AwardList;

class LoginAwardView : public CommonTouchLayer, public ProtocolShopListLayer {
 public:
  LoginAwardView();
  PROPERTY(Weak<ProtocalLoginAwardView>, Delegate)

  Size getCellSize(ShopList*) override { return {344, 97}; }  // a row of four days
  int getCellCount(ShopList*) override;
  void addCell(int row, Layer* cell, ShopList*) override;
  void onExit() override;

 private:
  void addDaysLine(Node* panel);
  void addList(Node* panel);
  void collect();
  Ref<Gleam> gleam_ = make<Gleam>();
};
