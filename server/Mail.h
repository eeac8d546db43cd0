// Which messages are new, for the poll of notices.
#pragma once

#include "protos/Msg.pb.h"
#include "server/Server.h"

namespace server {

void tellNewMail(Player& player, MsgResponse& answer);

}  // namespace server
