// What makes shapes look solid: a material lit from the top left, with an outline and a shadow.
#pragma once

#include "canvas.h"

// A material is the colours it takes from its darkest edge to its brightest.
struct Tone {
  std::vector<Rgb> ramp;
  Rgb at(double light) const;  // 0 to 1
  Rgb middle() const { return at(0.5); }
};

const Tone& tone(const std::string& name);  // throws when there is no such material
bool isTone(const std::string& name);

struct Relief {
  const Tone* material = nullptr;
  double depth = 2.5;      // how far the bevel reaches in
  double outline = 1.2;    // dark line around, 0 for none
  double shadow = 2.5;     // blur of the shadow below, 0 for none
  double gradient = 0.16;  // how much lighter the top is than the foot
  Rgb outlineColour = Rgb(0x1c0a06, 0.9);
  double grow = 0;  // makes the shape fatter on every side
};
void solid(Canvas& canvas, const Path& path, const Relief& relief);

// The same shape as a line of some width.
void solidLine(Canvas& canvas, const Path& path, double width, const Relief& relief);
