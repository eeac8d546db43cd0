// The rewards of achievements.
#pragma once

#include "app/Singleton.h"
#include "data/tables/ConfigTable.h"

class TaskRewardConfig : public ConfigRow<TaskRewardConfig, 94> {
  COLUMN(1, int, Id)
  COLUMN(2, int, Type)               // 1 level, 2 total charge, 3 cities, 4 days of login
  COLUMN(3, int, Value)              // to reach
  COLUMN(4, std::string, AwardList)  // a reward string
  COLUMN(5, std::string, AwardExplain)
  COLUMN(6, std::string, AwardCondition)

  int key() const { return Id; }
};

class ReadTaskRewardConfig : public Singleton<ReadTaskRewardConfig> {
 public:
  void createReadTaskRewardConfig() { rewards.load(); }

  int getMaxTask() const { return rewards.size(); }
  // The key is an id or, with byPosition 1, a position.
  TaskRewardConfig* getReadTaskRewardConfigByIdx(int key, int byPosition) {
    return byPosition == 1 ? rewards.at(key) : rewards.find(key);
  }

 private:
  ConfigTable<TaskRewardConfig> rewards;
};

// Daily login awards. The client gets them from the server instead; its reader stays empty.
class LoginAwardConfig : public ConfigRow<LoginAwardConfig, 11> {
  COLUMN(1, int, Id)
  COLUMN(2, int, LastDays)
  COLUMN(3, int, Type1)
  COLUMN(4, int, CardId1)
  COLUMN(5, int, Amount1)
  COLUMN(6, int, Type2)
  COLUMN(7, int, CardId2)
  COLUMN(8, int, Amount2)
  COLUMN(9, int, Type3)
  COLUMN(10, int, CardId3)
  COLUMN(11, int, Amount3)

  int key() const { return Id; }
};

class ReadLoginAwardConfig : public Singleton<ReadLoginAwardConfig> {};
