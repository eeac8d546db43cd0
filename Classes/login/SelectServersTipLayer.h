// The server list's notice above a darkened screen. Nothing opens it at present.
#pragma once

#include "app/SceneGlobals.h"

class SelectServersTipLayer : public ColorLayer {
 public:
  SelectServersTipLayer(const std::string& title, const std::string& text);
  bool touchBegan(const Touch&) override { return true; }
};
