#include "contest/WarCtr.h"

#include "app/NotBuiltYet.h"

void WarCtr::gotoWarView() { notBuiltYet("WarCtr::gotoWarView"); }
void WarCtr::initGetSalaryView(int kind) { notBuiltYet("WarCtr::initGetSalaryView"); }
