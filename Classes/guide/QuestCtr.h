// Runs the guide quests: knows which are undone, starts one when the player has its level and the quests before it,
// shows its overlay, and goes on to the next when it is finished. Features speak to it through guide/GuideQuests.h.
//
// initWithDataLoaded() switches all this on, and the game never calls it: the tutorial (NewGuideCtr) leads new players.
#pragma once

#include <set>
#include <string>
#include <vector>

#include "app/Singleton.h"
#include "engine/Callback.h"
#include "guide/GuideQuest.h"
#include "ui/OpenScreen.h"

class GuideQuestLayer;

class QuestCtr : public engine::Object, public Singleton<QuestCtr> {
 public:
  void initWithDataLoaded(const std::string& finishedQuests);  // "1|2|5"; once

  int getCurQuestId() const { return CurrentQuest ? CurrentQuest->getId() : 0; }
  GuideQuest* getCurrentQuest() const { return CurrentQuest; }
  GuideQuestLayer* getGuideQuestLayer() const;
  bool checkIsQuestFinished(int id) const;

  void startQuest(int id);  // also a special or a finished one; when the player isn't ready for it, none runs
  void onReceiveEvent(const std::string& name);

  // Some steps are told to the server before the player may take them.
  bool getIsQuestStepOn() const;                            // it has heard of the current one
  void questStepOnRequest(engine::Callback<> questStepOn);  // called when it has

 private:
  bool isEligible(int id) const;
  bool startsByItself(int id) const;
  int firstQuestDue() const;  // 0: none
  bool isGiftLevel() const;
  void prepareCurrentQuest(int id);  // 0: none
  void theQuestHasBeenFinished();
  void levelHasBeenUpped();

  bool IsInited = false;
  std::vector<int> undoneQuestIds;
  engine::Ref<GuideQuest> CurrentQuest;
  std::set<int> reportedSteps;  // of the current quest
  OpenScreen<GuideQuestLayer> overlay;
};
