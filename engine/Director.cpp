/*
 * Runs the body of the frame loop and the change of scenes. frame() finds how much time has passed
 * and step() spends it in a fixed order: posted calls, actions, timers, the fade, drawing, frame
 * callbacks, and last the pool of released objects. postToMain() may be called from other threads,
 * as the list of waiting calls has a lock. A pause stops actions, timers and fades, but drawing
 * and posted calls without delay go on.
 */
#include "engine/Director.h"

#include <algorithm>
#include <chrono>
#include <deque>
#include <mutex>
#include <thread>

#include "engine/Clock.h"
#include "engine/Log.h"
#include "engine/Scheduler.h"
#include "engine/Texture.h"

namespace engine {
namespace {

constexpr double longestStep = 0.25;  // a longer gap in real time, a load or a standstill, counts as this much

double machineTime() {
  return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
}

// Calls from any thread. Their delays are measured on the stage's time, which stands still during a pause.
class PostedCalls {
 public:
  void add(std::function<void()> call, float delay, Weak<Object> owner, bool owned) {
    const std::lock_guard lock(mutex_);
    waiting_.push_back({std::move(call), std::move(owner), owned, time_ + std::max(delay, 0.f)});
  }

  void run(double seconds) {
    {
      const std::lock_guard lock(mutex_);
      time_ += seconds;
      // The microsecond allows for rounding when many steps add up to a delay.
      const auto waits = [now = time_ + 1e-6](const Call& call) { return call.due > now; };
      if (std::ranges::all_of(waiting_, waits)) return;
      // Stable, so calls due at the same time keep the order of posting. Due times 3, 1, 2 at time
      // 2 leave 3 waiting and hand over 1 and 2.
      const auto due = std::stable_partition(waiting_.begin(), waiting_.end(), waits);
      due_.insert(due_.end(), std::move_iterator(due), std::move_iterator(waiting_.end()));
      waiting_.erase(due, waiting_.end());
    }
    // From here on without the lock, so a call may post; what it posts waits for the next step,
    // even without delay.
    std::ranges::stable_sort(due_, {}, &Call::due);
    while (!due_.empty()) {  // a call may clear them
      const Call call = std::move(due_.front());
      due_.pop_front();
      // The flag tells a call whose owner has gone from one that never had one.
      if (call.owned && !call.owner) continue;
      const KeepAlive keep(call.owner);
      call.call();
    }
  }

  void clear() {
    std::vector<Call> waiting;  // destroyed without the lock: what a call holds may post in turn
    std::deque<Call> due;
    const std::lock_guard lock(mutex_);
    waiting.swap(waiting_);
    due.swap(due_);
  }

 private:
  struct Call {
    std::function<void()> call;
    Weak<Object> owner;
    bool owned;
    double due;
  };
  std::mutex mutex_;
  std::vector<Call> waiting_;
  std::deque<Call> due_;  // main thread only
  double time_ = 0;
};

PostedCalls& postedCalls() {
  static auto* calls = new PostedCalls;
  return *calls;
}

}  // namespace

struct Director::Impl {
  void step(double dt);
  void draw();
  void endFade();

