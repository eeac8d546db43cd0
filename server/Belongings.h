// What a player has: his numbers, his cards, his teams and his bag. Features that change them do it here, so that each
// screen and the next login show the same.
#pragma once

#include <map>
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
  std::map<int, int> chips{{1011, 1}, {1013, 3}, {1021, 2}, {1022, 3},
                           {1032, 1}, {1044, 1}, {1052, 3}, {1071, 1}};  // of treasures, by id; none of them is 0
};
Belongings& belongingsOf(Player& player);  // with what everybody starts with

void refuseBlank(const std::string& nickname);
bool takeProp(Belongings& belongings, int id, int amount);  // false: the bag doesn't hold so many

}  // namespace server
