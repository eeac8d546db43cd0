// Five reels of digits, as of a slot machine. They spin until they are told an amount, then stop on its last five
// digits one after the other.
#pragma once

#include <array>

#include "app/SceneGlobals.h"

class Reels : public Node {
 public:
  explicit Reels(Callback<> rested);
  void start();             // nothing while they turn
  void stopOn(int amount);  // starts those that rest or slow down anew
  bool isTurning() const;
  void update(float dt) override;
  std::string describe() const override;  // at rest: "00168"

 private:
  struct Reel {
    Node* strip;
    float distance = 0;  // that it has turned; each whole digit's height shows the next digit
    int digit = 0;
    enum { resting, spinning, told, slowing } state = resting;
    float time = 0;           // told: until it slows down; slowing: since then
    float from = 0, way = 0;  // of its slowing down
    void advance(float dt);
  };

  std::array<Reel, 5> reels;
  Callback<> rested;
};
