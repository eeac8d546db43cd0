// All numbers of the signed-in player. Follows his changes while it is open.
#pragma once

#include "engine/engine.h"

class UserDetailInfoView : public engine::Layer {
 public:
  UserDetailInfoView();
};
