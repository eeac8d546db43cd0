#include "strengthen/StrengthenCtr.h"

#include "app/NotBuiltYet.h"

void StrengthenCtr::initStrengthenLogicNull() { notBuiltYet("StrengthenCtr::initStrengthenLogicNull"); }
