// In the hall's window: the player chooses the member to whom he hands over, whom he appoints, expels or relieves.
#pragma once

#include "army/hall/JytView.h"
#include "protos/ArmyGroup.pb.h"

class ArmyList;

class JytZqSelectView : public JytBaseView {
 public:
  JytZqSelectView(ProtocalJytView* owner, int operation, int post, std::vector<MemberInfo> candidates);

 private:
  void exitJytClick() override;
  void rightJytClick();
  void addRow(int index, Layer* cell);

  int optType_, optZw_;  // a PostOperation, and the post that it fills
  std::vector<MemberInfo> candidates_;
  ArmyList* list_;
};
