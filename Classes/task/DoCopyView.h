// The walk through a copy: an enemy stands in the way at each step. When he is beaten he falls, and the next one comes.
#pragma once

#include "app/Property.h"
#include "task/WalkScreen.h"

class DoCopyView : public WalkScreen {
 public:
  explicit DoCopyView(bool canSweep);
  PROPERTY(Weak<ProtocalDoCopyView>, Delegate)
  void updataTaskInfo();  // how far the player has come

 private:
  void addPlace();
  void showEntriesLeft(int used);
  void setNPCBody(const MISSION_ITEM& step);
  void defeat(Sprite* enemy);
  void goAhead() override;
  void goSd() override;
  void goBack() override;
  void resetCopy();
  void showReward();

  Buttons* resetButton;
  Label* entriesLeft;
  bool hasBegun = false;  // the run that is shown; before that the model may still hold the end of the last one
  Sprite* npcBody = nullptr;
  int shownStep = -1;  // whose enemy stands there
};
