// What is seen when a piece of equipment has gained a star: its picture in flames, and its new numbers. Any touch ends
// it.
#pragma once

#include "ui/BaseLayer.h"

class CardEquipment;

class EqumentAnimationLayer : public CommonTouchLayer {
 public:
  explicit EqumentAnimationLayer(const CardEquipment& equipment);
  bool touchBegan(const Touch&) override;
};
