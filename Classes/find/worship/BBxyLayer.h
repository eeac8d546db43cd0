// Worship: once a day, and days in a row bring a reward. Shows what FindLogic knows of it.
#pragma once

#include "find/FindPanel.h"

class BBxyLayer : public FindPanel {
 public:
  static constexpr DailyId game = dailyWorship;
  explicit BBxyLayer(Weak<ProtocolBBxyLayer> delegate);
  void resetDataAndFresh() override;

 private:
  Node *bbButton, *alreadyBbButton;
  Label* timesLabel;
};
