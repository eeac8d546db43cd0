/*
 * Gives the features free functions in front of QuestCtr. Questions go through running() and
 * overlay(), which only peek at the controller and answer null without one; the functions below
 * turn that into 0, false or no action. Events go to the controller, which may change the step, so
 * an answer from at() holds only until the next event.
 */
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

GuideQuestLayer* overlay() {
  const QuestCtr* quests = QuestCtr::peekInstance();
  return quests ? quests->getGuideQuestLayer() : nullptr;
}

void switchHole(bool on) {
  if (overlay()) overlay()->setIsDrawHole(on);
}

}  // namespace

int currentQuest() { return running() ? running()->getId() : 0; }
bool at(int quest, int step) { return running() && running()->getId() == quest && running()->getCurrent() == step; }

bool atAny(std::initializer_list<std::pair<int, int>> questsAndSteps) {
  return std::ranges::any_of(questsAndSteps, [](const auto& moment) { return at(moment.first, moment.second); });
}

bool isFinished(int quest) {
  const QuestCtr* quests = QuestCtr::peekInstance();
  // Without a controller each quest counts as finished, so that features don't try to start
  // theirs.
  return !quests || quests->checkIsQuestFinished(quest);
}

int openLevel(int quest, int row) {
  const QuestConfig* step = ReadQuestConfig::getInstance()->getCurQuestWithLevelIdStep(quest, row);
  return step ? step->getTriggeredLv() : 0;
}

void start(int quest) { QuestCtr::getInstance()->startQuest(quest); }

bool cue(int quest, int step, const char* word, Hole hole) {
  if (!at(quest, step)) return false;
  // The hole is switched while the old step still stands; the event may bring the next one, which
  // then finds the hole as wanted.
  if (hole != Hole::asItIs) switchHole(hole == Hole::on);
  event(("AddListener(" + std::string(word) + ")").c_str());
  // Says that the step matched, not that the quest accepted the word.
  return true;
}

void cueFirst(std::initializer_list<Cue> cues, Hole hole) {
  for (const auto& [quest, step, word] : cues)
    if (cue(quest, step, word, hole)) return;
}

void event(const char* name) {
  // A running quest proves that the controller exists, so getInstance() creates none here.
  if (running()) QuestCtr::getInstance()->onReceiveEvent(name);
}

void showHole() { switchHole(true); }
void removeHole() { switchHole(false); }
void letGo() {
  if (overlay()) overlay()->letGo();
}

bool reportsFirst(int quest, int step, engine::Callback<> again) {
  // at() stands first for the same reason: it is true only if a controller exists.
  if (!at(quest, step) || QuestCtr::getInstance()->getIsQuestStepOn()) return false;
  QuestCtr::getInstance()->questStepOnRequest(std::move(again));
  return true;
}

}  // namespace guide
