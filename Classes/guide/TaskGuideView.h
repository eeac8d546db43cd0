// The task journal: tabs by type and by status, and the tasks under them. A tap on one opens its card.
#pragma once

#include "guide/GuideDelegates.h"
#include "ui/BaseLayer.h"
#include "ui/OpenScreen.h"
#include "ui/ShopList.h"

class TaskGuideDetailView;

class TaskGuideView : public CommonTouchLayer, public ProtocolShopListLayer {
 public:
  explicit TaskGuideView(Weak<ProtocalTaskGuideDetailView> delegate);  // who hears the card's buttons
  void taskChanged(int64_t id);                                        // draws it anew; the card of that task closes
  void showDetail(const Task& task);                                   // in place of the list
  void closeDetail();

  Size getCellSize(ShopList*) override { return {298, 78}; }
  int getCellCount(ShopList*) override;
  void addCell(int row, Layer* cell, ShopList*) override;

 private:
  void updateView();  // tabs and list anew, without a card
  void updateTabBtns();
  void addTab(Vec2 position, MenuItemSprite* tab, const std::string& caption, bool isCurrent, Callback<> choose);

  Weak<ProtocalTaskGuideDetailView> delegate_;
  Menu* tabs_;
  ShopList* taskList_;
  OpenScreen<TaskGuideDetailView> detail_;
};
