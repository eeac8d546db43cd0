// What a treasure yields, as screens show it.
#pragma once

#include <string>

class PatternConfig;

namespace engine {
class Sprite;
}

struct TreasureResult {
  enum Kind { general, equipment, prop };
  Kind kind;
  int id;
  std::string name, bodyImg;  // empty when its table doesn't know it

  engine::Sprite* makePicture() const;    // null without one
  engine::Sprite* makeThumbnail() const;  // the same, to fit into a frame
};

TreasureResult resultOf(const PatternConfig& treasure);
