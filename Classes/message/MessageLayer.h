// The message box: three tabs, each with its list from MessageLogic. A mark blinks on a tab that holds something new.
#pragma once

#include "message/MessageDelegates.h"
#include "ui/BaseLayer.h"

class CommonTabLayer;
class MessageList;

class MessageLayer : public CommonTouchLayer {
 public:
  explicit MessageLayer(int tab);
  void setDelegate(Weak<ProtocolMessageLayer> owner);
  void resetDataAndFresh(int tab);  // its list has changed
  void listFailed(int tab);         // he can tap it again
  void updateNewSign(int tab);      // the player has seen what is new there

  void onExit() override;

 private:
  void addNewSign(int tab, float x, std::initializer_list<int> types);
  void tabButtonAction(int tab);
  void showList();

  Weak<ProtocolMessageLayer> delegate_;
  int tab_;
  CommonTabLayer* tabs_;
  MessageList* list_;
  Label* emptyText_;
  Weak<Node> newSigns_[3];  // by tab
};
