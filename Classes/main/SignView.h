// The monthly sign-in calendar: each day's reward and stamp, the award for the days so far, the missed day that gold
// signs. Shows the hub's getSignInfo() and asks its owner for everything else.
#pragma once

#include "main/MainDelegates.h"
#include "main/PopUps.h"
#include "ui/BaseLayer.h"
#include "ui/ShopList.h"

class Buttons;
class CCLabelSTF;
class SignInfo;
class SignInfoByMonth;
class SignMsg;

class SignView : public CommonTouchLayer, public ProtocolShopListLayer {
 public:
  SignView();
  PROPERTY(Weak<ProtocalSignView>, Delegate)
  void getSignAwardFinish() { showReply(); }  // the award has been collected: shows what the hub has now
  void afterSignFinish() { showReply(); }     // a missed day has been signed

  Size getCellSize(ShopList*) override { return {400, 64}; }  // a row of six days
  int getCellCount(ShopList*) override;
  void addCell(int row, Layer* cell, ShopList*) override;
  void onExit() override;

 private:
  void addAwardArea();
  void addMonthArea();
  void showReply();
  void updataSignInfo();
  void showAward(const SignMsg& info);
  void showMonth(const SignMsg& info);
  Node* makeDay(const SignInfo& day, bool isToday);
  void turnMonth(int months);
  void presentToday();
  void beckonToAward();
  void ask(void (ProtocalSignView::*what)(Object*));
  void exitBtnClick();

  Node* panel_;
  Buttons *getBtn_ = nullptr, *afterSignBtn_ = nullptr, *preBtn_ = nullptr, *nextBtn_ = nullptr;
  Node* award_ = nullptr;
  CCLabelSTF* awardDesc_ = nullptr;
  Label *awardTip_ = nullptr, *month_ = nullptr;
  Sprite* signGold_ = nullptr;
  ShopList* list_ = nullptr;

  int curMonthId_ = 0;                             // the month shown, from 1
  Node *today_ = nullptr, *todayStamp_ = nullptr;  // while their month is shown; today may have no stamp
  Ref<Gleam> gleam_ = make<Gleam>();
};
