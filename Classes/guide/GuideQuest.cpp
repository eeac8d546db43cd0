/*
 * Walks through the rows of one quest, which are fetched once at construction. An event moves it
 * on only if it equals the current row's achievement exactly; past the last row there is none, and
 * events are refused.
 */
#include "guide/GuideQuest.h"

#include "guide/GuideQuests.h"
#include "guide/ReadQuestConfig.h"
#include "team/TeamLogic.h"

GuideQuest::GuideQuest(int id) : id(id), stepRows(ReadQuestConfig::getInstance()->getQuestsWithLevel(id)) {}

const QuestConfig* GuideQuest::getStepRow() const { return rowAt(stepRows, Current); }

bool GuideQuest::onRecvEvent(const std::string& name) {
  const QuestConfig* step = getStepRow();
  if (!step || step->getAchievement() != name) return false;
  pushStepToNextOne();
  return true;
}

// The treasure quest spares a main general who wears a treasure already its last steps.
void GuideQuest::pushStepToNextOne() {
  constexpr int beforeWearing = 11, wearingSteps = 4, treasureSlot = 3;
  // From step 11 this leads to 11 + 4 + 1 = 16, so steps 12 to 15 are left out.
  if (id == guide::treasure && Current == beforeWearing &&
      TeamLogic::getInstance()->getEquipmentCardInCurTeam(0, treasureSlot))
    Current += wearingSteps;
  ++Current;
}
