// What is seen when a general has been strengthened: the cards that he has consumed burst, and fly to him as sparks.
#pragma once

#include "app/SceneGlobals.h"

class actionVectorLayer;

// Over a screen of 480 × 800. `arrived` is called when the first spark reaches him; without cards, never.
actionVectorLayer* initStrengthenAnimation(Layer* screen, int cards, Callback<> arrived);
