// Music and effects, synthesised from the scores and lists of resources/sounds/, whose heads explain how to write them.
#include <cmath>
#include <cstring>
#include <fstream>
#include <map>
#include <set>
#include <sstream>
#include <stdexcept>

#include "job.h"
#include "synth.h"

namespace {

using namespace synth;

// std::stof alone would take "12x" for 12, so the number must use up the whole text.
float number(const std::string& text) {
  size_t used = 0;
  const float value = std::stof(text, &used);
  if (used != text.size()) throw std::runtime_error("not a number: " + text);
  return value;
}

// Splits a list into its entries: an entry starts in the first column, its further lines are indented.
std::vector<std::string> entriesOf(const std::string& path) {
  std::vector<std::string> entries;
  for (const auto& line : linesOf(path)) {
    // linesOf drops empty lines, so line[0] exists. The first line of a list has to start in the
    // first column, because there is no entry yet to which an indented one could be added.
    if (line[0] != ' ') entries.emplace_back();
    entries.back() += line + '\n';
  }
  return entries;
}

// All strings are tuned to the degrees 1, 2, 3, 5 and 6; pitches in semitones above degree 1.
bool isString(int pitch) {
  // In C++ the remainder of a negative number is negative, hence the second step: pitch -3 gives
  // -3, then 9, which is degree 6 an octave lower.
  const int step = (pitch % 12 + 12) % 12;
  return step == 0 || step == 2 || step == 4 || step == 7 || step == 9;
}

// Strictly below, even when `pitch` is a string itself: 12 gives 9, and 0 gives -3.
int stringBelow(int pitch) {
  do --pitch;
  while (!isString(pitch));
  return pitch;
}

// Key 69 is the A of 440 Hz, and 12 semitones double the frequency. Key 62 with pitch 7 therefore
// gives 440.
float frequencyOf(float key, int pitch) { return 440 * std::exp2((key + pitch - 69) / 12); }

// The nearest string of a zither in D.
float nearestNote(float frequency) {
  constexpr float key = 62;
  // Rounds to the nearest semitone, then drops to the string below if there is none: 350 Hz is
  // pitch 3, which becomes 2 and sounds at about 330 Hz.
  const int pitch = static_cast<int>(std::lround(69 - key + 12 * std::log2(frequency / 440)));
  return frequencyOf(key, isString(pitch) ? pitch : stringBelow(pitch));
}

// --- Effects: a file and its loudness, then one layer a line.

struct Layer {
  std::string kind;
  Glide pitch{};
  float seconds = 0, gain = 0;
  std::map<std::string, std::string> options;

