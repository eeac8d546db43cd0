/*
 * Checks that the wall time counts sleep but ignores a changed date, by putting its own
 * clock_gettime in front of the system's and shifting what that returns.
 */
#include <gtest/gtest.h>
#include <sys/syscall.h>
#include <time.h>
#include <unistd.h>

#include <ctime>

#include "engine/Clock.h"

using namespace engine;

// The device's clocks, as its owner and its sleep change them.
static time_t setAhead = 0, slept = 0;
extern "C" int clock_gettime(clockid_t clock, timespec* time) noexcept {
  // Asks the kernel directly, since calling clock_gettime here would call this function again.
  const int result = static_cast<int>(syscall(SYS_clock_gettime, clock, time));
  if (clock == CLOCK_REALTIME) time->tv_sec += setAhead + slept;
  if (clock == CLOCK_BOOTTIME) time->tv_sec += slept;
  return result;
}

TEST(ClockTest, TheDateRunsOnWhileTheDeviceSleepsWhateverItIsSetTo) {
  const clock::Mode before = clock::mode();
  clock::setMode(clock::Mode::real);
  const double date = clock::wallTime(), frames = clock::now();
  EXPECT_NEAR(date, std::time(nullptr), 2);
  setAhead = 86400;
  // A day's jump of the date must not show, while the hour of sleep below must, and only in the
  // wall time.
  EXPECT_NEAR(clock::wallTime(), date, 2);
  slept = 3600;
  EXPECT_NEAR(clock::wallTime(), date + 3600, 2);
  EXPECT_NEAR(clock::now(), frames, 2);
  setAhead = slept = 0;

  clock::setMode(clock::Mode::manual);
  const double start = clock::wallTime();
  clock::advance(3600);
  EXPECT_NEAR(clock::wallTime(), start + 3600, 0.01);
  clock::setMode(before);
}
