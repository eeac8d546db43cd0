/*
 * Steps the actions and timers of the nodes on the stage. Callbacks may add, stop or destroy
 * things while the lists are being walked, so nothing is erased on the spot: entries are marked as
 * gone, and tidy() removes them after the timers have run. The loops go by index because the lists
 * may grow under them.
 */
#include "engine/Scheduler.h"

#include <algorithm>

namespace engine {
namespace {

constexpr double tolerance = 1e-6;  // steps that add up to a delay reach it in spite of rounding

// Retains a node while its work runs, unless the work deletes it.
class Hold {
 public:
  explicit Hold(const Work& work) : work_(work) { work.node->retain(); }
  ~Hold() {
    // forget() has set the node to null if it was destroyed meanwhile.
    if (work_.node) work_.node->release();
  }

 private:
  const Work& work_;
};

}  // namespace

Work::Timer* Work::find(const TimerKey& key) {
  for (Timer& timer : timers)
    if (!timer.gone && timer.key == key) return &timer;
  return nullptr;
}

void Work::stop(size_t index) {
  // The slot is emptied before stop() runs, so a nested call finds nothing left to stop.
  if (const Ref<Action> action = std::exchange(actions[index].action, nullptr)) action->stop();
  Scheduler::get().tidyLater();
}

void Work::stopActions() {
  for (size_t i = 0, count = actions.size(); i < count; ++i) stop(i);
}

void Work::drop(Timer& timer) {
  timer.gone = true;
  Scheduler::get().tidyLater();
}

void Work::dropTimers() {
  for (Timer& timer : timers) drop(timer);
  update = false;
  Scheduler::get().tidyLater();
}

void Work::stepActions(float dt) {
  const Hold hold(*this);
  const unsigned frame = Scheduler::get().frame();
  for (size_t i = 0, count = actions.size(); i < count && node && node->isRunning(); ++i) {
    if (!actions[i].action || actions[i].since == frame) continue;
    // Keeps the action alive even if its own step stops it.
    const Ref<Action> action = actions[i].action;
    Scheduler::get().stepping = action;
    const float left = action->step(dt);
    Scheduler::get().stepping = nullptr;
    // A result of 0 or more means it has finished. The slot is compared because the step may have
    // stopped the action already.
    if (left >= 0 && actions[i].action == action) stop(i);
  }
}

void Work::stepTimers(float dt) {
  const Hold hold(*this);
  const unsigned frame = Scheduler::get().frame();
  time += dt;
  // In order of time, also when one frame covers several.
  while (node && node->isRunning()) {
    // With an interval of 0.1, a frame of 0.25 fires for 0.1 and 0.2 and leaves 0.3 due. At equal
    // times the earlier entry goes first.
    size_t next = timers.size();
    for (size_t i = 0; i < timers.size(); ++i) {
      const Timer& timer = timers[i];
      if (timer.gone || timer.since == frame || timer.due > time + tolerance) continue;
      if (next == timers.size() || timer.due < timers[next].due) next = i;
    }
    if (next == timers.size()) break;
    fire(next, dt);
  }
  if (update && updateSince != frame && node && node->isRunning()) node->update(dt);
}

void Work::fire(size_t index, float dt) {
  Timer& timer = timers[index];
  const float step = timer.interval > 0 ? timer.interval : dt;
  // Dropped before its last call, so find() no longer returns it during that call. A negative
  // count is never lowered.
  if (timer.left == 0)
    drop(timer);
  else if (timer.left > 0)
    --timer.left;
  if (timer.interval > 0)
    timer.due += timer.interval;
  else
    timer.since = Scheduler::get().frame();

  auto call = std::move(timer.call);  // the list may grow during the call, and the timer be replaced
  timer.call = nullptr;
  call(step);
  // Not put back if the timer was dropped or given a new call meanwhile.
  if (!timers[index].gone && !timers[index].call) timers[index].call = std::move(call);
}

Scheduler& Scheduler::get() {
  static auto* scheduler = new Scheduler;  // outlives every node
  return *scheduler;
}

void Scheduler::stepActions(float dt) {
  for (size_t i = 0, count = works_.size(); i < count; ++i) {
    Work& work = *works_[i];
    if (work.node && work.node->isRunning() && !work.actions.empty()) work.stepActions(dt);
  }
}

void Scheduler::stepTimers(float dt) {
  for (size_t i = 0, count = works_.size(); i < count; ++i) {
    Work& work = *works_[i];
    if (work.node && work.node->isRunning()) work.stepTimers(dt);
  }
  tidy();
}

void Scheduler::tidy() {
  if (!std::exchange(untidy_, false)) return;
  std::erase_if(works_, [](Work* work) {
    std::erase_if(work->actions, [](const Work::Running& running) { return !running.action; });
    std::erase_if(work->timers, [](const Work::Timer& timer) { return timer.gone; });
    if (work->node && (work->update || !work->actions.empty() || !work->timers.empty())) return false;
    work->listed = false;
    // The node went while the work was listed, so deleting it was left to this place.
    if (!work->node) delete work;
    return true;
  });
}

void Scheduler::clear() {
  for (size_t i = 0, count = works_.size(); i < count; ++i) {
    works_[i]->stopActions();
    works_[i]->dropTimers();
  }
}

void Scheduler::enlist(Work& work) {
  if (std::exchange(work.listed, true)) return;
  works_.push_back(&work);
}

void Scheduler::forget(Work* work) {
  work->stopActions();
  work->dropTimers();
  work->node = nullptr;
  // A listed work may be in the middle of a step, so tidy() deletes it later.
  if (!work->listed) delete work;
}

}  // namespace engine
