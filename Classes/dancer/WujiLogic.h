// The dancers and their dance as the server has last told them. All rules are the server's.
#pragma once

#include <vector>

#include "app/Singleton.h"
#include "engine/Object.h"
#include "protos/DancerSystem.pb.h"

struct Dancer {
  DancerInfo info;
  int64_t moodEnd = 0;  // on the server's clock
};

class WujiLogic : public engine::Object, public Singleton<WujiLogic> {
 public:
  WujiLogic();
  void initDaceInfo(const DancerSystemResponse& reply);  // what it leaves out stays as it was
  void deleteDaceInfo() { dancers.clear(); }

  const std::vector<Dancer>& getDancers() const { return dancers; }
  const Dancer* getDancer(int64_t id) const;  // null when there is none
  const Dancer* getCurrentDancer() const;     // she who is with the player, or null

  const DancerWieldInfo& getDance() const { return dance; }  // one for all dancers
  bool isDancing() const { return dance.wieldstatus() == 0; }

 private:
  std::vector<Dancer> dancers;
  DancerWieldInfo dance;
};
