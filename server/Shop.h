// What the player is told about recruiting when he enters the game.
#pragma once

#include "server/Belongings.h"

namespace server {

void addRecruiting(Player& player, LoadDataResponse& load);

}  // namespace server
