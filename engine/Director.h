// The frame and the scene that is on. A frame runs input, calls posted to the main thread, actions, timers, drawing,
// the per-frame callbacks (these also while paused) and the pool, in this order.
#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/Callback.h"
#include "engine/Layer.h"
#include "engine/Renderer.h"
#include "engine/Touch.h"

namespace engine {

class Director {
 public:
  static Director& get();

  // The view: a current GL context and its size in pixels.
  void openView(Size frame);
  bool hasView() const;
  Size winSize() const;

  // Scenes. With a fade both live until it ends, touches are off meanwhile, and the old one leaves at its end. A
  // further change during a fade ends it.
  void runScene(Scene* scene, float fade = 0);
  Scene* runningScene() const;  // the new one from the start of a fade
  bool isFading() const;

  void pause();   // no timers, actions and touches; drawing and per-frame callbacks go on
  void resume();  // the first step after it is near 0
  bool isPaused() const;

  // Runs after each drawn frame, also while paused.
  class FrameCallback {
   public:
    virtual ~FrameCallback() = default;
    virtual void frameDone() = 0;
  };
  void addFrameCallback(FrameCallback* callback);
  void removeFrameCallback(FrameCallback* callback);

  void frame();          // one whole frame, as long as the clock says since the last
  void frame(float dt);  // one of a given length; turns a manual clock
  double frameInterval() const { return interval_; }
  void setFrameInterval(double seconds) { interval_ = seconds; }

  TouchDispatcher& touches();
  Renderer& renderer();

  void shutdown();  // leaves the running scene and drops all timers, actions, posted calls and textures

 private:
  Director();
  ~Director();
  static void leave(Scene* scene);
  struct Impl;
  std::unique_ptr<Impl> impl_;
  double interval_ = 1.0 / 60;
};

// Runs a call on the main thread, in a later frame, after `delay` seconds; also while paused when the delay is 0. From
// any thread. With an owner it is dropped once he is gone; take the handle to him on the main thread.
void postToMain(std::function<void()> call, float delay = 0);
void postToMain(std::function<void()> call, float delay, Weak<Object> owner);

}  // namespace engine
