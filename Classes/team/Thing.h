// How tiles describe a reward that is no card.
#pragma once

#include <optional>
#include <string>

namespace engine {
class Sprite;
}

struct Thing {
  std::string name, amount;           // "小还丹", "X3"; no amount for a single one
  engine::Sprite* picture = nullptr;  // autoreleased
  std::string intro;
  std::string title() const { return amount.empty() ? name : name + " " + amount; }
};
std::optional<Thing> describeProp(int propId, int count);  // nothing when no table knows it
std::optional<Thing> describeChip(int chipId, int count);
Thing describeCurrency(int rewardType, int amount);
