// Reveals one reward: a card lies face down, turns over and gives way to what it hid. A badge and a line of text about
// a further reward may follow.
//
//   auto* panel = TaskResultView::create();
//   panel->setDelegate(this);
//   panel->setInfo({.id = 1003, .type = rewardGeneral, .level = 1});
//   panel->setAlreadyInit(true);  // else the delegate's getShowInfo() is asked
//   panel->initUi();
//   place(g_gameMidBg, panel, {0, 0});
#pragma once

#include "app/Property.h"
#include "data/Records.h"
#include "task/DropDelegate.h"
#include "team/ShopShowView.h"
#include "ui/BaseLayer.h"

class TaskResultView : public CommonTouchLayer, public ProtocalShopShowView {
 public:
  static TaskResultView* create() { return make<TaskResultView>(); }
  TaskResultView();
  PROPERTY(Weak<ProtocalTaskResultView>, Delegate)
  PROPERTY(TASK_RESULT_SHOW_INFO, Info)
  PROPERTY(bool, AlreadyInit)
  PROPERTY(bool, BlankAnimi)    // the card is seen to turn over; else it is gone at once
  PROPERTY(Ref<Node>, ExtraSp)  // the badge
  PROPERTY(std::string, ExtralStr)
  void initUi();

  void midBtnClick(Object*) override { closeClick(); }

 private:
  void addCard();
  void addWindow();
  void addButtons();
  void reveal();
  void endBlank();
  void startExtraAnimi();
  void gotoClick();
  void closeClick();

  Layer* shown = nullptr;  // all that the card hides
  Sprite* blank = nullptr;
  Node* caption = nullptr;
};
