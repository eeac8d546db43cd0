// The other players: one roster for the ladder, guilds, the arena, the war and every ranking, so that a name has the
// same level and team wherever it is met. The client looks at a team by its owner's id.
//
//   for (const Rival& rival : rivals() | std::views::take(10)) entry.set_nickname(rival.name);
//   *answer.mutable_fight() = duel(player, rivalOf(asked.userid()), true);
#pragma once

#include "server/Battle.h"

namespace server {

struct Rival {
  int id = 0;
  std::string name;
  int level = 0;
  std::string head;       // picture of his leader: "f2001.png"
  CardGeneral leader;     // the first general of his team
  Belongings belongings;  // with his one team
};

const std::vector<Rival>& rivals();  // 32, the strongest first; ids 201 to 232
const Rival& rivalOf(int id);        // refuses an id that is nobody's

// Battles that end as a script wants them to: `wins` says whether the first side does.
Fight duel(Player& player, const Rival& rival, bool wins);  // with his current team
Fight duel(const Rival& first, const Rival& second, bool wins);

}  // namespace server
