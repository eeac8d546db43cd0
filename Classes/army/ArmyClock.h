// The guild's countdowns. Replies tell seconds that are left; what is kept is their end on the server's clock, so that
// they also run while the game is in the background.
#pragma once

#include <algorithm>
#include <climits>
#include <functional>

#include "app/GlobalTime.h"
#include "engine/Node.h"

inline int64_t timeAfter(int64_t seconds) {
  return GlobalTime::getInstance()->getNowTime() + std::clamp<int64_t>(seconds, 0, INT_MAX);
}

inline int64_t secondsUntil(int64_t time) {
  return std::max<int64_t>(time - GlobalTime::getInstance()->getNowTime(), 0);
}

// Calls `show` with the seconds that are left: now, and for as long as the node is on the screen.
inline void countDown(engine::Node* node, int64_t end, std::function<void(int64_t)> show) {
  show(secondsUntil(end));
  node->schedule(
      "countDown", [end, show](float) { show(secondsUntil(end)); }, 0.5f);
}
