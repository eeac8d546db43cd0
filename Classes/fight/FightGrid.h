// The places of a battle. Each side stands on two lines of three, numbered 0 to 5 from the left of its front line.
#pragma once

constexpr int gridLines = 2, gridPlaces = 3, gridSize = gridLines * gridPlaces;

// Of a member or a team's position; -1 for one that is off the grid.
template <class Placed>
int gridIndexOf(const Placed& one) {
  const int line = one.x(), place = one.y();  // from 1
  return line >= 1 && line <= gridLines && place >= 1 && place <= gridPlaces ? (line - 1) * gridPlaces + place - 1 : -1;
}
