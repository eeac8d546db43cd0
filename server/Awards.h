// The awards for logging in and for signing in.
#pragma once

#include "server/Server.h"

namespace server {

void addLoginAwards(Player& player, UserResponse& login);

}  // namespace server
