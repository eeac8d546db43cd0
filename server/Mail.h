// What others send by the message box, and which messages are new, for the poll of notices.
#pragma once

#include "protos/Msg.pb.h"
#include "server/Server.h"

namespace server {

void sendAward(Player& player, const char* text, const char* rewards);
void tellNewMail(Player& player, MsgResponse& answer);

}  // namespace server
