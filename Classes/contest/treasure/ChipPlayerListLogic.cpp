/*
 * Fetches the holders of a chip; the id and the list are replaced together, before the caller
 * hears of it.
 */
#include "contest/treasure/ChipPlayerListLogic.h"

#include "contest/treasure/TreasureQuest.h"
#include "net/Request.h"

namespace {

ChipPlayer tutorialHolder() {
  ChipPlayer holder;
  holder.set_playername("heaven");
  holder.set_level(1);
  holder.set_generalid(1003);
  holder.set_avglevel(1);
  holder.set_userid(1);
  return holder;
}

}  // namespace

void ChipPlayerListLogic::chipPlayerListRequest(int chipId, engine::Callback<> arrived) {
  PatternRequest message;
  message.set_chipid(chipId);
  request(cmd::chipHolders, message, this, [this, chipId, arrived](const PatternResponse& reply) {
    chip = chipId;
    chipPlayers.assign(reply.players().begin(), reply.players().end());
    // It goes to the front because the practice raid is recognised by comparing with the first
    // entry's user id.
    if (guide::at(guide::treasure, 2)) chipPlayers.insert(chipPlayers.begin(), tutorialHolder());
    arrived();
  });
}
