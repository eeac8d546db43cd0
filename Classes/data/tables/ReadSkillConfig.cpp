/*
 * Loads both skill tables, sorts pointers to the active rows into the normal and gold lists, and
 * writes the formula of an active skill.
 */
#include "data/tables/ReadSkillConfig.h"

std::string SkillAConfig::genASkillIntro() const {
  const auto effect = [this] {
    switch (SkillAttribute) {
      case 1:
        return "斗攻击";
      case 2:
        return "计攻击";
      case 5:
        return "治疗";
      default:
        return "";
    }
  }();
  if (!ShowDetail || !*effect || SkillParameters == 0) return "";

  static const char* const attributes[] = {"", "武力", "智力", "统帅"};
  std::string formula = std::string(effect) + "=";
  // With SkillParameters 1, SkillCoef "1.5" and SkillBase 200, an attack by force reads
  // 斗攻击=武力X1.5+200; a SkillBase of 0 adds nothing.
  if (SkillParameters >= 1 && SkillParameters <= 3) formula += attributes[SkillParameters] + ("X" + SkillCoef);
  if (SkillBase) formula += "+" + std::to_string(SkillBase);
  return formula;
}

void ReadSkillConfig::createSkillConfig() {
  if (active.load())
    for (SkillAConfig& skill : active) (skill.getIsSixStarSkill() == 1 ? gold : normal).push_back(&skill);
  passive.load();
}
