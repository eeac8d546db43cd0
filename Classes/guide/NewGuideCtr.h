// The new player's tutorial.
#pragma once

#include "app/Singleton.h"
#include "engine/Object.h"

class NewGuideCtr : public engine::Object, public Singleton<NewGuideCtr> {
 public:
  void initNewGuideLayer(int mode);
};
