// The rows of one tab of the message box: attacks with the offer to answer them, awards to be collected, notes.
#pragma once

#include "app/Property.h"
#include "message/MessageDelegates.h"
#include "message/MessageLogic.h"
#include "ui/ListBoxClass.h"

class MessageList : public ListBoxClass {
 public:
  MessageList();
  void show(int tab);  // from its top; again: with what has changed
  PROPERTY(Weak<ProtocolMessageLayer>, Delegate)

  void ShowItems(int index, Layer* item) override;

 private:
  void showAttack(const PlunderLog& attack, int index, Layer* item);
  void showAward(const Msg& message, int index, Layer* item);
  void addButton(const char* caption, int index, Callback<> pressed);

  int tab_ = plunderTab;
  std::vector<PlunderLog> attacks_;  // its own: the model's may change under it
  std::vector<Msg> messages_;
};
