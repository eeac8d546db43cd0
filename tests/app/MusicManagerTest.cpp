/*
 * Plays, pauses and releases music through the manager and reads the outcome from the engine's
 * audio state. Each track replaces the one before, while a button's sound leaves it running.
 */
#include "app/MusicManager.h"
#include "engine/Audio.h"
#include "support/GameStage.h"

namespace {

class MusicManagerTest : public GameStage {
 protected:
  MusicManager& music() { return *MusicManager::getInstance(); }
};

TEST_F(MusicManagerTest, OneTrackAtATimeUntilItIsSwitchedOff) {
  music().play(musicFight2, 0);
  EXPECT_EQ(audio::currentMusic(), "Music/fight.mp3");
  music().play(musicCity, 0);
  music().play(soundButton, 1);
  EXPECT_EQ(audio::currentMusic(), "Music/army_back.mp3");
  music().setBackGroundVolumn(0.5f);
  EXPECT_TRUE(audio::isMusicPlaying());
  music().setBackGroundVolumn(0);
  EXPECT_FALSE(audio::isMusicPlaying());
  // Nothing is checked after these two calls; they only have to return.
  music().play(46, 1);
  music().play(-1, 0);
}

TEST_F(MusicManagerTest, PausesOnlyTheMusicOfTheCity) {
  music().play(musicLogin, 0);
  // Without the flag the login's track plays on; with it, as below, any track stops.
  music().pause(false);
  EXPECT_TRUE(audio::isMusicPlaying());
  music().resume();  // leads to the city's
  EXPECT_EQ(audio::currentMusic(), "Music/army_back.mp3");
  music().pause(true);
  EXPECT_FALSE(audio::isMusicPlaying());
  EXPECT_EQ(audio::musicVolume(), 0);
  music().resume();
  EXPECT_TRUE(audio::isMusicPlaying());
  EXPECT_EQ(audio::musicVolume(), 1);
}

TEST_F(MusicManagerTest, StaysSilentWhenThePlayerWantsIt) {
  // The setting has to be off before the first play; then no track is even started, and resuming
  // keeps the volume at 0.
  settings::setBool("BOOL_OPEN_MUSIC", false);
  music().play(musicCity, 0);
  EXPECT_EQ(audio::currentMusic(), "");
  music().resume();
  EXPECT_EQ(audio::musicVolume(), 0);
}

TEST_F(MusicManagerTest, PrefersTheDownloadedCopy) {
  // The same relative path under Resources in the writable folder goes before the packaged file.
  const std::string copy = files::writablePath() + "Resources/Music/fight.mp3";
  ASSERT_TRUE(files::write(copy, files::read("Music/fight.mp3").value()));
  music().play(musicFight2, 0);
  EXPECT_EQ(audio::currentMusic(), copy);
  MusicManager::releaseMusicManager();
  EXPECT_FALSE(audio::isMusicPlaying());
  music().play(musicFight1, 0);  // works again
  EXPECT_TRUE(audio::isMusicPlaying());
}

}  // namespace
