// The offers of the market's current tab, a row each: what is given + what is given = the good, and its button. Those
// of the coming issue wait behind a last row that unfolds them.
#pragma once

#include "find/FindDelegates.h"
#include "ui/ListBoxClass.h"

struct MarketRow;

class GoodList : public ListBoxClass {
 public:
  explicit GoodList(Weak<ProtocolBlackMarketLayer> delegate);
  void RefreshGoodList(bool keepPosition);  // otherwise from the top, and folded

  void ShowItems(int index, Layer* cell) override;

 private:
  void addPrice(const MarketRow& row, Node* ground, Menu* menu);
  void addGood(const MarketRow& row, Node* ground, Menu* menu);
  void unfold();
  Callback<MenuItem*> tell(auto what, auto... shown);

  Weak<ProtocolBlackMarketLayer> delegate;
  bool allShown = false;
  int offersShown = 0;
};
