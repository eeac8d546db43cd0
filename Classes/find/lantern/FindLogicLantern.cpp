/*
 * Merges a lantern reply into the stored state, where a single field it leaves out keeps its
 * value, and then updates the player's data from it.
 */
#include "data/PlayerLogic.h"
#include "find/FindLogic.h"

void FindLogic::updataKmdInfo(const SkyLanternResponse& reply) {
  kmdInfo.MergeFrom(reply);
  PlayerLogic::getInstance()->modifyPlayerInfo(reply);
}
