// The card database: generals with their classes, bonds and countries, battle opponents, equipment with its forging and
// recasting. Loaded at the start of play; look-ups before that, or of what a table lacks, give null or 0.
#pragma once

#include "app/Singleton.h"
#include "data/tables/ConfigTable.h"

class GeneralConfig : public ConfigRow<GeneralConfig, 21> {
  COLUMN(1, int, CardId)
  COLUMN(2, std::string, CardName)
  COLUMN(3, int, CardDisableHandBook)  // non-zero: not in the compendium
  COLUMN(5, int, CardOccupation)       // 1 warrior, 2 strategist, 3 supporter
  COLUMN(7, int, CardStar)
  COLUMN(8, std::string, CardBodyImg)  // pictures lie in "generals"
  COLUMN(9, std::string, CardHeadImg)
  COLUMN(10, std::string, CardCountryName)
  COLUMN(11, int, IsSpecial)
  COLUMN(13, std::string, CardIntro)
  COLUMN(14, int, CardSkill1)  // ids of ReadSkillConfig; 0: none
  COLUMN(15, int, CardSkill2)
  COLUMN(16, int, PassiveSkill)
  COLUMN(17, int, CardRelated1Id)  // bonds
  COLUMN(18, int, CardRelated2Id)
  COLUMN(19, int, CardRelated3Id)
  COLUMN(20, int, CardRelated4Id)
  COLUMN(21, int, CardRelated5Id)
  COLUMN(22, int, CardRelated6Id)
  COLUMN(23, int, CardAbilityForce)  // at level 1, ten times what is shown
  COLUMN(24, int, CardAbilityIntelligence)
  COLUMN(25, int, CardAbilityPolitics)
  COLUMN(26, int, CardAbilityForceUp)  // added per level
  COLUMN(27, int, CardAbilityIntelligenceUp)
  COLUMN(28, int, CardAbilityPoliticsUp)
  COLUMN(29, std::string, CardQuality)
  COLUMN(31, int, CanAppend)  // may become a war soul
  COLUMN(32, std::string, GetWay)
  COLUMN(33, int, HasGsFace)  // has a cut-in picture in battle
  COLUMN(34, std::string, GsFaceImg)
  COLUMN(35, std::string, VoiceName)
  COLUMN(36, int, VoiceTimes)  // milliseconds

  int key() const { return CardId; }
  int getCardCountry() const { return reserveCountry(CardCountryName); }
  static int reserveCountry(const std::string& name);  // the country's code; 0 for an unknown name
};

// What a general is worth at a star and stage, and what the next step consumes.
class GeneralClassConfig : public ConfigRow<GeneralClassConfig, 102> {
  COLUMN(1, int, ClassId)
  COLUMN(2, int, Star)
  COLUMN(3, int, Stage)
  COLUMN(4, float, Ratio)  // percent of the general's attributes
  COLUMN(5, std::string, SameNameCard)
  COLUMN(6, std::string, SameCardReplace)
  COLUMN(7, std::string, StageConsumeItem)
  COLUMN(8, std::string, StarConsumeItem)
  COLUMN(9, std::string, StarConsumeCard)

  std::string key() const { return configKey(Star, Stage); }
};

// A bond: generals, or a general's equipment, that strengthen each other.
class SkillRelatedConfig : public ConfigRow<SkillRelatedConfig, 22> {
  COLUMN(1, int, SkillRelatedId)
  COLUMN(2, std::string, SkillRelatedName)
  COLUMN(3, int, SkillRelatedType)  // 0: of equipment, else of generals
  COLUMN(4, std::string, SkillRelatedCards)
  COLUMN(5, int, SkillImproveType)   // 1 force, 2 intelligence, 3 command
  COLUMN(6, int, SkillImproveValue)  // percent

  int key() const { return SkillRelatedId; }
};

class CountryConfig : public ConfigRow<CountryConfig, 20> {
  COLUMN(1, int, CountryId)
  COLUMN(2, std::string, CountryName)

  int key() const { return CountryId; }
};

// A battle opponent that is no card.
class NpcConfig : public ConfigRow<NpcConfig, 50> {
  COLUMN(1, int, CardId)
  COLUMN(2, std::string, CardName)
  COLUMN(3, std::string, CardBodyImg)
  COLUMN(4, std::string, CardHeadImg)

  int key() const { return CardId; }
};

