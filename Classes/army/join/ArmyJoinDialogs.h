// The dialogs on the way into a guild. Each closes itself by its buttons.
#pragma once

#include "army/ArmyDelegates.h"
#include "army/ArmyScreen.h"

// The first six of ArmyLogic's badges; one is marked.
class BadgeSelectDialogView : public ArmyDialog {
 public:
  explicit BadgeSelectDialogView(Weak<ProtocolArmyDirectory> owner);

 private:
  void addBadges(Node* area);
  void OneBadgeClick(int index);
  Sprite* selectIcon_ = nullptr;
  int selectIdx_ = -1;
};

// What founding costs.
class BadgeSelectConfirmDialog : public ArmyDialog {
 public:
  explicit BadgeSelectConfirmDialog(Weak<ProtocolArmyDirectory> owner);
};

// The words of an application.
class ArmyJoinMsgView : public Layer {
 public:
  ArmyJoinMsgView(Weak<ProtocolArmyDirectory> owner, int64_t guild);  // the player's own, to be changed and sent
  explicit ArmyJoinMsgView(const std::string& message);               // an applicant's, to be read
  void setMsg(const std::string& text);

 private:
  Node* addBox(const std::string& title, Callback<MenuItem*> textTapped);  // returns the ground of its buttons
  void close() { removeFromParent(); }
  CCLabelSTF* label_ = nullptr;
  std::string message_;
};
