// How a battle on the ladder has ended. The first touch, anywhere, closes it, but not the second tap on 跳过.
#pragma once

#include "engine/Clock.h"
#include "ui/BaseLayer.h"

class RankTipLayer : public BaseLayer {
 public:
  RankTipLayer(bool isWon, bool isUpward, int rank);  // upward: against a better place; the rank after it
  bool touchBegan(const Touch&) override;

 private:
  const double opened = engine::clock::now();
};
