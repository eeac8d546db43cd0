// How a reward is shown. Each takes the pictures out of the item's record, so a record serves once.
//
//   GIFTS_ITEM_INFO item;
//   if (ShopLogic::genGiftsItemInfo(awards, i, &item)) place(panel, makeRewardTile(item), spot);
#pragma once

#include <string>

#include "data/Records.h"
#include "engine/Sprite.h"

// Its picture in the frame of its stars, or else in a plain one.
engine::Sprite* makeRewardTile(const GIFTS_ITEM_INFO& item);

// The same, with its number at the upper right corner.
engine::Sprite* makeCountedRewardTile(const GIFTS_ITEM_INFO& item);

// Without the plain frame: what has no stars is just its picture. Null when it has neither.
engine::Sprite* makeRewardIcon(const GIFTS_ITEM_INFO& item);

// A paper card of 100 × 138 for a grid of rewards: one of the above, with the name beneath it.
engine::Sprite* makeRewardSlot(engine::Sprite* tile, const std::string& name);
