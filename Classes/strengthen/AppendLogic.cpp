#include "strengthen/AppendLogic.h"

#include <algorithm>

#include "strengthen/Materials.h"

void AppendLogic::initGoods(const PossessedResponse& reply) {
  offers.clear();
  for (const Possessed& listed : reply.possessedlist()) {
    Offer& offer = offers.emplace_back(Offer{.id = listed.confid(), .isOpen = listed.isinlimit() == 1});
    for (const GIFTS_ITEM& item : materialsIn(listed.consumelist())) offer.consumed.push_back({item, {}});
    if (const auto awards = materialsIn(listed.getawardlist()); !awards.empty()) offer.award = awards[0];
  }
}

bool AppendLogic::isCanBuy(const Offer& offer) const {
  return std::ranges::all_of(offer.consumed, [](const Good& good) {
    if (good.isCard()) return good.general.has_value();
    return good.item.type == rewardChip || ownedOf(good.item) >= good.item.count;
  });
}

void AppendLogic::marketBuySuccess(Offer& offer, bool staysOpen) {
  for (Good& good : offer.consumed) {
    spend(good.item);
    good.general.reset();
  }
  GIFTS_ITEM gain = offer.award;
  gain.count = -gain.count;
  spend(gain);
  offer.isOpen = staysOpen;
}
