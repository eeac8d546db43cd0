// How the guild asks the server. Its replies carry a result of their own: only those that say "done" reach the handler.
// Of any other end the player is told, and nothing changes.
//
//   ArmyGroupRequest message = aboutMyArmy();
//   message.set_donateid(id);
//   armyRequest(cmd::donate, message, {this, &ArmyCtr::donateResponse});
#pragma once

#include "engine/Callback.h"
#include "protos/ArmyGroup.pb.h"
#include "protos/commands.h"

using ArmyDone = engine::Callback<const ArmyGroupResponse&>;
// Called before the player is told, with the reply's result code; with noArmyReply when the request was refused as a
// whole or lost, or the reply damaged.
using ArmyFailed = engine::Callback<int>;
constexpr int noArmyReply = 0;

ArmyGroupRequest aboutMyArmy();  // names the own guild

void armyRequest(ArmyGroupCommand command, const ArmyGroupRequest& message, ArmyDone done, ArmyFailed failed = {},
                 int longerTip = 0);
// For polls: no wait spinner, and no word to the player but for the result codes that `tells` agrees to.
void armyRequestQuietly(ArmyGroupCommand command, const ArmyGroupRequest& message, ArmyDone done, ArmyFailed failed,
                        std::function<bool()> tells);

void showArmyError(const ArmyGroupResponse& reply, int longer = 0);  // what a failed one says
