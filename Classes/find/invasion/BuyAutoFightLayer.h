// The three tallies that sweep waves of the invasion. One that the player owns can be used, which closes the screen;
// of another he can buy any number, in a box that takes the list's place.
#pragma once

#include <optional>

#include "ui/CommonTipBox.h"

class QuantityPicker;

class BuyAutoFightLayer : public Node, public ProtocalCommonTipBox {
 public:
  // Both get the item's id; `buy` also how many, which he can pay for.
  BuyAutoFightLayer(Callback<int> use, Callback<int, int> buy);
  void reflush();  // builds it anew from FindLogic

  void commonTipBoxExitHandler(Object*) override { removeFromParent(); }

 private:
  Node* makeList();
  Node* createItem(int index);
  void select(std::optional<int> index);
  void useTool(int index);

  Node* makePurchase(int index);
  void showTotal();
  int64_t total() const;
  void confirm();

  Callback<int> use;
  Callback<int, int> buy;
  std::optional<int> selected;         // to be bought; none: the list is shown
  QuantityPicker* quantity = nullptr;  // these two only while one is selected
  Node* price = nullptr;
};
