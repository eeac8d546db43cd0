// The chips of treasures that a player holds.
#pragma once

#include <map>

#include "server/Server.h"

namespace server {

struct Chips {  // player.state<Chips>()
  std::map<int, int> amounts{{1011, 1}, {1013, 3}, {1021, 2}, {1022, 3},
                             {1032, 1}, {1044, 1}, {1052, 3}, {1071, 1}};  // by id; none of them is 0
};

}  // namespace server
