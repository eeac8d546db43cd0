// The battle to show.
#pragma once

#include "app/Singleton.h"
#include "engine/Object.h"

class FightLogic : public engine::Object, public Singleton<FightLogic> {
 public:
  void InitStoryFightData();  // the scripted one of the opening story
};
