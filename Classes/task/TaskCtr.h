// The campaign: cities, cases, copies.
#pragma once

#include "app/Singleton.h"
#include "engine/Object.h"

class TaskCtr : public engine::Object, public Singleton<TaskCtr> {
 public:
  void gotoTaskView();
  void gotoCopyListView();
};
