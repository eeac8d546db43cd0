// A guild's figures on a panel of 458 × 92: level, members, siege tokens, build value, fund and city.
//
//   place(this, make<ArmyCommonView>(), {12, 12}, {0, 0});
#pragma once

#include "app/SceneGlobals.h"
#include "protos/ArmyGroup.pb.h"

class ArmyCommonView : public Layer {
 public:
  ArmyCommonView();                                 // of the own guild, always current; empty when there is none
  explicit ArmyCommonView(const ArmyGroup& guild);  // of another one

 private:
  void addFrames();
  void show(const ArmyGroup& guild);
  Node* lines_ = nullptr;
};
