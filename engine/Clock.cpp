#include "engine/Clock.h"

#include <time.h>

#include <algorithm>
#include <atomic>
#include <chrono>
#include <thread>

namespace engine::clock {
namespace {

using Steady = std::chrono::steady_clock;

double machineTime() { return std::chrono::duration<double>(Steady::now().time_since_epoch()).count(); }
double clockTime(clockid_t clock) {
  timespec time{};
  if (clock_gettime(clock, &time) != 0) clock_gettime(CLOCK_MONOTONIC, &time);  // old systems know no time since boot
  return static_cast<double>(time.tv_sec) + time.tv_nsec * 1e-9;
}

std::atomic<Mode> current = Mode::real;
std::atomic<double> offset = -machineTime();  // real mode: now() = machine + offset
std::atomic<double> turned = 0;               // the other modes: what advance() has added up
std::atomic<int> busyCount = 0;

const double wallStart = clockTime(CLOCK_REALTIME), bootStart = clockTime(CLOCK_BOOTTIME);

}  // namespace

Mode mode() { return current; }

void setMode(Mode mode) {
  const double time = now();
  offset = time - machineTime();
  turned = time;
  current = mode;
}

double now() { return current == Mode::real ? machineTime() + offset : turned.load(); }

// The frames' clock stands still while the device sleeps, this one runs on. Nobody can set either.
double wallTime() { return wallStart + (current == Mode::real ? clockTime(CLOCK_BOOTTIME) - bootStart : now()); }

void advance(double seconds) {
  if (current == Mode::real) return;
  for (double old = turned; !turned.compare_exchange_weak(old, old + seconds);) {
  }
}

void sleepUntil(double time) {
  for (double left; (left = time - now()) > 0;) {
    const double nap = current == Mode::real ? left : 0.0005;
    std::this_thread::sleep_for(std::chrono::duration<double>(std::min(nap, 0.02)));
  }
}

Busy::Busy() { ++busyCount; }
Busy::~Busy() { --busyCount; }
bool busy() { return busyCount > 0; }

}  // namespace engine::clock
