#include "guide/NewGuideCtr.h"

#include "engine/Log.h"

void NewGuideCtr::initNewGuideLayer(int) { engine::log("not built yet: NewGuideCtr::initNewGuideLayer"); }
void NewGuideCtr::initNewGuideOpenFunLayer(int, int) {
  engine::log("not built yet: NewGuideCtr::initNewGuideOpenFunLayer");
}
