/*
 * Hands each frame's time down through trees of actions. A parent calls step(dt) on its children:
 * a result of zero or more means finished and is the time left for the next one, a negative one
 * means still running. IntervalAction turns time into a progress up to 1, from which tweens set a
 * node's properties and BendAction drives an effect. Groups start a child before they step it and
 * stop it when it has finished, so a null target marks an action that isn't running. The functions
 * in act build these objects, mostly from lambdas.
 */
#include "engine/Actions.h"

#include <cmath>
#include <numbers>
#include <optional>

#include "engine/Effect.h"
#include "engine/Log.h"
#include "engine/Node.h"

namespace engine {

void IntervalAction::start(Node* target) {
  Action::start(target);
  elapsed_ = 0;
}

// With a duration of 0.5, 0.48 elapsed and a dt of 0.05, about 0.03 is left over and returned. A
// duration of zero is finished at the first step, so the division by it is never reached.
float IntervalAction::step(float dt) {
  elapsed_ += dt;
  const double left = elapsed_ - duration_;
  const bool finished = left > -1e-6;  // steps that add up to the duration reach it in spite of rounding
  update(finished ? 1 : static_cast<float>(elapsed_ / duration_));
  return finished ? static_cast<float>(std::max(left, 0.0)) : -1;
}

// Runs an effect on a node.
class BendAction final : public IntervalAction {
 public:
  using Make = std::function<std::shared_ptr<Effect>()>;
  // Takes a function instead of an effect, so that each start, also in a repeat or a copy, gets an
  // effect of its own.
  BendAction(float duration, Make make) : IntervalAction(duration), make_(std::move(make)) {}
  void start(Node* target) override {
    IntervalAction::start(target);
    effect_ = make_();
    target->setEffect(effect_);
  }
  void update(float progress) override { effect_->progress = progress; }
  void stop() override {
    // Another action may have put its own effect on the node meanwhile; that one must stay. The
    // target is read here, so stop() may only be called on an action that is running.
    if (target_->effect_ == effect_ && !effect_->lasts()) target_->setEffect(nullptr);
    IntervalAction::stop();
  }
  Action* copy() const override { return make<BendAction>(duration(), make_); }

 private:
  Make make_;
  std::shared_ptr<Effect> effect_;
};

namespace act {
namespace {

// Made of a function that looks at the node at the start and returns another one, which moves it: (Node&, progress).
template <class Begin>
class Tween final : public IntervalAction {
 public:
  Tween(float duration, Begin begin) : IntervalAction(duration), begin_(begin) {}
  void start(Node* target) override {
    IntervalAction::start(target);
    // Looks at the node now and not when the action was made: a moveTo in a sequence sets out from
    // where the step before it ended. emplace builds the function anew, since lambdas with
    // captures can't be assigned, and so also resets what it remembered of an earlier run.
    move_.emplace(begin_(*target));
  }
  void update(float progress) override { (*move_)(*target_, progress); }
  Action* copy() const override { return make<Tween>(duration(), begin_); }

 private:
  Begin begin_;
  std::optional<std::invoke_result_t<Begin, Node&>> move_;
};

template <class Begin>
Action* tween(float duration, Begin begin) {
  return make<Tween<Begin>>(duration, begin);
}

// From what the node has to a given value, which it reaches exactly.
template <class Value, class Get, class Set>
Action* change(float duration, Value to, Get get, Set set) {
  return tween(duration, [=](Node& node) {
    // From 100 to 200, a progress of 0.25 sets 125. The start value is fixed, so rounding in the
    // setter doesn't pile up over the frames.
    return [=, from = get(node)](Node& node, float p) { set(node, p < 1 ? from + (to - from) * p : to); };
  });
}

// Adds a difference bit by bit, so that several may run side by side.
template <class Add>
Action* addUp(float duration, Add add) {
  return tween(duration, [=](Node&) {
    return [=, last = 0.f](Node& node, float p) mutable {
      // Only the progress since the last call is added. For a rotateBy of 90 degrees, progress
      // 0.25 and then 1 add 22.5 and 67.5.
      const float step = p - std::exchange(last, p);
      add(node, step);
    };
  });
}

template <class Do>
class Instant final : public Action {
 public:
  explicit Instant(Do act) : act_(std::move(act)) {}
  float step(float dt) override {
    act_(*target_);
    // It took no time, so all of dt goes on to the next action.
    return dt;
  }
  Action* copy() const override { return make<Instant>(act_); }

