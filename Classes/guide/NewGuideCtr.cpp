#include "guide/NewGuideCtr.h"

#include "engine/Log.h"

void NewGuideCtr::initNewGuideLayer(int) { engine::log("not built yet: NewGuideCtr::initNewGuideLayer"); }
