// A picture over the whole screen for a case that was lost. It goes by a touch.
#pragma once

#include "ui/BaseLayer.h"

class TipTaskFailLayer : public CommonTouchLayer {
 public:
  TipTaskFailLayer();
  bool touchBegan(const Touch& touch) override;
};
