// Offers to sweep a case or copy that was passed before, and tells the price. Its button accepts.
#pragma once

#include "app/Property.h"
#include "task/TaskDelegates.h"
#include "ui/BaseLayer.h"

class TaskSdTipView : public CommonTouchLayer {
 public:
  TaskSdTipView(bool isCopy, int stamina, int gold);
  PROPERTY(Weak<ProtocalSdTipView>, Delegate)

 private:
  void MiddleButtonClick();
};
