// The other players who hold the chip that the player wants.
#pragma once

#include <vector>

#include "app/Singleton.h"
#include "engine/Callback.h"
#include "protos/pattern.pb.h"

class ChipPlayerListLogic : public engine::Object, public Singleton<ChipPlayerListLogic> {
 public:
  void chipPlayerListRequest(int chipId, engine::Callback<> arrived);
  int getChipId() const { return chip; }  // of the list that has come last
  const std::vector<ChipPlayer>& getChipPlayers() const { return chipPlayers; }

 private:
  int chip = 0;
  std::vector<ChipPlayer> chipPlayers;
};
