// A framed bar of any width that fills to a percentage.
//
//   auto* bar = place(row, HeroBlood::createWithNumb(2, 80, 35, 100), {330, 15}, {0, 0});
//   bar->setNumb(60, 100);
//   bar->setPercent(60, 100, 0.3f);   // moves there in 0.3 s
#pragma once

#include "app/SceneGlobals.h"

class HeroBlood : public Layer {
 public:
  static HeroBlood* create(int width, int percent, int type);  // types 0 red, 1 orange, 2 green, 3 blue
  static HeroBlood* createWithNumb(int type, int width, int cur, int max, Color textColor = {255, 255, 255});
  HeroBlood(int width, int percent, int type);

  void setNumb(int cur, int max);  // only the numbers, where there are any
  void setPercent(int percent, float seconds = 0);
  void setPercent(int cur, int max, float seconds);

 private:
  Sprite* fill_ = nullptr;
  Label* label_ = nullptr;
  float fullWidth_ = 0;
};
