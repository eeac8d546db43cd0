// The page of what a treasure yields, over the treasure screen.
#pragma once

#include "contest/treasure/TreasureResult.h"
#include "ui/BaseLayer.h"

class PatternResultLayer : public CommonTouchLayer {
 public:
  enum class Stamp { none, unavailable, composed };
  PatternResultLayer(const TreasureResult& result, Stamp stamp);

 private:
  Sprite* addBar(int row);
  void addEquipmentBars();
  void detailClick();
  void closeClick();

  const TreasureResult result;
};
