// The player's standing in the war between players.
#pragma once

#include "app/Property.h"
#include "app/Singleton.h"
#include "engine/Object.h"

class WarInfo;

class PlayerWarInfo : public engine::Object, public Singleton<PlayerWarInfo> {
 public:
  void setPlayerWarInfo(const WarInfo& info);  // publishes "PLAYER_WAR_INFO"
  void addCourageValue(int n);                 // never below 0; publishes "PLAYER_COURAGE_VALUE"
  void addRemainWarTime(int n);                // within 0 and the maximum; publishes "PLAYER_REMAIN_WAR_TIMES"

  PROPERTY(int, CourageValue)      // merit earned in the war
  PROPERTY(int, NextCourageValue)  // at which the next grade begins
  PROPERTY(int, Grade, 1)
  PROPERTY(std::string, GradeName)
  PROPERTY(std::string, PinName)  // the grade's title
  PROPERTY(int, RemainWarTime)    // fights left
  PROPERTY(int, MaxWarTimes)
  PROPERTY(int, WarOrderNo)  // place in the ranking
  PROPERTY(int, GoldAmount)  // opponents left until the gold box opens; -1: collected
  PROPERTY(int, SilverAmount)
  PROPERTY(int, CopperAmount)
  PROPERTY(int, GetGradeReward)  // 1: the grade's salary has been collected
};
