#include "contest/MatchCtr.h"

#include "app/NotBuiltYet.h"

void MatchCtr::initMatchLogic() { notBuiltYet("MatchCtr::initMatchLogic"); }
