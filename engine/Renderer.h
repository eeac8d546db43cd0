// Collects textured quads and sends them in batches, one per run of the same texture and blending. Nodes call it from
// draw(); only clipping is of interest to others.
#pragma once

#include <array>
#include <vector>

#include "engine/Geometry.h"
#include "engine/Sprite.h"

namespace engine {

class Renderer {
 public:
  struct Vertex {
    float x, y, u, v;
    Color4 color;  // premultiplied
  };
  using Quad = std::array<Vertex, 4>;  // bottom left, bottom right, top left, top right

  // One rectangle of a texture (u and v 0..1, v down) at `place` in the space of `transform`. No texture: plain colour.
  void quad(const Transform& transform, const Rect& place, const Texture* texture, const Rect& uv, Color4 color,
            Blend blend = Blend::normal);
  void quads(const Texture* texture, const Quad* quads, int count, Blend blend = Blend::normal);  // in window pixels

  // Clipping, in window pixels: an inner rectangle is cut by the outer one, which holds again after it.
  void pushClip(const Rect& rect);
  void popClip();
  const Rect* clip() const { return clips_.empty() ? nullptr : &clips_.back(); }

  // Moves every vertex drawn while it is set: card turns, ripples.
  class Warp {
   public:
    virtual ~Warp() = default;
    virtual void apply(Quad& quad) const = 0;
    virtual int columns() const { return 1; }  // into how many pieces a quad is cut first
    virtual int rows() const { return 1; }
  };
  const Warp* warp() const { return warp_; }
  void setWarp(const Warp* warp) { warp_ = warp; }

  // The frame: the director's and the render textures' business.
  void beginFrame(Size frame, Color4 clear);
  void endFrame();
  void flush();
  int drawCalls() const { return drawCalls_; }  // of the last frame
  int quadCount() const { return quadCount_; }

 private:
  friend class RenderTexture;
  struct Impl;
  std::vector<Rect> clips_;
  const Warp* warp_ = nullptr;
  int drawCalls_ = 0, quadCount_ = 0;
  std::shared_ptr<Impl> impl_;
};

}  // namespace engine