  float option(const char* name, float otherwise) const {
    const auto found = options.find(name);
    return found == options.end() ? otherwise : number(found->second);
  }
};

// Reads "kind pitch seconds gain" and then options as key=value. The pitch is a frequency or a
// glide such as "880>440"; a single one gets equal ends. Unknown options throw.
Layer readLayer(const std::string& line) {
  Layer layer;
  std::istringstream in(line);
  std::string pitch;
  if (!(in >> layer.kind >> pitch >> layer.seconds >> layer.gain)) throw std::runtime_error("cannot read: " + line);
  const size_t arrow = pitch.find('>');
  layer.pitch.from = number(pitch.substr(0, arrow));
  layer.pitch.to = arrow == std::string::npos ? layer.pitch.from : number(pitch.substr(arrow + 1));
  static const std::set<std::string> known = {"bright", "attack", "width", "say", "at",
                                              "times",  "every",  "fade",  "room"};
  for (std::string word; in >> word;) {
    const size_t equals = word.find('=');
    if (!known.count(word.substr(0, equals))) throw std::runtime_error("not an option: " + word);
    layer.options[word.substr(0, equals)] = word.substr(equals + 1);
  }
  return layer;
}

// Sounds one stroke of a layer, `part` 0..1 of the way through its row.
Wave sing(const Layer& layer, float part, bool row) {
  const Glide& pitch = layer.pitch;
  // In a row the glide is spread over the strokes, each of which stands still on a string of the
  // zither. A single stroke glides by itself, where its kind can; string, flute and wood take just
  // the starting pitch.
  const float note = row ? nearestNote(pitch.at(part)) : pitch.from;
  const Glide steady = row ? Glide{note, note} : pitch;
  if (layer.kind == "string") return string(note, layer.seconds, layer.option("bright", 0.6f));
  if (layer.kind == "flute") return flute(note, layer.seconds);
  if (layer.kind == "wood") return wood(note, layer.seconds);
  if (layer.kind == "tone") return tone(steady, layer.seconds, layer.option("attack", 0.005f));
  if (layer.kind == "metal") return metal(steady, layer.seconds);
  if (layer.kind == "drum") return drum(pitch, layer.seconds);
  if (layer.kind == "noise")
    return noise(pitch, layer.seconds, layer.option("attack", 0.005f), layer.option("width", 1));
  if (layer.kind == "voice") {
    const auto vowels = layer.options.find("say");
    // In a row the voice climbs evenly to 1.11 times its pitch, so that 200 Hz ends at 222,
    // without being moved to a string.
    return voice({pitch.from * (1 + 0.11f * part), pitch.to * (1 + 0.11f * part)}, layer.seconds,
                 vowels == layer.options.end() ? "ha" : vowels->second);
  }
  throw std::runtime_error("no such sound: " + layer.kind);
}

void makeEffect(const std::string& entry, const std::string& path) {
  std::istringstream in(entry);
  std::string name, line;
  float peak;
  in >> name >> peak;
  // Drops the rest of the head line, so that the loop starts with the first layer.
  std::getline(in, line);
  Stereo sound;
  // One room serves the whole effect: a layer without the option keeps the value, and the last one
  // given wins.
  float room = 0.12f;
  while (std::getline(in, line)) {
    const Layer layer = readLayer(line);
    const int times = static_cast<int>(layer.option("times", 1));
    const float start = layer.option("at", 0), gap = layer.option("every", 0.1f), fade = layer.option("fade", 1);
    // Five strokes get the parts 0, 0.25, 0.5, 0.75 and 1; a single one gets 0, which avoids a
    // division by zero. Stroke i starts i * every after `at`, and with fade 0.5 the gains run 1,
    // 0.5, 0.25.
    for (int i = 0; i < times; ++i)
      sound.add(sing(layer, times > 1 ? i / (times - 1.f) : 0, times > 1), start + i * gap,
                layer.gain * std::pow(fade, i), 0);
    room = layer.option("room", room);
  }
  addRoom(sound, room, 0.9f, false);
  // Comes after the room, which changes the level, and before the cut below, whose threshold is a
  // share of this peak.
  setPeak(sound, peak);

  // What is too faint to be heard at the end is left out.
  size_t end = sound.frames();
  while (end > 1 && std::abs(sound.left[end - 1]) + std::abs(sound.right[end - 1]) < 0.004f * peak) --end;
  // Both channels are cut at the same frame, found from their sum, and so stay equally long.
  sound.left.resize(end);
  sound.right.resize(end);
  // A fiftieth of a second, or the whole sound if that is shorter. The factor reaches 0 on the
  // last frame, so the cut does not click.
  const size_t ramp = std::min<size_t>(end, sampleRate / 50);
  for (size_t i = 0; i < ramp; ++i) {
    sound.left[end - 1 - i] *= static_cast<float>(i) / ramp;
    sound.right[end - 1 - i] *= static_cast<float>(i) / ramp;
  }
  writeMp3(sound, path, false);
}

// --- Music: numbered notation, one part an instrument.

struct Note {
  float start, length;       // in beats
  std::vector<int> pitches;  // semitones above degree 1
  // '~', '/' or '!' as read by readBars, 0 for a plain note; makeTrack decides how each is played.
  char mark = 0;
};

constexpr int steps[] = {0, 2, 4, 5, 7, 9, 11};  // semitones of the degrees

// A degree from 1 to 7, then ' for an octave up or a comma for one down, repeated at will: "5'" is
// 7 + 12 = 19 and "6," is 9 - 12 = -3.
int pitchOf(const std::string& degree) {
  if (degree.empty() || degree[0] < '1' || degree[0] > '7') throw std::runtime_error("not a note: " + degree);
  int pitch = steps[degree[0] - '1'];
  for (char c : degree.substr(1)) {
    if (c != '\'' && c != ',') throw std::runtime_error("not a note: " + degree);
    pitch += c == '\'' ? 12 : -12;
  }
  return pitch;
}

struct Part {
  std::string instrument;
  // `beats` grows while the bars are read: it is the place of the next word, and in the end the
  // length of the part.
  float gain = 0, pan = 0, beats = 0;
  std::vector<Note> notes;
};

// A bar has four beats, shared evenly by its words.
void readBars(Part& part, const std::string& text) {
  std::istringstream bars(text);
  std::string last;
  for (std::string bar; std::getline(bars, bar, '|');) {
    // Empty pieces arise where two bar lines meet, as at the ends of lines, and take no time.
    if (bar.find_first_not_of(" \n") == std::string::npos) continue;
    // A bar with % repeats the one before. The copy is kept as the last bar, so several in a row
    // work too.
    if (bar.find('%') != std::string::npos) bar = last;
    last = bar;
    std::istringstream in(bar);
    std::vector<std::string> words;
    for (std::string word; in >> word;) words.push_back(word);
    // Four words last a beat each, eight half a beat, three 4/3 of a beat.
    const float unit = 4.f / words.size();
    for (std::string word : words) {
      const float at = part.beats;
      part.beats += unit;
      // A rest: the time has already been added above.
      if (word == ".") continue;
      if (word == "-") {
        // Lengthens the note before, across a bar line too: in "1 - 2 3" the 1 lasts two beats.
        // Before the first note it is a rest.
        if (!part.notes.empty()) part.notes.back().length += unit;
        continue;
      }
      Note note{at, unit, {}};
      // The mark stands at the very end, after a chord and its octave signs, as in "1+5'!", and
      // holds for the whole chord.
      if (std::strchr("~/!", word.back())) {
        note.mark = word.back();
        word.pop_back();
      }
      std::istringstream chord(word);
      // The word "x" gives pitch 0, meant for instruments such as the drums, whose sound does not
      // depend on it.
      for (std::string degree; std::getline(chord, degree, '+');)
        note.pitches.push_back(degree == "x" ? 0 : pitchOf(degree));
      part.notes.push_back(note);
    }
  }
}

struct Track {
  std::string file;
  float tempo = 0, key = 0, room = 0, beats = 0;
  std::vector<Part> parts;
};

Track readTrack(const std::string& entry) {
  Track track;
  std::istringstream in(entry);
  std::string line, bars;
  std::getline(in, line);
  std::istringstream head(line);
  if (!(head >> track.file >> track.tempo >> track.key >> track.room)) throw std::runtime_error("cannot read: " + line);
  // The bars of a part may run over several lines, so they are gathered and read when the next
  // part begins. The last part has no successor, hence the call after the loop.
  auto finish = [&] {
    if (!track.parts.empty()) readBars(track.parts.back(), bars);
    bars.clear();
  };
  while (std::getline(in, line)) {
    std::istringstream words(line);
    // A line that starts with a bar line continues the current part; others open a new one with
    // instrument, gain and pan.
    if ((words >> std::ws).peek() != '|') {
      finish();
      Part& part = track.parts.emplace_back();
      if (!(words >> part.instrument >> part.gain >> part.pan)) throw std::runtime_error("cannot read: " + line);
    }
    std::string rest;
    std::getline(words, rest);
    // The added bar line closes the last bar of the line, which would otherwise run into the first
    // of the next.
    bars += rest + '|';
  }
  finish();
  for (const auto& part : track.parts) track.beats = std::max(track.beats, part.beats);
  return track;
}

// How each instrument sounds a note: pitched ones by frequency, drums in their own pitch. Lengths in seconds.
Wave play(const std::string& instrument, float frequency, float length) {
  // Strings ring for a time set by their pitch, not by the written length: a zither at 220 Hz
  // sounds for 4.1 seconds, at 900 Hz for the minimum of 1.2. Lower strings ring longer.
  if (instrument == "zither") return string(frequency, std::clamp(900 / frequency, 1.2f, 4.5f), 0.75f);
  if (instrument == "lute") return string(frequency, std::clamp(320 / frequency, 0.45f, 1.4f), 0.95f);
  if (instrument == "bass") return string(frequency, 1.8f, 0.25f);
  // Flute and fiddle hold for the written length and a little more, so that neighbouring notes
  // overlap.
  if (instrument == "flute") return flute(frequency, length + 0.08f);
  if (instrument == "fiddle") return bowed(frequency, length + 0.04f);
  if (instrument == "drum") return drum({118, 62}, 0.9f);
  if (instrument == "tom") return drum({210, 130}, 0.35f);
  if (instrument == "clapper") return wood(1150, 0.09f);
  if (instrument == "gong") return metal({155, 148}, 4.5f);
  if (instrument == "cymbal") return metal({610, 640}, 0.9f);
  throw std::runtime_error("no such instrument: " + instrument);
}

void makeTrack(const std::string& entry, const std::string& path) {
  const Track track = readTrack(entry);
  // Seconds per beat: tempo 120 gives 0.5.
  const float beat = 60 / track.tempo;
  Stereo sound(static_cast<size_t>(track.beats * beat * sampleRate));
  for (const Part& part : track.parts) {
    // A part without beats would never move `turn` forward, and the loop below would not end.
    if (part.beats <= 0) throw std::runtime_error(part.instrument + " has no notes");
    // Waves already made for this part, by pitch and length in seconds, as a piece repeats the
    // same few notes many times. The instrument is no part of the key, so the map must not be
    // shared between parts.
    std::map<std::pair<int, float>, Wave> played;
    int count = 0;
    auto strike = [&](int pitch, float length, float seconds, float gain) {
      Wave& wave = played[{pitch, length}];
      if (wave.empty()) wave = play(part.instrument, frequencyOf(track.key, pitch), length);
      sound.add(wave, seconds, part.gain * gain, part.pan, true);
    };
    // A part of 12 beats in a track of 32 starts at 0, 12 and 24, and its last turn is broken off
    // after 8 beats.
    for (float turn = 0; turn < track.beats; turn += part.beats)  // a short part is repeated to the end
      for (const Note& note : part.notes) {
        if (turn + note.start >= track.beats) break;
        // Small shifts of 0, 8, 16, 4 and 12 ms and gains from 0.84 to 0.96 keep the playing from
        // sounding mechanical. They follow from the count, not from chance, so a score gives the
        // same notes on each run.
        const float human = 0.004f * ((count * 7) % 5), soft = 0.84f + 0.04f * ((count * 5) % 4);
        ++count;
        const float seconds = (turn + note.start) * beat + human, length = note.length * beat;
        float gain = note.mark == '!' ? 1.25f : soft;
        for (size_t i = 0; i < note.pitches.size(); ++i) {
          int pitch = note.pitches[i];
          // The notes of a chord start 22 ms apart in the order written, as if plucked one after
          // another.
          float at = seconds + 0.022f * i;
          if (note.mark == '~') {  // struck again and again
            // About 13 strokes a second, at least one, alternately stronger and weaker. They are
            // struck with length 0, so that they share a single wave whatever the length of the
            // note.
            const int strokes = std::max(1, static_cast<int>(length * 13));
            for (int k = 0; k < strokes; ++k)
              strike(pitch, 0, at + k * length / strokes, gain * (k % 2 ? 0.5f : 0.62f));
            continue;
          }
          if (note.mark == '/') {
            constexpr int run = 5;
            // Five quiet strings lead up to the note. The loop walks downwards but gives the
            // lowest the earliest time: before pitch 12 sound 0, 2, 4, 7 and 9, 45 ms apart.
            for (int k = run; k > 0; --k) strike(pitch = stringBelow(pitch), length, at + 0.045f * (k - 1), 0.35f);
            // The walk has changed `pitch`, so the written one is restored, and the note itself
            // waits until the run is over.
            pitch = note.pitches[i];
            at += 0.045f * run;
          }
          strike(pitch, length, at, gain);
        }
      }
  }
  addRoom(sound, track.room, 1.7f, true);
  setPeak(sound, 0.5f);
  writeMp3(sound, path, true);
}

}  // namespace

Jobs soundJobs(const std::string& resources) {
  const std::string tools = resources + "/../tools/",
                    code = readText(tools + "sounds.cpp") + readText(tools + "synth.cpp");
  Jobs jobs;
  // Music and effects alike go to Music/, under the name that opens the entry, which must be
  // followed by a space. The job keeps its own copy of the entry and parses it when it runs.
  auto addAll = [&](const std::string& list, void (*make)(const std::string&, const std::string&)) {
    for (const auto& entry : entriesOf(resources + "/sounds/" + list))
      jobs.push_back({"Music/" + entry.substr(0, entry.find(' ')), code + entry,
                      [entry, make](const std::string& path) { make(entry, path); }});
  };
  addAll("music.txt", makeTrack);
  addAll("effects.txt", makeEffect);
  // The Java part reports the end of a video at once where it cannot show it.
  for (const char* name : {"cg/cg1.mp4", "cg/cg2.mp4"})
    jobs.push_back({name, "", [](const std::string& path) { std::ofstream(path) << "No video here yet.\n"; }});
  return jobs;
}
