// The places of a battle. Each side stands on two lines of three, numbered 0 to 5 from the left of its front line.
#pragma once

constexpr int gridLines = 2, gridPlaces = 3, gridSize = gridLines * gridPlaces;

// Of a member or a team's position; -1 for one that is off the grid.
template <class Placed>
int gridIndexOf(const Placed& one) {
  const int line = one.x() - 1, place = one.y() - 1;
  return line >= 0 && line < gridLines && place >= 0 && place < gridPlaces ? line * gridPlaces + place : -1;
}
