// The hosts that the launcher asks.
#pragma once

#include <map>

#include "server/Server.h"

namespace server {

std::map<std::string, std::string> hostsOf(Server& server);  // by their names in resources/hosts.json

}  // namespace server
