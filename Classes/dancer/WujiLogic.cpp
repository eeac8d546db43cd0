/*
 * Takes over what a server reply contains and finds dancers in it, by id or by status. The dance
 * and the list are replaced independently, so a reply with only one of them leaves the other
 * alone.
 */
#include "dancer/WujiLogic.h"

#include <algorithm>

#include "app/GlobalTime.h"

WujiLogic::WujiLogic() { dance.set_wieldstatus(1); }  // an empty record would mean that a dance runs

void WujiLogic::initDaceInfo(const DancerSystemResponse& reply) {
  if (reply.has_dancerwieldinfo()) dance = reply.dancerwieldinfo();
  if (reply.dancerinfos().empty()) return;
  // Pointers from getDancer and getCurrentDancer lead into this vector and are void from here on.
  deleteDaceInfo();
  for (const DancerInfo& info : reply.dancerinfos()) dancers.push_back({info, timeAfter(info.remaintime())});
}

const Dancer* WujiLogic::getDancer(int64_t id) const {
  const auto found = std::ranges::find(dancers, id, [](const Dancer& dancer) { return dancer.info.dancerid(); });
  return found == dancers.end() ? nullptr : &*found;
}

const Dancer* WujiLogic::getCurrentDancer() const {
  // Any status but 0 counts; if there were several such dancers, the first would win.
  const auto found = std::ranges::find_if(dancers, [](const Dancer& dancer) { return dancer.info.status() != 0; });
  return found == dancers.end() ? nullptr : &*found;
}
