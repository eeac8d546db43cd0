// The tutorial, the guide quests and the task journal.
#pragma once

#include "server/Server.h"

namespace server {

void addLoginTasks(Player& player, UserResponse& login);

}  // namespace server
