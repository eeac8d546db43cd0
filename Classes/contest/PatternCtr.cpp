/*
 * Passes its own name to notBuiltYet and ignores the entry type.
 */
#include "contest/PatternCtr.h"

#include "app/NotBuiltYet.h"

void PatternCtr::initPatternLogic(int entryType) { notBuiltYet("PatternCtr::initPatternLogic"); }
