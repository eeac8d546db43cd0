// The tutorial: a story in sixteen steps, told over pictures of its own. It points at no real screen, and nothing in it
// changes the game. Any touch goes on: the step is reported, and shown when newGuideStepResult() brings the answer. A
// replay reports nothing and shows each step at once.
//
// NewGuideLayer.cpp has its pieces and its buttons, NewGuideLayerSteps.cpp what each step does with them.
#pragma once

#include "guide/GuideDelegates.h"
#include "ui/BaseLayer.h"
#include "ui/CommonTipBoxDelegate.h"

class GuidePanel;

class NewGuideLayer : public CommonTouchLayer, public ProtocalCommonTipBox {
 public:
  static constexpr int lastStep = 16;
  enum Ending { finished = lastStep + 1, skipped = -1, declined = -1000 };  // reported in place of a step

  NewGuideLayer(Weak<ProtocolNewGuideLayer> delegate, bool isReplay);
  void beginStep(int step);
  void newGuideStepResult(int step);  // after the last one it closes
  void removeBeautyAnimation();       // maid, skip button and mask fade away; no step does so

  bool touchBegan(const Touch&) override;
  void commonTipBoxExitHandler(Object*) override { end(declined); }

 private:
  static constexpr float tick = 0.06f;  // the pace of its animations
  enum ZOrder { backgroundZ, maskZ, panelZ, frontZ = 10, topZ = 20 };
  struct Lesson;
  static const Lesson lessons[lastStep];

  void gotoNextStep();
  void end(Ending ending);
  void after(float seconds, Callback<> call);  // unless the player goes on before

  // What the steps share
  void initEeverStep();
  std::string getTipsByStep() const;
  void changeBg(const char* picture);
  void changeOverlay(const char* picture, float fadeSeconds);
  void fadeInMask();
  void addBeautyAnimation(float delay);
  void addBigArrowAnimation(Vec2 arrow, Vec2 water);

  // What single steps show
  void showWelcome();
  void showSkipButton();
  void showGate();
  void showSpoils();
  void showCards();
  void showMaterials();
  void showStrengthened();
  void showLetter();
  void showNewGeneral();
  void showFarewell();
  void addLizi(std::initializer_list<const char*> files, std::initializer_list<Vec2> points, float delay);

  Weak<ProtocolNewGuideLayer> delegate_;
  const bool isReplay_;
  int step_ = 1;
  Sprite* background_ = nullptr;
  Sprite* mask_;               // darkens everything
  Sprite* overlay_ = nullptr;  // darkens all but what the step speaks of
  GuidePanel* panel_;
  Node *nextArrow_, *skipButton_, *bigArrow_, *water_;
  Label* figure_;  // the general's new force
  Node* stage_;    // the animations of the step that is shown
};
