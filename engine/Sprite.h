// A picture. The makers return null when there is none: callers decide what stands in for it.
#pragma once

#include "engine/Node.h"
#include "engine/Texture.h"

namespace engine {

enum class Blend {
  normal,
  additive,
  atop,    // only on what is there already, leaving its outline
  inside,  // takes the place of what is there, as far as that is opaque
};

class Sprite : public Node {
 public:
  Sprite();  // empty, size 0
  explicit Sprite(Texture* texture);
  Sprite(Texture* texture, const Rect& part);  // from the picture's top left; larger than it repeats or clamps
  explicit Sprite(SpriteFrame* frame);
  static Sprite* fromFile(const std::string& file);
  static Sprite* fromFrame(const std::string& name);

  void setTexture(Texture* texture);  // keeps size and rectangle
  Texture* getTexture() const { return texture_; }
  void setTextureRect(const Rect& part);  // sets the content size too; of a frame: from the frame's own corner
  Rect getTextureRect() const { return rect_; }
  void setFrame(SpriteFrame* frame);
  SpriteFrame* getFrame() const { return frame_; }
  void setFlipX(bool flip) { flipX_ = flip, fit(); }  // children stay where they are
  void setFlipY(bool flip) { flipY_ = flip, fit(); }
  bool isFlipX() const { return flipX_; }
  bool isFlipY() const { return flipY_; }
  void setBlend(Blend blend) { blend_ = blend; }

  void draw(Renderer& renderer) override;
  std::string describe() const override;  // the frame's or the file's name

 private:
  void fit();  // works out what draw() needs
  Ref<Texture> texture_;
  Ref<SpriteFrame> frame_;
  Rect rect_;          // as it was asked for
  Rect uv_;            // what of the texture is shown
  Transform picture_;  // from the unit square to the place of that in the node
  bool flipX_ = false, flipY_ = false;
  Blend blend_ = Blend::normal;
};

}  // namespace engine
