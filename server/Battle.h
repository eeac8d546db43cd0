// Battles as the game server settles them: a small simulation over the tables of generals, opponents and skills.
//
//   const Army own = armyOf(belongingsOf(player), teamNo), enemies = armyOf("30004|30004|30001", level);
//   *answer.mutable_fight() = battle(own, enemies);  // iswin: 1 the first army has won, 0 the second
#pragma once

#include <random>

#include "protos/Fight.pb.h"
#include "server/Belongings.h"

namespace server {

struct Fighter {
  Member member;  // his place, card and full life; the side is up to the battle
  int skill = 0;
  double force = 0, wit = 0, command = 0;
};
struct Army {
  std::vector<Fighter> fighters;
  int speed = 0;
  std::optional<DancerInfo> dancer;
};
Army armyOf(const Belongings& belongings, int teamNo);
Army armyOf(const std::string& cards, int level);  // as the campaign's tables list them, by "|"

Fight battle(const Army& attackers, const Army& defenders, unsigned seed = std::random_device()());

}  // namespace server
