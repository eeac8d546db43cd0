#include "guide/ReadQuestConfig.h"

#include <algorithm>

#include "app/Split.h"

using engine::Rect;

namespace {

// The targets of each quest, step by step, in points of the design.
const Rect none, anywhere{0, 0, 480, 800};
const Rect campaignButton{128, 0, 72, 92}, firstCity{260, 90, 158, 128};
const Rect pickerConfirm{175, 10, 130, 56}, feedButton{187, 10, 106, 56};
// clang-format off
const std::vector<Rect> holes[] = {
    /*  1 */ {none, campaignButton, none, firstCity, none, {300, 338, 153, 86}, anywhere, anywhere, anywhere, none,
              {168, 310, 153, 86}, {284, 202, 153, 86}, {296, 214, 153, 86}, none},
    /*  2 */ {{372, 0, 72, 92}, none, {29, 350, 210, 210}, {300, 214, 153, 86}, {32, 0, 72, 92}},
    /*  3 */ {none, {106, 570, 88, 88}, {52, 372, 357, 55}, pickerConfirm},
    /*  4 */ {none, {68, 160, 104, 54}, {32, 422, 72, 72}, feedButton, anywhere, none, campaignButton,
              firstCity, {300, 338, 153, 86}},
    /*  5 */ {{168, 273, 153, 86}, {170, 309, 142, 86}},
    /*  6 */ {{210, 0, 72, 92}, {125, 500, 105, 60}, {358, 436, 90, 40}, pickerConfirm},
    /*  7 */ {{358, 349, 90, 40}, pickerConfirm},
    /*  8 */ {{358, 262, 90, 40}, pickerConfirm, campaignButton, firstCity},
    /*  9 */ {{305, 400, 104, 58}},
    /* 10 */ {{68, 160, 104, 54}, feedButton, anywhere, campaignButton, firstCity},
    /* 11 */ {{164, 87, 153, 86}, none},
    /* 12 */ {none, none, none, none, {196, 592, 88, 88}, pickerConfirm, campaignButton, firstCity},
    /* 13 */ {none, {55, 288, 88, 88}, {279, 41, 153, 86}, {270, 219, 153, 86}, {55, 148, 88, 88},
              {296, 214, 153, 86}, campaignButton, firstCity},
    /* 14 */ {none, {174, 458, 88, 88}, {164, 320, 153, 86}, {328, 504, 118, 55}, {164, 247, 153, 86},
              {44, 324, 118, 55}, none, {327, 408, 116, 53}, {62, 247, 106, 56}, {424, 718, 57, 57}, {213, 0, 72, 92},
              {125, 500, 105, 60}, {358, 176, 90, 40}, pickerConfirm, campaignButton, firstCity},
};
// clang-format on

}  // namespace

std::vector<int> QuestConfig::getQuestsBefore() const {
  std::vector<int> ids;
  for (const std::string& id : split(TriggeredQuest, '+')) ids.push_back(GetContentInt(id));
  return ids;
}

bool QuestConfig::isDialogue() const {
  const auto point = split(HeadPos, '|');
  return point.size() >= 2 && GetContentInt(point[0]) != 0 && GetContentInt(point[1]) != 0;
}

Rect QuestConfig::getRectHole() const { return ReadQuestConfig::getHoleByLevelIdStep(QuestId, QuestStep); }

std::vector<QuestConfig*> ReadQuestConfig::getQuestsWithLevel(int id) {
  std::vector<QuestConfig*> rows;
  for (QuestConfig& row : steps)
    if (row.getQuestId() == id) rows.push_back(&row);
  return rows;
}

std::vector<int> ReadQuestConfig::getAllQuestIds() {
  std::vector<int> ids;
  for (const QuestConfig& row : steps)
    if (row.getQuestId() != 0 && !std::ranges::count(ids, row.getQuestId())) ids.push_back(row.getQuestId());
  return ids;
}

Rect ReadQuestConfig::getHoleByLevelIdStep(int id, int step) {
  if (id < 1 || id > std::ssize(holes) || step < 1 || step > std::ssize(holes[id - 1])) return none;
  return holes[id - 1][step - 1];
}
