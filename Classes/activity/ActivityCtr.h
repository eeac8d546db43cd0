// Timed activities.
#pragma once

#include "app/Singleton.h"
#include "engine/Object.h"

class ActivityCtr : public engine::Object, public Singleton<ActivityCtr> {
 public:
  void initLogic();
};
