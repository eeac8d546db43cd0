/*
 * Times frames by the thread's processor clock and prints a summary together with the memory
 * figures of the kernel. endFrame() measures from the last beginFrame(), or from the endFrame()
 * before it, and stores nothing until start() has been called. report() sorts what was gathered,
 * prints it and clears it for the next stretch.
 */
#include "runner/Meter.h"

#include <algorithm>
#include <cstdio>
#include <ctime>
#include <fstream>
#include <functional>

namespace {

constexpr double oneFrame = 1000.0 / 60;  // milliseconds
constexpr size_t slowestNamed = 5;

double threadMilliseconds() {
  timespec time{};
  clock_gettime(CLOCK_THREAD_CPUTIME_ID, &time);
  return time.tv_sec * 1e3 + time.tv_nsec / 1e6;
}

// A figure of the kernel's about this process: "VmRSS:" is what is resident now, "VmHWM:" the most that ever was.
double megabytes(const std::string& name) {
  std::ifstream status("/proc/self/status");
  double kibibytes = 0;
  // A name that isn't in the list leaves the result at 0.
  for (std::string word; status >> word;)
    if (word == name) status >> kibibytes;
  return kibibytes * 1024 / 1e6;
}

}  // namespace

void Meter::start() {
  started_ = true;
  frames_.clear();
  slow_.clear();
}

void Meter::beginFrame() { begun_ = threadMilliseconds(); }

void Meter::endFrame(const std::string& place) {
  if (!started_) return;
  const double spent = threadMilliseconds() - begun_;
  frames_.push_back(spent);
  // Noted from half a frame on, about 8.3 ms, so that a report can name places even when no frame
  // was too long.
  if (spent > oneFrame / 2) slow_.push_back({spent, place});
  beginFrame();
}

void Meter::report(const std::string& title) {
  std::printf("%s: %.0f MB resident, %.0f MB at most; %.0f MB of it are mapped libraries\n", title.c_str(),
              megabytes("VmRSS:"), megabytes("VmHWM:"), megabytes("RssFile:"));
  if (!frames_.empty()) {
    std::ranges::sort(frames_);
    // Needs the ascending order made just before; a frame exactly at the limit isn't counted.
    const auto above = [this](double limit) { return frames_.end() - std::ranges::upper_bound(frames_, limit); };
    std::printf("  %zu frames: median %.2f ms, worst %.1f ms; %td above 16.7 ms, %td above 33 ms\n", frames_.size(),
                frames_[frames_.size() / 2], frames_.back(), above(oneFrame), above(33));
  }
  std::ranges::sort(slow_, std::greater(), &SlowFrame::milliseconds);
  // The five slowest are named in any case, further ones only above 16.7 ms: of seven at 20 ms all
  // are printed, of seven at 10 ms five.
  for (size_t i = 0; i < slow_.size() && (i < slowestNamed || slow_[i].milliseconds > oneFrame); ++i)
    std::printf("  %5.1f ms  %s\n", slow_[i].milliseconds, slow_[i].place.c_str());
  std::fflush(stdout);
  start();
}
