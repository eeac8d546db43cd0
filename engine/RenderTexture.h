// A picture that nodes are drawn into. Transparent at first; may be used inside another one, and outside of drawing.
// Its texture is upright like any other and may outlive it.
#pragma once

#include "engine/Sprite.h"

namespace engine {

class RenderTexture : public Node {
 public:
  RenderTexture(int width, int height);

  void begin(Color4 ground = {0, 0, 0, 0});  // from here on everything is drawn into it, its corner at the window's
  void visit(Node* node);                    // between begin and end: as it would be drawn in the window
  void end();
  void setOrigin(Vec2 origin) { origin_ = origin; }  // the window point that comes to lie in its corner

  Sprite* getSprite() const { return sprite_; }  // shows the picture, its middle at this node's place
  Image pixels() const;
  bool saveJpeg(const std::string& path) const;  // a bare name goes to the writable folder
  bool savePng(const std::string& path) const;

 private:
  unsigned frameBuffer() const;  // for a moment: the caller deletes it
  Ref<Texture> texture_;
  unsigned frameBuffer_ = 0;  // between begin and end
  Vec2 origin_;
  Sprite* sprite_;
};

}  // namespace engine
