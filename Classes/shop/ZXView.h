// Recruiting: four kinds of draws, each a large button that says what one costs and when one is free. What is known of
// them is in ShopLogic; the screen follows it, and counts down every second.
#pragma once

#include <array>

#include "app/Property.h"
#include "app/SceneGlobals.h"
#include "shop/ShopDelegates.h"

class ZXInner;

class ZXView : public Layer {
 public:
  ZXView();
  PROPERTY(Weak<ProtocalZXView>, Delegate)

 private:
  void addBanner();
  void addKind(int kind, Vec2 position);
  void setZxInfo();
  std::array<ZXInner*, 4> inners;
};
