// What the pictures of a battle's effects do. An effect is written down as a list of films, runs of pictures of which
// each is shown for a step (see FightSpeed.h), and its length in steps:
//
//   FightEffect(10, {Film("TX_8 1-10")})                           TX_8_01.png to TX_8_10.png on the effect's point
//   FightEffect(4, {Film("TX_4 1-3 3").at(0, 28).opacity(153)})    above it; the third one again, fading out
//
// Values change gliding: each step begins with its own and moves on to that of the next one.
#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/Geometry.h"

using engine::Vec2;

enum Flip { flipX = 1, flipY = 2 };

class Film {
 public:
  // "TX_12 1-4 3 5*9": their name, then numbers, ranges, and one that stays for 9 steps. Names with a folder are files.
  explicit Film(std::string pictures) : pictures(std::move(pictures)) {}

  Film& after(float steps) { return start = steps, *this; }      // the effect's start
  Film& at(float x, float y) { return offset = {x, y}, *this; }  // from the effect's point …
  Film& onScreen() { return isOnScreen = true, *this; }          // … or from the middle of the screen
  // More of it while the lower side attacks, less while the upper one does.
  Film& ahead(float x, float y) { return lead = {x, y}, *this; }
  Film& drift(float x, float y) { return speed = {x, y}, *this; }         // a step
  Film& path(std::vector<Vec2> offsets) { return way = offsets, *this; }  // one a step; the last one holds
  Film& anchor(float x, float y) { return anchorPoint = {x, y}, *this; }
  Film& flipped(int flip) { return flips = flip, *this; }
  Film& turned(int flip) { return turns = flip, *this; }  // with anchor and path, while the upper side attacks
  Film& turnedAnchor(float x, float y) { return anchorWhenTurned = Vec2{x, y}, *this; }  // in place of the mirrored one
  // A mirror image more, which touches it at its anchor; with both flips: one in each quarter.
  Film& twin(int flip) { return twins = flip, *this; }
  Film& angle(float degrees) { return rotation = degrees, *this; }      // clockwise
  Film& spin(float degrees) { return rotationSpeed = degrees, *this; }  // a step
  // One a step, the last one holds. Without one the old sheets' pictures, TX_…, are drawn half as large again.
  template <class... Numbers>
  Film& scale(Numbers... ofSteps) {
    return scales = {static_cast<float>(ofSteps)...}, *this;
  }
  // Of the last steps, 255 before them. What has begun to fade is gone at the end.
  template <class... Numbers>
  Film& opacity(Numbers... ofLastSteps) {
    return opacities = {static_cast<float>(ofLastSteps)...}, *this;
  }
  Film& z(int order) { return zOrder = order, *this; }                  // among the films of the effect
  Film& on(int timelineLevel) { return level = timelineLevel, *this; }  // else that of the sheet which has the pictures

  std::vector<std::string> names() const;  // one a step

 private:
  friend class FightTimeline;
  friend class Projection;
  std::string pictures;
  float start = 0;
  bool isOnScreen = false;
  Vec2 offset, lead, speed, anchorPoint{0.5f, 0.5f};
  std::optional<Vec2> anchorWhenTurned;
  std::vector<Vec2> way;
  int flips = 0, turns = 0, twins = 0;
  float rotation = 0, rotationSpeed = 0;
  std::vector<float> scales, opacities;
  int zOrder = 0, level = -1;
};
