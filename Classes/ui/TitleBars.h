// The bars at the top of a screen with the player's own numbers. They follow his events by themselves:
//
//   place(this, PlayerInfoBar::create(), {0, 665}, {0, 0});
#pragma once

#include "app/SceneGlobals.h"

// A tap on one of these opens the player's details.
class PlayerDetailBar : public Layer {
 public:
  static inline Callback<> tapped;

  bool touchBegan(const Touch& touch) override { return isShown() && contains(touch.position); }
  void touchEnded(const Touch& touch) override;
  void touchCancelled(const Touch&) override {}

 protected:
  PlayerDetailBar();
};

// Name, level, experience, money, stamina, courage and VIP level.
class PlayerInfoBar : public PlayerDetailBar {
 public:
  static PlayerInfoBar* create(int kind = 0) { return make<PlayerInfoBar>(kind); }
  explicit PlayerInfoBar(int kind = 0);  // 2: the guild's, with salary and army pay in place of stamina and courage
};

// For the war between players: grade, merit, rank, challenges left, courage and salary.
class WarTitleBar : public Layer {
 public:
  static WarTitleBar* create() { return make<WarTitleBar>(); }
  WarTitleBar();
};

// Silver and gold, for the shop and the bag.
class ShopTitleBar : public Layer {
 public:
  static ShopTitleBar* create() { return make<ShopTitleBar>(); }
  ShopTitleBar();
};
