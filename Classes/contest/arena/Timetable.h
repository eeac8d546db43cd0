// The arena's day. Six times of day, in seconds after the server's midnight, cut it into seven stages.
#pragma once

#include <array>
#include <cstdint>
#include <string>

// Named after what has last happened. The knock-out rounds are settled the moment they start.
enum class ArenaStage { notOpen, signUp, lastSixteen, lastEight, lastFour, lastTwo, over };

struct Timetable {
  static constexpr int hour = 3600;
  std::array<int, 6> times{8 * hour, 12 * hour, 13 * hour, 14 * hour, 15 * hour, 16 * hour};

  int endOf(ArenaStage stage) const;  // its last second; after the final: when tomorrow's sign-up opens
  ArenaStage stageAt(int timeOfDay) const;
  int getStartTime() const { return endOf(ArenaStage::notOpen); }  // of the sign-up
  int getEndTime() const { return endOf(ArenaStage::signUp); }
};

int secondsOfDay(int64_t time);  // at the server
int secondsOfDay();              // now

struct ClockTime {
  explicit ClockTime(int timeOfDay);  // one of another day counts from its own midnight
  std::string text() const;           // "08:05"
  int hour, minute;
};
std::string minutesText(int seconds);  // "01:15", "61:40"
