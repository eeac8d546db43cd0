// The hosts that the launcher asks.
#pragma once

#include "server/Server.h"

namespace server {

void introduce(Server& server);  // writes its hosts into the client's settings

}  // namespace server
