#include "dancer/WujiCtr.h"

#include "app/NotBuiltYet.h"

void WujiCtr::initWujiLogic() { notBuiltYet("WujiCtr::initWujiLogic"); }
