// Emblems: small pictures made of a few solid shapes each, read from a list.
//
//   emblem NAME
//     MATERIAL PATH          a filled shape
//     MATERIAL/WIDTH PATH    a line
//
// Paths are written in a square of 100 by 100, y down, with the letters M L H V C Q Z (small letters: relative) and
//   O X Y RX [RY]    an ellipse          R X Y W H RADIUS   a rounded rectangle
//   S X Y R N INNER  a star of N points
// `mirror` before a path adds its mirror image about x = 50. `#rrggbb` or `#rrggbbaa` as material is a flat colour.
#pragma once

#include "canvas.h"

void loadEmblems(const std::string& list);  // once, before any drawing
// `tint` replaces the material of all shapes, `cloth` only that of clothes.
void drawEmblem(Canvas& canvas, const Box& box, const std::string& name, const std::string& tint = "",
                const std::string& cloth = "");
Path emblemPath(const std::string& name, const Box& box);  // all filled shapes as one outline
Path readPath(const std::string& text);
