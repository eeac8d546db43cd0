// Test programs run without a screen and a sound card, also when started by hand.
#include <gmock/gmock.h>

#include <cstdlib>

int main(int argc, char** argv) {
  setenv("SDL_VIDEODRIVER", "offscreen", 0);
  setenv("SDL_AUDIODRIVER", "dummy", 0);
  testing::InitGoogleMock(&argc, argv);
  return RUN_ALL_TESTS();
}
