// The contents of a scrolling list. They follow the finger, beyond an end only half as far; let go, they run on, slower
// and slower, bounce at an end or come back to it. Distances are measured along the list, from its start.
#pragma once

#include "app/SceneGlobals.h"

class Scroller : public Layer {
 public:
  enum Direction { horizontal = 0, vertical = 1 };
  static constexpr float fastest = 100;  // points a frame
  void setDirection(int direction) { direction_ = direction; }
  void setEnds(float start, float end) { start_ = start, end_ = std::max(start, end); }
  void onMove(Callback<> moved) { moved_ = std::move(moved); }
  void onRest(Callback<> rested) { rested_ = std::move(rested); }  // they have come to rest between the ends

  void follow(Vec2 step);  // of the finger
  void letGo(Vec2 step);   // with the finger's last step
  void settle();           // comes back from beyond an end

  float along(Vec2 way) const { return direction_ == vertical ? way.y : -way.x; }
  float end() const { return end_; }
  float scrolled() const { return along(getPosition()); }
  void scrollTo(float distance);  // at once
  void scrollTo(float distance, float seconds, Callback<> then);
  void stop();  // right where they are
  bool isMoving() const { return speed_ != 0 || runningActions() > 0; }

  void update(float) override;

 private:
  Vec2 positionAt(float distance) const;
  int direction_ = vertical;
  float start_ = 0, end_ = 0;
  float speed_ = 0;  // points a frame
  Callback<> moved_, rested_;
};
