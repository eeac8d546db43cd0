// Another guild: its manifesto, its members and its figures.
#pragma once

#include "army/ArmyDelegates.h"
#include "army/ArmyScreen.h"
#include "protos/ArmyGroup.pb.h"

class ArmyList;

class ArmyJoinMemberListView : public ArmyScreen {
 public:
  // members is taken by value, so a caller can move its list in. Without mayJoin the screen has no
  // join button.
  ArmyJoinMemberListView(ProtocolArmyDirectory* owner, const ArmyGroup& guild, std::vector<MemberInfo> members,
                         bool mayJoin);

 private:
  void addManifesto(Node* panel, const std::string& text);
  void addMembers(Node* panel);
  void addRow(int index, Layer* cell);

  Weak<ProtocolArmyDirectory> delegate_;
  // Read by index in addRow, so its order is the order of the rows.
  std::vector<MemberInfo> members_;
  ArmyList* memberList_ = nullptr;
};
