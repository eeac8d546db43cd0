// Points, sizes, rectangles, colours and the affine transform of a node.
#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>

namespace engine {

struct Vec2 {
  float x = 0, y = 0;
  Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
  Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
  Vec2 operator*(float k) const { return {x * k, y * k}; }
  bool operator==(const Vec2&) const = default;
  float length() const { return std::hypot(x, y); }
};

struct Size {
  float width = 0, height = 0;
  Size operator*(float k) const { return {width * k, height * k}; }
  bool operator==(const Size&) const = default;
};

// x and y are the lower left corner, and y grows upwards. Width and height are taken to be 0 or
// more.
struct Rect {
  float x = 0, y = 0, width = 0, height = 0;
  Rect() = default;
  Rect(float x, float y, float width, float height) : x(x), y(y), width(width), height(height) {}
  Rect(Vec2 origin, Size size) : x(origin.x), y(origin.y), width(size.width), height(size.height) {}
  float right() const { return x + width; }
  float top() const { return y + height; }
  Vec2 center() const { return {x + width / 2, y + height / 2}; }
  Size size() const { return {width, height}; }
  // The edges belong to it, unlike in intersects(): boxes from 0 to 10 and from 10 to 20 both
  // contain 10 but don't intersect.
  bool contains(Vec2 p) const { return p.x >= x && p.x <= right() && p.y >= y && p.y <= top(); }
  bool intersects(const Rect& o) const { return x < o.right() && o.x < right() && y < o.top() && o.y < top(); }
  Rect intersection(const Rect& o) const;  // zero size where they don't meet
  bool operator==(const Rect&) const = default;
};

struct Color {
  uint8_t r = 255, g = 255, b = 255;
  bool operator==(const Color&) const = default;
};

struct Color4 {
  uint8_t r = 0, g = 0, b = 0, a = 255;
  bool operator==(const Color4&) const = default;
};

// x' = a·x + c·y + tx, y' = b·x + d·y + ty
struct Transform {
  float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;
  Vec2 operator*(Vec2 p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
  // (outer * inner) * p equals outer * (inner * p). With an outer scale of 2 and tx 10 and an
  // inner tx of 5, the new tx is 2 * 5 + 10 = 20.
  Transform operator*(const Transform& inner) const {  // inner first
    return {a * inner.a + c * inner.b, b * inner.a + d * inner.b,        a * inner.c + c * inner.d,
            b * inner.c + d * inner.d, a * inner.tx + c * inner.ty + tx, b * inner.tx + d * inner.ty + ty};
  }
  Transform inverse() const;            // of a singular transform: the zero transform
  Rect bounds(const Rect& rect) const;  // the upright box around the transformed rectangle
};

inline Rect Rect::intersection(const Rect& o) const {
  const float left = std::max(x, o.x), bottom = std::max(y, o.y);
  // From 0 to 10 and from 6 to 20 share 6 to 10, a width of 4. From 0 to 10 and from 15 to 20
  // would give -5, which becomes 0.
  return {left, bottom, std::max(0.f, std::min(right(), o.right()) - left),
          std::max(0.f, std::min(top(), o.top()) - bottom)};
}

inline Transform Transform::inverse() const {
  const float det = a * d - b * c;
  if (det == 0) return {0, 0, 0, 0, 0, 0};
  const float k = 1 / det;
  // For a scale of 2 with tx 10, det is 4 and the result is a scale of 0.5 with tx -5: 3 goes to
  // 16, and 16 back to 3.
  return {d * k, -b * k, -c * k, a * k, (c * ty - d * tx) * k, (b * tx - a * ty) * k};
}

inline Rect Transform::bounds(const Rect& r) const {
  // All four corners are needed, as a rotation can make any of them the outermost. A quarter turn
  // to the left takes a box of 10 x 4 at the origin to x -4, y 0, width 4, height 10.
  const Vec2 p[] = {*this * Vec2{r.x, r.y}, *this * Vec2{r.right(), r.y}, *this * Vec2{r.x, r.top()},
                    *this * Vec2{r.right(), r.top()}};
  const auto [left, right] = std::minmax({p[0].x, p[1].x, p[2].x, p[3].x});
  const auto [bottom, top] = std::minmax({p[0].y, p[1].y, p[2].y, p[3].y});
  return {left, bottom, right - left, top - bottom};
}

}  // namespace engine
