/*
 * Turns the growth table into caps and the numbers of an experience bar. createStrenglenConfig has
 * to run first: it derives the cap maps from the loaded rows, and until then both cap getters
 * return 0. isAtLevelCap and calExpNumData combine these caps with single rows found by level and
 * star.
 */
#include "data/tables/ReadStrenglenConfig.h"

#include <algorithm>

#include "data/Numbers.h"
#include "protos/Card.pb.h"

void ReadStrenglenConfig::createStrenglenConfig() {
  if (!rows.load()) return;
  for (const StrengthenConfig& row : rows) {
    // A new entry starts at 0, so the order of the rows doesn't matter.
    int& stages = stageCaps[row.getStar()];
    int& levels = levelCaps[{row.getStar(), row.getStage()}];
    stages = std::max(stages, row.getStage());
    levels = std::max(levels, row.getLevel());
  }
}

int ReadStrenglenConfig::getCardMaxStageByStar(int star) const {
  const auto cap = stageCaps.find(star);
  return cap == stageCaps.end() ? 0 : cap->second;
}

int ReadStrenglenConfig::getCardMaxLevelByStarStage(int star, int stage) const {
  const auto cap = levelCaps.find({star, stage});
  return cap == levelCaps.end() ? 0 : cap->second;
}

bool ReadStrenglenConfig::isAtLevelCap(const CardEquipment& card) const {
  return !getStrenglenConfigByKey(configKey(card.cardlevel(), card.curstar())) ||
         card.cardlevel() >= getCardMaxLevelByStarStage(card.curstar(), 0);
}

std::pair<int, int> ReadStrenglenConfig::calExpNumData(int star, int stage, int level, int exp) const {
  int64_t current = 0, needed = 0;
  const int cap = getCardMaxLevelByStarStage(star, stage);
  if (level < cap) {
    const StrengthenConfig* row = getStrenglenConfigByKey(configKey(level, star));
    const StrengthenConfig* next = getStrenglenConfigByKey(configKey(level + 1, star));
    if (row && next) {
      // UpExp is a running total: with 100 for this level, 250 for the next and 160 in hand, the
      // bar shows 60 of 150.
      current = int64_t{exp} - row->getUpExp();
      needed = int64_t{next->getUpExp()} - row->getUpExp();
    }
  } else if (const StrengthenConfig* row = getStrenglenConfigByKey(configKey(cap - 1, star))) {
    // With exp above 0, both numbers are what was earned past the level below the cap.
    current = needed = exp > 0 ? int64_t{exp} - row->getUpExp() : row->getUpExp();
  }
  return {clampToInt(std::max<int64_t>(current, 0)), needed < 0 ? 1 : clampToInt(needed)};
}

std::pair<int, int> ReadStrenglenConfig::calExpNumData(const CardGeneral* card) const {
  return calExpNumData(card->curstar(), card->curclass(), card->cardlevel(), card->cardexp());
}
