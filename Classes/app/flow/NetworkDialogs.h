// What covers the screen while the network is busy or in trouble.
#pragma once

#include <functional>
#include <string>

#include "engine/engine.h"

constexpr int networkDialogZ = 1000000;  // on the current scene, above all else

// The wait spinner. Nothing beneath it can be touched.
class LoadingClass : public engine::Layer {
 public:
  LoadingClass();
  bool touchBegan(const engine::Touch&) override { return true; }

 private:
  void turn(float);
  engine::Sprite* wheel;
};

// A panel with a text and one button, above a darkened screen. The button closes it and calls `tapped`. Without a text
// it is only the panel.
class NetworkNoticeBase : public engine::Layer {
 public:
  NetworkNoticeBase(const std::string& text, float textWidth, std::function<void()> tapped);
  bool touchBegan(const engine::Touch&) override { return true; }
};
