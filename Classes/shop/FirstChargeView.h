// What the first payment brings: the offer, and the congratulation once it has been made.
#pragma once

#include "app/Property.h"
#include "shop/ShopDelegates.h"
#include "ui/BaseLayer.h"
#include "ui/CommonTipBox.h"

class FirstChargeView : public CommonTipBox {
 public:
  FirstChargeView();
};

class TipFirstGiftView : public CommonTouchLayer, public ProtocalCommonTipBox {
 public:
  TipFirstGiftView();
  void commonTipBoxExitHandler(Object*) override {
    if (Delegate) Delegate->closeTipFirstGiftView();
  }
  PROPERTY(Weak<ProtocalTipFirstGiftView>, Delegate)
};
