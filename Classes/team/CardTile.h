// What the picture cards of generals and equipment have in common. Their numbers can count up after a level-up:
//
//   tile->setLevelUp(*before, *after);
//   const float seconds = tile->calLevelUpAnimiDt();   // one for each full pass of the experience bar
//   tile->playWZTAnimi();                               // takes as long
#pragma once

#include <array>

#include "app/SceneGlobals.h"
#include "team/ViewData.h"
#include "ui/ExpLine.h"

class CardTile : public Layer {
 public:
  void setLevelUp(const HeroDataForView& before, const HeroDataForView& after);
  float calLevelUpAnimiDt();
  void playWZTAnimi();                                                                // force, intelligence, command
  void playPropertyAnimi(const WpsDataForView& before, const WpsDataForView& after);  // counts an equipment's bonus up
  ExpLine* getExpLine() const { return expLine; }

 protected:
  static Node* makeColumn(const std::string& text, float size);  // white, from top to bottom
  void addStar(int star, Vec2 position);
  void addExpLine(const HeroDataForView& hero, Vec2 position);
  static bool isInTenths(int addType, int increceType);  // how an equipment's bonus is stored
  Node* bgSprite = nullptr;                              // holds all parts
  std::array<Weak<Label>, 3> attributes;
  Weak<Label> bonus;

 private:
  struct State {
    int level = 0, percent = 0;
    std::array<int, 3> attributes{};
    explicit State(const HeroDataForView& hero);
    State() = default;
  };
  Weak<ExpLine> expLine;
  State cur, dst;
  float levelUpAnimiDt = 0;
};
