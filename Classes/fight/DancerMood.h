// A dancer's pictures, on her own page and around a battle.
#pragma once

#include "app/SceneGlobals.h"
#include "protos/DancerSystem.pb.h"

Sprite* makeDancerHead(const DancerInfo& dancer);
Sprite* makeCostume(const DancerInfo& dancer, int number);              // counted from 1; null when she has no such
void addMood(Node* parent, const DancerInfo& dancer, Vec2 firstHeart);  // a row of hearts, one for two points

constexpr const char* dancerShowSetting = "WUJIISDISPLAYOPEN";  // off: no dancers before a battle
