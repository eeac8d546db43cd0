/*
 * Keeps the offers and works out whether they can be had and what they cost. initGoods fills the
 * list, the player's choices are then written into consumed, isCanBuy judges them and
 * marketBuySuccess books the result.
 */
#include "strengthen/AppendLogic.h"

#include <algorithm>

#include "shop/ShopLogic.h"
#include "strengthen/Materials.h"

// The result is 0 when the offer is no evolution or has no general among its goods.
int AppendLogic::Offer::evolutionStar() const {
  const auto general = std::ranges::find(consumed, rewardGeneral, [](const Good& good) { return good.item.type; });
  return isEvolution() && general != consumed.end() ? general->item.star : 0;
}

// The place given by except is left out; -1 matches none and so gives all.
std::vector<int> AppendLogic::Offer::chosenIds(int except) const {
  std::vector<int> ids;
  for (int i = 0; i < std::ssize(consumed); ++i)
    if (i != except && consumed[i].general) ids.push_back(consumed[i].general->cardid());
  return ids;
}

// Starts afresh, so choices made on the old offers are lost and pointers from findOffer become
// invalid.
void AppendLogic::initGoods(const PossessedResponse& reply) {
  constexpr size_t fields = 5;
  offers.clear();
  for (const Possessed& listed : reply.possessedlist()) {
    Offer& offer = offers.emplace_back(Offer{.id = listed.confid(), .isOpen = listed.isinlimit() == 1});
    for (const GIFTS_ITEM& item : materialsIn(listed.consumelist(), fields)) offer.consumed.push_back({item, {}});
    if (const auto awards = materialsIn(listed.getawardlist(), fields); !awards.empty()) offer.award = awards[0];
  }
}

AppendLogic::Offer* AppendLogic::findOffer(int id) {
  const auto offer = std::ranges::find(offers, id, &Offer::id);
  return offer == offers.end() ? nullptr : &*offer;
}

bool AppendLogic::isCanBuy(const Offer& offer) const {
  return std::ranges::all_of(offer.consumed, [](const Good& good) {
    // A card needs a choice, a chip passes without being counted, and the rest must be owned in
    // full.
    if (good.isCard()) return good.general.has_value();
    return good.item.type == rewardChip || ownedOf(good.item) >= good.item.count;
  });
}

void AppendLogic::marketBuySuccess(Offer& offer, bool staysOpen) {
  // Collected first, as the loop below clears the choices in this offer too.
  const std::vector<int> gone = offer.chosenIds(-1);
  for (const Good& good : offer.consumed)
    if (good.isCard() || isMaterial(good.item)) spend(good.item);
  for (Offer& each : offers)  // he may have been chosen for others, too
    for (Good& good : each.consumed)
      if (good.general && std::ranges::count(gone, good.general->cardid())) good.general.reset();
  ShopLogic::getInstance()->addToPlayer(offer.award);
  offer.isOpen = staysOpen;
}
