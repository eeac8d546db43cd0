// The steps of the guide quests, a row each.
#pragma once

#include "app/Singleton.h"
#include "data/tables/ConfigTable.h"
#include "engine/Geometry.h"

class QuestConfig : public ConfigRow<QuestConfig, 70> {
  COLUMN(1, int, QuestId)
  COLUMN(2, int, QuestStep)               // from 1
  COLUMN(3, int, QuestType)               // only 1 ever starts
  COLUMN(4, int, TriggeredLv)             // the player level that it needs
  COLUMN(5, std::string, TriggeredQuest)  // and the quests: "3+5"
  COLUMN(6, std::string, Achievement)     // the event that the step waits for
  COLUMN(7, int, Anchor)                  // 1: the arrow counts from the right edge
  COLUMN(8, int, SpecialTrig)             // 1: only its feature starts it
  COLUMN(9, int, TypeArrow)               // a QuestArrow::Side
  COLUMN(11, std::string, HeadPos)        // "x|y"
  COLUMN(12, std::string, NotifText)

  std::string key() const { return configKey(QuestId, QuestStep); }
  std::vector<int> getQuestsBefore() const;
  bool isDialogue() const;  // somebody speaks; any other step has a target
  engine::Rect getRectHole() const;
};

class ReadQuestConfig : public Singleton<ReadQuestConfig> {
 public:
  void createQuestConfig() { steps.load(); }

  QuestConfig* getCurQuestWithLevelIdStep(int id, int step) const { return steps.find(configKey(id, step)); }
  std::vector<QuestConfig*> getQuestsWithLevel(int id);  // all steps of a quest
  std::vector<int> getAllQuestIds();                     // in the table's order

  // Where a step's target lies on the screen; empty when it has none. These are built in.
  static engine::Rect getHoleByLevelIdStep(int id, int step);

 private:
  ConfigTable<QuestConfig> steps;
};
