// Small records that features hand to each other.
#pragma once

#include <string>

namespace engine {
class Sprite;
}

// Kinds of a reward, as reward strings name them.
enum RewardType {
  rewardGeneral = 1,
  rewardWeapon = 2,  // 2..5 are equipment
  rewardArmour = 3,
  rewardHorse = 4,
  rewardTreasure = 5,
  rewardProp = 6,
  rewardChip = 7,
  rewardSilver = 8,
  rewardGold = 9,
  rewardSalary = 10,
  rewardRefine = 11,
  rewardKnowledge = 12,
  rewardArmyPay = 13,
  rewardBox = 50,
};

// Where a card is; equipment that is worn is inTeam.
struct CardState {
  enum { unused = 1, inTeam = 2, asDeputy = 4, asSoul = 5 };
};

// Which feature wants a list of cards, and thereby what the server offers.
struct PickerEntry {
  enum {
    collection = 1,  // also cards to use a prop on
    feeding = 2,
    promotion = 3,  // its material
    teamPosition = 4,
    composing = 5,    // a treasure's material
    blackMarket = 6,  // to pay with
    selling = 7,
    retiring = 8,
    soulsOfPosition = 9,
    soulMaterial = 10,
    exchange = 11,  // of equipment
  };
};

// What prices are paid in. Not the numbering of rewards.
enum CoinType { coinGold = 1, coinSilver = 2, coinSalary = 3, coinArmyPay = 4 };

// The coin of a reward kind; other numbers stay as they are.
constexpr int convertCommonTypeToCoinType(int reward) {
  switch (reward) {
    case rewardGold:
      return coinGold;
    case rewardSilver:
      return coinSilver;
    case rewardSalary:
      return coinSalary;
    case rewardArmyPay:
      return coinArmyPay;
    default:
      return reward;
  }
}

// One entry of a reward string: "type-id-count-level-star".
struct GIFTS_ITEM {
  int type = 0, id = 0, count = 0, level = 0, star = 0;
};

// What a screen needs to draw one reward. The sprites are autoreleased: add them to the tree or let them go.
struct GIFTS_ITEM_INFO {
  engine::Sprite* picture = nullptr;
  std::string name;
  int type = 0, id = 0, count = 0, level = 0;
  engine::Sprite* starFrame = nullptr;  // generals and equipment only
  std::string imageName;                // without folder
  int star = 0;
};

// The reward that the reveal panel shows. Currencies have no id.
struct TASK_RESULT_SHOW_INFO {
  int id = 0, type = 0, level = 0, count = 0;
  int star = 0;   // 0: the card's own
  int stage = 0;  // of a general
};

// One offer of a shop, for the item's detail dialog.
struct SHOP_BASE_INFO {
  int id = 0, type = 0, isHot = 0, isNew = 0;
  std::string name, imgName;
  int imgType = 0;
  std::string description, showAward;
  int initPriceType = 0, initPriceValue = 0, priceType = 0, priceValue = 0;
};
