// Layers that keep touches from what is behind them.
#pragma once

#include "app/SceneGlobals.h"

// The base of login, loading and account screens: while it is visible it takes every touch that no button wanted.
class BaseLayer : public Layer {
 public:
  BaseLayer();
  bool touchBegan(const Touch&) override { return isVisible(); }
  void touchCancelled(const Touch&) override {}  // it was no tap
};

// The same before anything that came earlier, buttons included. Put over a screen while its animation must not be
// interrupted, and the base of screens that open over others.
class CommonTouchLayer : public BaseLayer {
 public:
  static CommonTouchLayer* create() { return make<CommonTouchLayer>(); }
  CommonTouchLayer();
};
