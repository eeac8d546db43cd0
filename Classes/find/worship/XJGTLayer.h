// Retiring a general of four stars or more, for gifts: a picture and a button.
#pragma once

#include "find/FindPanel.h"

class XJGTLayer : public FindPanel {
 public:
  static constexpr DailyId game = dailyRetiring;
  explicit XJGTLayer(Weak<ProtocolXJGTLayer> delegate);
};
