// Bends what a node and its children draw, for a card turn or a ripple. Private to the engine.
#pragma once

#include "engine/Renderer.h"

namespace engine {

class Effect : public Renderer::Warp {
 public:
  virtual void aim(const Node& node) {}  // before each drawing
  virtual bool ignoresAncestors() const { return false; }  // the node's place and scale are window pixels
  void apply(Renderer::Quad& quad) const final {
    for (auto& vertex : quad) {
      const Vec2 point = bend({vertex.x, vertex.y});
      vertex.x = point.x, vertex.y = point.y;
    }
    if (outer) outer->apply(quad);
  }

  const Effect* outer = nullptr;  // that of an ancestor, while drawing

 protected:
  virtual Vec2 bend(Vec2 point) const = 0;
};

}  // namespace engine
