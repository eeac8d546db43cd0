// The banner of the hub and of the black market: a row of titles that scrolls sideways, the chosen one lit, and an
// arrow at each end behind which there are more. Its position is its middle.
#pragma once

#include <functional>

#include "ui/ShopList.h"

class FindTitleList : public Node, public ProtocolShopListLayer {
 public:
  using MakeTitle = std::function<Node*(int index)>;
  FindTitleList(const std::string& leftArrow, int count, MakeTitle makeTitle, Callback<int> tapped);

  void select(int index);  // a tap doesn't: the owner decides
  void scrollTo(int index) { list->SetItemsBeginByIdx(index); }
  void push(float speed) { list->MoveByAcceleration({speed, 0}); }  // as a swipe does

  int getCellCount(ShopList*) override { return count; }
  Size getCellSize(ShopList*) override { return {98, 100}; }
  void addCell(int index, Layer* cell, ShopList*) override;
  void ChangePosInfoCallBack(int position) override;

 private:
  void light(int index, bool isLit);

  int count, selected = -1;
  MakeTitle makeTitle;
  Callback<int> tapped;
  Sprite *left, *right;
  ShopList* list;
};
