/*
 * Answers questions about the quest table and holds the screen areas that its steps point at. The
 * areas are built into holes, while the other values come from the loaded rows. Quest id and step
 * tie the two together, so steps added or moved in the table need the same change in holes. The
 * row lookups need createQuestConfig() first; getHoleByLevelIdStep() doesn't.
 */
#include "guide/ReadQuestConfig.h"

#include <algorithm>

#include "app/Split.h"

using engine::Rect;

namespace {

// The controls that the quests point at, in points of the design.
const Rect cityButton{18, 0, 72, 76}, campaignButton{111, 0, 72, 76}, copiesButton{204, 0, 72, 76};
// Given as x, y, width and height: firstCity reaches from 260 to 418 across.
const Rect firstCity{260, 120, 158, 128}, firstCase{312, 510, 110, 54}, goAhead{80, 248, 114, 54};
const Rect fightButton{310, 115, 120, 56}, listConfirm{175, 311, 130, 56}, boxButton{175, 309, 130, 56};
const Rect rewardGoOn{320, 212, 114, 56}, freeDraw{24, 270, 200, 140}, afterDefeat{305, 400, 104, 58};
const Rect secondPosition{112, 632, 80, 80}, fourthPosition{284, 632, 80, 80}, strengthenButton{34, 90, 110, 54};
const Rect weaponSlot{340, 431, 110, 44}, armourSlot{340, 329, 110, 44}, horseSlot{340, 227, 110, 44};
const Rect pickerConfirm{175, 10, 130, 56}, firstMaterial{32, 236, 72, 72}, feedButton{187, 10, 106, 56};
const Rect goAndSee{280, 125, 120, 56}, firstOpponent{108, 424, 88, 88}, victoryClose{290, 258, 120, 56};
const Rect firstChip{174, 434, 88, 88}, plunderButton{185, 262, 110, 56}, firstHolder{334, 535, 118, 55};
const Rect raidClose{180, 250, 120, 56}, composeButton{44, 295, 118, 55}, quickButton{306, 260, 120, 55};
const Rect quickConfirm{50, 250, 110, 56};
// holes copies these areas when it is initialized, and that happens in the order of declaration,
// so they have to stay above it.
const Rect none, anywhere{0, 0, 480, 800};  // the latter also where a step leads over several screens

// The targets of each quest, step by step.
// clang-format off
const std::vector<Rect> holes[] = {
    /*  1 */ {none, campaignButton, none, firstCity, none, firstCase, anywhere, anywhere, anywhere, none, goAhead,
              fightButton, rewardGoOn, none},
    /*  2 */ {anywhere, none, freeDraw, rewardGoOn, cityButton},
    /*  3 */ {none, anywhere, secondPosition, pickerConfirm},
    /*  4 */ {none, strengthenButton, firstMaterial, feedButton, none, none, anywhere, firstCity, firstCase},
    /*  5 */ {listConfirm, boxButton},
    /*  6 */ {copiesButton, none, anywhere, pickerConfirm},
    /*  7 */ {armourSlot, pickerConfirm},
    /*  8 */ {horseSlot, pickerConfirm, campaignButton, firstCity},
    /*  9 */ {afterDefeat},
    /* 10 */ {strengthenButton, feedButton, none, anywhere, firstCity},
    /* 11 */ {goAndSee, none},
    /* 12 */ {none, none, none, none, fourthPosition, pickerConfirm, campaignButton, firstCity},
    /* 13 */ {none, firstOpponent, fightButton, victoryClose, none, none, campaignButton, firstCity},
    /* 14 */ {none, firstChip, plunderButton, firstHolder, raidClose, composeButton, none, quickButton, quickConfirm,
              none, copiesButton, none, anywhere, pickerConfirm, campaignButton, firstCity},
};
// clang-format on

}  // namespace

// An id of 0 holds nothing back: getAllQuestIds() leaves 0 out, so QuestCtr takes it for finished.
std::vector<int> QuestConfig::getQuestsBefore() const {
  std::vector<int> ids;
  for (const std::string& id : split(TriggeredQuest, '+')) ids.push_back(GetContentInt(id));
  return ids;
}

bool QuestConfig::isDialogue() const {
  const auto point = split(HeadPos, '|');
  // Both coordinates must be there and differ from 0, so "0|300" is no dialogue. The size is
  // tested before the parts are read.
  return point.size() >= 2 && GetContentInt(point[0]) != 0 && GetContentInt(point[1]) != 0;
}

Rect QuestConfig::getRectHole() const { return ReadQuestConfig::getHoleByLevelIdStep(QuestId, QuestStep); }

// The pointers lead into the table, which keeps the rows.
std::vector<QuestConfig*> ReadQuestConfig::getQuestsWithLevel(int id) {
  std::vector<QuestConfig*> rows;
  for (QuestConfig& row : steps)
    if (row.getQuestId() == id) rows.push_back(&row);
  return rows;
}

std::vector<int> ReadQuestConfig::getAllQuestIds() {
  std::vector<int> ids;
  // A quest has a row for each step, so its id is taken only at the first. Rows in the order 2, 2,
  // 1 give 2, 1, and QuestCtr tries the quests in that order.
  for (const QuestConfig& row : steps)
    if (row.getQuestId() != 0 && !std::ranges::count(ids, row.getQuestId())) ids.push_back(row.getQuestId());
  return ids;
}

Rect ReadQuestConfig::getHoleByLevelIdStep(int id, int step) {
  // The id is tested before holes[id - 1] is touched. Quest 9 has one entry: step 1 gives
  // afterDefeat, step 2 gives none.
  if (id < 1 || id > std::ssize(holes) || step < 1 || step > std::ssize(holes[id - 1])) return none;
  return holes[id - 1][step - 1];
}
