#include "team/Thing.h"

#include "contest/ReadPatternConfig.h"
#include "data/tables/ReadShopConfig.h"
#include "shop/ShopLogic.h"
#include "ui/CardsUpdateLoad.h"

static std::string withCount(const std::string& name, int count) {
  return count > 1 ? name + " X" + std::to_string(count) : name;
}

std::optional<Thing> describeProp(int propId, int count) {
  ReadShopConfig::getInstance()->createShopConfig();
  const ItemConfig* prop = ReadShopConfig::getInstance()->getItemConfigById(propId);
  if (!prop) return {};
  return Thing{withCount(prop->getName(), count), ShopLogic::genPropsPic(prop->getHeadImg()), prop->getInfo()};
}

std::optional<Thing> describeChip(int chipId, int count) {
  ReadPatternConfig::getInstance()->createPatternConfig();
  const ChipConfig* chip = ReadPatternConfig::getInstance()->getChipConfigById(chipId);
  if (!chip) return {};
  return Thing{withCount(chip->getChipName(), count),
               CardsUpdateLoad::getInstance()->getSpriteFromWriteablePath(chip->getChipHeadImg(), "chips"),
               chip->getChipName()};
}

Thing describeCurrency(int rewardType, int amount) {
  std::string name = ShopLogic::getCurrencyName(rewardType);
  if (name.empty()) return {};
  if (amount > 0) name += " " + std::to_string(amount);
  return {name, ShopLogic::getBoxHeadImg(rewardType, {}, 0), name};
}