 private:
  Do act_;
};

template <class Do>
Action* instant(Do act) {
  return make<Instant<Do>>(std::move(act));
}

using Actions = std::vector<Ref<Action>>;

// Drops null entries, so a caller may pass null for a step that doesn't apply, and holds a
// reference to the others, which would otherwise be released.
Actions keep(const std::vector<Action*>& actions) {
  Actions kept;
  for (Action* action : actions)
    if (action) kept.emplace_back(action);
  return kept;
}

// Copies the children too: each holds one target and its own progress, so two running groups can't
// share them.
Actions copies(const Actions& actions) {
  Actions result;
  for (const auto& action : actions) result.emplace_back(action->copy());
  return result;
}

// In all groups: what a step calls may stop the group, which then has no target any more.

class Sequence final : public Action {
 public:
  explicit Sequence(Actions actions) : actions_(std::move(actions)) {}
  void start(Node* target) override {
    Action::start(target);
    next_ = 0;
    if (!actions_.empty()) actions_[0]->start(target);
  }
  float step(float dt) override {
    while (next_ < actions_.size()) {
      // If a delay with 0.04 to go gets 0.1, it returns 0.06; a call after it passes the 0.06 on,
      // and a fade after that starts and advances by 0.06 in the same frame.
      dt = actions_[next_]->step(dt);
      // The target is checked first: if the child's step stopped this sequence, its children are
      // stopped already and none may be started again.
      if (!target_ || dt < 0) return -1;
      actions_[next_]->stop();
      if (++next_ < actions_.size()) actions_[next_]->start(target_);
    }
    return dt;
  }
  void stop() override {
    // After the last child next_ is past the end, and that child has been stopped by step().
    if (next_ < actions_.size()) actions_[next_]->stop();
    Action::stop();
  }
  Action* copy() const override { return make<Sequence>(copies(actions_)); }

 private:
  Actions actions_;
  size_t next_ = 0;
};

class Spawn final : public Action {
 public:
  explicit Spawn(Actions actions) : actions_(std::move(actions)) {}
  void start(Node* target) override {
    Action::start(target);
    for (const auto& action : actions_) action->start(target);
  }
  float step(float dt) override {
    float left = dt;  // of the one that takes longest
    bool finished = true;
    for (const auto& action : actions_) {
      if (!action->target()) continue;  // finished earlier
      const float own = action->step(dt);
      if (!target_) return -1;
      if (own >= 0) action->stop();
      finished = finished && own >= 0;
      // With a dt of 0.1 and children that have 0.03 and 0.07 to go, 0.07 and 0.03 are left; the
      // smaller, 0.03, is what the whole group has left.
      left = std::min(left, own);
    }
    return finished ? left : -1;
  }
  void stop() override {
    for (const auto& action : actions_)
      if (action->target()) action->stop();
    Action::stop();
  }
  Action* copy() const override { return make<Spawn>(copies(actions_)); }

 private:
  Actions actions_;
};

// A negative count is never lowered and so repeats without end; a count of zero gives dt back at
// once without stepping the child.
class Repeat final : public Action {
 public:
  Repeat(Action* action, int times) : action_(action), times_(times) {}
  void start(Node* target) override {
    Action::start(target);
    left_ = times_;
    action_->start(target);
  }
  float step(float dt) override {
    while (left_ != 0) {
      // Three rounds of a 0.1 action with a dt of 0.25: the first leaves 0.15, the second 0.05,
      // and the third starts and uses that up.
      const float rest = action_->step(dt);
      if (!target_ || rest < 0) return -1;
      action_->stop();
      if (left_ > 0 && --left_ == 0) return rest;
      action_->start(target_);
      // Without this, an endless repeat of a call would get the same dt back forever and never
      // leave the loop. A counted one is ended by left_ and may run all its rounds in one frame.
      if (left_ < 0 && rest >= dt) return -1;  // takes no time: once a frame
      dt = rest;
    }
    return dt;
  }
  void stop() override {
    if (action_->target()) action_->stop();
    Action::stop();
  }
  Action* copy() const override { return make<Repeat>(action_->copy(), times_); }

