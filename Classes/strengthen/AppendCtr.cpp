#include "strengthen/AppendCtr.h"

#include "app/NotBuiltYet.h"

void AppendCtr::initAppendBgView() { notBuiltYet("AppendCtr::initAppendBgView"); }
