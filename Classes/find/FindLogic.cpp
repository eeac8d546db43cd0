/*
 * Takes the day's games and the worship counts out of server replies, and turns a position in the
 * list of games into an id.
 */
#include "find/FindLogic.h"

#include "protos/Activity.pb.h"
#include "protos/Archery.pb.h"

bool FindLogic::initDailyVector(const ArcheryResponse& reply) {
  std::vector<int> known;
  // Ids index arrays of dailyCount entries, such as the hub's panels, so others are dropped.
  for (const int id : reply.dailyids())
    if (id >= 0 && id < dailyCount) known.push_back(id);
  if (known.empty()) return false;
  dailyIds = std::move(known);
  return true;
}

int FindLogic::getDailyIdByIdx(int position) const {
  return position >= 0 && position < getDailyCount() ? dailyIds[position] : -1;
}

void FindLogic::setWorship(const ActivityResponse& reply) {
  BBTimes = reply.visittimes();
  BBAllTimes = reply.maxvisittimes();
  BBTodayOver = reply.isdonevisit() != 0;
}
