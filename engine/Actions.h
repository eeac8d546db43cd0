// What a node does over time. Actions are chained from small ones and run by Node::run:
//
//   node->run(act::sequence(act::delay(1), act::fadeOut(0.5), act::call({this, &Tip::close})));
//
// Starting an action runs nothing at once; it advances with the frames, and waits while its node is off the stage. A
// sequence runs every call that it has passed, in order, also when one slow frame spans several of them, and hands
// surplus time on. "By" actions add differences, so that several may move one node. An action may remove its node, stop
// all its actions and start others.
#pragma once

#include <array>
#include <functional>
#include <initializer_list>
#include <vector>

#include "engine/Callback.h"
#include "engine/Geometry.h"
#include "engine/Object.h"

namespace engine {

class Node;

class Action : public Object {
 public:
  virtual void start(Node* target) { target_ = target; }  // clears what an earlier run left
  virtual float step(float dt) = 0;  // advances; returns the time left over once finished, else a negative number
  virtual void stop() { target_ = nullptr; }
  virtual Action* copy() const = 0;  // autoreleased, not started
  Node* target() const { return target_; }
  Action* setTag(int tag) {
    tag_ = tag;
    return this;
  }
  int tag() const { return tag_; }

 protected:
  Node* target_ = nullptr;

 private:
  int tag_ = 0;
};

// An action with a length. The client's own derive from it and write start, update and copy.
class IntervalAction : public Action {
 public:
  explicit IntervalAction(float duration) : duration_(std::max(duration, 0.f)) {}
  void start(Node* target) override;
  float step(float dt) final;
  virtual void update(float progress) = 0;  // 0..1, and exactly 1 at the end
  float duration() const { return duration_; }

 private:
  float duration_;
  double elapsed_ = 0;
};

namespace act {

constexpr int forever = -1;

Action* moveTo(float duration, Vec2 position);
Action* moveBy(float duration, Vec2 difference);
Action* scaleTo(float duration, float scale);
Action* scaleTo(float duration, float scaleX, float scaleY);
Action* rotateBy(float duration, float degrees);
Action* rotateTo(float duration, float degrees);
Action* fadeIn(float duration);   // from 0 to 255
Action* fadeOut(float duration);  // to 0
Action* fadeTo(float duration, int opacity);
Action* tintTo(float duration, Color color);
Action* bezierTo(float duration, Vec2 control1, Vec2 control2, Vec2 end);  // absolute points
Action* bezierBy(float duration, Vec2 control1, Vec2 control2, Vec2 end);  // relative to the start
Action* turnCard(float duration, float fromDegrees, float byDegrees);      // about the upright axis through the anchor
// Waves about `center`, weaker towards the radius; all in window pixels.
Action* ripple(float duration, Vec2 center, float radius, int waves, float amplitude, int columns, int rows);

// Cuts what the node draws into pieces and moves their corners (in window pixels: bottom left, bottom right, top left,
// top right), anew each frame.
using Piece = std::array<Vec2, 4>;
Action* pieces(float duration, int columns, int rows, std::function<void(Piece& piece, float progress)> move);

Action* delay(float duration);
Action* place(Vec2 position);
Action* show();
Action* hide();
Action* removeSelf();
Action* call(Callback<> callback);
Action* callWith(Callback<Node*> callback);  // gets the node that runs the action

Action* sequence(std::vector<Action*> actions);
Action* spawn(std::vector<Action*> actions);
Action* repeat(Action* action, int times);
Action* repeatForever(Action* action);
Action* easeIn(Action* interval, float rate);
Action* easeOut(Action* interval, float rate);
Action* easeInOut(Action* interval, float rate);
Action* easeSineIn(Action* interval);
Action* easeSineOut(Action* interval);

template <class... Rest>
requires(std::convertible_to<Rest, Action*>&&...) Action* sequence(Action* first, Rest... rest) {
  return sequence(std::vector<Action*>{first, rest...});
}
template <class... Rest>
requires(std::convertible_to<Rest, Action*>&&...) Action* spawn(Action* first, Rest... rest) {
  return spawn(std::vector<Action*>{first, rest...});
}

}  // namespace act
}  // namespace engine
