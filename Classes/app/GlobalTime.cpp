#include "app/GlobalTime.h"

#include <algorithm>
#include <cmath>

#include "engine/Clock.h"

namespace {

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
  if (baseServerTime_ == 0) return 0;
  return baseServerTime_ + static_cast<int64_t>(std::floor(engine::clock::wallTime() - baseLocalTime_));
}

tm* GlobalTime::transformDateAndTime(time_t time) {
  time = withinCalendar(time);
  return localtime(&time);
}

void GlobalTime::transformTmToNowTime(tm* time) {
  time->tm_year += 1900;
  time->tm_mon += 1;
}

bool GlobalTime::isSameHour(int64_t one, int64_t other) {
  const tm a = *transformDateAndTime(one), b = *transformDateAndTime(other);
  return a.tm_year == b.tm_year && a.tm_yday == b.tm_yday && a.tm_hour == b.tm_hour;
}

int64_t Change_String_To_TimeSeconds(const std::string& text) {
  constexpr size_t length = 14;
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
