// Pictures by name. One that is neither packaged nor downloaded yet shows a placeholder until it has come.
#pragma once

#include <string>

#include "engine/Sprite.h"

class NetSprite : public engine::Sprite {
 public:
  static engine::Sprite* create(const std::string& path);  // "Card/QHS_ui_ban_05.png"; null for an empty path
  static engine::Sprite* create(const std::string& file, const std::string& directory);
  static engine::Sprite* createWithSpriteFrameName(const std::string& frame);  // never null
};
