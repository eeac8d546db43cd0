// Asks the server for notices while the player is in the game, and keeps the notice board's.
#pragma once

#include "app/Property.h"
#include "app/Singleton.h"
#include "engine/Node.h"
#include "message/MessageDelegates.h"

class LoadDataResponse;

class NoticeLogic : public engine::Node, public Singleton<NoticeLogic> {
 public:
  void setNoticeSeconds(int seconds);                 // between two questions; not less than 30
  void setBNoticeInfo(const LoadDataResponse& load);  // the notice board
  int getBNoticeCount() const;
  bool isMessageBlink() const;  // the message box holds something new
  PROPERTY(engine::Weak<ProtocolNoticeLogic>, Delegate)
};
