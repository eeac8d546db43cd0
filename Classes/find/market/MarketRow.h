// One offer of the black market: up to three things that the player gives, and the good that he gets for them.
#pragma once

#include <string>
#include <vector>

#include "card/PickedCard.h"
#include "data/Records.h"

// A thing of an offer.
struct BLACKMARKET_STRUCT {
  int type = 0;  // a RewardType
  int id = 0, count = 0;
  int cardLevel = 1, cardStar = 1;
  PickedCard chosen;  // for a card of the price

  bool isCard() const { return type >= rewardGeneral && type <= rewardTreasure; }
};

struct MarketRow {
  static constexpr size_t mostPrices = 3;  // a row has room for no more
  enum CellType { currentIssue = 1, comingIssue = 2 };

  int marketId = 0;
  std::vector<BLACKMARKET_STRUCT> price;
  BLACKMARKET_STRUCT good;
  bool isInLimit = false;  // he may buy it once more
  int cellType = 0;
  int minLv = 0;
  std::string buyDesc;  // of a trade: the good takes over level and star of the card that is given

  bool isComing() const { return cellType == comingIssue; }
  bool isOpen() const { return isInLimit && !isComing(); }
  bool isTrade() const { return !buyDesc.empty(); }
};
