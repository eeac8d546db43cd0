// What the client knows of the player's guild.
#pragma once

#include "app/Singleton.h"
#include "engine/Object.h"

class LoadDataResponse;

class ArmyLogic : public engine::Object, public Singleton<ArmyLogic> {
 public:
  void setArmyDataFormLoadData(const LoadDataResponse& load);  // the guild's recruiting offers
};
