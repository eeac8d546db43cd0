// Rewards and prices as tables and the server write them: "type-id-count-level-star|…" with the types of RewardType.
#pragma once

#include <string>
#include <vector>

#include "data/Records.h"

std::vector<GIFTS_ITEM> rewardsIn(const std::string& list);
GIFTS_ITEM rewardOf(const std::string& text);  // of one entry; what is missing at its end is 0
