// The walk through a campaign case: the player's general marches through the land, meets what a step brings, and stops.
// The campaign's controller says what happens, the screen shows it and reports when it has:
//
//   walk->playAnimiMoveAndCallNet();                            // he walks; then animiStepToNet()
//   walk->playAnimiFaceEndTaskResultStep(silverMet, 200);       // he finds something; then animiEndToTaskResultStep()
//
// While he meets something the screen takes no touches.
#pragma once

#include <functional>

#include "app/Property.h"
#include "task/WalkScreen.h"

class AnimationLayer;

class DoTaskView : public WalkScreen {
 public:
  explicit DoTaskView(bool canSweep);
  PROPERTY(Weak<ProtocalDoTaskView>, Delegate)
  void updataTaskInfo();  // how far he has come

  void stopMove();
  void forgetMeeting();  // his face and his words go
  void playAnimiMoveAndCallNet();
  void playAnimiMoveAndFaceEndCallFight(int event);  // animiEndToFight()
  void playAnimiFaceEndCallFight(int event, int value);
  void playAnimiFaceEndTaskResultStep(int event, int value);
  void playAnimiTipEndTaskResultStep(int event, int value);  // the same with his words alone
  void playAnimiFaceAndEnd(int event, int value);            // animiEnd()
  void playAnimiWaitingFace();                               // nothing follows
  void playAnimiShowDrop(const std::string& rewards);        // the first of them flies to him

  void update(float dt) override;

 private:
  using Report = void (ProtocalDoTaskView::*)();
  void addLand();
  void addWanderer();
  void addEnemies();
  void addStory();
  void startMove();
  void walkThen(std::function<void()> next);
  void meet(int event, int value, Report report, bool withFaces = true);
  void showFace(const std::string& picture);
  void showTip(const std::string& text);
  void block(bool touches);
  void goAhead() override;
  void goSd() override;
  void goBack() override;

  bool isWalking = false;
  Node* land = nullptr;  // as wide as its tiles
  float tileWidth = 0;
  AnimationLayer* wanderer = nullptr;
  Sprite* shadow = nullptr;
  Weak<Sprite> face, tip;
  Weak<Node> blocker;
};
