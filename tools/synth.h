// Plucked strings, flute, bowed string, drums, gongs, noise and voices as short waves, and what mixes them.
#pragma once

#include <string>
#include <vector>

namespace synth {

constexpr int sampleRate = 44100;

using Wave = std::vector<float>;  // mono

// A pitch or filter that glides evenly, in octaves, from one frequency to another (Hz).
struct Glide {
  float from, to;
  float at(float part) const;  // part 0..1 of the way
};

Wave string(float frequency, float seconds, float brightness);  // brightness 0 (soft nylon) to 1 (steel)
Wave flute(float frequency, float seconds);
Wave bowed(float frequency, float seconds);
Wave drum(Glide pitch, float seconds);
Wave wood(float frequency, float seconds);
Wave metal(Glide pitch, float seconds);  // gong, cymbal, blade, by pitch and length
Wave tone(Glide pitch, float seconds, float attack);
Wave noise(Glide centre, float seconds, float attack, float width);  // width of the band, in octaves
Wave voice(Glide pitch, float seconds, const std::string& vowels);   // "ha", "uaia": glides through the vowels

struct Stereo {
  Wave left, right;
  explicit Stereo(size_t frames = 0) : left(frames), right(frames) {}
  size_t frames() const { return left.size(); }
  // Mixes a wave in; pan -1 (left) to 1. In a loop, what passes the end goes on at the start.
  void add(const Wave& wave, float seconds, float gain, float pan, bool loop = false);
};

void addRoom(Stereo& sound, float amount, float seconds, bool loop);  // reverberation
void setPeak(Stereo& sound, float peak);
void writeMp3(const Stereo& sound, const std::string& path, bool stereo);

}  // namespace synth
