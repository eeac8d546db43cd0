// The panel that slides over the war's screen: from the left the attacks on the player, each with its revenge, from the
// right the ranking by fame, each row with its line-up.
#pragma once

#include "contest/war/WarDelegates.h"
#include "ui/CommonMoveView.h"
#include "ui/ShopList.h"

class WarListView : public CommonMoveView, public ProtocolShopListLayer, public ProtocolListBoxClass {
 public:
  enum Kind { records, ranking };
  WarListView(Kind kind, Weak<ProtocalWarView> delegate);
  void updataView() override;  // WarLogic's list has changed

  int getCellCount(ShopList*) override;
  Size getCellSize(ShopList*) override;
  void addCell(int index, Layer* cell, ShopList*) override;
  void ListBoxClassClose() override { closeClick(); }

 private:
  const std::vector<Enemy>& entries() const;
  void updataTitleBar();
  void addRecord(const Enemy& record, int index, Layer* cell);
  void addRank(const Enemy& player, int index, Layer* cell);

  Kind kind;
  Weak<ProtocalWarView> delegate;
  Node* titleBarLayer = nullptr;
  ShopList* list = nullptr;
};
