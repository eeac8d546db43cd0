// A dancer's mood as a row of hearts, one for two points.
#pragma once

#include "app/SceneGlobals.h"
#include "protos/DancerSystem.pb.h"

void addMood(Node* parent, const DancerInfo& dancer, Vec2 firstHeart);
