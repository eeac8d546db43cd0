// The sample server without its sockets, for tests that turn the clock themselves.
#pragma once

#include "server/Server.h"

namespace server {

// The response to a request of that player. Throws a Refusal, also when nobody answers the command.
std::string answerFor(Player& player, int command, const std::string& request);

}  // namespace server
