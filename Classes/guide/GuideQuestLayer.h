// Lies over the game while a guide quest runs, and shows its step. In a dialogue the screen darkens, a text is typed,
// and a tap goes on. Any other step points at its target, the hole, and lets touches through only there.
//
// A step may go wrong: a request is refused, a battle lost, a list empty. So when the hole has been tapped or switched
// off and the next step doesn't come, the overlay lets go: the player finds his own way to what the step waits for.
#pragma once

#include "app/SceneGlobals.h"

class CCLabelSTF;
class GuideQuest;
class QuestConfig;

// Bobs beside what it points at.
class QuestArrow : public Node {
 public:
  enum Side { right, left, below, above };
  static Vec2 towards(int side);  // one point that way; nothing for what is no side
  QuestArrow(int side, Vec2 position);
};

class GuideQuestLayer : public Layer {
 public:
  GuideQuestLayer();
  void setGuideQuest(GuideQuest* quest);
  void setIsDrawHole(bool draw);  // off: it shows no way, and takes every touch
  void refreshGuideQuestLayer();  // for another step
  void letGo();                   // the player finds his own way, at once

  bool touchBegan(const Touch& touch) override;

 private:
  const QuestConfig* step() const;  // null when there is none to show
  void initGirlAndText(std::string text);
  void flushLabel(float);
  void parseArrowForceQuest(const QuestConfig& step);
  void dialogueTapped();
  void waitForNextStep();

  Weak<GuideQuest> quest_;
  bool isDrawHole_ = true;
  bool hasLetGo_ = false;
  CCLabelSTF* notifLabel_ = nullptr;
  std::string notifText_;
  size_t typed_ = 0;  // bytes of it
  bool textDone_ = false;
};
