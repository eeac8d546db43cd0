#include "task/TaskCtr.h"

#include "app/NotBuiltYet.h"

void TaskCtr::gotoTaskView() { notBuiltYet("TaskCtr::gotoTaskView"); }
void TaskCtr::gotoCopyListView() { notBuiltYet("TaskCtr::gotoCopyListView"); }
