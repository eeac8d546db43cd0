// Asks the server for notices while the player is in the game.
#pragma once

#include "app/Singleton.h"
#include "engine/Node.h"

class LoadDataResponse;

class NoticeLogic : public engine::Node, public Singleton<NoticeLogic> {
 public:
  void setBNoticeInfo(const LoadDataResponse& load);  // the notice board
};
