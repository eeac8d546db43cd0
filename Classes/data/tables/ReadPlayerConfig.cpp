/*
 * Serves the player tables: the highest level, the levels that open features, and nicknames put
 * together from two independently drawn rows. The look-ups by index translate the index first and
 * then go through the look-up by key.
 */
#include "data/tables/ReadPlayerConfig.h"

#include <iterator>
#include <random>

void ReadPlayerConfig::createPlayerConfig() {
  // Takes the last row's level as the highest, so the table must be sorted by level.
  if (levels.load() && levels.size()) MaxLevel = levels.at(levels.size() - 1)->getLevel();
  features.load();
  names.load();
}

int ReadPlayerConfig::getOpenLevelByKey(const std::string& feature) const {
  const OpenLevelConfig* row = features.find(feature);
  return row ? row->getOpenLevel() : -1;
}

int ReadPlayerConfig::getOpenLevelByIdx(int feature) const {
  // Callers pass positions in this list, so a new key belongs at the end; 5 stands for "WAR".
  static const char* const keys[] = {"TEAM_POS_3",
                                     "TEAM_POS_4",
                                     "TEAM_POS_5",
                                     "TEAM_CHANGE",
                                     "PATTERN",
                                     "WAR",
                                     "COPY",
                                     "XNRQ",
                                     "FREE_ZHAOXIAN_1",
                                     "FREE_ZHAOXIAN_2",
                                     "FREE_ZHAOXIAN_3",
                                     "FREE_ZHAOXIAN_4",
                                     "RANKING",
                                     "ARMY_GROUP_JOIN",
                                     "ARMY_GROUP_CREATE",
                                     "RECAT",
                                     "CHAR_OPEN",
                                     "APPEND_OPEN",
                                     "TRANS_WPS_EXP"};
  return feature >= 0 && feature < static_cast<int>(std::size(keys)) ? getOpenLevelByKey(keys[feature]) : -1;
}

std::string ReadPlayerConfig::getSuperNameByIdx(int index) {
  // Row 0 gives an empty text, as does an index without a row.
  return index > 0 && names.at(index) ? names.at(index)->getSuperName() : "";
}

std::string ReadPlayerConfig::getNameByIdx(int index) {
  return index > 0 && names.at(index) ? names.at(index)->getName() : "";
}

std::string ReadPlayerConfig::getRandomName() {
  // Seeded once and kept between calls, so successive names continue one sequence.
  static std::minstd_rand random{std::random_device()()};
  // Without this check an empty table would mean a remainder by zero below.
  if (getNameCount() == 0) return "";
  // A draw can be 0, which leaves that part out: draws of 0 and 7 give just the given name of row
  // 7.
  const auto draw = [&] { return static_cast<int>(random() % getNameCount()); };
  const std::string surname = getSuperNameByIdx(draw());
  return surname + getNameByIdx(draw());
}
