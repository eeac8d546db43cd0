/*
 * Fills the card tables and computes what a general or a piece of equipment is worth at a level.
 * The three attribute getters hand their pair of columns to attribute(), which joins the general's
 * row with the row for star and stage. All of it reads what createCardConfig() loads, so that call
 * comes first.
 */
#include "data/tables/ReadCardConfig.h"

#include <algorithm>

#include "data/Numbers.h"

int GeneralConfig::reserveCountry(const std::string& name) {
  static const char* const countries[] = {"魏国", "蜀国", "吴国", "袁军", "南蛮", "吕军", "董军", "西凉",
                                          "黄巾", "群雄", "东汉", "晋国", "交趾", "神将", "鬼将", "魂将"};
  // The position is the code, so the list must keep its order: 蜀国 gives 1. An unknown name gives
  // 0, as 魏国 does.
  const auto found = std::find(std::begin(countries), std::end(countries), name);
  return found == std::end(countries) ? 0 : static_cast<int>(found - countries);
}

void ReadCardConfig::createCardConfig() {
  generals.load();
  classes.load();
  bonds.load();
  countries.load();
  equipments.load();
  npcs.load();
  forgings.load();
  recastings.load();
}

int ReadCardConfig::attribute(Attribute base, Attribute growth, int id, int star, int stage, int level) const {
  const GeneralConfig* general = getGeneralConfigById(id);
  if (!general) return 0;
  const GeneralClassConfig* row = getGeneralClassConfigByKey(configKey(star, stage));
  const float ratio = row ? row->getRatio() : 1;
  // Growth counts from level 1, in 64 bits so that the product can't overflow: base 500, growth 20
  // and level 11 make 700, which a ratio of 150 turns into 1050.
  const int64_t sum = (general->*base)() + (int64_t{level} - 1) * (general->*growth)();
  return clampToInt(static_cast<float>(sum) * ratio / 100);
}

int ReadCardConfig::getGeneralForceByCurStarStageLevel(int id, int star, int stage, int level) const {
  return attribute(&GeneralConfig::getCardAbilityForce, &GeneralConfig::getCardAbilityForceUp, id, star, stage, level);
}

int ReadCardConfig::getGeneralIntelligenceByCurStarStageLevel(int id, int star, int stage, int level) const {
  return attribute(&GeneralConfig::getCardAbilityIntelligence, &GeneralConfig::getCardAbilityIntelligenceUp, id, star,
                   stage, level);
}

int ReadCardConfig::getGeneralPoliticsByCurStarStageLevel(int id, int star, int stage, int level) const {
  return attribute(&GeneralConfig::getCardAbilityPolitics, &GeneralConfig::getCardAbilityPoliticsUp, id, star, stage,
                   level);
}

int ReadCardConfig::getEquipmentAddValueByCurLevel(const ForgingConfig* forging, int level) const {
  if (!forging || level < 1 || forging->getCardAddStep() < 1) return 0;
  // Only whole steps count: value 5, step 2 and level 6 give 5 * (5 / 2) = 10. The check above
  // keeps a zero step out of the division.
  return clampToInt(int64_t{forging->getCardIncreceValue()} * ((level - 1) / forging->getCardAddStep()));
}

int ReadCardConfig::getEquipmentAddValueByCurLevel(const std::string& classStar, int level) const {
  return getEquipmentAddValueByCurLevel(getForgingConfigByKey(classStar), level);
}
