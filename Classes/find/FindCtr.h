// The explore hub and its mini-games.
#pragma once

#include "app/Singleton.h"
#include "engine/Object.h"

class FindCtr : public engine::Object, public Singleton<FindCtr> {
 public:
  void initFindLogic(int game, int entry);
};
