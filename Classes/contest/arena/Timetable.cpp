/*
 * Turns times of the server's day into the arena's stages and into two-field texts.
 */
#include "contest/arena/Timetable.h"

#include <algorithm>
#include <cstdio>

#include "app/GlobalTime.h"

namespace {

constexpr int day = 24 * Timetable::hour;

std::string twoFields(int first, int second) {
  char text[32];
  snprintf(text, sizeof text, "%.2d:%.2d", first, second);
  return text;
}

}  // namespace

// `over` is 6 and wraps to the first time: 6 % 6 = 0, which gives 28800, eight o'clock.
int Timetable::endOf(ArenaStage stage) const { return times[static_cast<size_t>(stage) % times.size()]; }

// An end still belongs to its stage: 28800 is notOpen, 28801 is signUp. Later than the last end,
// the search stops at index 6, `over`.
ArenaStage Timetable::stageAt(int timeOfDay) const {
  return static_cast<ArenaStage>(std::ranges::find_if(times, [=](int end) { return timeOfDay <= end; }) -
                                 times.begin());
}

int secondsOfDay(int64_t time) {
  const tm date = GlobalTime::getInstance()->serverDate(time);
  return date.tm_hour * Timetable::hour + date.tm_min * 60 + date.tm_sec;
}

int secondsOfDay() { return secondsOfDay(GlobalTime::getInstance()->getNowTime()); }

ClockTime::ClockTime(int timeOfDay) {
  // The remainder of a negative time is negative, so a day is added: -3600 becomes 82800, or
  // 23:00.
  const int minutes = (timeOfDay % day + day) % day / 60;
  hour = minutes / 60;
  minute = minutes % 60;
}

std::string ClockTime::text() const { return twoFields(hour, minute); }

std::string minutesText(int seconds) { return twoFields(seconds / 60, seconds % 60); }
