/*
 * Loads the charging tables and answers from them; the VIP look-ups depend on the highest level
 * noted while loading.
 */
#include "data/tables/ReadChargeConfig.h"

#include <algorithm>

void ReadChargeConfig::createChargeConfig() {
  offers.load();
  // Compares every row, so the rows may stand in any order.
  if (levels.load())
    for (const VipConfig& vip : levels) MaxVipLevel = std::max(MaxVipLevel, vip.getLevel());
  areas.load();
}

std::string ReadChargeConfig::getChargeIntro() { return offers.size() ? offers.at(0)->getChargeIntro() : ""; }

// The first range that has gifts, looking at no more ranges than there are offers.
std::string ReadChargeConfig::getFirstChargeGifts() {
  for (int index = 0; index < std::min(offers.size(), areas.size()); ++index)
    if (!areas.at(index)->getFirstGifts().empty()) return areas.at(index)->getFirstGifts();
  return "";
}

int ReadChargeConfig::getVipNeedFeeByLevel(int level) const {
  // With 12 as the highest level, 15 reads the row of 12; a level missing below that still gives
  // -1.
  const VipConfig* vip = getVipConfigByLevel(std::min(level, MaxVipLevel));
  return vip ? vip->getNeedFee() : -1;
}

int ReadChargeConfig::getVipAddTlLimit(int level) const {
  const VipConfig* vip = getVipConfigByLevel(std::min(level, MaxVipLevel));
  return vip ? vip->getTlAddLimit() : -1;
}
