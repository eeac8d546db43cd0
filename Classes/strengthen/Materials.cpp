#include "strengthen/Materials.h"

#include "data/Player.h"
#include "shop/ShopLogic.h"

namespace {

struct Money {
  int type;
  int (Player::*get)() const;
  void (Player::*add)(int);
};
constexpr Money money[] = {{rewardSilver, &Player::getCoinCount, &Player::addCoin},
                           {rewardGold, &Player::getGoldCount, &Player::addGold},
                           {rewardSalary, &Player::getSalaryValue, &Player::addSalary},
                           {rewardRefine, &Player::getRefineCount, &Player::addRefine},
                           {rewardKnowledge, &Player::getKnowledgeCount, &Player::addKnowledge}};

}  // namespace

std::vector<GIFTS_ITEM> materialsIn(const std::string& list) {
  std::vector<GIFTS_ITEM> materials;
  GIFTS_ITEM item;
  for (int i = 0; ShopLogic::genGiftItemByStr(list, i, &item); ++i) materials.push_back(item);
  return materials;
}

int ownedOf(const GIFTS_ITEM& material) {
  if (material.type == rewardProp) return ShopLogic::getInstance()->getBagItemCountById(material.id);
  for (const Money& kind : money)
    if (kind.type == material.type) return (Player::getInstance()->*kind.get)();
  return 0;
}

void spend(const GIFTS_ITEM& material) {
  spendFromBag(material);
  if (material.type >= rewardGeneral && material.type <= rewardTreasure)
    Player::getInstance()->addCardCount(-material.count);
  for (const Money& kind : money)
    if (kind.type == material.type) (Player::getInstance()->*kind.add)(-material.count);
}

void spendFromBag(const GIFTS_ITEM& material) {
  if (material.type == rewardProp) ShopLogic::getInstance()->addToBag(material.id, -material.count);
}
