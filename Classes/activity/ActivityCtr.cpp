#include "activity/ActivityCtr.h"

#include "app/NotBuiltYet.h"

void ActivityCtr::initLogic() { notBuiltYet("ActivityCtr::initLogic"); }
