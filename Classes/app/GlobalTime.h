// The server's clock. Every countdown, cool-down and date of the game follows it; each reply of the server sets it
// again. All times are whole seconds since 1970.
#pragma once

#include <cstdint>
#include <ctime>
#include <optional>
#include <string>

#include "app/Singleton.h"

class GlobalTime : public Singleton<GlobalTime> {
 public:
  void checkTime(int64_t serverTime);  // sets it
  int64_t getNowTime() const;          // 0 before the first setting

  // The server's calendar: what it opens, closes and renews goes by it, wherever the device is. Until one of the others
  // is called, its time zone is taken for the device's.
  tm serverDate(int64_t time) const;
  tm serverDate() const { return serverDate(getNowTime()); }
  void setZone(double hours);        // east of Greenwich
  void checkTimeOfDay(int seconds);  // the server's, now

  // The calendar in the device's time zone. The result is the C library's own and holds until the next call; its year
  // and month read as usual after transformTmToNowTime.
  static tm* transformDateAndTime(time_t time);
  static void transformTmToNowTime(tm* time);
  // What the server renews every hour is asked for again once the clock has struck.
  static bool isSameHour(int64_t one, int64_t other);

 private:
  int zoneAt(int64_t time) const;  // seconds to add

  std::optional<int> zone_;
  int64_t baseServerTime_ = 0;
  double baseLocalTime_ = 0;
};

// Replies tell the seconds that are left. What is kept is the end, so that a countdown also runs while the game is in
// the background.
int64_t timeAfter(int64_t seconds);
int64_t secondsUntil(int64_t time);  // 0 when it has passed

// "20130101080000", taken as UTC. 0 when it is no such date.
int64_t Change_String_To_TimeSeconds(const std::string& text);
