// Sky lanterns: the night sky with the lantern that is up, what it carries, and the buttons. Texts and buttons follow
// FindLogic at each refresh; what happens in the sky is up to the controller, after the refresh.
#pragma once

#include <array>

#include "find/FindPanel.h"

class Buttons;

class KMDLayer : public FindPanel {
 public:
  static constexpr DailyId game = dailyLantern;
  explicit KMDLayer(Weak<ProtocolKMDLayer> delegate);
  void resetDataAndFresh() override;

  // The sky (KMDLayerAnimations.cpp). `lastAward` is what the lantern carried before it was to fly higher.
  void startPlayKmdAnimi();            // it is lit, then sways; the best kind brings fireworks
  void startPlayPaceUpAndDownAnimi();  // it sways
  void playKmdNameAnimi();
  // These two end with a message, which would hide them if it came earlier.
  void successPlayKmdAnimi(const std::string& lastAward, const std::string& message);
  void failedPlayKmdAnimi(const std::string& lastAward);
  void stopAllAnimi();  // the sky is empty

 private:
  static constexpr Vec2 lanternSpot{240, 478};
  static constexpr char bestKind = 'c';
  static int awardCount();            // of those that are shown
  static Vec2 awardPoint(int index);  // the middle of its slot, on the background

  void addControls();
  void setKind(int colour);
  void showAwards();

  void animiStep(int step);
  void showIgnition(int frame, int opacity);  // 1 to 6; 0: none
  void animiFlyFailStep();
  void getMultiNum(const std::string& lastAward);
  void startPlayYhAnimi();
  void tellLater(float seconds, const std::string& message);

  Weak<ProtocolKMDLayer> delegate;
  Label *countLabel, *feeLabel, *nameLabel;
  BitmapLabel* freeCount;
  Node *background, *goldIcon, *hints, *awardPanel, *namePlate;
  Buttons *flyButton, *moreButton, *collectButton, *highFlyButton;

  char kind = 0;         // of lantern, as its pictures name it
  Node* curLanternAnim;  // burning
  Sprite* curLantern;    // still, while it is lit and while it goes out
  std::array<Node*, 6> igniteFrames;
  Node *dimLayer, *failMark, *effectLayer, *fireworksLayer;
};
