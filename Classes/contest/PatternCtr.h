// Treasures composed from chips.
#pragma once

#include "app/Singleton.h"
#include "engine/Object.h"

// The single, shared entry to composing, started with an entry type.
class PatternCtr : public engine::Object, public Singleton<PatternCtr> {
 public:
  void initPatternLogic(int entryType);
};
