// What the card tiles have in common: their numbers can count up after a level-up.
//
//   tile->setLevelUp(*before, *after);
//   const float seconds = tile->calLevelUpAnimiDt();   // one for each full pass of the experience bar
//   tile->playWZTAnimi();                               // takes as long
#pragma once

#include <array>

#include "app/SceneGlobals.h"
#include "team/ExpLine.h"
#include "team/ViewData.h"

class LevelUpTile : public Layer {
 public:
  void setLevelUp(const HeroDataForView& before, const HeroDataForView& after);
  float calLevelUpAnimiDt();
  void playWZTAnimi();  // force, intelligence, command

 protected:
  Weak<ExpLine> expLine;
  std::array<Weak<Label>, 3> attributes;

 private:
  struct State {
    int level = 0, percent = 0;
    std::array<int, 3> attributes{};
  };
  State cur, dst;
  float levelUpAnimiDt = 0;
};
