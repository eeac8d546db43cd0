// Drives the running scene as a player would and looks at it: the base of the test fixture and of the play scripts.
// Points are design points unless it says pixels; the caller names the transform (the game layer's scale and margins).
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/Director.h"
#include "engine/Node.h"

namespace engine {

class Driver {
 public:
  void setDesign(float scale, Vec2 margin) { scale_ = scale, margin_ = margin; }

  // The words of a picture, so that pictures of text are found by what they say.
  std::function<std::string(const std::string& picture)> wordsOf;

  // The topmost shown node whose text contains `what`, or whose picture has that name or says that. Null when there is
  // none, or when it lies outside the window or its clip.
  Node* find(const std::string& what) const;
  std::vector<Node*> findAll(const std::string& what) const;

  // Touches last one frame a step. tap() fails, with the reason, when nothing shows `what` or when something else takes
  // the touch.
  bool tap(const std::string& what, std::string* error = nullptr);
  void tap(Vec2 point);
  void drag(Vec2 from, Vec2 to, float seconds);
  void type(const std::string& text);
  std::function<void()> step;  // runs one frame; the director's by default

  // Saves what is on the screen. `faults` lists missing pictures and glyphs, texts cut by a clip or the screen's edge,
  // buttons that overlap.
  bool shot(const std::string& pngPath) const;
  std::vector<std::string> faults() const;

 private:
  float scale_ = 1;
  Vec2 margin_;
};

// Pictures and glyphs that were asked for and are missing, since the last call.
std::vector<std::string> takeMissing();
void reportMissing(const std::string& what);

}  // namespace engine
