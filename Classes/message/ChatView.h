// The chat screen: the lines of one channel as speech bubbles, the player's own on the right, a strip for the newest
// system message, and a bar to write in. It shows what ChatLogic holds and tells its owner what the player wants.
#pragma once

#include "app/Property.h"
#include "message/MessageDelegates.h"
#include "protos/Msg.pb.h"
#include "ui/BaseLayer.h"
#include "ui/CCLayerScroll.h"
#include "ui/InputSprite.h"

class ChatView : public CommonTouchLayer, public ChatInputDelegate {
 public:
  ChatView();
  PROPERTY(Weak<ProtocalChatView>, Delegate)
  void updateView(int added);  // the last so many lines are new
  void clearInputText() { input_->setString(""); }

  void notifyChange(int state) override;
  void onExit() override;
  bool touchBegan(const Touch& touch) override;

 private:
  void addTopBar();
  void addBottomBar();
  Sprite* addTab(const char* frame, const char* title, int channel, Vec2 position, Vec2 anchor);
  Node* genWordPop(const Msg& line);
  void showSysMsg();
  Node* genSysMsgWordPop(const std::string& text);
  void closeKeyboard();

  void sendClick();
  void exitClick();
  void chooseChannel(int channel);
  void showChannel();

  Sprite *background_, *topBar_ = nullptr, *bottomBar_ = nullptr;
  CCLayerScrollForChat* history_;
  ChatInputTTF* input_ = nullptr;
  InputSprite* inputBox_ = nullptr;
  Sprite* arrows_[2] = {};  // by channel
  Node* sysMsgBox_ = nullptr;
  int bubbles_ = 0;  // so far: they take turns in their colours
};
