// Promotion of generals.
#pragma once

#include "app/Singleton.h"
#include "engine/Object.h"

class StrengthenCtr : public engine::Object, public Singleton<StrengthenCtr> {
 public:
  void initStrengthenLogicNull();
};
