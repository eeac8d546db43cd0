// Plays as a curious child would: touches what takes a touch, the untried first and then what has led to something
// untried, types where a keyboard opens, and now and then goes back to the city by what is on the screen.
//
// The same seed takes the same road as long as the replies come in the same frames.
#pragma once

#include <map>
#include <random>
#include <string>
#include <vector>

#include "engine/Driver.h"

class Wanderer {
 public:
  Wanderer(engine::Driver& driver, unsigned seed) : driver_(driver), random_(seed) {}

  static bool isInGame();  // past the login screens
  void touch();

  // These throw std::runtime_error.
  void expectMoreThan(int things);  // pictures and texts, or a button; at the latest after some taps on the middle
  void returnToCity();

  int touches() const { return touches_; }

 private:
  struct Target {
    enum Kind { button, picture, layer, swipe } kind;
    engine::Weak<engine::Node> node;
    engine::Rect box;   // window pixels
    std::string words;  // what it says
    std::string path;   // the classes that hold it
    std::string name;   // the same whenever its screen is met again
  };
  using Targets = std::vector<Target>;

  Targets look() const;
  double promiseOf(const Target& target) const;
  const Target& choose(const Targets& targets, const std::function<double(const Target&)>& weight);
  bool press(const Target& target);  // false when the touch went to nobody, or past its button
  void typeIfAsked();
  void settle();
  void pass(int frames);
  bool isInCity();
  int any(int below) { return static_cast<int>(random_() % below); }
  engine::Vec2 anyPoint(const engine::Rect& box);

  engine::Driver& driver_;
  std::mt19937 random_;
  std::map<std::string, double> promise_;  // of what was tried: near 1 when something untried is close behind it
  int touches_ = 0, framesWaited_ = 0;
};
