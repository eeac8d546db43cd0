/*
 * Moves the corners of drawn quads, in window pixels, to bend a node's picture. aim() must come
 * before each drawing, as it renews the anchor, the window size and the ancestor's effect that
 * bend() and apply() use. apply() bends the corners by the node's own effect, then passes them
 * outwards along the chain.
 */
#include "engine/Effect.h"

#include <numbers>

#include "engine/Director.h"

namespace engine {
namespace {
constexpr float pi = std::numbers::pi_v<float>;
}

void Effect::aim(const Node& node, const Warp* outer) {
  const Size size = node.getContentSize();
  anchor_ = node.toWorld({node.getAnchorPoint().x * size.width, node.getAnchorPoint().y * size.height});
  window_ = Director::get().winSize();
  outer_ = outer;
}

void Effect::apply(Renderer::Quad& quad) const {
  for (auto& vertex : quad) {
    const Vec2 point = bend({vertex.x, vertex.y});
    vertex.x = point.x, vertex.y = point.y;
  }
  if (outer_) outer_->apply(quad);
}

void Pieces::apply(Renderer::Quad& quad) const {
  act::Piece piece;
  for (size_t i = 0; i < piece.size(); ++i) piece[i] = {quad[i].x, quad[i].y};
  move_(piece, progress);
  for (size_t i = 0; i < piece.size(); ++i) quad[i].x = piece[i].x, quad[i].y = piece[i].y;
  // bend() changes nothing here; the call hands the quad to the outer effect.
  Effect::apply(quad);
}

Vec2 Effect::project(Vec2 point, float depth, Vec2 middle) const {
  const float eye = window_.height * 0.87f;  // sees the window's height at an angle of 60 degrees
  // At a window height of 1000 the eye is 870 away, and a depth of 435 doubles distances from
  // `middle`. The lower limit keeps the factor at 8 and the divisor above zero.
  return middle + (point - middle) * (eye / std::max(eye - depth, eye / 8));
}

Vec2 CardTurn::bend(Vec2 point) const {
  const float angle = (from_ + by_ * progress) * (pi / 180), across = point.x - anchor_.x;
  return project({anchor_.x + across * std::cos(angle), point.y}, across * std::sin(angle), anchor_);
}

Vec2 Ripple::bend(Vec2 point) const {
  const float within = radius_ - (point - center_).length();
  if (within <= 0) return point;
  const float strength = within / radius_, phase = 2 * pi * waves_ * progress + within / 10;
  return project(point, amplitude_ * strength * strength * std::sin(phase), {window_.width / 2, window_.height / 2});
}

}  // namespace engine
