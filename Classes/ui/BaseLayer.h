// Layers that keep touches from what is behind them.
#pragma once

#include "app/SceneGlobals.h"

// The base of login, loading and account screens: takes every touch that no button wanted, while it is visible.
class BaseLayer : public Layer {
 public:
  BaseLayer();
  bool touchBegan(const Touch&) override { return isVisible(); }
};

// Put over a screen while an animation must not be interrupted: takes the touches of its buttons as well.
class CommonTouchLayer : public Layer {
 public:
  static CommonTouchLayer* create() { return make<CommonTouchLayer>(); }
  CommonTouchLayer();
  bool touchBegan(const Touch&) override { return true; }
};
