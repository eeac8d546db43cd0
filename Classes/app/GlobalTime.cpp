/*
 * Derives the server's time from the last time it told and the device's clock time that has passed
 * since. Dates of the server add a zone to that time, which is set outright, worked out from the
 * server's time of day, or else borrowed from the device. Times are clamped to what a calendar can
 * hold before they become dates.
 */
#include "app/GlobalTime.h"

#include <algorithm>
#include <climits>
#include <cmath>

#include "engine/Clock.h"

namespace {

constexpr int hour = 3600, day = 24 * hour;

// Beyond what a calendar can say there would be no date.
time_t withinCalendar(time_t time) {
  constexpr time_t year9999 = 253370764800;
  return std::clamp<time_t>(time, 0, year9999);
}

}  // namespace

void GlobalTime::checkTime(int64_t serverTime) {
  baseServerTime_ = withinCalendar(serverTime);
  baseLocalTime_ = engine::clock::wallTime();
}

int64_t GlobalTime::getNowTime() const {
  // 0 marks a clock that has not been set, so a server time of 0 or less counts as none.
  if (baseServerTime_ == 0) return 0;
  return baseServerTime_ + static_cast<int64_t>(std::floor(engine::clock::wallTime() - baseLocalTime_));
}

tm* GlobalTime::transformDateAndTime(time_t time) {
  time = withinCalendar(time);
  return localtime(&time);
}

void GlobalTime::transformTmToNowTime(tm* time) {
  // Changes the struct in place, so call it once for each result.
  time->tm_year += 1900;
  time->tm_mon += 1;
}

void GlobalTime::setZone(double hours) { zone_ = static_cast<int>(std::clamp(hours, -12.0, 14.0) * hour); }

// Zones lie quarters of an hour apart, from 10 hours west to 13 east; the reply may have taken a while.
void GlobalTime::checkTimeOfDay(int seconds) {
  constexpr int quarter = hour / 4;
  // Needs the clock to be set. If it is 03:00:05 in UTC and the server says 11:00:00, the
  // difference is 28795; half a quarter more and rounding down give 28800, 8 hours east. Adding a
  // day keeps the remainder from being negative.
  const int64_t ahead = (seconds - getNowTime()) % day + day + quarter / 2;
  const int zone = static_cast<int>(ahead % day) / quarter * quarter;
  zone_ = zone > 13 * hour ? zone - day : zone;
}

int GlobalTime::zoneAt(int64_t time) const {
  // A zone of 0 that has been set counts as set. The device's offset is the one in force at that
  // time, daylight saving included.
  return zone_ ? *zone_ : static_cast<int>(transformDateAndTime(time)->tm_gmtoff);
}

tm GlobalTime::serverDate(int64_t time) const {
  const time_t shifted = withinCalendar(withinCalendar(time) + zoneAt(time));
  return *gmtime(&shifted);
}

bool GlobalTime::isSameHour(int64_t one, int64_t other) {
  // One zone for both times, or they could not be compared. It matters where zones are not whole
  // hours: at 5:30 east a new hour begins at half past in UTC.
  const int zone = getInstance()->zoneAt(one);
  return (one + zone) / hour == (other + zone) / hour;
}

int64_t timeAfter(int64_t seconds) {
  return GlobalTime::getInstance()->getNowTime() + std::clamp<int64_t>(seconds, 0, INT_MAX);
}

int64_t secondsUntil(int64_t time) {
  return std::max<int64_t>(std::max<int64_t>(time, 0) - GlobalTime::getInstance()->getNowTime(), 0);
}

int64_t Change_String_To_TimeSeconds(const std::string& text) {
  constexpr size_t length = 14;
  // Only the first 14 characters have to be digits; what follows is ignored.
  if (text.size() < length || text.find_first_not_of("0123456789") < length) return 0;
  const auto number = [&](size_t start, size_t digits) { return std::stoi(text.substr(start, digits)); };
  tm date{};
  date.tm_year = number(0, 4) - 1900;
  date.tm_mon = number(4, 2) - 1;
  date.tm_mday = number(6, 2);
  date.tm_hour = number(8, 2);
  date.tm_min = number(10, 2);
  date.tm_sec = number(12, 2);
  return timegm(&date);
}
