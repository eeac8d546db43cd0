// The monthly sign-in calendar. Shows the hub's getSignInfo().
#pragma once

#include "app/Property.h"
#include "engine/engine.h"
#include "main/MainDelegates.h"

class SignView : public engine::Layer {
 public:
  SignView();
  void getSignAwardFinish();  // the award has been collected: shows what the hub has now
  void afterSignFinish();     // a missed day has been signed
  PROPERTY(engine::Weak<ProtocalSignView>, Delegate)
};
