#include "guide/GuideQuests.h"

#include "guide/GuideQuestLayer.h"
#include "guide/QuestCtr.h"
#include "guide/ReadQuestConfig.h"

// Screens call these also while the session ends: only start() may create the controller.
namespace guide {
namespace {

const GuideQuest* running() {
  const QuestCtr* quests = QuestCtr::peekInstance();
  return quests ? quests->getCurrentQuest() : nullptr;
}

void switchHole(bool on) {
  const QuestCtr* quests = QuestCtr::peekInstance();
  if (GuideQuestLayer* overlay = quests ? quests->getGuideQuestLayer() : nullptr) overlay->setIsDrawHole(on);
}

}  // namespace

int currentQuest() { return running() ? running()->getId() : 0; }
bool at(int quest, int step) { return running() && running()->getId() == quest && running()->getCurrent() == step; }

bool isFinished(int quest) {
  const QuestCtr* quests = QuestCtr::peekInstance();
  return !quests || quests->checkIsQuestFinished(quest);
}

int openLevel(int quest, int row) {
  const QuestConfig* step = ReadQuestConfig::getInstance()->getCurQuestWithLevelIdStep(quest, row);
  return step ? step->getTriggeredLv() : 0;
}

void start(int quest) { QuestCtr::getInstance()->startQuest(quest); }

bool cue(int quest, int step, const char* word, Hole hole) {
  if (!at(quest, step)) return false;
  if (hole != Hole::asItIs) switchHole(hole == Hole::on);
  event(("AddListener(" + std::string(word) + ")").c_str());
  return true;
}

void event(const char* name) {
  if (running()) QuestCtr::getInstance()->onReceiveEvent(name);
}

void showHole() { switchHole(true); }
void removeHole() { switchHole(false); }

bool reportsFirst(int quest, int step, engine::Callback<> again) {
  if (!at(quest, step) || QuestCtr::getInstance()->getIsQuestStepOn()) return false;
  QuestCtr::getInstance()->questStepOnRequest(std::move(again));
  return true;
}

}  // namespace guide
