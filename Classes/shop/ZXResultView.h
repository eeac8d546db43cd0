// A card turns over and shows the general who was recruited last (ShopLogic). The game shows draws as drops instead.
#pragma once

#include "app/Property.h"
#include "shop/ShopDelegates.h"
#include "ui/BaseLayer.h"

class ZXResultView : public CommonTouchLayer {
 public:
  ZXResultView();
  PROPERTY(Weak<ProtocalZXResultView>, Delegate)

 private:
  void reveal();
  void look();
  void proceed();
};
