// The desktop's stand-in for the device: a window or, headless, a surface of the same kind, with its GL context. Hands
// input to a sink, since in the real program it goes through the Java part.
#pragma once

#include <string>

#include "engine/Geometry.h"

namespace engine {

class InputSink {
 public:
  virtual ~InputSink() = default;
  virtual void touch(int phase, int id, Vec2 position) = 0;  // 0 began, 1 moved, 2 ended, 3 cancelled; window pixels
  virtual void text(const std::string& typed) = 0;
  virtual void deleteBack() = 0;
  virtual void back() = 0;  // the device's back key
  virtual void pause(bool paused) = 0;
};

class Window {
 public:
  // Headless when SDL_VIDEODRIVER=offscreen or no display is there. Throws std::runtime_error without a GL context.
  Window(int width, int height, const std::string& title);
  ~Window();
  bool pump(InputSink& sink);  // false once the player closes it
  void swap();
  bool isHeadless() const;
  Size size() const;  // in pixels

 private:
  struct Impl;
  Impl* impl_;
};

}  // namespace engine
