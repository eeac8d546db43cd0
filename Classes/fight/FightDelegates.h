// What the battle scene tells the feature that fights. Every operation may be left out.
#pragma once

#include "engine/Object.h"

struct ProtocolFightLayer {
  virtual ~ProtocolFightLayer() = default;
  virtual void skipFightLayer() {}
  virtual void fightLayerDismiss(engine::Object* scene) {}
};
