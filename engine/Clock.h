// The one clock that frames, timers, time-outs, the server clock and the sample server read. Safe on any thread.
#pragma once

namespace engine::clock {

enum class Mode {
  real,    // follows the machine's clock
  fast,    // a frame's length per frame, as fast as the machine allows; real while something is under way (Busy)
  manual,  // stands still until advance()
};

void setMode(Mode mode);
Mode mode();

double now();                  // seconds since start, never backwards
double wallTime();             // seconds since 1970; the machine's at start plus now()
void advance(double seconds);  // turns the clock by hand; in fast mode the director calls it every frame
void sleepUntil(double time);  // lets a thread of its own wait for this clock

// A request, a download or a Java call is under way: the fast clock runs at real speed meanwhile.
class Busy {
 public:
  Busy();
  ~Busy();
  Busy(const Busy&) : Busy() {}
};
bool busy();

}  // namespace engine::clock
