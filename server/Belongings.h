// What a player has: his numbers, his cards, his teams and his bag. Features that change them do it here, so that each
// screen and the next login show the same.
#pragma once

#include <optional>

#include "protos/User.pb.h"
#include "server/Server.h"

namespace server {

struct Belongings {
  PlayerValue value;
  std::vector<CardGeneral> generals;  // server/Cards.h
  std::vector<CardEquipment> equipments;
  std::optional<DancerInfo> dancer;  // the one whom he has invited; server/Dancers.cpp
  AllTeam teams;                     // five entries a team; server/Team.h
  std::vector<Item> bag;
};
Belongings& belongingsOf(Player& player);  // with what everybody starts with

bool takeProp(Belongings& belongings, int id, int amount);  // false: the bag doesn't hold so many

}  // namespace server