class EquipmentConfig : public ConfigRow<EquipmentConfig, 31> {
  COLUMN(1, int, CardId)
  COLUMN(2, std::string, CardName)
  COLUMN(3, int, CardClass)  // 2 weapon, 3 armour, 4 horse, 5 treasure
  COLUMN(4, int, CardStar)
  COLUMN(5, std::string, CardBodyImg)  // pictures lie in "equipments"
  COLUMN(6, std::string, CardHeadImg)
  COLUMN(7, int, CardPrice)
  COLUMN(8, std::string, CardIntro)
  COLUMN(9, int, CardAddType)  // 1 force, 2 intelligence, 3 command … 9 speed
  COLUMN(18, int, CardDisableHandBook)
  COLUMN(20, std::string, GetWay)

  int key() const { return CardId; }
};

// What equipment of a class and star adds, and what the next star consumes.
class ForgingConfig : public ConfigRow<ForgingConfig, 33> {
  COLUMN(1, int, CardId)
  COLUMN(2, int, CardStar)
  COLUMN(3, int, CardType)  // the equipment's class
  COLUMN(4, std::string, CardMaterial)
  COLUMN(5, int, CardMinProbability)
  COLUMN(6, int, CardMaxProbability)
  COLUMN(7, int, CardIncreceType)   // 1: a plain value, else percent
  COLUMN(8, int, CardIncreceBase)   // at level 1
  COLUMN(9, int, CardIncreceValue)  // added every CardAddStep levels
  COLUMN(10, int, CardAddStep)
  COLUMN(11, int, MaxLV)
  COLUMN(13, int, LuckCardMaxNum)

  std::string key() const { return configKey(CardType, CardStar); }
};

// What recasting equipment of a star consumes, with none, one and two lines locked.
class RescatingMaterailConfig : public ConfigRow<RescatingMaterailConfig, 35> {
  COLUMN(1, int, CardId)
  COLUMN(2, int, CardStar)
  COLUMN(3, int, CardrecoinObjId)
  COLUMN(4, int, CardrecoinObjIdValue)
  COLUMN(5, int, CardrecoinObjIdValue1)
  COLUMN(6, int, CardrecoinObjIdValue2)

  int key() const { return CardStar; }
};

class ReadCardConfig : public Singleton<ReadCardConfig> {
 public:
  void createCardConfig();  // once; call it before look-ups

  GeneralConfig* getGeneralConfigById(int id) const { return generals.find(id); }
  GeneralClassConfig* getGeneralClassConfigByKey(const std::string& starStage) const { return classes.find(starStage); }
  SkillRelatedConfig* getSkillRelatedConfigById(int id) const { return bonds.find(id); }
  CountryConfig* getCountryConfigById(int id) const { return countries.find(id); }
  NpcConfig* getNpcConfigById(int id) const { return npcs.find(id); }
  EquipmentConfig* getEquipmentConfigById(int id) const { return equipments.find(id); }
  ForgingConfig* getForgingConfigByKey(const std::string& classStar) const { return forgings.find(classStar); }
  RescatingMaterailConfig* getRescatingMaterailConfigById(int star) const { return recastings.find(star); }

  ConfigTable<GeneralConfig>& getGeneralConfigs() { return generals; }
  ConfigTable<EquipmentConfig>& getEquipmentConfigs() { return equipments; }

  // A general's attributes as he stands.
  int getGeneralForceByCurStarStageLevel(int id, int star, int stage, int level) const;
  int getGeneralIntelligenceByCurStarStageLevel(int id, int star, int stage, int level) const;
  int getGeneralPoliticsByCurStarStageLevel(int id, int star, int stage, int level) const;

  // What the levels add to an equipment's CardIncreceBase.
  int getEquipmentAddValueByCurLevel(const ForgingConfig* forging, int level) const;
  int getEquipmentAddValueByCurLevel(const std::string& classStar, int level) const;

 private:
  using Attribute = const int& (GeneralConfig::*)() const;
  int attribute(Attribute base, Attribute growth, int id, int star, int stage, int level) const;

  ConfigTable<GeneralConfig> generals;
  ConfigTable<GeneralClassConfig> classes;
  ConfigTable<SkillRelatedConfig> bonds;
  ConfigTable<CountryConfig> countries;
  ConfigTable<EquipmentConfig> equipments;
  ConfigTable<NpcConfig> npcs;
  ConfigTable<ForgingConfig> forgings;
  ConfigTable<RescatingMaterailConfig> recastings;
};
