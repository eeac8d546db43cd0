// Props: whether one can be used now, and what it does.
#include "data/Numbers.h"
#include "data/PlayerLogic.h"
#include "data/PlayerWarInfo.h"
#include "data/tables/ReadShopConfig.h"
#include "net/Request.h"
#include "shop/ShopLogic.h"
#include "team/TeamLogic.h"

namespace {

// What the props of a kind add to. "BUY_ENERGY" is "ENERGY" that is paid in gold when it is used.
struct Store {
  // Compared as a whole, after storeOf has cut off a leading "BUY_".
  std::string_view kind;
  // Functions instead of values, so that the table can be constant while the player's numbers are
  // read at the moment of use.
  int (*current)();
  int (*maximum)();
  void (*add)(int);
  // The first refuses a use when nothing more fits, the second tells the gain, the third says that
  // the maximum is reached.
  const char *full, *added, *filled;
};

Player* player() { return Player::getInstance(); }

// Silver has no upper bound: its fixed 0 of 1 keeps it below the maximum, so it can be used at any
// time and its two empty texts are not shown.
constexpr Store stores[] = {
    {"ENERGY", [] { return player()->getEnergyCur(); }, [] { return player()->getEnergyMax(); },
     [](int n) { player()->addCurrentEnergy(n); }, "您当前体力充沛", "体力增加", "体力已经加满"},
    {"COURAGE", [] { return player()->getCourageCur(); }, [] { return player()->getCourageMax(); },
     [](int n) { player()->addCurrentCourage(n); }, "您当前勇气充足", "勇气增加", "勇气已经加满"},
    {"WARTIME", [] { return player()->getWarInfo()->getRemainWarTime(); },
     [] { return player()->getWarInfo()->getMaxWarTimes(); }, [](int n) { player()->addRemainWarTime(n); },
     "争霸次数达到上线", "争霸次数加", "争霸次数加到最大"},
    {"SILVER", [] { return 0; }, [] { return 1; }, [](int n) { player()->addCoin(n); }, "", "银币增加", ""},
};

bool isBought(const ItemConfig& prop) { return prop.getType().starts_with("BUY_"); }

const Store* storeOf(const ItemConfig& prop) {
  // 4 is the length of "BUY_": "BUY_ENERGY" and "ENERGY" both find the row "ENERGY".
  const std::string_view kind = std::string_view(prop.getType()).substr(isBought(prop) ? 4 : 0);
  const Store* store = std::find_if(std::begin(stores), std::end(stores), [&](auto& row) { return row.kind == kind; });
  return store == std::end(stores) ? nullptr : store;
}

}  // namespace

ShopLogic::PropUse ShopLogic::canEffectProps(const ItemConfig* prop) {
  if (!prop) return propRefused;
  if (const Store* store = storeOf(*prop)) {
    // The tip is left alone here; effectProps writes it once the server has confirmed the use.
    if (store->current() < store->maximum()) return propApplies;
    UsePropsTip = store->full;
    return propRefused;
  }
  if (prop->getType() == "GENERAL_EXP") return propForGeneral;
  if (prop->getType() == "EQUIPMENT_EXP") return propForEquipment;
  if (prop->getType() == "NICKNAME") return propRenames;
  // The tip is set for both outcomes, so a refused prop explains itself by its own description.
  UsePropsTip = prop->getInfo();
  return prop->getCanUse() == 1 ? propOther : propRefused;
}

