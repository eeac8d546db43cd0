// The player's teams.
#pragma once

#include "server/Belongings.h"

namespace server {

void addTeams(Belongings& belongings);                  // of somebody who has played for a while
void startTeam(Belongings& belongings, int generalId);  // with his first general

}  // namespace server
