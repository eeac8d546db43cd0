// The main city's strip of small buttons: compendium, tasks, dancers … settings. It scrolls under the finger and tells
// the city which one was tapped.
#pragma once

#include "ui/ListBoxClass.h"

struct ProtocolMainExtraList {
  virtual ~ProtocolMainExtraList() = default;
  virtual void extraClikCallback(int entry) {}         // in the order of the strip
  virtual void ChangePosInfoCallBack(int position) {}  // a ListBoxClass::Position
};

class MainExtraList : public ListBoxClass {
 public:
  explicit MainExtraList(Weak<ProtocolMainExtraList> owner);
  void setMessagesBlink(bool blink);  // there is something new in the message box

  void ShowItems(int entry, Layer* item) override;
  void ChangePosInfoCallBack(int position) override;

 private:
  void blink(float);
  void showLit(bool lit);
  Weak<ProtocolMainExtraList> owner_;
  Weak<MenuItemSprite> messagesButton_;
  bool isLit_ = false;
};
