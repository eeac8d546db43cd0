// War souls attached to generals of the team.
#pragma once

#include "app/Singleton.h"
#include "engine/Object.h"

class AppendCtr : public engine::Object, public Singleton<AppendCtr> {
 public:
  void initAppendBgView();
};
