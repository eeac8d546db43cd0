#include "guide/TaskGuideCtr.h"

#include "app/NotBuiltYet.h"
#include "engine/Log.h"

void TaskGuideCtr::initTaskGuideLogic() { notBuiltYet("TaskGuideCtr::initTaskGuideLogic"); }
void TaskGuideCtr::initTaskGuideByUserResponse(const UserResponse&) {
  engine::log("not built yet: TaskGuideCtr::initTaskGuideByUserResponse");  // the player hasn't asked for it
}
void TaskGuideCtr::taskPushRequest() { notBuiltYet("TaskGuideCtr::taskPushRequest"); }
