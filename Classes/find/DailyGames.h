// The games of the explore hub. The server says which of them are open today, and in which order.
#pragma once

class FindCtr;
class FindPanel;

enum DailyId {
  dailyWine,
  dailyLantern,
  dailyArchery,
  dailyInvasion,
  dailyWorship,
  dailySmithy,
  dailyRetiring,
  dailyCount
};

struct DailyGame {
  const char* icon;
  FindPanel* (*makePanel)();
  bool waitsForState;               // its panel is made when the state has come, not with the hub
  void (FindCtr::*requestState)();  // null: it has none
};

extern const DailyGame dailyGames[dailyCount];  // by DailyId
