// The campaign's tables: cities, their cases, the stories, the copies. Call createTaskConfig() before a look-up; what
// no row answers is null or 0.
#pragma once

#include <array>

#include "app/Singleton.h"
#include "data/tables/ConfigTable.h"

class TaskConfig : public ConfigRow<TaskConfig, 53> {
  COLUMN(2, int, Pid)  // the city's number on the campaign's way, from 1
  COLUMN(3, std::string, Name)
  COLUMN(4, std::string, BgImg)       // behind the walk; pictures lie in "task"
  COLUMN(5, std::string, HeadImgDis)  // the city while it is locked
  COLUMN(6, std::string, HeadImg)
  COLUMN(7, int, Direct)  // not 0: the picture is mirrored
  COLUMN(8, int, NeedLevel)
  COLUMN(9, int, NeedGrade)  // of the player's war standing
  COLUMN(10, int, ItemNumb)  // cases, numbered from 1

  int key() const { return Pid; }
};

class TaskItemConfig : public ConfigRow<TaskItemConfig, 54> {
  COLUMN(2, int, Pid)  // its city
  COLUMN(3, int, No)
  COLUMN(4, std::string, Name)
  COLUMN(5, int, PlotId)  // the story before it, and its lines
  COLUMN(6, int, PlotNumb)
  COLUMN(7, int, SegNumb)  // steps
  COLUMN(8, int, SubTl)    // what a step costs and brings
  COLUMN(9, int, AddExp)
  COLUMN(10, int, AddCoin)
  COLUMN(17, std::string, BossImg)
  COLUMN(21, int, FightBg)
  COLUMN(22, std::string, StepForNpc)  // where enemies stand: "3_30001|7_30003", the numbers before "_"
  COLUMN(23, int, InPlotId)            // its first line shows during the walk
  COLUMN(25, int, AfPlotId)            // the story after it
  COLUMN(26, int, AfPlotNumb)
  COLUMN(27, std::string, DrInfo)  // what it may bring, as a reward string

  TaskItemConfig() { setFightBg(2); }
  std::string key() const { return configKey(Pid, No); }
};

// One line of a story.
class PlotConfig : public ConfigRow<PlotConfig, 52> {
  COLUMN(2, int, PlotId)
  COLUMN(3, int, No)  // from 1
  COLUMN(4, std::string, Name)
  COLUMN(5, std::string, BodyImg)  // in "generals"
  COLUMN(6, std::string, Word)

  std::string key() const { return configKey(PlotId, No); }
};

class CopyConfig : public ConfigRow<CopyConfig, 56> {
  COLUMN(1, int, Id)
  COLUMN(2, std::string, Name)
  COLUMN(3, std::string, BgImg)
  COLUMN(5, int, NeedLevel)
  COLUMN(7, int, OpenDate)   // 0: every day; else one weekday, 1 Monday to 7 Sunday
  COLUMN(8, int, LimtTimes)  // runs a day
  COLUMN(9, int, SubTl)
  COLUMN(10, int, AddExp)
  COLUMN(13, int, SegNumb)
  COLUMN(18, int, FightBg)
  COLUMN(19, std::string, DrInfo)
  COLUMN(20, int, Type)                // 1 to 4; the list has a tab for the first three
  COLUMN(30, std::string, NpcBodyImg)  // the enemy of each step, by "|"
  COLUMN(31, std::string, ListImg)

  CopyConfig() {
    setFightBg(2);
    setType(1);
  }
  int key() const { return Id; }
  bool isOpenOn(int weekday) const { return OpenDate == 0 || OpenDate % 7 == weekday; }  // 0 Sunday
};

class ReadTaskConfig : public Singleton<ReadTaskConfig> {
 public:
  void createTaskConfig();

  TaskConfig* getTaskConfigByNo(int city) const { return cities.find(city); }
  TaskItemConfig* getTaskItemConfigByNo(int city, int no) const { return cases.find(configKey(city, no)); }
  PlotConfig* getPlotConfig(int story, int line) const { return lines.find(configKey(story, line)); }
  CopyConfig* getCopyConfigById(int id) const { return copies.find(id); }
  int getTaskCount() const { return cities.keyCount(); }
  int getTaskItemCount(int city) const;
  int getPlotItemCount(int city, int no) const;

  // Copies by their position in the table, or among those of a type
  int getCopyCount() const { return copies.size(); }
  CopyConfig* getCopyConfigByIdx(int index) { return copies.at(index); }
  int getCopyCountByType(int type) const { return static_cast<int>(copiesOf(type).size()); }
  CopyConfig* getCopyConfigByTypeIdx(int type, int index) const { return rowAt(copiesOf(type), index); }
  void sortCopyList();  // within each type: those that are open today first, then by level

 private:
  using CopyList = std::vector<CopyConfig*>;
  const CopyList& copiesOf(int type) const;
  ConfigTable<TaskConfig> cities;
  ConfigTable<TaskItemConfig> cases;
  ConfigTable<PlotConfig> lines;
  ConfigTable<CopyConfig> copies;
  std::array<CopyList, 5> copiesByType;  // the first stays empty, for types outside 1 to 4
};
