// The task journal.
#pragma once

#include "app/Singleton.h"
#include "engine/Object.h"

class UserResponse;

class TaskGuideCtr : public engine::Object, public Singleton<TaskGuideCtr> {
 public:
  void initTaskGuideLogic();
  void initTaskGuideByUserResponse(const UserResponse& response);
  void taskPushRequest();
  void delayShowTaskPush() {}  // shows what was held back during a battle; nothing is yet
};
