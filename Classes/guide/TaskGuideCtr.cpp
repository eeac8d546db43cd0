#include "guide/TaskGuideCtr.h"

#include "app/NotBuiltYet.h"

void TaskGuideCtr::initTaskGuideLogic() { notBuiltYet("TaskGuideCtr::initTaskGuideLogic"); }
void TaskGuideCtr::initTaskGuideByUserResponse(const UserResponse& response) { notBuiltYet("TaskGuideCtr::initTaskGuideByUserResponse"); }
void TaskGuideCtr::taskPushRequest() { notBuiltYet("TaskGuideCtr::taskPushRequest"); }
