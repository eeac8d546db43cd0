// The server's clock. Countdowns, cool-downs and dates go by it, never by the device's.
#pragma once

#include <cmath>
#include <cstdint>
#include <ctime>

#include "app/Singleton.h"
#include "engine/Clock.h"

class GlobalTime : public Singleton<GlobalTime> {
 public:
  // Sets it, at the login and with every reply that tells the time. Until then it reads 0.
  void checkTime(int64_t serverSeconds) {
    serverTime = serverSeconds;
    setAt = engine::clock::now();
  }
  int64_t getNowTime() const {  // seconds since 1970
    return serverTime == 0 ? 0 : serverTime + static_cast<int64_t>(std::floor(engine::clock::now() - setAt));
  }

  // Year, month from 1, day and time of day where the device is.
  static std::tm transformDateAndTime(int64_t seconds) {
    const std::time_t time = seconds;
    std::tm date{};
    localtime_r(&time, &date);
    date.tm_year += 1900;
    date.tm_mon += 1;
    return date;
  }

  // What the server renews every hour is asked for again when the clock has struck.
  static bool isSameHour(int64_t one, int64_t other) {
    const std::tm a = transformDateAndTime(one), b = transformDateAndTime(other);
    return a.tm_year == b.tm_year && a.tm_yday == b.tm_yday && a.tm_hour == b.tm_hour;
  }

 private:
  int64_t serverTime = 0;
  double setAt = 0;
};
