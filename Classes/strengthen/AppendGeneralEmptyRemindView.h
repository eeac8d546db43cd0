// A short notice on a dimmed screen; it goes by itself. The war souls tell of empty lists in a box instead.
#pragma once

#include "ui/BaseLayer.h"

class AppendGeneralEmptyRemindView : public CommonTouchLayer {
 public:
  explicit AppendGeneralEmptyRemindView(const std::string& text);
};
