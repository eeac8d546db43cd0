/*
 * Turns numbers into short texts for the screen, cutting off fractions of a unit instead of
 * rounding.
 */
#include "app/NumberTexts.h"

#include <algorithm>

#include "app/GlobalTime.h"

std::string clockText(int64_t seconds) {
  const auto twoDigits = [](int64_t number) { return (number < 10 ? "0" : "") + std::to_string(number); };
  seconds = std::max<int64_t>(seconds, 0);
  return twoDigits(seconds / 3600) + ':' + twoDigits(seconds / 60 % 60) + ':' + twoDigits(seconds % 60);
}

std::string ageOf(int64_t time) {
  const int64_t minutes = (GlobalTime::getInstance()->getNowTime() - std::max<int64_t>(time, 0)) / 60;
  const int64_t hours = minutes / 60;
  // Tries the largest unit first: 47 hours read as 1 day, 90 minutes as 1 hour. A time in the
  // future gives negative minutes and ends up as 1 minute.
  if (hours > 23) return std::to_string(hours / 24) + "天前";
  if (hours > 0) return std::to_string(hours) + "小时前";
  return std::to_string(std::max<int64_t>(minutes, 1)) + "分钟前";
}

std::string shortAmount(int64_t amount, int64_t from) {
  // 129999 becomes 12万.
  return amount < from ? std::to_string(amount) : std::to_string(amount / 10000) + "万";
}

std::string rankText(int place) {
  constexpr int lastShown = 3000;
  return "排名:" + std::to_string(std::min(place, lastShown)) + (place > lastShown ? "+" : "");
}
