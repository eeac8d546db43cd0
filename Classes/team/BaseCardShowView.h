// A tile of 299 × 347 for one reward of a reward string: a general, equipment, a prop, a chip, money or a box.
//
//   if (auto* tile = BaseCardShowView::createByBaseInfo("6-1001-3", 2)) place(cell, tile, {0, 0}, {0,
//   0})->setScale(0.6f);
#pragma once

#include "team/LevelUpTile.h"

class BaseCardShowView : public LevelUpTile {
 public:
  // Of the first reward; null when there is none or it has no tile. `scale` is that of the picture of a prop, chip or
  // currency.
  static BaseCardShowView* createByBaseInfo(const std::string& rewards, float scale);
};
