// Strips with the player's money. They follow his events by themselves.
#pragma once

#include "ui/TitleBars.h"

// Refining points, knowledge points and silver.
class StrengthenInfoBar : public Layer {
 public:
  static StrengthenInfoBar* create() { return make<StrengthenInfoBar>(); }
  StrengthenInfoBar();
};

// Silver and gold.
class CoinGoldInfoBar : public Layer {
 public:
  static CoinGoldInfoBar* create() { return make<CoinGoldInfoBar>(); }
  CoinGoldInfoBar();
};

// Nickname, level, gold and silver.
class BuyerInfoBar : public PlayerDetailBar {
 public:
  static BuyerInfoBar* create() { return make<BuyerInfoBar>(); }
  BuyerInfoBar();
};
