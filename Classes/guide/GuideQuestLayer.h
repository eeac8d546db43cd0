// Lies over the game while a guide quest runs, and shows its step. In a dialogue the screen darkens, a text is typed,
// and a tap goes on. Any other step points at its target, the hole, and lets touches through only there.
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

  bool touchBegan(const Touch& touch) override;

 private:
  const QuestConfig* step() const;  // null when there is none to show
  void initGirlAndText(std::string text);
  void flushLabel(float);
  void parseArrowForceQuest(const QuestConfig& step);
  void dialogueTapped();

  Weak<GuideQuest> quest_;
  bool isDrawHole_ = true;
  CCLabelSTF* notifLabel_ = nullptr;
  std::string notifText_;
  size_t typed_ = 0;  // bytes of it
  bool textDone_ = false;
};
