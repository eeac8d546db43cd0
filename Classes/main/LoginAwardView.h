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

  // For a button that closes it without the award, and a gleam on today's cell before that on the button. Nothing uses
  // them yet.
  void exitBtnClick();
  void presentToday();

  Size getCellSize(ShopList*) override { return {344, 97}; }  // a row of four days
  int getCellCount(ShopList*) override;
  void addCell(int row, Layer* cell, ShopList*) override;
  void onExit() override;

 private:
  void addDaysLine(Node* panel);
  void addList(Node* panel);
  void beckonToAward() { gleam_->flashStart(getBtn_, 4); }
  void collect();
  Buttons* getBtn_;
  Node* today_ = nullptr;
  Ref<Gleam> gleam_ = make<Gleam>();
};
