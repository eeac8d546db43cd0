// The bars at the top of a screen with the player's own numbers. They follow his events by themselves:
//
//   place(this, PlayerInfoBar::create(), {0, 665}, {0, 0});
#pragma once

#include "app/SceneGlobals.h"

class NumberInfoBar;
class ExpLine;

// Name, level, experience, money, stamina, courage and VIP level. A tap on it opens the player's details.
class PlayerInfoBar : public Layer {
 public:
  static PlayerInfoBar* create(int kind = 0) { return make<PlayerInfoBar>(kind); }
  explicit PlayerInfoBar(int kind = 0);  // 2: the guild's, with salary and army pay in place of stamina and courage

  bool touchBegan(const Touch& touch) override;
  void touchEnded(const Touch& touch) override;

 private:
  void changeVip();
  Sprite* bg = nullptr;
  Weak<Sprite> vipLv;
};

// For the war between players: grade, merit, rank, challenges left, courage and salary.
class WarTitleBar : public Layer {
 public:
  static constexpr int rankMostValue = 3000;  // lower places all read "3000+"
  static WarTitleBar* create() { return make<WarTitleBar>(); }
  WarTitleBar();

 private:
  void changePlayerWarInfo();
  Label *gradeName, *rank, *remainTime, *salary;
  ExpLine *courageValue, *courage;
};

// Silver and gold, for the shop and the bag.
class ShopTitleBar : public Layer {
 public:
  static ShopTitleBar* create() { return make<ShopTitleBar>(); }
  ShopTitleBar();
};
