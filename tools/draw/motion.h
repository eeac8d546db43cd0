// Places, ways and shapes of things that move through the frames of an animation. `phase` runs from 0 to 1 through
// them, and what is random stays the same from frame to frame. Places are percent of the shorter side from the middle,
// y downwards, as in light.h; angles are degrees, counterclockwise from the right.
#pragma once

#include <string>
#include <vector>

#include "canvas.h"
#include "recipe.h"

struct Point {
  double x, y;
};
inline Point operator+(Point a, Point b) { return {a.x + b.x, a.y + b.y}; }
inline Point operator*(Point a, double f) { return {a.x * f, a.y * f}; }

Point towards(double degrees, double length);
Point pointOf(const Step& step, const std::string& option, Point otherwise);  // `at=X,Y`
Dice diceOf(const Step& step, uint32_t extra = 0);                            // one seed for all frames of a run

Path line(const std::vector<Point>& points);
Path spike(Point foot, Point tip, double width);  // from a broad foot to a sharp tip

// The emblem that the step names, turned clockwise about its middle.
void drawTurned(Canvas& canvas, const Box& box, const Step& step, Point at, double size, double degrees);
