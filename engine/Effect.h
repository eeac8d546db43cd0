// Bends what a node and its children draw. Private to the engine: the actions turnCard and ripple put effects on nodes.
#pragma once

#include "engine/Actions.h"
#include "engine/Renderer.h"

namespace engine {

class Effect : public Renderer::Warp {
 public:
  float progress = 0;                                      // 0..1
  virtual bool lasts() const { return false; }             // after its action, as it stands then
  virtual bool ignoresAncestors() const { return false; }  // the node's own place and scale are window pixels

  void aim(const Node& node, const Warp* outer);  // before each drawing; `outer` is the effect of an ancestor
  const Warp* outer() const { return outer_; }
  void apply(Renderer::Quad& quad) const override;

 protected:
  virtual Vec2 bend(Vec2 point) const = 0;  // window pixels
  // Where a point `depth` nearer to the eye appears, seen straight at `middle`.
  Vec2 project(Vec2 point, float depth, Vec2 middle) const;
  Vec2 anchor_;  // of the node
  Size window_;

 private:
  const Warp* outer_ = nullptr;
};

// Turns about the upright axis through the anchor.
class CardTurn final : public Effect {
 public:
  CardTurn(float from, float by) : from_(from), by_(by) {}
  bool lasts() const override { return true; }
  int columns() const override { return 8; }  // textures are stretched evenly within a piece
  int rows() const override { return 8; }

 private:
  Vec2 bend(Vec2 point) const override;
  float from_, by_;  // degrees
};

// Waves that run towards `center` and grow on their way.
class Ripple final : public Effect {
 public:
  Ripple(Vec2 center, float radius, float waves, float amplitude, int columns, int rows)
      : center_(center), radius_(radius), waves_(waves), amplitude_(amplitude), columns_(columns), rows_(rows) {}
  bool ignoresAncestors() const override { return true; }
  int columns() const override { return columns_; }
  int rows() const override { return rows_; }

 private:
  Vec2 bend(Vec2 point) const override;
  Vec2 center_;
  float radius_, waves_, amplitude_;
  int columns_, rows_;
};

// As a function says.
class Pieces final : public Effect {
 public:
  using Move = std::function<void(act::Piece&, float)>;
  Pieces(int columns, int rows, Move move) : columns_(columns), rows_(rows), move_(std::move(move)) {}
  int columns() const override { return columns_; }
  int rows() const override { return rows_; }
  void apply(Renderer::Quad& quad) const override;

 private:
  Vec2 bend(Vec2 point) const override { return point; }
  int columns_, rows_;
  Move move_;
};

}  // namespace engine
