#include "guide/NewGuideCtr.h"

#include "app/NotBuiltYet.h"

void NewGuideCtr::initNewGuideLayer(int mode) { notBuiltYet("NewGuideCtr::initNewGuideLayer"); }
