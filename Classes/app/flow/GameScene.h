// The scene of the game itself: fills the nodes of SceneGlobals.h and empties them again.
#pragma once

#include "app/SceneGlobals.h"

void buildGameScene();  // background, middle layer and bottom bar; tests of screens start with it
void releaseGameScene();
