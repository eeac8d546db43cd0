/*
 * Keeps the ids of the undone quests and at most one running quest. initWithDataLoaded() fills the
 * list and starts what is due; after that, events either refresh the overlay or finish the quest,
 * which strikes its id and may start the next. Starts and stops go through prepareCurrentQuest(),
 * which keeps quest, reported steps and overlay in line. Until the list is filled, any id counts
 * as finished.
 */
#include "guide/QuestCtr.h"

#include "app/Split.h"
#include "data/hub/CCDataCenter.h"
#include "data/Player.h"
#include "guide/GuideQuestLayer.h"
#include "guide/GuideQuests.h"
#include "guide/ReadQuestConfig.h"
#include "net/Request.h"
#include "protos/User.pb.h"
#include "ui/Layout.h"

namespace {

constexpr int lastRecordedQuest = 14, firstRecordType = 100;

const QuestConfig* firstRowOf(int id) { return ReadQuestConfig::getInstance()->getCurQuestWithLevelIdStep(id, 1); }

}  // namespace

void QuestCtr::initWithDataLoaded(const std::string& finishedQuests) {
  // A second call stops here, so progress isn't reset and the observer isn't added twice.
  if (std::exchange(IsInited, true)) return;
  undoneQuestIds = ReadQuestConfig::getInstance()->getAllQuestIds();
  for (const std::string& id : split(finishedQuests, '|')) std::erase(undoneQuestIds, GetContentInt(id));

  if (const int due = firstQuestDue())
    prepareCurrentQuest(due);
  else if (!checkIsQuestFinished(guide::companion) && isGiftLevel())
    startQuest(guide::companion);
  EventHub::getInstance()->addObserver(this, &QuestCtr::levelHasBeenUpped, "PLAYER_LEVEL_UP_SHOW");
}

GuideQuestLayer* QuestCtr::getGuideQuestLayer() const { return overlay; }

// ---- Which quest is due

bool QuestCtr::checkIsQuestFinished(int id) const { return !std::ranges::count(undoneQuestIds, id); }

// Doesn't ask whether the quest itself is done, which lets startQuest() repeat one. Only the row
// of step 1 counts.
bool QuestCtr::isEligible(int id) const {
  const QuestConfig* row = firstRowOf(id);
  return row && row->getQuestType() == 1 && Player::getInstance()->getLevel() >= row->getTriggeredLv() &&
         std::ranges::all_of(row->getQuestsBefore(), [this](int before) { return checkIsQuestFinished(before); });
}

bool QuestCtr::startsByItself(int id) const {
  // isEligible() has to come before the last test, as it makes sure that the row exists.
  return !checkIsQuestFinished(id) && isEligible(id) && firstRowOf(id)->getSpecialTrig() != 1;
}

int QuestCtr::firstQuestDue() const {
  const auto due = std::ranges::find_if(undoneQuestIds, [this](int id) { return startsByItself(id); });
  return due == undoneQuestIds.end() ? 0 : *due;
}

bool QuestCtr::isGiftLevel() const {
  const QuestConfig* row = firstRowOf(guide::companion);
  // Exactly this level, not any above it.
  return row && Player::getInstance()->getLevel() == row->getTriggeredLv();
}

// A quest that runs begins anew.
void QuestCtr::levelHasBeenUpped() {
  if (isGiftLevel()) return startQuest(guide::companion);
  const int id = CurrentQuest ? getCurQuestId() : firstQuestDue();
  prepareCurrentQuest(startsByItself(id) ? id : 0);
}

// ---- A quest from its start to its end

void QuestCtr::startQuest(int id) { prepareCurrentQuest(isEligible(id) ? id : 0); }

void QuestCtr::prepareCurrentQuest(int id) {
  CurrentQuest = id ? make<GuideQuest>(id) : nullptr;
  // Step numbers are counted within a quest, so an old entry would pass for a step of the new one.
  reportedSteps.clear();
  if (!CurrentQuest) return overlay.close();

  if (id > 0 && id <= lastRecordedQuest)
    CCDataCenter::getInstance()->recordUserGameStepRequest(firstRecordType + id, "");
  if (!overlay) overlay = place(g_gameLayer, make<GuideQuestLayer>(), {0, 0}, 100);
  overlay->setGuideQuest(CurrentQuest);
}

void QuestCtr::onReceiveEvent(const std::string& name) {
  if (!CurrentQuest || !CurrentQuest->onRecvEvent(name)) return;
  if (CurrentQuest->getIsFinished())
    theQuestHasBeenFinished();
  else if (overlay)
    overlay->refreshGuideQuestLayer();
}

// Only the very next one follows at once. Any other waits for its feature or for a new level.
void QuestCtr::theQuestHasBeenFinished() {
  // Read first, since prepareCurrentQuest() replaces the quest. The test below keeps id + 1 from
  // overflowing.
  const int id = getCurQuestId();
  std::erase(undoneQuestIds, id);
  const int next = id < std::numeric_limits<int>::max() ? id + 1 : 0;
  prepareCurrentQuest(startsByItself(next) ? next : 0);
}

// ---- The step report

bool QuestCtr::getIsQuestStepOn() const { return CurrentQuest && reportedSteps.contains(CurrentQuest->getCurrent()); }

void QuestCtr::questStepOnRequest(Callback<> questStepOn) {
  if (!CurrentQuest) return;
  UserRequest message;
  message.set_newplayerstep(getCurQuestId());
  // The step is noted when the request goes out, as the quest may have moved on when the answer
  // comes.
  request(cmd::guideQuestStep, message, CurrentQuest.get(), [this, step = CurrentQuest->getCurrent(), questStepOn] {
    reportedSteps.insert(step);
    questStepOn();
  });
}
