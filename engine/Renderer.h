// Collects textured quads and sends them in batches, one per run of the same texture. Nodes call it from draw(); only
// clipping is of interest to others.
#pragma once

#include <array>
#include <functional>
#include <memory>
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

  Renderer();
  ~Renderer();

  // One rectangle of a texture (u and v 0..1, v down) at `place` in the space of `transform`. No texture: plain colour.
  // `color` is a node's colour with its opacity, not premultiplied. Beyond 0..1 the texture repeats or clamps.
  void quad(const Transform& transform, const Rect& place, const Texture* texture, const Rect& uv, Color4 color,
            Blend blend = Blend::normal);
  void quads(const Texture* texture, const Quad* quads, int count, Blend blend = Blend::normal);  // in window pixels

  // Clipping, in window pixels: an inner rectangle is cut by the outer one, which holds again after it.
  // One whose contents scroll says in which directions: what it cuts there is no fault to the driver.
  struct Scrolls {
    bool x = false, y = false;
  };
  void pushClip(const Rect& rect, Scrolls scrolls);
  void pushClip(const Rect& rect) { pushClip(rect, {}); }
  void popClip();
  const Rect* clip() const { return clips_.empty() ? nullptr : &clips_.back().rect; }
  Scrolls scrolls() const { return clips_.empty() ? Scrolls() : clips_.back().scrolls; }  // of all clips in force

  // The driver looks on: told of every node before its own picture is drawn, with its clip in force.
  void watch(std::function<void(Node&)> watcher) { watcher_ = std::move(watcher); }
  void drawing(Node& node) {
    if (watcher_) watcher_(node);
  }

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

  // Frames that nobody looks at: everything runs as ever, only the window's pixels stay as they are. Render textures
  // are drawn all the same. Software rasterising would take most of the time of a headless run.
  void setWindowDrawn(bool drawn) { windowDrawn_ = drawn; }
  bool isWindowDrawn() const { return windowDrawn_; }

  // The frame: the director's business. Outside of one, render textures may still be drawn into.
  void beginFrame(Size frame, Color4 clear);
  void endFrame();
  void flush();  // draws what was collected; needed only before pixels already used are replaced
  int drawCalls() const { return drawCalls_; }  // of the last frame
  int quadCount() const { return quadCount_; }

 private:
  friend class RenderTexture;
  struct Impl;
  struct Target {
    unsigned frameBuffer = 0;  // 0: the window
    int width = 0, height = 0;
    Vec2 origin;  // the window pixel in its lower left corner
  };
  void pushTarget(const Target& target, Color4 color);  // clips and warp of the outer one wait meanwhile
  void popTarget();
  void clear(Color4 color);
  bool startQuads(const Texture* texture, Blend blend);  // false where the clip hides everything
  void add(const Quad& quad);                            // through the warp

  struct Clip {
    Rect rect;  // whole pixels
    Scrolls scrolls;
  };
  std::vector<Clip> clips_;
  std::function<void(Node&)> watcher_;
  const Warp* warp_ = nullptr;
  int drawCalls_ = 0, quadCount_ = 0;
  bool windowDrawn_ = true;
  std::unique_ptr<Impl> impl_;
};

}  // namespace engine
