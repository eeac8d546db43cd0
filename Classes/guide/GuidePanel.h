// The maid who leads through the tutorial, with what she says.
#pragma once

#include "app/SceneGlobals.h"

class GuidePanel : public Node {
 public:
  GuidePanel();  // stands by its lower left corner
  void setText(const std::string& text) { label_->setString(text); }
  void fadeIn(float delay, float tick);  // first she, then her words, within four ticks
  void fadeOut(float tick);

 private:
  Sprite *ground_, *frame_;
  Label* label_;
};

// Successive fades, each a tick long.
Action* fades(float tick, std::initializer_list<int> opacities);
