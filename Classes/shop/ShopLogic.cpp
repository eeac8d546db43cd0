/*
 * Keeps the player's bag and books rewards and coin prices on the local side. Reward strings are
 * cut into items, and addToPlayer books them one by one in the player's numbers or in the bag. A
 * list from the server replaces the whole bag, while addToBag changes single entries between two
 * such lists. NeedUpdateBag links both ways: it is set when the bag may be out of date, and setBag
 * clears it.
 */
#include "shop/ShopLogic.h"

#include "app/Split.h"
#include "data/Numbers.h"
#include "data/PlayerLogic.h"
#include "data/Rewards.h"
#include "data/tables/ReadShopConfig.h"
#include "net/Request.h"
#include "protos/User.pb.h"

ShopLogic::ShopLogic() {
  // A gained level marks the bag as out of date, so the next requestBagListIfNeed asks the server.
  PlayerLogic::getInstance()->levelGained = {this, [this] { NeedUpdateBag = 1; }};
}

// ---- Reward strings

int ShopLogic::genGiftCountByStr(const std::string& rewards) {
  constexpr ptrdiff_t most = 120;  // each is shown by a picture
  if (rewards.empty()) return 0;
  // A separator at the very end doesn't count: 6-1001-3|8-0-5000 gives 2, and 6-1001-3| gives 1.
  // The empty string must have returned before, since end() - 1 needs a character.
  return static_cast<int>(std::min(1 + std::count(rewards.begin(), rewards.end() - 1, '|'), most));
}

bool ShopLogic::genGiftItemByStr(const std::string& rewards, int index, GIFTS_ITEM* item) {
  const std::vector<std::string> items = split(rewards, '|');
  if (index < 0 || index >= static_cast<int>(items.size())) return false;
  *item = rewardOf(items[index]);
  return true;
}

void ShopLogic::addToPlayer(const GIFTS_ITEM& item) {
  Player* player = Player::getInstance();
  // Cards raise just the card count; the cards themselves are not made here. A type without a case
  // changes nothing.
  switch (item.type) {
    case rewardGeneral:
    case rewardWeapon:
    case rewardArmour:
    case rewardHorse:
    case rewardTreasure:
      player->addCardCount(item.count);
      break;
    case rewardProp:
      addToBag(item.id, item.count);
      break;
    case rewardSilver:
      player->addCoin(item.count);
      break;
    case rewardGold:
      player->addGold(item.count);
      break;
    case rewardSalary:
      player->addSalary(item.count);
      break;
    case rewardRefine:
      player->addRefine(item.count);
      break;
    case rewardKnowledge:
      player->addKnowledge(item.count);
      break;
  }
}

void ShopLogic::updatePlayerInfoByChargeGiftInfo(const std::string& rewards, bool itemsOnly) {
  // The test leans on the order of RewardType: things up to rewardChip, currencies after it. Of
  // 6-1001-3|8-0-5000, itemsOnly books the three props and skips the silver.
  for (const GIFTS_ITEM& item : rewardsIn(rewards))
    if (!itemsOnly || item.type <= rewardChip) addToPlayer(item);
}

void ShopLogic::updatePlayerInfoByDropBoxInfo(const DropBoxInfo& box, bool itemsOnly) {
  updatePlayerInfoByChargeGiftInfo(box.awardlist(), itemsOnly);
  updatePlayerInfoByChargeGiftInfo(box.extrawardlist(), itemsOnly);
}

// ---- Coins

static constexpr int goldRate = 100;  // silver for one gold

bool ShopLogic::getIsNeedDui(int silverPrice) const { return Player::getInstance()->getCoinCount() < silverPrice; }

int ShopLogic::getNeedGoldForCorn(int silverPrice) const {
  const int64_t missing = int64_t{silverPrice} - Player::getInstance()->getCoinCount();
  // Rounds up, so that the gold covers the whole gap: with 800 silver and a price of 1050, 250 are
  // missing and (250 + 99) / 100 gives 3 gold.
  return missing <= 0 ? 0 : static_cast<int>((missing + goldRate - 1) / goldRate);
}

bool ShopLogic::getIsDuiEnouch(int silverPrice) const { return getIsGoleEnouch(getNeedGoldForCorn(silverPrice)); }
bool ShopLogic::getIsGoleEnouch(int goldPrice) const { return Player::getInstance()->getGoldCount() >= goldPrice; }
int ShopLogic::getCornByGolden(int gold) const { return clampToInt(int64_t{gold} * goldRate); }

// ---- The bag

void ShopLogic::setBag(const google::protobuf::RepeatedPtrField<Item>& items) {
  NeedUpdateBag = 0;
  bag.clear();
  for (const Item& item : items)
    if (item.amount() > 0) bag.push_back({item.icid(), item.amount()});
}

void ShopLogic::setBagList(const LoadDataResponse& load) { setBag(load.item()); }

void ShopLogic::addToBag(int id, int delta) {
  const auto entry = std::find_if(bag.begin(), bag.end(), [id](const SHOP_ITEM_S& item) { return item.id == id; });
  // Taking from a prop that the bag doesn't hold is ignored, so no entry starts below 1.
  if (entry == bag.end()) {
    if (delta > 0) bag.push_back({id, delta});
    return;
  }
  entry->amount = clampToInt(int64_t{entry->amount} + delta);
  // A used-up entry goes, as 3 props with a delta of -3 leave none. Later entries move up by one,
  // so an index taken before may now mean another prop.
  if (entry->amount < 1) bag.erase(entry);
}

int ShopLogic::getBagItemCountById(int id) const {
  for (const SHOP_ITEM_S& item : bag)
    if (item.id == id) return item.amount;
  return 0;
}

ItemConfig* ShopLogic::getBagItemByIdx(int index) const {
  if (index < 0 || index >= getBagShopCount()) return nullptr;
  return ReadShopConfig::getInstance()->getItemConfigById(bag[index].id);
}

int ShopLogic::getBagItemCountByIdx(int index) const {
  return index >= 0 && index < getBagShopCount() ? bag[index].amount : 0;
}

void ShopLogic::fetchBag(void (ProtocalShopLogic::*done)()) {
  request(cmd::bag, {}, this, [this, done](const ItemResponse& reply) {
    setBag(reply.item());
    if (delegate) (delegate.get()->*done)();
  });
}

void ShopLogic::requestBagList() { fetchBag(&ProtocalShopLogic::bagListUpdate); }
void ShopLogic::requestBagListTwo() { fetchBag(&ProtocalShopLogic::bagListUpdateTwo); }

void ShopLogic::requestBagListIfNeed() {
  if (NeedUpdateBag) requestBagList();
}

void ShopLogic::requestBagListIfNeedEmpty() {
  if (NeedUpdateBag || bag.empty()) requestBagList();
}
