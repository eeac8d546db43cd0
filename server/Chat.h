// The chat's newest line, of which notices tell those who don't have the chat open.
#pragma once

#include "protos/Msg.pb.h"

namespace server {

const Msg& newestChatLine();

}  // namespace server
