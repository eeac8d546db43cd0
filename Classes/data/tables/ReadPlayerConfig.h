// What each player level gives, the levels at which features open, and the parts of random nicknames.
#pragma once

#include "app/Singleton.h"
#include "data/tables/ConfigTable.h"

class PlayerConfig : public ConfigRow<PlayerConfig, 10> {
  COLUMN(1, int, Level)
  COLUMN(2, int, Exp)  // total at which the level begins
  COLUMN(3, int, EnergyMax)
  COLUMN(4, int, CourageMax)
  COLUMN(5, int, WarTimeMax)
  COLUMN(6, int, UnlockSlot)
  COLUMN(7, std::string, UnlockFb)
  COLUMN(8, int, CoinReward)
  COLUMN(9, int, GoldReward)
  COLUMN(10, std::string, UnlockStory)
  COLUMN(11, int, CardMax)
  COLUMN(12, int, IntervalSecond)  // per regenerated point of energy
  COLUMN(13, int, EnertyReward)
  COLUMN(14, int, Zdl)  // combat power

  int key() const { return Level; }
};

class OpenLevelConfig : public ConfigRow<OpenLevelConfig, 83> {
  COLUMN(2, std::string, Name)
  COLUMN(3, int, OpenLevel)

  std::string key() const { return Name; }
};

class NickNameConfig : public ConfigRow<NickNameConfig, 98> {
  COLUMN(1, int, Id)
  COLUMN(2, std::string, SuperName)
  COLUMN(3, std::string, Name)
};

class ReadPlayerConfig : public Singleton<ReadPlayerConfig> {
 public:
  void createPlayerConfig();

  PlayerConfig* getPlayerConfigByLevel(int level) const { return levels.find(level); }
  int getMaxLevel() const { return MaxLevel; }  // that of the last row

  // The level at which a feature opens; -1 (no row) means that it is open.
  int getOpenLevelByKey(const std::string& feature) const;
  int getOpenLevelByIdx(int feature) const;  // 0..18, in the order of the .cpp's list

  // Random names draw below the count; the first row is never given out.
  int getNameCount() const { return names.size(); }
  std::string getSuperNameByIdx(int index);
  std::string getNameByIdx(int index);
  std::string getRandomName();  // a surname and a given name; either may be missing

 private:
  ConfigTable<PlayerConfig> levels;
  ConfigTable<OpenLevelConfig> features;
  ConfigTable<NickNameConfig> names;
  int MaxLevel = 0;
};
