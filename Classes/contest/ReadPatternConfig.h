// The treasures and the chips that compose them. Call createPatternConfig() before a look-up.
#pragma once

#include "app/Singleton.h"
#include "data/tables/ConfigTable.h"

class PatternConfig : public ConfigRow<PatternConfig, 41> {
  COLUMN(1, int, PatternId)
  COLUMN(2, int, ResultTypeId)  // what composing yields: the id of a general, an equipment or a prop
  COLUMN(3, std::string, ResultName)
  COLUMN(4, int, ResultType)   // 1 general, 2 to 5 equipment, else a prop
  COLUMN(5, int, NeedChipNum)  // at most 6
  COLUMN(6, int, IsShow)
  COLUMN(7, int, Chip1Id)
  COLUMN(8, int, Chip2Id)
  COLUMN(9, int, Chip3Id)
  COLUMN(10, int, Chip4Id)
  COLUMN(11, int, Chip5Id)
  COLUMN(12, int, Chip6Id)

  int key() const { return PatternId; }
  int getChipIdBuyIndex(int position) const {  // from 0; outside: 0
    const int chips[] = {Chip1Id, Chip2Id, Chip3Id, Chip4Id, Chip5Id, Chip6Id};
    return position >= 0 && position < 6 ? chips[position] : 0;
  }
};

class ChipConfig : public ConfigRow<ChipConfig, 42> {
  COLUMN(1, int, ChipId)
  COLUMN(2, int, ChipType)  // 1 to 5 one of the player's cards, 6 a prop, 7 a chip of its own
  COLUMN(3, int, ChipTypeId)
  COLUMN(4, std::string, ChipName)
  COLUMN(5, std::string, ChipHeadImg)
  COLUMN(6, int, IsGetShop)  // where it can be got
  COLUMN(7, int, IsGetWar)
  COLUMN(8, int, IsGetMission)
  COLUMN(9, int, IsGetPromotion)

  int key() const { return ChipId; }
  const char* getPictureFolder() const {  // for CardsUpdateLoad
    if (ChipType < 1 || ChipType > 6) return "chips";
    return ChipType == 1 ? "generals" : ChipType == 6 ? "props" : "equipments";
  }
};

class ReadPatternConfig : public Singleton<ReadPatternConfig> {
 public:
  void createPatternConfig() {
    treasures.load();
    chips.load();
  }
  ConfigTable<PatternConfig>& getPatternConfigs() { return treasures; }
  ConfigTable<ChipConfig>& getChipConfigs() { return chips; }
  PatternConfig* getPatternConfigById(int id) const { return treasures.find(id); }
  ChipConfig* getChipConfigById(int id) const { return chips.find(id); }

 private:
  ConfigTable<PatternConfig> treasures;
  ConfigTable<ChipConfig> chips;
};
