// The player's teams.
#pragma once

#include "server/Belongings.h"

namespace server {

void valueTeams(Belongings& belongings);                // before they are told
void addTeams(Belongings& belongings);                  // of somebody who has played for a while
void startTeam(Belongings& belongings, int generalId);  // with his first general
// Of another player: these generals, armed, the first of them with all four pieces and a deputy.
void addRivalsTeam(Belongings& belongings, const std::vector<int>& generalIds, int deputyId, int level);

}  // namespace server
