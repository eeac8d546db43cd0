/*
 * Reads lists of materials and answers what each is called, how much the player owns and how it is
 * taken away. Props are looked up by id in the shop and the bag, money by its type in the table
 * below. The functions keep no state of their own.
 */
#include "strengthen/Materials.h"

#include <algorithm>

#include "app/Split.h"
#include "data/Player.h"
#include "data/Rewards.h"
#include "data/tables/ConfigTable.h"
#include "data/tables/ReadShopConfig.h"
#include "shop/ShopLogic.h"

namespace {

struct Money {
  int type;
  int (Player::*get)() const;
};
// A kind of money missing here is no material for isMaterial, and ownedOf counts it as 0.
constexpr Money money[] = {{rewardSilver, &Player::getCoinCount},
                           {rewardGold, &Player::getGoldCount},
                           {rewardSalary, &Player::getSalaryValue},
                           {rewardRefine, &Player::getRefineCount},
                           {rewardKnowledge, &Player::getKnowledgeCount}};

}  // namespace

std::vector<GIFTS_ITEM> materialsIn(const std::string& list) { return rewardsIn(list); }

// `fields` must be from 1 to 5, the length of the order below. With 3, "6-1071-2-8-0-5000" gives
// two entries, and the number at index 3, the 8, becomes the second one's type.
std::vector<GIFTS_ITEM> materialsIn(std::string list, size_t fields) {
  constexpr int GIFTS_ITEM::*order[] = {&GIFTS_ITEM::type, &GIFTS_ITEM::id, &GIFTS_ITEM::count, &GIFTS_ITEM::level,
                                        &GIFTS_ITEM::star};
  std::ranges::replace(list, '|', '-');
  const std::vector<std::string> numbers = split(list, '-');
  // Rounded up, so an incomplete last entry still has its place: 7 numbers by 3 make 3 entries.
  std::vector<GIFTS_ITEM> materials((numbers.size() + fields - 1) / fields);
  for (size_t i = 0; i < numbers.size(); ++i) materials[i / fields].*order[i % fields] = GetContentInt(numbers[i]);
  return materials;
}

bool isMaterial(const GIFTS_ITEM& item) {
  return item.type == rewardProp || std::ranges::find(money, item.type, &Money::type) != std::end(money);
}

std::string nameOf(const GIFTS_ITEM& material) {
  if (material.type != rewardProp) return ShopLogic::getCurrencyName(material.type);
  const ItemConfig* prop = ReadShopConfig::getInstance()->getItemConfigById(material.id);
  return prop ? prop->getName() : "";
}

int ownedOf(const GIFTS_ITEM& material) {
  if (material.type == rewardProp) return ShopLogic::getInstance()->getBagItemCountById(material.id);
  for (const Money& kind : money)
    if (kind.type == material.type) return (Player::getInstance()->*kind.get)();
  return 0;
}

void spend(const GIFTS_ITEM& material) {
  // Handed over like a reward, but with a negative count.
  ShopLogic::getInstance()->addToPlayer({material.type, material.id, -material.count});
}

void spendFromBag(const GIFTS_ITEM& material) {
  if (material.type == rewardProp) ShopLogic::getInstance()->addToBag(material.id, -material.count);
}
