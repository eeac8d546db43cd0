// One picture made of two, each laid on in its own way.
#pragma once

#include "app/SceneGlobals.h"

class SpecialEffectSprite {
 public:
  // Blend type 1 lays a picture only on what is there already; any other as usual. A size of 0 is 400 × 400.
  static Sprite* create(Size size, Sprite* first, Sprite* second, int firstBlend, int secondBlend);
};
