// The box-grab war against other players.
#pragma once

#include <string>

#include "app/Singleton.h"
#include "engine/Object.h"

class WarCtr : public engine::Object, public Singleton<WarCtr> {
 public:
  void gotoWarView();
  void gotoLookTeam(int userId, const std::string& name = "");
  void initGetSalaryView(int kind);
};
