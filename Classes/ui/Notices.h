// Whether notices scroll at the top of the game while a screen is open. Its constructor says so once; what was before
// comes back when the screen goes.
#pragma once

#include "app/SceneGlobals.h"

void hideNotices(Layer* screen);
void showNotices(Layer* screen);  // they do, whatever is below it
