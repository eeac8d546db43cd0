/*
 * Computes notes and noises sample by sample as mono waves, mixes them into a stereo buffer and
 * encodes that as MP3. Except for the plucked string, which runs its own delay loop, the
 * instruments hand waveOf a lambda whose oscillators, filters and noise keep their state from one
 * sample to the next. A piece goes through Stereo::add for each wave, then addRoom, which hears
 * only what is already mixed, then setPeak, because the room changes the level, and last writeMp3,
 * which does no scaling.
 */
#include "synth.h"

#include <lame/lame.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <cstdio>
#include <memory>
#include <numbers>
#include <stdexcept>

namespace synth {
namespace {

constexpr float tau = 2 * std::numbers::pi_v<float>;

// Negative times count as zero and fractions of a frame are dropped: 0.5 s gives 22050 frames.
size_t framesOf(float seconds) { return static_cast<size_t>(std::max(0.f, seconds) * sampleRate); }

// The same noise in every run, so that the package does not change by itself.
class Noise {
 public:
  float next() {
    // Unsigned arithmetic wraps by definition; reading the result as signed and dividing by 2^31
    // gives values from -1 to 1.
    state_ = state_ * 1664525u + 1013904223u;
    return static_cast<float>(static_cast<int32_t>(state_)) / 2147483648.f;
  }

 private:
  // Each new object starts here, so two of them yield the same sequence, not independent noise.
  uint32_t state_ = 12345;
};

// Two-pole band-pass (state-variable filter) whose centre may move with every sample.
class Band {
 public:
  // Call once per sample, with one Band per signal, since the state carries over. At the centre
  // frequency the loop amplifies by 1/damping, so the final multiplication brings that gain back
  // to 1 for any width.
  float step(float in, float centre, float damping) {
    const float f = 2 * std::sin(tau / 2 * std::min(centre, 9000.f) / sampleRate);
    low_ += f * band_;
    // Takes low_ after its update but band_ before its own; the tuning formula for f relies on
    // this order.
    const float high = in - low_ - damping * band_;
    band_ += f * high;
    return band_ * damping;
  }

 private:
  float low_ = 0, band_ = 0;
};

// Turns a frequency that may change with every sample into an angle.
class Phase {
 public:
  // Dropping whole turns keeps the float precise in long notes. The angle therefore jumps back by
  // tau, which goes unheard only in whole multiples of it; other ratios need a Phase of their own.
  float step(float frequency) {
    turns_ += frequency / sampleRate;
    turns_ -= std::floor(turns_);
    return tau * turns_;
  }

