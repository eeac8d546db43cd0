// What the server keeps of a player's account: player.state<Account>().
#pragma once

#include "server/Server.h"

namespace server {

struct Account {
  std::string password;  // "" when the channel looks after it
};

}  // namespace server
