// The skills that generals name: active ones and passive ones.
#pragma once

#include "app/Singleton.h"
#include "data/tables/ConfigTable.h"

class SkillAConfig : public ConfigRow<SkillAConfig, 23> {
 public:
  SkillAConfig() { setShowDetail(1); }

  COLUMN(1, int, SkillId)
  COLUMN(2, std::string, SkilName)
  COLUMN(3, std::string, SkilImg)  // in "skills"
  COLUMN(4, std::string, SkilIntro)
  COLUMN(5, int, TriggerRound)
  COLUMN(6, int, Side)  // 1 enemies, 2 own side
  COLUMN(7, int, TargetPosition)
  COLUMN(8, int, TargetNum)
  COLUMN(9, int, AttackPosition)
  COLUMN(10, int, AttackEffect)  // what the battle scene plays, to ThrowType, and from AttackerMove on
  COLUMN(11, int, TargetEffect)
  COLUMN(12, int, ThrowType)
  COLUMN(13, int, SkillAttribute)  // 1 attack by force, 2 attack by wit, 5 healing
  COLUMN(14, int, SkillBase)
  COLUMN(15, int, SkillParameters)  // the attribute that scales it: 1 force, 2 intelligence, 3 command
  COLUMN(16, std::string, SkillCoef)
  COLUMN(17, int, BuffType)
  COLUMN(18, int, Percent)
  COLUMN(19, int, LastRound)
  COLUMN(20, int, IsSpecialEffect)
  COLUMN(21, std::string, SpecialEffectInfo)
  COLUMN(22, int, IsSixStarSkill)
  COLUMN(23, int, ShowDetail)  // 0: no formula
  COLUMN(24, int, AttackerMove)
  COLUMN(25, int, FaceEffectId)
  COLUMN(26, int, DefancerColor)
  COLUMN(27, std::string, SkillNameImg)

  int key() const { return SkillId; }
  std::string genASkillIntro() const;  // the formula under the description, "斗攻击=武力X1.5"; may be empty
};

class SkillBConfig : public ConfigRow<SkillBConfig, 29> {
  COLUMN(1, int, SkillId)
  COLUMN(2, std::string, SkilName)
  COLUMN(3, std::string, SkilImg)
  COLUMN(4, std::string, SkilIntro)
  COLUMN(5, int, Effect1Type)
  COLUMN(6, int, Effect1Percent)
  COLUMN(7, int, Effect2Type)
  COLUMN(8, int, Effect2Percent)
  COLUMN(9, int, Effect3Type)
  COLUMN(10, int, Effect3Percent)
  COLUMN(11, int, IsSpecialEffect)
  COLUMN(12, std::string, SpecialEffectInfo)

  int key() const { return SkillId; }
};

class ReadSkillConfig : public Singleton<ReadSkillConfig> {
 public:
  void createSkillConfig();

  SkillAConfig* getSkillAConfigById(int id) const { return active.find(id); }
  SkillBConfig* getSkillBConfigById(int id) const { return passive.find(id); }

  // By position, for the compendium's three pages.
  int getNormalSkillCount() const { return static_cast<int>(normal.size()); }
  int getGoldSkillCount() const { return static_cast<int>(gold.size()); }
  int getBSkillCount() const { return passive.size(); }
  SkillAConfig* getNormalSkillConfig(int index) const { return rowAt(normal, index); }
  SkillAConfig* getGoldSkillConfig(int index) const { return rowAt(gold, index); }
  SkillBConfig* getBSkillConfig(int index) { return passive.at(index); }

 private:
  ConfigTable<SkillAConfig> active;
  ConfigTable<SkillBConfig> passive;
  std::vector<SkillAConfig*> normal, gold;  // gold: the six-star skills
};
