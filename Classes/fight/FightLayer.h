// The battle scene: plays what the battle logic holds, then goes and tells its owner.
#pragma once

#include "app/Property.h"
#include "engine/engine.h"
#include "fight/FightDelegates.h"

class FightLayer : public engine::Layer {
 public:
  FightLayer();
  void onExit() override;
  PROPERTY(engine::Weak<ProtocolFightLayer>, Delegate)
};
