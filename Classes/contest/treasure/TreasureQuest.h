// The guide quest that teaches composing: the player lacks one chip of a treasure, plunders it, and composes at once.
#pragma once

#include "guide/GuideQuests.h"

inline constexpr int questTreasure = 1001, questChip = 1041;
