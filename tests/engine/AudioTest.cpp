/*
 * Plays a generated sound through the engine's audio calls and checks what they report: the
 * current track, the numbers of effects, the lines in the log. The fixture puts a minute of
 * silence and a file without sound into a temporary folder. It shuts audio down after each test,
 * because the audio state is global and would reach into the next one.
 */
#include <gtest/gtest.h>
#include <stdlib.h>

#include "engine/Audio.h"
#include "engine/Files.h"
#include "engine/Log.h"
#include "support/TemporaryFolder.h"

using namespace engine;

namespace {

// Low byte first, as a WAV header wants it: number(8000, 4) gives the bytes 40 1f 00 00.
std::string number(uint32_t value, int bytes) {
  std::string out;
  for (int i = 0; i < bytes; ++i) out += static_cast<char>(value >> 8 * i);
  return out;
}

std::string silence(float seconds) {
  const uint32_t rate = 8000, size = static_cast<uint32_t>(rate * seconds);
  // With one channel of one byte per sample, the bytes per second equal the rate. 36 counts what
  // follows the first eight bytes besides the samples: 4 for WAVE, 24 for the format chunk, 8 for
  // the data header. Unsigned 8-bit samples rest at 0x80, not at 0.
  return "RIFF" + number(36 + size, 4) + "WAVEfmt " + number(16, 4) + number(1, 2) + number(1, 2) + number(rate, 4) +
         number(rate, 4) + number(1, 2) + number(8, 2) + "data" + number(size, 4) + std::string(size, '\x80');
}

class AudioTest : public testing::Test {
 protected:
  void SetUp() override {
    files::setPackagePath(folder.path);
    files::write(folder.path + "long.mp3", silence(60));  // what a file holds counts, not its name
    files::write(folder.path + "broken.mp3", "no sound");
  }
  void TearDown() override {
    audio::shutdown();
    // One test names a driver that can't be found; left so, later tests would have no device.
    setenv("SDL_AUDIODRIVER", "dummy", 1);
  }
  TemporaryFolder folder;
};

TEST_F(AudioTest, OneTrack) {
  audio::resumeMusic();
  audio::playMusic("long.mp3", true);
  EXPECT_TRUE(audio::isMusicPlaying());
  audio::pauseMusic();
  EXPECT_FALSE(audio::isMusicPlaying());
  EXPECT_EQ(audio::currentMusic(), "long.mp3");
  audio::resumeMusic();
  EXPECT_TRUE(audio::isMusicPlaying());
  audio::playMusic("missing.mp3", true);
  EXPECT_EQ(audio::currentMusic(), "");
  EXPECT_FALSE(audio::isMusicPlaying());
}

TEST_F(AudioTest, ManyEffectsStoppedOneByOne) {
  const int first = audio::playEffect("long.mp3"), second = audio::playEffect("long.mp3", true);
  EXPECT_TRUE(first && second && first != second);
  audio::stopEffect(first);
  const int third = audio::playEffect("long.mp3");  // takes the free place
  audio::stopEffect(first);                         // has ended: stops nobody else
  int playing = 0;
  while (audio::playEffect("long.mp3")) ++playing;
  // The looping second and the third still hold places, so 30 more make 32 at once.
  EXPECT_EQ(playing, 30);
  audio::stopEffect(third);
  EXPECT_NE(audio::playEffect("long.mp3"), 0);
  audio::stopAllEffects();
  EXPECT_NE(audio::playEffect("long.mp3"), 0);
}

TEST_F(AudioTest, WorksAgainAfterShutdownAndKeepsItsVolume) {
  audio::setMusicVolume(0.25f);
  audio::playMusic("long.mp3", true);
  audio::playEffect("long.mp3", true);
  audio::shutdown();
  EXPECT_FALSE(audio::isMusicPlaying());
  audio::playMusic("long.mp3", true);
  EXPECT_TRUE(audio::isMusicPlaying());
  EXPECT_EQ(audio::musicVolume(), 0.25f);
}

TEST_F(AudioTest, SilentWithoutADeviceOrASound) {
  EXPECT_EQ(audio::playEffect("broken.mp3"), 0);
  EXPECT_EQ(audio::playEffect("broken.mp3"), 0);
  const std::string lines = recentLog(), what = "can't play broken.mp3";
  EXPECT_NE(lines.find(what), std::string::npos);
  EXPECT_EQ(lines.find(what), lines.rfind(what));  // once

  audio::shutdown();
  setenv("SDL_AUDIODRIVER", "none of these", 1);
  audio::playMusic("long.mp3", true);
  EXPECT_FALSE(audio::isMusicPlaying());
  EXPECT_EQ(audio::playEffect("long.mp3"), 0);
  audio::stopEffect(1);
  audio::stopAllEffects();
}

}  // namespace
