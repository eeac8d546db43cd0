// Light in the making: shapes and fields gather brightness, then a palette turns it into colours, from the faint edge
// to the hot middle. Points count in percent of the picture's shorter side, from its middle, y downwards.
#pragma once

#include <string>

#include "canvas.h"

class Light {
 public:
  explicit Light(const Box& box);

  double right() const { return box_.w / unit_ / 2; }  // the border of the picture
  double foot() const { return box_.h / unit_ / 2; }

  using Bright = std::function<double(double x, double y)>;  // 0 to 1
  void add(const Bright& bright);
  void stroke(const Path& path, double line, double brightness);
  void fill(const Path& path, double brightness);
  void bloom(double radius, double share);  // light around all that is there so far

  // `palette` is one of light.cpp, or a material. Fades out at the border of the picture, unless `open`.
  void paint(Canvas& canvas, const std::string& palette, bool open = false);

 private:
  void draw(double brightness, const std::function<void(Canvas&)>& shape);

  Box box_;
  double unit_;  // pixels
  Plane heat_;
};

double falloff(double distance, double width);  // a bell
double rise(double from, double to, double x);  // 0 before `from`, 1 after `to`, smooth between
