// Stretches a bar that is a child (tag 110) of the node that runs the action, and moves the light at its end (tag 120).
#pragma once

#include "engine/engine.h"

class CCScaleToWithChild : public engine::IntervalAction {
 public:
  static CCScaleToWithChild* create(float duration, float scaleX, float scaleY);
  CCScaleToWithChild(float duration, engine::Vec2 to) : IntervalAction(duration), to(to) {}
  void start(engine::Node* target) override;
  void update(float progress) override;
  engine::Action* copy() const override { return create(duration(), to.x, to.y); }

 private:
  engine::Vec2 from, to;
};
