// A bar of two pictures with "current/maximum" on it: stamina, courage, the steps of a campaign case.
//
//   auto* stamina = NumberInfoBar::create(42, 60, "MainLayer/SH_UI_tiao_02a.png", "MainLayer/SH_UI_tiao_02.png");
//   place(bar, stamina, {237, 72});
#pragma once

#include "app/SceneGlobals.h"

class NumberInfoBar : public Layer {
 public:
  static NumberInfoBar* create(int cur, int max, const std::string& fill, const std::string& background);
  NumberInfoBar(int cur, int max, Sprite* fill, Sprite* background);
  void setNumb(int cur, int max);  // without a maximum, as at the highest level, it is full
  void setPercent(int percent);    // only the fill: it grows smoothly and shrinks at once
  void setLabelVisible(bool visible) { label_->setVisible(visible); }
  void update(float dt) override;

 private:
  void fillTo(float width);
  Sprite* fill_;
  Label* label_;
  float fullWidth_, target_ = 0;
};
