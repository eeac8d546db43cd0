// The box-grab war against other players.
#pragma once

#include "app/Singleton.h"
#include "engine/Object.h"

class WarCtr : public engine::Object, public Singleton<WarCtr> {
 public:
  void gotoWarView();
  void initGetSalaryView(int kind);
};
