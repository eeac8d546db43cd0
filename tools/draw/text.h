// Chinese lettering. A style names font, size, colours and outline; lists refer to it by name.
#pragma once

#include "canvas.h"

struct Lettering {
  std::string font = "serif";  // serif, sans or brush
  double size = 25;            // pixels
  std::vector<Rgb> colours;    // top to bottom; empty: `material`
  std::string material;        // lit like metal
  double outline = 2;
  Rgb outlineColour = Rgb(0x2a0c05);
  double shadow = 2;
  double bold = 0;  // extra weight, as a share of the size
  bool vertical = false;
  bool low = false;  // at the foot of its box
};
const Lettering& lettering(const std::string& style);  // throws when there is no such style

struct Words {
  Path path;  // with its top left at 0, 0
  double w, h;
};
Words letters(const std::string& text, const Lettering& style);

// Writes in the middle of the box, smaller when the box is too small for the style's size.
void write(Canvas& canvas, const Box& box, const std::string& text, const Lettering& style);
// The picture size that the text needs, outline and shadow included.
std::pair<int, int> roomFor(const std::string& text, const Lettering& style);

Path moved(const Path& path, double x, double y, double scale = 1, double turn = 0);
