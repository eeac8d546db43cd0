// The contents of a scrolling list. They follow the finger, beyond an end only half as far; let go, they run on, slower
// and slower, bounce at an end or come back to it. Distances are measured along the list, from its start.
#pragma once

#include "app/SceneGlobals.h"

class Scroller : public Layer {
 public:
  enum Direction { horizontal = 0, vertical = 1 };
  void setRange(int direction, float end);                         // how far it can be scrolled
  void onMove(Callback<> moved) { moved_ = std::move(moved); }     // each time they have moved by themselves
  void onRest(Callback<> rested) { rested_ = std::move(rested); }  // when they have come to rest inside the ends

  float scrolled() const { return along(getPosition()); }
  void scrollTo(float distance);  // at once
  void scrollTo(float distance, float seconds, Callback<> then);
  void follow(Vec2 step);  // of the finger
  void letGo(Vec2 step);   // with the finger's last step
  void settle();           // comes back from beyond an end
  void stop();             // stays where it is

  void update(float dt) override;

 private:
  float along(Vec2 difference) const { return direction_ == vertical ? difference.y : -difference.x; }
  Vec2 positionAt(float distance) const;
  void bounce(float end);
  int direction_ = vertical;
  float end_ = 0, speed_ = 0;  // speed: points a frame
  Callback<> moved_, rested_;
};
