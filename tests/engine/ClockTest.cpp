#include <gtest/gtest.h>

#include <ctime>

#include "engine/Clock.h"

using namespace engine;

// While the device sleeps, its date and the clock of the frames drift apart. Turning the latter does the same.
TEST(ClockTest, TheRealDateIsTheDevices) {
  const clock::Mode before = clock::mode();
  clock::setMode(clock::Mode::manual);
  const double start = clock::wallTime();
  clock::advance(3600);
  EXPECT_NEAR(clock::wallTime(), start + 3600, 0.01);
  clock::setMode(clock::Mode::real);
  EXPECT_NEAR(clock::wallTime(), std::time(nullptr), 2);
  clock::setMode(before);
}
