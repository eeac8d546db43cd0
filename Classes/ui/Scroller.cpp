/*
 * Moves a layer along one axis, either by the finger, by a speed that fades each frame, or by
 * short timed moves near an end. Each way begins by stopping whatever ran before, so two never
 * pull at once. Runs that end normally pass through settle, which reports the rest.
 */
#include "ui/Scroller.h"

namespace {

constexpr float slower = 123 / 128.f;  // what is left of the speed after each frame
constexpr float slowest = 2;
constexpr float tolerance = 1;  // beyond an end without coming back
constexpr float crash = 10;     // the most speed that counts at an end

}  // namespace

Vec2 Scroller::positionAt(float distance) const {
  const Vec2 now = getPosition();
  // Contents pushed left have scrolled forward, hence the sign: x = -120 is a distance of 120.
  return direction_ == vertical ? Vec2{now.x, distance} : Vec2{-distance, now.y};
}

void Scroller::scrollTo(float distance) {
  stop();
  setPosition(positionAt(distance));
  moved_();
}

void Scroller::scrollTo(float distance, float seconds, Callback<> then) {
  stop();
  run(act::sequence(act::moveTo(seconds, positionAt(distance)), act::call(std::move(then))));
}

void Scroller::stop() {
  stopAllActions();
  unscheduleUpdate();
  speed_ = 0;
}

void Scroller::follow(Vec2 step) {
  const float move = along(step), next = scrolled() + move;
  scrollTo(next >= start_ && next <= end_ ? next : scrolled() + move / 2);
}

void Scroller::letGo(Vec2 step) {
  stop();
  const float at = scrolled();
  if (at < start_ || at > end_) return settle();
  speed_ = along({std::min(step.x, fastest), std::min(step.y, fastest)});
  scheduleUpdate();
}

void Scroller::update(float) {
  if (std::abs(speed_) < slowest) {
    stop();
    return settle();
  }
  const float next = scrolled() + speed_, end = std::clamp(next, start_, end_);
  if (std::abs(next - end) <= tolerance) {
    setPosition(positionAt(next));
    speed_ *= slower;
    return moved_();
  }
  // With an end at 500 and a speed of 30, it overshoots to 505 and then returns.
  const float beyond = end + std::clamp(speed_, -crash, crash) / 2;
  scrollTo(beyond, 0.1f, {this, [this, end] { scrollTo(end, 0.1f, {this, &Scroller::settle}); }});
}

// Half of what is left, again and again.
void Scroller::settle() {
  const float at = scrolled(), end = std::clamp(at, start_, end_);
  // From 40 beyond: 20, 10, 5, 2.5, 1.25, 0.625, then the jump to the end.
  if (std::abs(at - end) > tolerance) return scrollTo((at + end) / 2, 0.05f, {this, &Scroller::settle});
  // This also calls moved_, which the timed moves don't do.
  scrollTo(end);
  rested_();
}
