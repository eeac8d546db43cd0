// The message box: plunder log 0, received messages 1, system messages 2.
#pragma once

#include "app/Singleton.h"
#include "engine/Object.h"

class MessageCtr : public engine::Object, public Singleton<MessageCtr> {
 public:
  void goMessageViewByIdx(int tab);
};
