// The boxes about VIP levels and payments that the data hub opens.
#pragma once

#include "app/Property.h"
#include "engine/engine.h"
#include "shop/ShopDelegates.h"

// A VIP level for some hours, free of charge; or its end.
class FreeVipView : public engine::Layer {
 public:
  enum Kind { offer = 1, ended = 2 };
  FreeVipView(Kind kind, int vipLevel, int hours);
  void onExit() override;
  PROPERTY(engine::Weak<ProtocalFreeVipView>, Delegate)
};

// The player has reached a VIP level.
class TipVipView : public engine::Layer {
 public:
  explicit TipVipView(int vipLevel);
  void onExit() override;
  PROPERTY(engine::Weak<ProtocalTipVipView>, Delegate)
};

// The gifts for the first payment have been granted.
class TipFirstGiftView : public engine::Layer {
 public:
  TipFirstGiftView();
  void onExit() override;
  PROPERTY(engine::Weak<ProtocalTipFirstGiftView>, Delegate)
};
