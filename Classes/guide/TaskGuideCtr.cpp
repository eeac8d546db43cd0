#include "guide/TaskGuideCtr.h"

#include "app/NotBuiltYet.h"
#include "engine/Log.h"

void TaskGuideCtr::initTaskGuideLogic() { notBuiltYet("TaskGuideCtr::initTaskGuideLogic"); }
// These two the player hasn't asked for.
void TaskGuideCtr::initTaskGuideByUserResponse(const UserResponse&) {
  engine::log("not built yet: TaskGuideCtr::initTaskGuideByUserResponse");
}
void TaskGuideCtr::taskPushRequest() { engine::log("not built yet: TaskGuideCtr::taskPushRequest"); }