 private:
  Ref<Action> action_;
  int times_, left_ = 0;
};

// Keeps the time itself and calls only update() on the inner action, never its step(). Both have
// the same duration, so the inner one needs no clock.
class Ease final : public IntervalAction {
 public:
  using Curve = float (*)(float progress, float rate);
  Ease(IntervalAction* action, Curve curve, float rate)
      : IntervalAction(action->duration()), action_(action), curve_(curve), rate_(rate) {}
  void start(Node* target) override {
    IntervalAction::start(target);
    action_->start(target);
  }
  // At the end the curve is skipped: pow or sin might miss 1 by a rounding error, and the inner
  // action needs exactly 1 to set its final value.
  void update(float progress) override { action_->update(progress < 1 ? curve_(progress, rate_) : 1); }
  void stop() override {
    action_->stop();
    IntervalAction::stop();
  }
  Action* copy() const override { return ease(action_->copy(), curve_, rate_); }

  static Action* ease(Action* action, Curve curve, float rate) {
    // Sequences, spawns, repeats and instants have no single progress to bend. They are returned
    // as they are and run uneased.
    if (auto* interval = dynamic_cast<IntervalAction*>(action)) return make<Ease>(interval, curve, rate);
    log("Only a single action with a length can be eased");
    return action;
  }

