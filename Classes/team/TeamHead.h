// A position's head in a strip: the general in the frame of his stars, an empty frame, or a lock.
#pragma once

#include "app/SceneGlobals.h"
#include "team/ViewData.h"

// `openLevel` is above 0 while the position is locked; only the first such position says so.
Sprite* makeTeamHead(const HeroDataForView* hero, int openLevel, bool isFirstLocked);
void addOpenLevel(Node* lock, int openLevel, float fontSize = 20);  // "20级 开启"
void addPlus(Node* frame);                                          // of an empty place that a tap fills
