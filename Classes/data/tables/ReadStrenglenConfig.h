// How cards grow: experience and prices per level and star, and how far a star and stage reach.
#pragma once

#include <map>
#include <utility>

#include "app/Singleton.h"
#include "data/tables/ConfigTable.h"

class CardEquipment;
class CardGeneral;

class StrengthenConfig : public ConfigRow<StrengthenConfig, 30> {
  COLUMN(2, int, Level)
  COLUMN(3, int, Star)
  COLUMN(4, int, UpExp)      // total experience at which the level is reached
  COLUMN(5, int, DieExp)     // what such a card gives when it is consumed
  COLUMN(6, int, CardPrice)  // what a general sells for
  COLUMN(7, int, DecomposeValue)
  COLUMN(8, int, UpRefine)      // the next level's price for equipment
  COLUMN(9, int, SellRefine)    // what selling it yields
  COLUMN(10, int, UpKnowledge)  // the same for treasures
  COLUMN(11, int, SellKnowledge)
  COLUMN(12, int, Stage)

  std::string key() const { return configKey(Level, Star); }
};

// Needs of refining. Nothing loads them.
class RefineConfig : public ConfigRow<RefineConfig, 25> {
  COLUMN(2, int, OriginalStar)
  COLUMN(3, int, CurStar)
  COLUMN(4, int, NextStar)
  COLUMN(5, int, NeedItemId)
  COLUMN(6, std::string, NeedItemName)
  COLUMN(7, int, NeedItemNum)
  COLUMN(8, int, NeedValue)
};

class ReadStrenglenConfig : public Singleton<ReadStrenglenConfig> {
 public:
  void createStrenglenConfig();

  StrengthenConfig* getStrenglenConfigByKey(const std::string& levelStar) const { return rows.find(levelStar); }
  RefineConfig* getRefineConfigByKey(const std::string& key) const { return nullptr; }

  int getCardMaxStageByStar(int star) const;                  // 0: none
  int getCardMaxLevelByStarStage(int star, int stage) const;  // equipment counts as stage 0

  bool isAtLevelCap(const CardEquipment& card) const;  // also when the table doesn't know its level

  // The two numbers of a card's experience bar, "current of needed"; equal at the level cap.
  std::pair<int, int> calExpNumData(int star, int stage, int level, int exp) const;
  std::pair<int, int> calExpNumData(const CardGeneral* card) const;

 private:
  ConfigTable<StrengthenConfig> rows;
  std::map<int, int> stageCaps;                  // by star
  std::map<std::pair<int, int>, int> levelCaps;  // by star and stage
};
