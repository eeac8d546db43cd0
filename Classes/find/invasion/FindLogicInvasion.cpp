/*
 * Keeps two records: XnInfo for the day and its campaign, xnrqEnemy for the current wave. Replies
 * overwrite them, while purchases and defeats are counted here without waiting for the next state.
 */
#include "find/FindLogic.h"

// What the reply leaves out stays, except the wave and what is for sale.
void FindLogic::setXnrqInfo(const ActivityResponse& reply) {
  if (!reply.has_tower()) return;
  XnInfo.clear_npcnum();
  XnInfo.clear_canbuynum();
  XnInfo.clear_canbuycost();
  // MergeFrom() appends to a list, so without this the tallies would double. An empty list in the
  // reply keeps the old one.
  if (!reply.tower().itemlist().empty()) XnInfo.clear_itemlist();
  XnInfo.MergeFrom(reply.tower());
}

void FindLogic::resetXnrqInfo() {
  XnInfo.clear_isbattle();
  XnInfo.clear_curbattletimes();
  XnInfo.clear_canbuynum();
  XnInfo.clear_canbuycost();
}

// Adds in 64 bits and stops at INT32_MAX.
static int added(int count, int more) { return static_cast<int>(std::min<int64_t>(int64_t{count} + more, INT32_MAX)); }

// Takes one off but never goes below 0: 2 becomes 1, and 0 stays 0.
void FindLogic::addXnrqCampaign() { XnInfo.set_canbuynum(std::max(XnInfo.canbuynum(), 1) - 1); }

void FindLogic::addXnrqTools(int itemId, int amount) {
  for (Item& tool : *XnInfo.mutable_itemlist())
    if (tool.icid() == itemId) tool.set_amount(added(tool.amount(), amount));
}

void FindLogic::setXnrqEnemyInfo(const ActivityResponse& reply) {
  if (reply.has_tower()) xnrqEnemy = reply.tower();
}

void FindLogic::addXnrqDefeat() { xnrqEnemy.set_losetimes(added(xnrqEnemy.losetimes(), 1)); }

void FindLogic::modifyXnrqInfoByFail() {
  if (!getXnrqFailIsExceed()) return;
  XnInfo.set_isbattle(0);
  // The wave he fell at isn't won: falling at wave 8 with a record of 5 makes it 7. Wave 1 never
  // passes the test, so it can't write a record of 0.
  if (xnrqEnemy.npcnum() > std::max(XnInfo.maxwintimes(), 1)) XnInfo.set_maxwintimes(xnrqEnemy.npcnum() - 1);
  XnInfo.set_curbattletimes(added(XnInfo.curbattletimes(), 1));
}
