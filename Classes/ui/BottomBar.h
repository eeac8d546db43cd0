// Whether the bottom bar is there while a screen or pop-up is. It says so once, or its controller does:
//
//   hideBottomBar(this);
//
// Of those on the stage the latest to come decides, and without any the bar is shown: nobody gives it back. The wish is
// a child of the screen, so one that removes all its children says it again.
#pragma once

#include "engine/Node.h"

// Null is no screen and wishes nothing. A screen's second wish replaces its first.
void hideBottomBar(engine::Node* screen);
void showBottomBar(engine::Node* screen);  // whatever is below it
