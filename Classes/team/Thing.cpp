/*
 * Turns a prop, chip or currency from the game's tables into the name, amount, picture and intro
 * that a tile shows.
 */
#include "team/Thing.h"

#include "contest/ReadPatternConfig.h"
#include "data/tables/ReadShopConfig.h"
#include "shop/ShopLogic.h"
#include "ui/CardsUpdateLoad.h"

// 3 gives "X3"; 1, 0 and negative counts give no text.
static std::string times(int count) { return count > 1 ? "X" + std::to_string(count) : ""; }

std::optional<Thing> describeProp(int propId, int count) {
  ReadShopConfig::getInstance()->createShopConfig();
  const ItemConfig* prop = ReadShopConfig::getInstance()->getItemConfigById(propId);
  if (!prop) return {};
  return Thing{prop->getName(), times(count), ShopLogic::genPropsPic(prop->getHeadImg()), prop->getInfo()};
}

std::optional<Thing> describeChip(int chipId, int count) {
  ReadPatternConfig::getInstance()->createPatternConfig();
  const ChipConfig* chip = ReadPatternConfig::getInstance()->getChipConfigById(chipId);
  if (!chip) return {};
  return Thing{chip->getChipName(), times(count),
               CardsUpdateLoad::getInstance()->getSpriteFromWriteablePath(chip->getChipHeadImg(), "chips"),
               chip->getChipName()};
}

// An unknown type gives a Thing with an empty name, so callers must check the name rather than an
// optional.
Thing describeCurrency(int rewardType, int amount) {
  const std::string name = ShopLogic::getCurrencyName(rewardType);
  if (name.empty()) return {};
  Thing money{name, amount > 0 ? std::to_string(amount) : "", ShopLogic::getBoxHeadImg(rewardType, {}, 0)};
  // Set last, since title() joins name and amount: "银币" and 500 give "银币 500".
  money.intro = money.title();
  return money;
}