 private:
  float turns_ = 0;
};

template <typename Sample>  // float(float t), t in seconds
Wave waveOf(float seconds, Sample sample) {
  Wave wave(framesOf(seconds));
  // One call per frame, in rising order of time; the stateful lambdas depend on that.
  for (size_t i = 0; i < wave.size(); ++i) wave[i] = sample(static_cast<float>(i) / sampleRate);
  return wave;
}

// Rises in `attack` seconds, then falls by 60 dB over the rest.
float struckShape(float t, float seconds, float attack) {
  if (t < attack) return t / attack;
  // The lower bound avoids a division by zero when the attack takes up the whole length.
  const float part = (t - attack) / std::max(1e-3f, seconds - attack);
  // exp(-6.9) is about 0.001, which is the 60 dB; the clamp takes the last 5% down to zero so that
  // the end doesn't click.
  return std::exp(-6.9f * part) * std::clamp(20 * (1 - part), 0.f, 1.f);
}

// Held for the note's length, with soft ends.
float heldShape(float t, float seconds, float attack, float release) {
  // If attack and release overlap in a short note, the ramps cross below 1 and the note never
  // reaches full level.
  return std::clamp(std::min(t / attack, (seconds - t) / release), 0.f, 1.f);
}

}  // namespace

// Equal steps of part multiply by equal factors: from 200 to 800 Hz, half way is 400, not 500.
float Glide::at(float part) const { return from == to ? from : from * std::pow(to / from, part); }

// A delay line as long as one period, whose loop loses a little of the high partials each time round.
Wave string(float frequency, float seconds, float brightness) {
  // Share of the previous sample in the loop's low-pass; less for high notes, which go round more often.
  const float softness = (0.5f - 0.35f * brightness) * std::min(1.f, 360000 / (frequency * frequency));
  // The low-pass itself delays by about `softness` samples, so the line must be shorter by that
  // much or the note would be flat.
  const float period = sampleRate / frequency - softness;
  // Leaves a rest of about 0.2 to 1.2 samples for the all-pass, which supplies the fraction a
  // whole-numbered line can't. At 440 Hz and brightness 0.5 the period is 99.90, the length 99 and
  // the rest 0.90.
  const size_t length = static_cast<size_t>(period - 0.2f);
  const float rest = period - length, allpass = (1 - rest) / (1 + rest);
  // The loop goes round frequency * seconds times and these losses multiply to 0.001, or 60 dB:
  // 440 Hz for 2 s makes 880 rounds at about 0.992.
  const float loss = std::pow(10.f, -3.f / (frequency * seconds));

  Noise hiss;
  Wave line(length);
  float smooth = 0;
  const float pick = 0.13f * length;  // the string is drawn aside at an eighth of its length, near the bridge
  for (size_t i = 0; i < length; ++i) {
    const float shape = i < pick ? i / pick : (length - i) / (length - pick);
    // A triangle around zero, roughened by noise, then low-passed; a brighter string follows the
    // rough shape more closely.
    smooth += (0.25f + 0.6f * brightness) * (shape - 0.5f + 0.35f * hiss.next() - smooth);
    line[i] = smooth;
  }
  // A constant offset would pass both filters undiminished and circulate as long as the note, so
  // it is removed beforehand.
  float mean = 0;
  for (float v : line) mean += v / length;
  for (float& v : line) v -= mean;

  Wave out(framesOf(seconds));
  float before = 0, passIn = 0, passOut = 0;
  for (size_t i = 0, at = 0; i < out.size(); ++i, at = at + 1 == length ? 0 : at + 1) {
    const float now = line[at];
    const float damped = loss * ((1 - softness) * now + softness * before);
    before = now;
    // Needs the previous input, so passIn may be replaced only afterwards.
    passOut = allpass * (damped - passOut) + passIn;
    passIn = damped;
    line[at] = passOut;
    // Fades in over 40 samples and out over the last fortieth of the wave.
    out[i] = now * std::min({1.f, i / 40.f, 40 * (1 - static_cast<float>(i) / out.size())});
  }
  return out;
}

Wave flute(float frequency, float seconds) {
  Noise hiss;
  Band breath;
  Phase phase;
  return waveOf(seconds, [&](float t) {
    // The vibrato grows over 0.6 s and moves pitch and loudness together.
    const float sway = std::sin(tau * 4.8f * t) * std::min(1.f, t / 0.6f);
    const float a = phase.step(frequency * (1 + 0.005f * sway));
    const float pipe = std::sin(a) + 0.32f * std::sin(2 * a) + 0.14f * std::sin(3 * a) + 0.04f * std::sin(4 * a);
    const float air = breath.step(hiss.next(), 2 * frequency, 0.3f) * (0.25f + 0.5f * std::exp(-t * 14));
    return 0.5f * (pipe * (1 + 0.12f * sway) + air) * heldShape(t, seconds, 0.07f, 0.14f);
  });
}

Wave bowed(float frequency, float seconds) {
  Noise hiss;
  std::array<Band, 2> body;
  Phase phase;
  return waveOf(seconds, [&](float t) {
    const float slide = -0.03f * std::exp(-t * 22);  // the finger arrives from just below the note
    const float sway = 0.007f * std::sin(tau * 5.9f * t) * std::min(1.f, t / 0.35f);
    const float a = phase.step(frequency * (1 + slide + sway));
    float saw = 0.04f * hiss.next();
    // Partials at 1/k approximate a sawtooth; those at 9000 Hz or more are left out, so a 2000 Hz
    // note has four.
    for (int k = 1; k <= 8 && k * frequency < 9000; ++k) saw += std::sin(k * a) / k;
    // These resonances stay put whatever the note, as those of an instrument's body do.
    const float box = 0.35f * saw + 0.9f * body[0].step(saw, 850, 0.5f) + 0.6f * body[1].step(saw, 2300, 0.5f);
    return 0.5f * box * heldShape(t, seconds, 0.05f, 0.09f);
  });
}

Wave drum(Glide pitch, float seconds) {
  Noise hiss;
  Band skin;
  float turns = 0;  // never wrapped: the upper partials are not whole multiples
  return waveOf(seconds, [&](float t) {
    // The pitch falls or rises fast at first: 94% of the way is done after 0.1 s, however long the
    // drum sounds.
    turns += pitch.at(1 - std::exp(-t * 28)) / sampleRate;
    const float a = tau * turns;
    const float head =
        std::sin(a) + 0.4f * std::sin(1.59f * a) * std::exp(-t * 9) + 0.25f * std::sin(2.3f * a) * std::exp(-t * 16);
    const float stick = 2.5f * skin.step(hiss.next(), 9 * pitch.from, 0.8f) * std::exp(-t * 70);
    return 0.7f * (head + stick) * struckShape(t, seconds, 0.002f);
  });
}

Wave wood(float frequency, float seconds) {
  return waveOf(seconds, [&](float t) {
    // With a fixed pitch the angle follows directly from t, unwrapped, so the 2.71 partial stays
    // continuous.
    const float a = tau * frequency * t;
    return 0.6f * (std::sin(a) + 0.6f * std::sin(2.71f * a) * std::exp(-t * 60)) * struckShape(t, seconds, 0.001f);
  });
}

// Partials of a struck plate: not in tune with each other, and the high ones die first.
Wave metal(Glide pitch, float seconds) {
  constexpr std::array<float, 14> ratio = {1,    1.34f, 1.79f, 2.11f, 2.56f, 3.05f, 3.41f,
                                           4.2f, 4.83f, 5.57f, 6.31f, 7.4f,  8.62f, 10.1f};
  std::array<Phase, ratio.size()> phase;
  std::array<float, ratio.size()> level, fall;
  for (size_t k = 0; k < ratio.size(); ++k) {
    // Decided once, from the starting pitch: at 1500 Hz the top two partials are silent.
    level[k] = ratio[k] * pitch.from < 12000 ? 0.32f / std::sqrt(1 + 0.5f * k) : 0;
    // A factor per sample; over the whole length partial k loses an extra exp(-0.55 k), on top of
    // the common envelope.
    fall[k] = std::exp(-0.55f * k / seconds / sampleRate);
  }
  return waveOf(seconds, [&](float t) {
    const float frequency = pitch.at(std::min(1.f, 3 * t / seconds));
    float sum = 0;
    for (size_t k = 0; k < ratio.size(); ++k) {
      sum += level[k] * std::sin(phase[k].step(frequency * ratio[k]));
      level[k] *= fall[k];
    }
    return sum * struckShape(t, seconds, 0.003f);
  });
}

Wave tone(Glide pitch, float seconds, float attack) {
  Phase phase;
  return waveOf(seconds, [&](float t) {
    const float a = phase.step(pitch.at(t / seconds));
    return 0.7f * (std::sin(a) + 0.25f * std::sin(2 * a)) * struckShape(t, seconds, attack);
  });
}

Wave noise(Glide centre, float seconds, float attack, float width) {
  Noise hiss;
  std::array<Band, 2> band;
  // A narrower band lets less noise power through, so the gain rises as it narrows: about 5 at
  // 0.1, 1.3 at 1.6.
  const float damping = std::clamp(width, 0.05f, 1.6f), gain = 1.6f / std::sqrt(damping);
  return waveOf(seconds, [&](float t) {
    const float f = centre.at(t / seconds);
    // A late peak makes a swell: with 2 s and an attack of 1.5 it rises for 1.5 s and fades for
    // 0.5.
    const float shape = attack < seconds / 2 ? struckShape(t, seconds, attack)
                                             : heldShape(t, seconds, attack, std::max(0.02f, seconds - attack));
    return gain * band[1].step(band[0].step(hiss.next(), f, damping), f, damping) * shape;
  });
}

Wave voice(Glide pitch, float seconds, const std::string& vowels) {
  static constexpr struct {
    char name;
    float formant[3];
  } table[] = {{'a', {820, 1250, 2700}}, {'e', {530, 1750, 2500}}, {'i', {300, 2250, 3000}}, {'o', {520, 900, 2550}},
               {'u', {330, 750, 2400}},  {'v', {290, 1850, 2300}}, {'n', {270, 1150, 2200}}};
  // A leading h only adds breath at the onset and is skipped below; anywhere else it is an unknown
  // vowel and throws.
  const bool breathy = vowels.starts_with('h');
  std::vector<const float*> sung;
  for (char name : vowels.substr(breathy)) {
    const auto* row = std::find_if(std::begin(table), std::end(table), [&](const auto& r) { return r.name == name; });
    if (row == std::end(table)) throw std::runtime_error("no such vowel in " + vowels);
    sung.push_back(row->formant);
  }
  if (sung.empty()) throw std::runtime_error("a voice needs a vowel");
  // The last vowel is doubled so that sung[at + 1] exists up to the end, even for a single vowel.
  sung.push_back(sung.back());

  Noise hiss;
  std::array<Band, 3> mouth;
  Phase phase;
  float before = 0;
  return waveOf(seconds, [&](float t) {
    // The cap at 0.999 keeps `at` off the last entry. "uai" has three equal parts; at place 1.8
    // the blend is 0.5, half way from a to i.
    const float place = std::min(t / seconds, 0.999f) * (sung.size() - 1);
    const size_t at = static_cast<size_t>(place);
    const float blend = std::clamp((place - at - 0.6f) / 0.4f, 0.f, 1.f);  // a vowel holds, then glides to the next
    const float turn = phase.step(pitch.at(t / seconds) * (1 + 0.012f * hiss.next())) / tau;
    // The air stream opens for the first 35% of each turn, as half a sine, and is shut for the
    // rest.
    const float open = turn < 0.35f ? std::sin(tau / 2 * turn / 0.35f) : 0;
    const float throat = 6 * (open - before);  // what leaves the lips is the change of the air stream
    before = open;
    const float breath = hiss.next() * (0.12f + (breathy ? 0.9f * std::exp(-t * 30) : 0));
    float sum = 0;
    for (int k = 0; k < 3; ++k)
      sum += mouth[k].step(throat + breath, std::lerp(sung[at][k], sung[at + 1][k], blend), 0.14f) * (1.4f - 0.35f * k);
    return 3 * sum * heldShape(t, seconds, 0.03f, 0.3f * seconds);
  });
}

void Stereo::add(const Wave& wave, float seconds, float gain, float pan, bool loop) {
  const size_t start = framesOf(seconds);
  // The squares of both gains add up to gain², so loudness holds across the pan: the middle gets
  // 0.707 each. Beyond -1..1 a root would be NaN.
  const float toLeft = gain * std::sqrt(0.5f * (1 - pan)), toRight = gain * std::sqrt(0.5f * (1 + pan));
  // A loop never grows, so its length must be set before waves are added.
  if (!loop && frames() < start + wave.size()) {
    left.resize(start + wave.size());
    right.resize(start + wave.size());
  }
  // In a loop of 1000 frames, 300 frames from 900 on fill 900 to 999, then 0 to 199.
  for (size_t i = 0, at = start % std::max<size_t>(1, frames()); i < wave.size(); ++i, ++at) {
    if (at == frames()) at = 0;
    left[at] += toLeft * wave[i];
    right[at] += toRight * wave[i];
  }
}

// Eight delay lines that feed each other through a lossless mix, each with a little damping. A loop is sent through
// twice and the second pass kept, so that its start carries the tail of its end.
void addRoom(Stereo& sound, float amount, float seconds, bool loop) {
  constexpr std::array<size_t, 8> lengths = {1103, 1327, 1511, 1733, 1949, 2203, 2437, 2677};
  std::array<Wave, 8> lines;
  std::array<size_t, 8> at{};
  std::array<float, 8> keep{}, soft{};
  for (size_t k = 0; k < 8; ++k) {
    lines[k].resize(lengths[k]);
    // Longer lines lose more per round, so that all fade by 60 dB in `seconds`.
    keep[k] = std::pow(10.f, -3.f * lengths[k] / (seconds * sampleRate));
  }
  // Silence appended for the tail to ring in.
  if (!loop) {
    sound.left.resize(sound.frames() + framesOf(seconds * 0.7f));
    sound.right.resize(sound.left.size());
  }
  for (int pass = loop ? 0 : 1; pass < 2; ++pass) {
    for (size_t i = 0; i < sound.frames(); ++i) {
      std::array<float, 8> out;
      float sum = 0;
      for (size_t k = 0; k < 8; ++k) {
        soft[k] += 0.55f * (lines[k][at[k]] - soft[k]);
        out[k] = keep[k] * soft[k];
        sum += out[k];
      }
      for (size_t k = 0; k < 8; ++k) {
        // Subtracting a quarter of the sum keeps the energy of eight lines: a lone 1 becomes 0.75
        // and seven times -0.25, whose squares add up to 1. The sum must be complete before any
        // line is overwritten, and the dry sample read before the room is added to it.
        lines[k][at[k]] = (k % 2 ? sound.right[i] : sound.left[i]) + out[k] - sum / 4;
        at[k] = at[k] + 1 == lengths[k] ? 0 : at[k] + 1;
      }
      if (pass == 0) continue;
      sound.left[i] += amount * (out[0] + out[2] - out[4] + out[6]);
      sound.right[i] += amount * (out[1] + out[3] - out[5] + out[7]);
    }
  }
}

// Loud moments are rounded off first, so that one drum stroke doesn't make everything else faint.
void setPeak(Stereo& sound, float peak) {
  double power = 0;
  // Above zero, so that silence doesn't divide by zero.
  float top = 1e-9f;
  for (const Wave* side : {&sound.left, &sound.right})
    for (float v : *side) {
      power += v * v;
      top = std::max(top, std::abs(v));
    }
  const float usual = std::sqrt(static_cast<float>(power) / std::max<size_t>(1, 2 * sound.frames()));
  // tanh is nearly straight below the knee, and the scale puts the loudest sample exactly at
  // `peak`. With top 1 and usual 0.05 the knee is 0.6; with usual 0.3 it is 1.5 and little is
  // rounded.
  const float knee = std::max(5 * usual, 0.6f * top), scale = peak / std::tanh(top / knee);
  for (Wave* side : {&sound.left, &sound.right})
    for (float& v : *side) v = scale * std::tanh(v / knee);
}

void writeMp3(const Stereo& sound, const std::string& path, bool stereo) {
  const std::unique_ptr<lame_global_flags, decltype(&lame_close)> lame(lame_init(), lame_close);
  const std::unique_ptr<FILE, decltype(&std::fclose)> file(std::fopen(path.c_str(), "wb+"), std::fclose);
  if (!lame || !file) throw std::runtime_error("cannot write " + path);
  lame_set_in_samplerate(lame.get(), sampleRate);
  // Both channels are passed in either case; in MONO mode the encoder mixes them down.
  lame_set_num_channels(lame.get(), 2);
  lame_set_mode(lame.get(), stereo ? JOINT_STEREO : MONO);
  lame_set_VBR(lame.get(), vbr_default);
  lame_set_VBR_quality(lame.get(), stereo ? 5 : 2);
  lame_set_quality(lame.get(), 7);
  if (lame_init_params(lame.get()) < 0) throw std::runtime_error("the encoder refuses its settings");

  // LAME's worst case for one call: 1.25 bytes per sample plus 7200.
  std::vector<unsigned char> bytes(sound.frames() * 5 / 4 + 7200);
  auto write = [&](long size) {
    // Negative sizes are encoder errors; zero is fine, as the encoder may hold data back until the
    // flush.
    if (size < 0 || std::fwrite(bytes.data(), 1, size, file.get()) != static_cast<size_t>(size))
      throw std::runtime_error("cannot write " + path);
  };
  write(lame_encode_buffer_ieee_float(lame.get(), sound.left.data(), sound.right.data(),
                                      static_cast<int>(sound.frames()), bytes.data(), static_cast<int>(bytes.size())));
  write(lame_encode_flush(lame.get(), bytes.data(), static_cast<int>(bytes.size())));
  // The first frame says how many samples are padding; players need it to loop without a gap.
  const size_t tag = lame_get_lametag_frame(lame.get(), bytes.data(), bytes.size());
  // The encoder reserved the first frame of the stream for this tag, so it overwrites that place
  // and must come after the flush, when the totals are known.
  if (std::fseek(file.get(), 0, SEEK_SET) != 0) throw std::runtime_error("cannot write " + path);
  write(static_cast<long>(tag));
}

}  // namespace synth
