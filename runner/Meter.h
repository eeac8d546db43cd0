// What a play script costs: the main thread's processor time for each frame, and the memory that the process holds.
// Processor time, unlike the time of day, hardly depends on what else the machine is doing.
#pragma once

#include <string>
#include <vector>

class Meter {
 public:
  void start();                             // forgets the frames so far
  void beginFrame();                        // what the thread did until now was not the game's work
  void endFrame(const std::string& place);  // and begins the next; `place` names the step of the script
  void report(const std::string& title);    // prints the figures since start(), and starts anew

 private:
  struct SlowFrame {
    double milliseconds;
    std::string place;
  };
  bool started_ = false;
  double begun_ = 0;
  std::vector<double> frames_;  // milliseconds
  std::vector<SlowFrame> slow_;
};
