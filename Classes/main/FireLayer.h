// Thirteen flames that drift down over the city, again and again. No screen shows them.
#pragma once

#include "app/SceneGlobals.h"

class FireLayer : public Layer {
 public:
  FireLayer();
};
