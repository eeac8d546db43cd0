// Effects of a second with which a screen changes. Nothing plays them.
#pragma once

#include "app/SceneGlobals.h"

// Distorts a node, or a picture of the whole scene that lies over it meanwhile; `then` is called afterwards. Numbers:
//   tiles that vanish: 0 downwards, 10 to the upper right, 13 to the lower left
//   waves: 1 flat, 2 in depth, 3 of tiles in depth, 6 a ripple, 7 liquid
//   4 a turn about the upright axis, 5 a lens, 8 a twirl, 9 shuffled tiles, 11 a turned page, 12 split columns
// Others do nothing.
void playCartoon(int effect, Node* node, Callback<> then = {}, bool ofTheScene = false);
