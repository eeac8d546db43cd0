/*
 * Removes itself shortly after creation, once it can have a parent.
 */
#include "contest/RankLayer.h"

#include "app/NotBuiltYet.h"

RankLayer::RankLayer(const RankResponse&) {
  scheduleOnce(
      "end", [this] { removeFromParent(); }, 0.1f);
  notBuiltYet("RankLayer");
}
