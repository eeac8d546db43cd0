// What the walks through cases and through copies have in common: whose way it is and how far he has come, what a step
// costs and brings, and the buttons to go on, to sweep and to go back.
#pragma once

#include "task/TaskLogic.h"
#include "ui/Buttons.h"

class NumberInfoBar;

class WalkScreen : public Layer {
 protected:
  struct Rows {
    float back, progress, costs, buttons;  // heights
  };
  WalkScreen(const Rows& rows, bool canSweep);
  void showCase(const std::string& name = "BJ", int stamina = 5, int exp = 50, int silver = 500);
  void showProgress(const std::optional<MISSION_ITEM>& step);  // stays as it was without one

  virtual void goAhead() = 0;
  virtual void goSd() = 0;
  virtual void goBack() = 0;

  Layer* ground;  // below everything else
  NumberInfoBar* progress;
  Buttons *goButton, *sweepButton;

 private:
  const Rows rows;
};