  Renderer renderer;
  TouchDispatcher touches;
  Size window{480, 800};
  bool view = false, paused = false, stepping = false;
  Ref<Scene> scene, leaving;
  double fadeTime = 0, fadeLength = 0;
  std::vector<FrameCallback*> callbacks;  // null: removed during the run
  double lastFrame = clock::now(), lastMachineTime = 0;
};

Director& Director::get() {
  static auto* director = new Director;  // outlives every node
  return *director;
}

Director::Director() : impl_(new Impl) {}
Director::~Director() = default;

void Director::openView(Size frame) {
  impl_->window = frame;
  impl_->view = true;
}

bool Director::hasView() const { return impl_->view; }
Size Director::winSize() const { return impl_->window; }
TouchDispatcher& Director::touches() { return impl_->touches; }
Renderer& Director::renderer() { return impl_->renderer; }

// --- Scenes

void Director::runScene(Scene* scene, float fade) {
  if (scene && scene == impl_->scene) return;
  const Ref<Scene> next = scene;
  // A fade still under way is cut short, so at most one scene is leaving.
  impl_->endFade();
  const Ref<Scene> old = std::exchange(impl_->scene, next);
  if (old && next && fade > 0) {
    impl_->leaving = old;
    impl_->fadeTime = 0;
    impl_->fadeLength = fade;
    impl_->touches.setEnabled(false);
  } else if (old) {
    leave(old);
  }
  // Handlers of the old scene may have started another one during leave(); then this one must not
  // enter.
  if (next && next == impl_->scene) next->onEnter();
}

void Director::leave(Scene* scene) {
  scene->retain();
  scene->autorelease();  // its own handlers may have asked for this
  scene->leaveStage();
  scene->detach(true);
}

void Director::Impl::endFade() {
  // Emptied first, so that a handler run by leave() can start a scene without ending this fade
  // again.
  if (const Ref<Scene> old = std::exchange(leaving, nullptr)) {
    touches.setEnabled(true);
    leave(old);
  }
}

Scene* Director::runningScene() const { return impl_->scene; }
bool Director::isFading() const { return impl_->leaving; }

// --- The frame

void Director::pause() {
  impl_->touches.setEnabled(false);  // the end of one that is under way may never come
  impl_->paused = true;
}

void Director::resume() {
  impl_->touches.setEnabled(!impl_->leaving);
  impl_->paused = false;
  // The time without frames must not count as one long step.
  impl_->lastFrame = clock::now();
}

bool Director::isPaused() const { return impl_->paused; }

void Director::frame() {
  if (clock::mode() == clock::Mode::fast) {
    // While something is busy, each frame waits until interval_ has passed on the machine's clock,
    // which the fast clock would otherwise outrun.
    while (clock::busy() && machineTime() < impl_->lastMachineTime + interval_)
      std::this_thread::sleep_for(std::chrono::microseconds(500));
    impl_->lastMachineTime = machineTime();
    return frame(static_cast<float>(interval_));
  }
  const double passed = clock::now() - impl_->lastFrame;
  // After a load of 3 seconds real time moves on by 0.25; a clock turned by hand is taken in full.
  impl_->step(clock::mode() == clock::Mode::real ? std::min(passed, longestStep) : passed);
}

void Director::frame(float dt) {
  clock::advance(dt);
  impl_->step(dt);
}

void Director::Impl::step(double dt) {
  if (std::exchange(stepping, true)) return log("A frame inside a frame");
  lastFrame = clock::now();
  auto& scheduler = Scheduler::get();
  scheduler.beginFrame();
  postedCalls().run(paused ? 0 : dt);
  if (!paused) {
    scheduler.stepActions(static_cast<float>(dt));
    scheduler.stepTimers(static_cast<float>(dt));
    if (leaving && (fadeTime += dt) >= fadeLength) endFade();
  }
  if (view) draw();
  // The count is fixed first, so callbacks added meanwhile wait for the next frame; an index holds
  // even when the vector grows.
  for (size_t i = 0, count = callbacks.size(); i < count; ++i)
    if (callbacks[i]) callbacks[i]->frameDone();
  std::erase(callbacks, nullptr);
  drainPool();
  stepping = false;
}

void Director::Impl::draw() {
  renderer.beginFrame(window, {0, 0, 0, 255});
  // With a fade of 2 seconds, 0.5 gives progress 0.25: the old scene under black of alpha 127. At
  // 1 second alpha is 255 and the new scene takes over unseen.
  const double progress = leaving ? fadeTime / fadeLength : 1;
  if (Scene* shown = progress < 0.5 ? leaving : scene) shown->visit(renderer);
  if (leaving) {  // through black
    const auto alpha = static_cast<uint8_t>(255 * (1 - std::abs(2 * progress - 1)));
    renderer.quad({}, {{0, 0}, window}, nullptr, {}, {0, 0, 0, alpha});
  }
  renderer.endFrame();
}

void Director::addFrameCallback(FrameCallback* callback) { impl_->callbacks.push_back(callback); }

void Director::removeFrameCallback(FrameCallback* callback) {
  std::ranges::replace(impl_->callbacks, callback, static_cast<FrameCallback*>(nullptr));
}

void Director::shutdown() {
  impl_->endFade();
  runScene(nullptr);
  Scheduler::get().clear();
  postedCalls().clear();
  if (!impl_->stepping) drainPool();  // else whoever asked for this is still at work
  // Comes last, since scenes and calls may hold textures until they are released.
  textures::removeUnused();
}

void postToMain(std::function<void()> call, float delay) { postedCalls().add(std::move(call), delay, nullptr, false); }

// An owner that is already null here means that the call never runs, unlike in the overload
// without one.
void postToMain(std::function<void()> call, float delay, Weak<Object> owner) {
  postedCalls().add(std::move(call), delay, std::move(owner), true);
}

}  // namespace engine
