// What the guild's city, its directory and its hall tell their controller. Rows and tabs are named by their index.
#pragma once

#include <cstdint>
#include <string>

class ArmyGroup;

enum class ArmyBuilding { hall = 1, armory, war, council, affairs };

struct ProtocolArmyInteriorView {
  virtual ~ProtocolArmyInteriorView() = default;
  virtual void EnterOneInterior(ArmyBuilding building) = 0;
  virtual void LookWorldArmyListView() = 0;
  virtual void ExitInteriorView() = 0;
};
