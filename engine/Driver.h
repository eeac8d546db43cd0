// Drives the running scene as a player would and looks at it: the base of the test fixture and of the play scripts.
// Points are design points unless it says pixels; the caller names the transform (the game layer's scale and margins).
//
// It knows what the last frame has drawn, and therefore finds what a player sees: nothing that is hidden, transparent,
// outside the window or cut away by a clip. Step a frame before looking for something new.
#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/Director.h"
#include "engine/Node.h"

namespace engine {

class Driver : private Director::FrameCallback {
 public:
  Driver();
  ~Driver() override;
  Driver(const Driver&) = delete;

  void setDesign(float scale, Vec2 margin) { scale_ = scale, margin_ = margin; }

  // The words of a picture, so that pictures of text are found by what they say. readCaptions() takes them from a table
  // of pictures and their words; without the file there are none.
  std::function<std::string(const std::string& picture)> wordsOf;
  void readCaptions(const std::string& csvFile);

  // The topmost node whose text contains `what`, or whose picture has that name or says that; null when there is none.
  // One that shows exactly `what` goes before those that show more.
  Node* find(const std::string& what) const;
  std::vector<Node*> findAll(const std::string& what) const;
  int shownCount() const;  // all pictures and texts

  // Touches last one frame a step. tap() fails, with the reason, when nothing shows `what`, when nothing takes the
  // touch or when something else does.
  bool tap(const std::string& what, std::string* error = nullptr);
  void tap(Vec2 point);
  void drag(Vec2 from, Vec2 to, float seconds);
  void type(const std::string& text);
  std::function<void()> step;  // runs one frame; the director's by default

  Image look();                           // draws a frame and returns its picture
  bool shot(const std::string& pngPath);  // the same, saved
  // Missing pictures and glyphs, texts cut by a clip or the screen's edge, buttons that overlap. What a clip cuts in
  // the direction in which it scrolls is no fault.
  std::vector<std::string> faults() const;

 private:
  struct Seen {
    Weak<Node> node;
    Rect clip;  // in window pixels
    bool scrollsX, scrollsY;
  };
  void frameDone() override;
  Rect visiblePart(const Seen& seen) const;
  std::string shownBy(const Node& node) const;
  std::string obstacle(const Node* node) const;
  void touch(void (TouchDispatcher::*report)(int, Vec2), Vec2 pixel);
  std::vector<Seen> drawing_, seen_;  // this frame so far; the last whole one
  Image* wanted_ = nullptr;           // gets the next frame's picture
  float scale_ = 1;
  Vec2 margin_;
};

// Pictures and glyphs that were asked for and are missing, since the last call.
std::vector<std::string> takeMissing();
void reportMissing(const std::string& what);

}  // namespace engine
