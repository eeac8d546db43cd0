// Test programs run without a screen and a sound card, also when started by hand.
#include <gmock/gmock.h>

#include <cstdlib>

// Tests look for leaks at their end. The graphics driver leaves a few kilobytes, and is unloaded by then.
extern "C" const char* __lsan_default_suppressions() { return "leak:<unknown module>"; }
extern "C" const char* __lsan_default_options() { return "print_suppressions=0"; }

int main(int argc, char** argv) {
  setenv("SDL_VIDEODRIVER", "offscreen", 0);
  setenv("SDL_AUDIODRIVER", "dummy", 0);
  testing::InitGoogleMock(&argc, argv);
  return RUN_ALL_TESTS();
}