// Does what the server has confirmed.
void ShopLogic::effectProps(int id, int count) {
  const ItemConfig* prop = ReadShopConfig::getInstance()->getItemConfigById(id);
  if (!prop) return;
  const Store* store = storeOf(*prop);
  if (!store) {
    if (prop->getCanUse() == 1) UsePropsTip = prop->getInfo();
    return;
  }
  // Multiplied in 64 bits and clamped, so a large count can't wrap around: 3 props worth 20 add
  // 60.
  const int amount = clampToInt(int64_t{count} * prop->getAffectValue());
  // The price is taken as a negative gain: 2 props at 30 gold add -60.
  if (isBought(*prop)) player()->addGold(clampToInt(-int64_t{count} * prop->getCoinValue()));
  store->add(amount);
  // Read after the gain is booked. Below the maximum the tip names the computed amount; otherwise
  // it says that the store is full, and for BUY_WARTIME it adds the maximum.
  if (store->current() < store->maximum())
    UsePropsTip = store->added + std::to_string(amount);
  else
    UsePropsTip = store->filled + (prop->getType() == "BUY_WARTIME" ? std::to_string(store->maximum()) : "");
}

// ---- Requests

static ItemRequest itemRequest(int id, int amount) {
  ItemRequest message;
  message.set_itemid(id);
  message.set_amount(amount);
  return message;
}

void ShopLogic::requestUseShop(int id, int amount, ItemReply then) {
  request(cmd::useItem, itemRequest(id, amount), this, [this, id, amount, then](const ItemResponse& reply) {
    // The local effect comes first, then the values from the reply, and the callback last, so that
    // it finds both booked.
    responseUseShop(id, amount, reply.status());
    PlayerLogic::getInstance()->modifyPlayerInfo(reply);
    then(reply);
  });
}

void ShopLogic::responseUseShop(int id, int amount, int status) {
  // A refused use changes neither the bag nor the player, and the tip stays as it was.
  if (status != 0) return;
  // The bag is corrected below at once, but the flag still has the next requestBagListIfNeed fetch
  // the server's list.
  NeedUpdateBag = 1;
  effectProps(id, amount);
  addToBag(id, -amount);
}

void ShopLogic::requestBuyUseShop(int id, int amount, ItemReply then) {
  request(cmd::buyAndUseItem, itemRequest(id, amount), this, [this, id, amount, then](const ItemResponse& reply) {
    // The bag isn't touched, because the prop is used at once and doesn't pass through it.
    if (reply.status() == 0) effectProps(id, amount);
    PlayerLogic::getInstance()->modifyPlayerInfo(reply);
    then(reply);
  });
}

void ShopLogic::requestUseExpCard(int id, int amount, int generalId, int equipmentId, ItemReply then) {
  ItemRequest message = itemRequest(id, amount);
  // The general goes first if both ids are given. With neither, nothing is sent and the callback
  // is not called.
  if (generalId != 0)
    message.set_ugid(generalId);
  else if (equipmentId != 0)
    message.set_ueid(equipmentId);
  else
    return;
  request(cmd::useItem, message, this, [this, id, amount, then](const ItemResponse& reply) {
    // Set before the status is looked at, so a refusal too leads to a fresh bag list.
    NeedUpdateBag = 1;
    if (reply.status() == 0) {
      addToBag(id, -amount);
      TeamLogic::getInstance()->memberHasChanged();
    }
    then(reply);
  });
}

// ---- Lists of props

int ShopLogic::getPropsCount(const std::vector<ItemConfig*>& props) const {
  int64_t count = 0;
  // A prop that stands in the list twice is counted twice.
  for (const ItemConfig* prop : props) count += getBagItemCountById(prop->getId());
  return clampToInt(count);
}

void ShopLogic::sortProps(std::vector<ItemConfig*>& props, bool ownedFirst) const {
  std::stable_sort(props.begin(), props.end(), [&](const ItemConfig* a, const ItemConfig* b) {
    const bool ownsA = ownedFirst && getBagItemCountById(a->getId()) > 0;
    const bool ownsB = ownedFirst && getBagItemCountById(b->getId()) > 0;
    // Owned props come first, then the smaller effect; stable sorting keeps equals in their order.
    // Owned 50, missing 10 and owned 20 become 20, 50, 10. Without ownedFirst both flags are false
    // and the effect alone decides: 10, 20, 50.
    return ownsA != ownsB ? ownsA : a->getAffectValue() < b->getAffectValue();
  });
}
