// The new player's tutorial.
#pragma once

#include "app/Singleton.h"
#include "engine/Object.h"

class NewGuideCtr : public engine::Object, public Singleton<NewGuideCtr> {
 public:
  void initNewGuideLayer(int mode);
  void initNewGuideOpenFunLayer(int kind, int level);  // tells what has opened; kind 1: at the player's new level
};
