// The rewards of the player's achievements. No button opens it.
#pragma once

#include "app/Property.h"
#include "engine/engine.h"
#include "main/MainDelegates.h"

class TaskRewardLayer : public engine::Layer {
 public:
  TaskRewardLayer();
  PROPERTY(engine::Weak<ProtocolTaskRewardLayer>, Delegate)
};
