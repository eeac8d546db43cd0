// The notice board, which shows what the notice logic keeps. A notice may lead to a feature.
#pragma once

#include "app/Property.h"
#include "engine/engine.h"
#include "message/MessageDelegates.h"

class PbNoticeView : public engine::Layer {
 public:
  PbNoticeView();
  PROPERTY(engine::Weak<ProtocalPbNoticeView>, Delegate)
};
