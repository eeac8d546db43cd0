// A panel that explains how to play. No button opens it.
#pragma once

#include "ui/BaseLayer.h"

class TipOperateView : public CommonTouchLayer {
 public:
  TipOperateView();
};
