// One music track and many effects at once. Missing or broken files are logged once and stay silent.
#pragma once

#include <string>

namespace engine::audio {

void preloadMusic(const std::string& file);
void playMusic(const std::string& file, bool loop);  // replaces the running track
void pauseMusic();
void resumeMusic();  // does nothing when none is paused
void stopMusic();
bool isMusicPlaying();
std::string currentMusic();         // its file, also while paused; "" when none
void setMusicVolume(float volume);  // 0..1
float musicVolume();

int playEffect(const std::string& file, bool loop = false);  // a handle; 0 when it can't be played
void stopEffect(int handle);
void stopAllEffects();
void setEffectsVolume(float volume);

void shutdown();  // silence, everything unloaded; the next call starts it again

}  // namespace engine::audio
