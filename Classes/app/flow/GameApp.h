// The program, from its first surface to the end of its process.
#pragma once

#include <string>

#include "engine/Geometry.h"

class GameApp {
 public:
  explicit GameApp(engine::Size surface);  // up to the login screens
  ~GameApp();
  void enterBackground();
  void enterForeground();
};

// Saves a part of the window as a JPEG; a bare name goes to the writable folder. A width or height of 0 means all of
// it.
bool screenShot(const std::string& file, int x, int y, int width, int height);
