// Lacquer, paper and gold: the surfaces that every screen is built of.
#pragma once

#include "canvas.h"
#include "relief.h"

void lacquer(Canvas& canvas, const Path& path, const Box& box, const Tone& colour, bool clouds = true);
void paper(Canvas& canvas, const Path& path, const Box& box, const Rgb& colour, double age = 1);
void silk(Canvas& canvas, const Path& path, const Box& box, const Tone& colour);  // woven, with a faint pattern
void rim(Canvas& canvas, const Box& box, double radius, double width, const std::string& material = "gold");
void corners(Canvas& canvas, const Box& box, double size, const std::string& material = "gold");
// The colour that stands for a number of stars: white, green, blue, purple, orange, azure, red, gold.
const Tone& starTone(int stars);
