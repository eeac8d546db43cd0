// The daily login award: the awards of all days, and the button that collects today's. Shows the hub's getAwardInfo().
#pragma once

#include "app/Property.h"
#include "engine/engine.h"
#include "main/MainDelegates.h"

class LoginAwardView : public engine::Layer {
 public:
  LoginAwardView();
  PROPERTY(engine::Weak<ProtocalLoginAwardView>, Delegate)
};
