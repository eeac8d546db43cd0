// The guild's countdowns, from an end on the server's clock.
#pragma once

#include <functional>

#include "app/GlobalTime.h"
#include "engine/Node.h"

// Calls `show` with the seconds that are left: now, and for as long as the node is on the screen.
inline void countDown(engine::Node* node, int64_t end, std::function<void(int64_t)> show) {
  show(secondsUntil(end));
  node->schedule(
      "countDown", [end, show](float) { show(secondsUntil(end)); }, 0.5f);
}
