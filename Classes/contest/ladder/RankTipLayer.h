// How a battle on the ladder has ended. The first touch, anywhere, closes it.
#pragma once

#include "ui/BaseLayer.h"

class RankTipLayer : public BaseLayer {
 public:
  RankTipLayer(bool isWon, bool isUpward, int rank);  // upward: against a better place; the rank after it
  bool touchBegan(const Touch&) override;
};
