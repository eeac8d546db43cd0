// A picture under construction, and the operations all drawings are made of. Coordinates are pixels from the top left.
#pragma once

#include <cairo.h>

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

struct Rgb {
  double r = 0, g = 0, b = 0, a = 1;
  Rgb() = default;
  Rgb(double red, double green, double blue, double alpha = 1) : r(red), g(green), b(blue), a(alpha) {}
  Rgb(uint32_t hex, double alpha = 1)
      : r((hex >> 16 & 255) / 255.), g((hex >> 8 & 255) / 255.), b((hex & 255) / 255.), a(alpha) {}
  Rgb withAlpha(double alpha) const { return {r, g, b, alpha}; }
};
Rgb mix(const Rgb& from, const Rgb& to, double share);

struct Box {
  double x = 0, y = 0, w = 0, h = 0;
  double cx() const { return x + w / 2; }
  double cy() const { return y + h / 2; }
  double right() const { return x + w; }
  double bottom() const { return y + h; }
  double side() const { return w < h ? w : h; }
  Box inset(double dx, double dy) const { return {x + dx, y + dy, w - 2 * dx, h - 2 * dy}; }
  Box inset(double d) const { return inset(d, d); }
  Box centred(double width, double height) const { return {cx() - width / 2, cy() - height / 2, width, height}; }
};

using Path = std::function<void(cairo_t*)>;  // adds outlines to the current path

class Canvas {
 public:
  Canvas(int width, int height);
  ~Canvas();
  Canvas(const Canvas&) = delete;
  Canvas& operator=(const Canvas&) = delete;

  const int width, height;
  cairo_t* const cr;
  Box box() const { return {0, 0, double(width), double(height)}; }
  void source(const Rgb& colour);

  void fill(const Path& path, const Rgb& colour);
  void stroke(const Path& path, double line, const Rgb& colour);
  void gradient(const Path& path, const Box& box, const std::vector<Rgb>& topToBottom);
  void glow(const Path& path, double blur, const Rgb& colour, double dx = 0, double dy = 0);  // a blurred copy
  void radial(double x, double y, double radius, const std::vector<Rgb>& fromCentre);         // fills the clip
  void clipped(const Path& path, const std::function<void()>& draw);
  void blend(cairo_operator_t how, const std::function<void()>& draw);
  void add(const Canvas& other, double x = 0, double y = 0, double opacity = 1);

  // Premultiplied pixels: blue, green, red, alpha.
  uint8_t* row(int y) const;
  void eachPixel(const std::function<void(int x, int y, uint8_t* pixel)>& change);
  void save(const std::string& path) const;  // .png or .jpg

 private:
  cairo_surface_t* const surface_;
};

Path rounded(const Box& box, double radius);
Path ellipse(const Box& box);
Path polygon(std::vector<std::pair<double, double>> points);
Path starPath(double x, double y, double radius, int points = 5, double inner = 0.5, double turn = 0);

// One channel of floats, for shading.
struct Plane {
  int w, h;
  std::vector<float> v;
  Plane(int width, int height) : w(width), h(height), v(size_t(width) * height) {}
  float& at(int x, int y) { return v[size_t(y) * w + x]; }
  float at(int x, int y) const { return v[size_t(y) * w + x]; }
  void blur(double radius);
};

// Smooth noise from -1 to 1; `octaves` adds finer detail. The same seed gives the same noise.
double noise(double x, double y, int seed, int octaves = 1);
// A repeatable sequence of numbers from 0 to 1.
class Dice {
 public:
  explicit Dice(uint32_t seed) : state_(seed * 2654435761u + 12345) {}
  explicit Dice(const std::string& name);
  double operator()() { return (next() >> 8) / 16777216.; }
  double operator()(double from, double to) { return from + (to - from) * (*this)(); }
  uint32_t next() { return state_ = state_ * 1664525u + 1013904223u, state_ ^ state_ >> 15; }

 private:
  uint32_t state_;
};

constexpr double kTurn = 6.283185307179586;
