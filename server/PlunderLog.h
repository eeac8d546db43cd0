// What all raids on other players have in common; the word `plunder` (PlunderLog.cpp) decides how the next one goes.
#pragma once

#include "protos/pattern.pb.h"
#include "server/Server.h"

namespace server {

enum RaidResult { raidWon = 1, raidFailed = 2 };

// Answers with the opponent's truce, the lack of courage, or the fight and its result.
void raid(Player& player, PatternResponse& answer, const std::function<Fight(bool wins)>& fight);

}  // namespace server
