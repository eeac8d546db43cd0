// The boxes about VIP levels that the data hub opens.
#pragma once

#include "app/Property.h"
#include "shop/ShopDelegates.h"
#include "ui/BaseLayer.h"
#include "ui/ButtonNames.h"
#include "ui/CommonTipBoxDelegate.h"

// A VIP level for some hours, free of charge; or its end.
class FreeVipView : public CommonTouchLayer {
 public:
  enum Kind { offer = 1, ended = 2 };
  FreeVipView(Kind kind, int vipLevel, int hours);
  PROPERTY(Weak<ProtocalFreeVipView>, Delegate)

 private:
  void addButton(Node* content, ButtonKind kind, Caption caption, float y, void (ProtocalFreeVipView::*report)());
};

// The player has reached a VIP level: its privileges, and the gift packs that he can buy now.
class TipVipView : public CommonTouchLayer, public ProtocalCommonTipBox {
 public:
  explicit TipVipView(int vipLevel);
  void commonTipBoxExitHandler(Object*) override {
    if (Delegate) Delegate->closeTipVipView();
  }
  PROPERTY(Weak<ProtocalTipVipView>, Delegate)

 private:
  void addButton(Node* ground, ButtonKind kind, Caption caption, Vec2 position, Vec2 anchor,
                 void (ProtocalTipVipView::*report)());
};
