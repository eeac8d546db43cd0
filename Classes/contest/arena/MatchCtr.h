// The daily arena tournament.
#pragma once

#include "app/Singleton.h"
#include "engine/Object.h"

class MatchCtr : public engine::Object, public Singleton<MatchCtr> {
 public:
  void initMatchLogic();
};
