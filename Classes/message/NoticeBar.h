// The strip of scrolling notices at the top of the game scene. Listens to the notice logic.
#pragma once

#include "app/Property.h"
#include "engine/engine.h"
#include "message/MessageDelegates.h"

class NoticeBar : public engine::Layer, public ProtocolNoticeLogic {
 public:
  NoticeBar();
  PROPERTY(engine::Weak<ProtocolNoticeBar>, Delegate)
};
