// Pictures shown one after the other: blinking arrows, glowing buttons, a title that moves.
//
//   auto* arrow = AnimationLayer::create(AnimationLayer::numbered("MainLayer/jt_%02d.png", 1, 6), 0.08f);
//   place(panel, arrow, {449, 85});
#pragma once

#include "app/SceneGlobals.h"

class AnimationLayer : public Layer {
 public:
  // Plays for ever. The pictures are named as in makePicture(), each stands at `position` by its anchor.
  static AnimationLayer* create(const std::vector<std::string>& pictures, float seconds, Vec2 position = {0, 0},
                                Vec2 anchor = {0.5f, 0.5f});
  static std::vector<std::string> numbered(const char* format, int first, int last);  // "q_ani_%02d.png", 19, 23

  // The same step by step, with any nodes.
  static AnimationLayer* InitAnimationLayer() { return make<AnimationLayer>(); }
  AnimationLayer() { scheduleUpdate(); }
  // Adds one. A null node shows nothing and is passed over. Returns how many there are.
  int SetFrames(Node* node, float seconds, bool firstPassOnly = false);
  void setIsCircle(bool circle) { circle_ = circle; }  // off: plays once and ends with nothing shown
  void Play() { playing_ = true; }
  void Stop();  // back to the first one, which is shown
  void update(float dt) override;

 private:
  struct AnimationFrames {
    Ref<Node> node;
    float seconds;
    bool firstPassOnly;
  };
  bool isSkipped(const AnimationFrames& frame) const;
  bool advance();
  std::vector<AnimationFrames> frames_;
  size_t index_ = 0;
  float elapsed_ = 0;  // of the current one
  int passes_ = 0;
  bool circle_ = true, playing_ = false;
};
