// A strip of seven tabs for the ranking by score, with an arrow at each end behind which there are more. The tabs have
// no pictures, and no screen shows the strip.
#pragma once

#include "ui/ShopList.h"

class ActivityTitleList : public ShopList, public ProtocolShopListLayer {
 public:
  ActivityTitleList(Node* leftArrow, Node* rightArrow) : leftArrow(leftArrow), rightArrow(rightArrow) {
    SetListBoxClip({0, 0}, {VarnelScreenWidth - 92.f, 100});
    setScrollDirection(horizontal);
    setDelegate(this);
    UpdataInf();
    ChangePosInfoCallBack(atStart);
  }

  int getCellCount(ShopList*) override { return 7; }
  Size getCellSize(ShopList*) override { return {98, 100}; }
  void ChangePosInfoCallBack(int position) override {
    if (leftArrow) leftArrow->setVisible(position != atStart);
    if (rightArrow) rightArrow->setVisible(position != atEnd);
  }

 private:
  Weak<Node> leftArrow, rightArrow;
};
