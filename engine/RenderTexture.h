// A picture that nodes are drawn into. Transparent at first; may be used inside another one.
#pragma once

#include "engine/Sprite.h"

namespace engine {

class RenderTexture : public Node {
 public:
  RenderTexture(int width, int height);
  ~RenderTexture() override;

  void begin();                        // from here on everything is drawn into it, its corner at the window's
  void begin(Color4 clear);
  void visit(Node* node);              // between begin and end: as it would be drawn in the window
  void end();
  void setOrigin(Vec2 origin) { origin_ = origin; }  // the window point that comes to lie in its corner

  Sprite* getSprite() const { return sprite_; }  // shows the picture; a child of this node
  Image pixels() const;
  bool saveJpeg(const std::string& path) const;  // a bare name goes to the writable folder
  bool savePng(const std::string& path) const;

 private:
  int width_, height_;
  unsigned frameBuffer_ = 0;
  Vec2 origin_;
  Sprite* sprite_;
};

}  // namespace engine
