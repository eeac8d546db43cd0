// Scrolls one thing that is too high for its window:
//
//   place(this, CommonList::scrolling(text, {360, 200}), {60, 300}, {0, 0});
#pragma once

#include "ui/ShopList.h"

class CommonList : public ShopList {
 public:
  static CommonList* scrolling(Node* content, Size window);
};
