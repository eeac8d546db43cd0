/*
 * Plays music and up to 32 effects through SDL_mixer. The first sound to be loaded opens the
 * device; from then on load() keeps each file's result under its name, failures included. The
 * state lies in plain globals without a lock. Volumes outlast shutdown(), which unloads the sounds
 * and lets the next one open the device anew.
 */
#include "engine/Audio.h"

#include <SDL.h>
#include <SDL_mixer.h>

#include <algorithm>
#include <map>
#include <set>

#include "engine/Files.h"
#include "engine/Log.h"

namespace engine::audio {
namespace {

constexpr int channels = 32;  // effects at once

// Loaded once a file; a file that can't be played stays null.
std::map<std::string, Mix_Music*> tracks;
std::map<std::string, Mix_Chunk*> effects;
// "missing" keeps a failed opening from being tried again for every sound; only shutdown() leads
// back to "closed".
enum class Device { closed, open, missing } device = Device::closed;
// Keeps its name when the track ends by itself, so currentMusic() also asks the mixer.
std::string current;
float musicLevel = 1, effectsLevel = 1;
int handles[channels] = {};  // what plays on each channel
int lastHandle = 0;

// Rounds to the mixer's steps: 0.3 * 128 + 0.5 is 38.9, so 38. Levels outside 0..1 are clamped.
int mixVolume(float volume) { return static_cast<int>(std::clamp(volume, 0.f, 1.f) * MIX_MAX_VOLUME + 0.5f); }

void applyVolumes() {
  Mix_VolumeMusic(mixVolume(musicLevel));
  Mix_Volume(-1, mixVolume(effectsLevel));
}

bool isOpen() {
  if (device != Device::closed) return device == Device::open;
  const bool opened = SDL_InitSubSystem(SDL_INIT_AUDIO) == 0 && Mix_OpenAudio(44100, MIX_DEFAULT_FORMAT, 2, 1024) == 0;
  device = opened ? Device::open : Device::missing;
  if (!opened) {
    log("audio: silent, %s", Mix_GetError());
    return false;
  }
  Mix_AllocateChannels(channels);
  applyVolumes();
  return true;
}

// The contents decide how a file is read, not its ending.
Mix_Music* loadTrack(SDL_RWops* file) { return Mix_LoadMUSType_RW(file, MUS_NONE, 1); }
Mix_Chunk* loadEffect(SDL_RWops* file) {
  Mix_Chunk* effect = Mix_LoadWAV_RW(file, 0);  // asked to close the file, it forgets that for some broken ones
  SDL_RWclose(file);
  return effect;
}

template <class Sound>
Sound* load(std::map<std::string, Sound*>& loaded, const std::string& file, Sound* (*read)(SDL_RWops*)) {
  // Comes before the entry is made: without a device nothing is remembered, so the file gets its
  // chance after a restart.
  if (!isOpen()) return nullptr;
  const auto [entry, isNew] = loaded.try_emplace(file, nullptr);
  if (!isNew) return entry->second;
  const std::string path = files::fullPath(file);
  SDL_RWops* bytes = path.empty() ? nullptr : SDL_RWFromFile(path.c_str(), "rb");
  entry->second = bytes ? read(bytes) : nullptr;
  if (!entry->second) log("audio: can't play %s: %s", file.c_str(), bytes ? Mix_GetError() : "missing");
  return entry->second;
}

}  // namespace

void preloadMusic(const std::string& file) { load(tracks, file, loadTrack); }

void playMusic(const std::string& file, bool loop) {
  stopMusic();
  Mix_Music* track = load(tracks, file, loadTrack);
  if (track && Mix_PlayMusic(track, loop ? -1 : 1) == 0) current = file;
}

void pauseMusic() {
  if (device == Device::open) Mix_PauseMusic();
}

void resumeMusic() {
  if (device == Device::open) Mix_ResumeMusic();
}

void stopMusic() {
  if (device == Device::open) Mix_HaltMusic();
  current.clear();
}

// The mixer also counts a paused track as playing.
bool isMusicPlaying() { return device == Device::open && Mix_PlayingMusic() && !Mix_PausedMusic(); }

std::string currentMusic() { return device == Device::open && Mix_PlayingMusic() ? current : std::string(); }

void setMusicVolume(float volume) {
  musicLevel = volume;
  if (device == Device::open) applyVolumes();
}

float musicVolume() { return musicLevel; }

int playEffect(const std::string& file, bool loop) {
  Mix_Chunk* effect = load(effects, file, loadEffect);
  const int channel = effect ? Mix_PlayChannel(-1, effect, loop ? -1 : 0) : -1;
  // With all 32 channels taken, the mixer gives -1 and the caller gets 0.
  return channel < 0 ? 0 : handles[channel] = ++lastHandle;
}

void stopEffect(int handle) {
  const int channel = static_cast<int>(std::find(handles, handles + channels, handle) - handles);
  // Channels that have played nothing hold 0, so 0 must not match them. A handle whose channel was
  // taken since is found nowhere, and nothing stops.
  if (handle && channel < channels) Mix_HaltChannel(channel);
}

void stopAllEffects() {
  if (device == Device::open) Mix_HaltChannel(-1);
}

void setEffectsVolume(float volume) {
  effectsLevel = volume;
  if (device == Device::open) applyVolumes();
}

void shutdown() {
  // Sounds are halted before they are freed, and freed while the mixer is still open.
  if (device == Device::open) {
    stopMusic();
    stopAllEffects();
    for (const auto& [file, track] : tracks) Mix_FreeMusic(track);
    for (const auto& [file, effect] : effects) Mix_FreeChunk(effect);
    Mix_CloseAudio();
    SDL_QuitSubSystem(SDL_INIT_AUDIO);
  }
  tracks.clear();
  effects.clear();
  // lastHandle counts on, so a handle from before can't match a later effect.
  std::fill(handles, handles + channels, 0);
  device = Device::closed;
}

}  // namespace engine::audio
