// Layers take touches; scenes hold everything that is on the stage at one time.
#pragma once

#include "engine/Node.h"
#include "engine/Touch.h"

namespace engine {

// Ignores its anchor (0.5, 0.5) for its position, but scales and turns about it. Has size 0 until init().
class Layer : public Node, public TouchHandler {
 public:
  Layer();
  virtual bool init();  // takes the window's size and switches touch off

  // On while it is in the running scene. Other priority and swallowing count from the next registration.
  void setTouchEnabled(bool enabled);
  bool isTouchEnabled() const { return touchEnabled_; }
  void setTouchPriority(int priority) { touchPriority_ = priority; }
  virtual int getTouchPriority() const { return touchPriority_; }
  void setTouchSwallows(bool swallows) { touchSwallows_ = swallows; }

  void onEnter() override;  // registers for touches before its children enter
  void onExit() override;

 private:
  int touchPriority_ = 0;
  bool touchEnabled_ = false, touchSwallows_ = true;
};

// A rectangle of one colour. Opacity starts as the colour's alpha.
class ColorLayer : public Layer {
 public:
  ColorLayer(Color4 color, Size size);
  explicit ColorLayer(Color4 color);  // the window's size
  void reset(Color4 color, Size size);
  void draw(Renderer& renderer) override;
};

class Scene : public Node {
 public:
  Scene();  // the window's size
};

}  // namespace engine
