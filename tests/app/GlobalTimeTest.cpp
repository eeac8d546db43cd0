/*
 * Checks the time that is kept from the server's word, the calendar derived from it, and the
 * helpers that parse dates and split or replace text. The first test moves the engine's clock by
 * hand, so its seconds are exact; the others need only the values they pass in.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <limits>

#include "app/GlobalTime.h"
#include "app/TextTools.h"
#include "engine/Clock.h"

using namespace engine;
using testing::ElementsAre;

TEST(GlobalTime, FollowsTheLastWordOfTheServer) {
  clock::setMode(clock::Mode::manual);
  GlobalTime time;
  EXPECT_EQ(time.getNowTime(), 0);
  time.checkTime(1356998400);
  // Only whole seconds count: half a second changes nothing, one and a half add 1.
  clock::advance(0.5);
  EXPECT_EQ(time.getNowTime(), 1356998400);
  clock::advance(1);
  EXPECT_EQ(time.getNowTime(), 1356998401);
  time.checkTime(7);
  EXPECT_EQ(time.getNowTime(), 7);
  // At these limits, adding the elapsed second could overflow; the result must not turn negative.
  for (const int64_t absurd : {std::numeric_limits<int64_t>::max(), std::numeric_limits<int64_t>::min()}) {
    time.checkTime(absurd);
    clock::advance(1);
    EXPECT_GE(time.getNowTime(), 0);
  }
  // The mode belongs to the whole program, so later tests would otherwise find a clock that stands
  // still.
  clock::setMode(clock::Mode::real);
}

TEST(GlobalTime, TheServersCalendarHoldsInOtherTimeZones) {
  constexpr int hour = 3600, newYear = 1356998400;  // midnight in Greenwich, a Tuesday
  const struct {
    // The zone is the time of day less Greenwich's, rounded: 8:01 gives 8:00 and 12:44 gives
    // 12:45. 19:00 counts as five hours behind, hence Monday the 31st.
    int timeOfDay, day, weekday, hour, minute;
  } cases[] = {{8 * hour + 60, 1, 2, 8, 0},
               {5 * hour + 1800, 1, 2, 5, 30},
               {12 * hour + 2700 - 60, 1, 2, 12, 45},
               {19 * hour, 31, 1, 19, 0},
               {0, 1, 2, 0, 0}};
  GlobalTime time;
  time.checkTime(newYear);
  for (const auto& [timeOfDay, day, weekday, hour, minute] : cases) {
    SCOPED_TRACE(timeOfDay);
    time.checkTimeOfDay(timeOfDay);
    const tm date = time.serverDate();
    EXPECT_EQ(date.tm_mday, day);
    EXPECT_EQ(date.tm_wday, weekday);
    EXPECT_EQ(date.tm_hour, hour);
    EXPECT_EQ(date.tm_min, minute);
  }
  time.setZone(-5.5);
  EXPECT_EQ(time.serverDate().tm_hour, 18);
}

// Dates are read as Greenwich time, and malformed ones give 0, just as 1970 does.
TEST(GlobalTime, Dates) {
  EXPECT_EQ(Change_String_To_TimeSeconds("19700101000000"), 0);
  EXPECT_EQ(Change_String_To_TimeSeconds("20000301000000"), 951868800);
  EXPECT_EQ(Change_String_To_TimeSeconds("20130101080000"), 1357027200);
  for (const char* bad : {"", "2013", "2013010108000", "2013-01-01 08:00"})
    EXPECT_EQ(Change_String_To_TimeSeconds(bad), 0) << bad;
}

TEST(TextTools, ReplaceAndSplit) {
  std::string text = "aaa";
  // Inserted text isn't searched again, which would never end here.
  StringReplace(text, "a", "aa");
  EXPECT_EQ(text, "aaaaaa");
  StringReplace(text, "", "x");
  EXPECT_EQ(text, "aaaaaa");

  EXPECT_THAT(SplitStringByKey("a|b|c", '|'), ElementsAre("a", "b", "c"));
  // Empty pieces stay, except after a final separator.
  EXPECT_THAT(SplitStringByKey("|a||b|", '|'), ElementsAre("", "a", "", "b"));
  EXPECT_THAT(SplitStringByKey("", '|'), ElementsAre());
  EXPECT_THAT(SplitStringByKey(std::string(5000, 'x') + "|", '|'), ElementsAre(std::string(5000, 'x')));
}
