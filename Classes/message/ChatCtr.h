// World and guild chat.
#pragma once

#include "app/Singleton.h"
#include "engine/Object.h"

class ChatCtr : public engine::Object, public Singleton<ChatCtr> {
 public:
  void initChatView();
};
