// The table of explore: the times of day at which wine is warmed. Call createFindConfig() before a look-up.
#pragma once

#include "app/Singleton.h"
#include "data/tables/ConfigTable.h"

class WarmwineConfig : public ConfigRow<WarmwineConfig, 93> {
  COLUMN(1, int, Id)            // 1 to 4, in the order of the day
  COLUMN(2, std::string, Info)  // its hours in words
  COLUMN(4, int, StartHour)
  COLUMN(5, int, EndHour)
  COLUMN(10, int, ItemId)  // the cup, and how many of them bring more energy
  COLUMN(11, int, ItemUseNum)
  COLUMN(12, int, ItemMultiple)

  int key() const { return Id; }
};

class ReadFindConfig : public Singleton<ReadFindConfig> {
 public:
  void createFindConfig() { windows.load(); }
  ConfigTable<WarmwineConfig>& getWarmwineConfigs() { return windows; }
  WarmwineConfig* getWarmwineConfigByKey(int id) const { return windows.find(id); }

 private:
  ConfigTable<WarmwineConfig> windows;
};
