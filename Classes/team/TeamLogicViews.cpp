// The records that screens show, gathered from card, tables and team.
#include "app/Split.h"
#include "data/Numbers.h"
#include "data/ReadCardConfig.h"
#include "data/ReadSkillConfig.h"
#include "data/ReadStrenglenConfig.h"
#include "team/TeamLogic.h"

static int percentOf(int64_t value, int64_t percent) { return clampToInt(value * percent / 100); }

// How far between two totals of experience, 0..100.
static int progress(int64_t now, int64_t needed) {
  return now > 0 && needed > 0 ? clampToInt(now * 100 / needed) : 100;
}

// ---- Skills

static SkillForView activeSkill(int id) {
  const SkillAConfig* row = ReadSkillConfig::getInstance()->getSkillAConfigById(id);
  if (!row) return {};
  return {id, row->getSkilName(), row->getSkilIntro() + '\n' + row->genASkillIntro(), row->getSkilImg()};
}

static SkillForView passiveSkill(int id) {
  const SkillBConfig* row = ReadSkillConfig::getInstance()->getSkillBConfigById(id);
  return row ? SkillForView{id, row->getSkilName(), row->getSkilIntro(), row->getSkilImg()} : SkillForView{};
}

static void setSkills(HeroDataForView* view, const GeneralConfig& row) {
  view->skill1 = activeSkill(row.getCardSkill1());
  view->skill2 = activeSkill(row.getCardSkill2());
  view->passiveSkill = passiveSkill(row.getPassiveSkill());
  if (row.getCardSkill2() == 0) view->skill2State = -1;
}
