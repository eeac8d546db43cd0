// The strip of scrolling notices at the top of the game scene.
#pragma once

#include "engine/Layer.h"

class NoticeBar : public engine::Layer {};