 private:
  Ref<IntervalAction> action_;
  Curve curve_;
  float rate_;
};

}  // namespace

Action* moveTo(float duration, Vec2 position) {
  return change(
      duration, position, [](Node& n) { return n.getPosition(); }, [](Node& n, Vec2 value) { n.setPosition(value); });
}

Action* moveBy(float duration, Vec2 difference) {
  return addUp(duration, [=](Node& n, float part) { n.setPosition(n.getPosition() + difference * part); });
}

Action* scaleTo(float duration, float scale) { return scaleTo(duration, scale, scale); }

Action* scaleTo(float duration, float scaleX, float scaleY) {
  return change(
      duration, Vec2{scaleX, scaleY},
      [](Node& n) {
        return Vec2{n.getScaleX(), n.getScaleY()};
      },
      [](Node& n, Vec2 value) { n.setScale(value.x, value.y); });
}

Action* rotateBy(float duration, float degrees) {
  return addUp(duration, [=](Node& n, float part) { n.setRotation(n.getRotation() + degrees * part); });
}

Action* rotateTo(float duration, float degrees) {
  return change(
      duration, degrees, [](Node& n) { return n.getRotation(); }, [](Node& n, float value) { n.setRotation(value); });
}

Action* fadeIn(float duration) {
  // Starts from 0 whatever the node's opacity was, so an opaque node jumps to nearly invisible at
  // the first step.
  return tween(duration, [](Node&) { return [](Node& n, float p) { n.setOpacity(static_cast<int>(255 * p)); }; });
}

Action* fadeOut(float duration) { return fadeTo(duration, 0); }

Action* fadeTo(float duration, int opacity) {
  return change(
      duration, static_cast<float>(opacity), [](Node& n) { return static_cast<float>(n.getOpacity()); },
      [](Node& n, float value) { n.setOpacity(static_cast<int>(value)); });
}

Action* tintTo(float duration, Color color) {
  return tween(duration, [=](Node& n) {
    return [=, from = n.getColor()](Node& n, float p) {
      // The channels are subtracted as int, so a falling one works: from 200 to 100, half way
      // gives 150.
      const auto mix = [p](int a, int b) { return static_cast<uint8_t>(a + (b - a) * p); };
      n.setColor({mix(from.r, color.r), mix(from.g, color.g), mix(from.b, color.b)});
    };
  });
}

Action* bezierTo(float duration, Vec2 control1, Vec2 control2, Vec2 end) {
  return tween(duration, [=](Node& n) {
    return [=, from = n.getPosition()](Node& n, float p) {
      const float q = 1 - p;
      // A cubic Bézier curve. The four weights add up to 1; half way they are 1/8, 3/8, 3/8 and
      // 1/8.
      n.setPosition(from * (q * q * q) + control1 * (3 * q * q * p) + control2 * (3 * q * p * p) + end * (p * p * p));
    };
  });
}

Action* bezierBy(float duration, Vec2 control1, Vec2 control2, Vec2 end) {
  return tween(duration, [=](Node&) {
    return [=, last = Vec2{}](Node& n, float p) mutable {
      const float q = 1 - p;
      // The start is the origin here, so its term falls away. Only the way since the last call is
      // added, which leaves room for other moves; the sum is `end`.
      const Vec2 now = control1 * (3 * q * q * p) + control2 * (3 * q * p * p) + end * (p * p * p);
      n.setPosition(n.getPosition() + now - std::exchange(last, now));
    };
  });
}

Action* turnCard(float duration, float fromDegrees, float byDegrees) {
  return make<BendAction>(duration, [=] { return std::make_shared<CardTurn>(fromDegrees, byDegrees); });
}

Action* ripple(float duration, Vec2 center, float radius, int waves, float amplitude, int columns, int rows) {
  return make<BendAction>(duration, [=] {
    return std::make_shared<Ripple>(center, radius, static_cast<float>(waves), amplitude, columns, rows);
  });
}

Action* pieces(float duration, int columns, int rows, std::function<void(Piece&, float)> move) {
  return make<BendAction>(duration, [=] { return std::make_shared<Pieces>(columns, rows, move); });
}

Action* delay(float duration) {
  // Does nothing, but has a length, so surplus time is handed on as with any interval.
  return tween(duration, [](Node&) { return [](Node&, float) {}; });
}

Action* place(Vec2 position) {
  return instant([=](Node& n) { n.setPosition(position); });
}
Action* show() {
  return instant([](Node& n) { n.setVisible(true); });
}
Action* hide() {
  return instant([](Node& n) { n.setVisible(false); });
}
Action* removeSelf() {
  return instant([](Node& n) { n.removeFromParent(); });
}
Action* call(Callback<> callback) {
  return instant([callback = std::move(callback)](Node&) { callback(); });
}
Action* callWith(Callback<Node*> callback) {
  return instant([callback = std::move(callback)](Node& n) { callback(&n); });
}

Action* sequence(std::vector<Action*> actions) { return make<Sequence>(keep(actions)); }
Action* spawn(std::vector<Action*> actions) { return make<Spawn>(keep(actions)); }
// The action must not be null, as nothing is dropped here, unlike in sequence and spawn.
Action* repeat(Action* action, int times) { return make<Repeat>(action, times); }
Action* repeatForever(Action* action) { return make<Repeat>(action, forever); }

// Slow at first for rates above 1: with rate 2, half the time gives a quarter of the way.
Action* easeIn(Action* interval, float rate) {
  return Ease::ease(
      interval, [](float p, float rate) { return std::pow(p, rate); }, rate);
}

// The inverse curve, fast at first: with rate 2, a quarter of the time gives half the way. The
// rate must not be 0.
Action* easeOut(Action* interval, float rate) {
  return Ease::ease(
      interval, [](float p, float rate) { return std::pow(p, 1 / rate); }, rate);
}

Action* easeInOut(Action* interval, float rate) {
  return Ease::ease(
      interval,
      [](float p, float rate) { return p < 0.5f ? std::pow(2 * p, rate) / 2 : 1 - std::pow(2 - 2 * p, rate) / 2; },
      rate);
}

// A quarter of a cosine wave, which has no rate: two thirds of the time give half the way.
Action* easeSineIn(Action* interval) {
  return Ease::ease(
      interval, [](float p, float) { return 1 - std::cos(p * std::numbers::pi_v<float> / 2); }, 0);
}

// The mirror image: a third of the time gives half the way.
Action* easeSineOut(Action* interval) {
  return Ease::ease(
      interval, [](float p, float) { return std::sin(p * std::numbers::pi_v<float> / 2); }, 0);
}

}  // namespace act
}  // namespace engine
