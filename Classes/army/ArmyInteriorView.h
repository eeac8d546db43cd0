// The guild's city: five buildings that lead to its features under drifting clouds and birds, with the guild's badge,
// notice and figures.
#pragma once

#include "army/ArmyDelegates.h"
#include "army/ArmyScreen.h"

class CCLabelSTF;

class ArmyInteriorView : public ArmyScreen {
 public:
  explicit ArmyInteriorView(ProtocolArmyInteriorView* owner);
  void updataNotice();
  void onExit() override;

 private:
  void addBuildings();
  void addMorningMist();
  void AddBirdAnim();
  void AddCloudAnim();
  void addNoticePanel();

  Weak<ProtocolArmyInteriorView> delegate_;
  Sprite* cityMap_;
  CCLabelSTF* noticeLabel_ = nullptr;
};
