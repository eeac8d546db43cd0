// Opens the chat: the world's from the main city, the guild's over the guild's hall. While it is open it asks for new
// lines, and notices wait.
#pragma once

#include "app/Singleton.h"
#include "engine/Object.h"
#include "message/MessageDelegates.h"
#include "ui/OpenScreen.h"

class ChatView;

class ChatCtr : public engine::Object, public Singleton<ChatCtr>, public ProtocolChatLogic, public ProtocalChatView {
 public:
  void initChatView();      // in place of the current screen
  void initArmyChatView();  // over it

  // Of the model
  void chatInfoUpdate(int added) override;
  void chatAfterUpdate(int added) override;

  // Of the screen
  void chatSend(const std::string& text) override;
  void chatChannel(int channel) override;
  void exitChatView() override;
  void chatViewDismiss() override;

 private:
  void initChatViewEx(int channel);
  OpenScreen<ChatView> chatView;
  bool fromMainCity = true;
};
