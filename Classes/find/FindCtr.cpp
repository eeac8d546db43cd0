#include "find/FindCtr.h"

#include "app/NotBuiltYet.h"

void FindCtr::initFindLogic(int game, int entry) { notBuiltYet("FindCtr::initFindLogic"); }
