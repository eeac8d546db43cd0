// What the screens show of a general or an equipment: the card's own numbers, what the tables say about it, and what
// its team adds. TeamLogic makes a new record for every question; keep it in a Ref.
#pragma once

#include <array>
#include <string>

#include "engine/Object.h"

// Attributes and stages count from 1.
inline const char* attributeName(int attribute) {
  constexpr const char* names[] = {"武力", "智力", "统帅"};
  return attribute >= 1 && attribute <= 3 ? names[attribute - 1] : "";
}
inline const char* stageName(int stage) { return stage < 1 ? "" : stage == 1 ? "一阶" : stage == 2 ? "二阶" : "三阶"; }

struct SkillForView {
  int id = 0;  // 0: none
  std::string name, intro, img;
};

// A bond with other generals or with equipment.
struct BondForView {
  int id = 0;
  int state = 0;  // -1 unknown, 0 not active, above 0 active
  int type = 0;   // 1 of generals, 0 of equipment
  std::string name;
  std::string detail;  // condition and effect
  std::string effect;
  std::string cards;  // ids, "101|102"
};

// Force, intelligence, politics (command) and what adds to them are ten times what is shown.
struct HeroDataForView : engine::Object {
  int cardId = 0;  // 0: known by its table id only
  int cardTypeId = 0;
  int countryId = 0;
  std::string countryName;
  std::string name;
  std::string showName;  // with a mark of its raised star: "金.关羽"
  std::string headImg, bodyImg;
  std::string intro, getWay;
  int star = 0;
  int tableStar = 0;
  int starMark = 0;  // raised above tableStar: 1 gold, 2 silver, 3 copper
  int curClass = 0;  // stage
  int level = 0, exp = 0;
  int expNow = 0, expNeed = 0;  // within the level
  int expPercent = 100;
  int occupation = 0;  // 1 warrior, 2 strategist, 3 supporter
  int canAppend = 0;   // may become a war soul
  int force = 0, intelligence = 0, politics = 0;
  int baseForce = 0, baseIntelligence = 0, basePolitics = 0;  // at level 1
  SkillForView skill1, skill2, passiveSkill;
  int skill2State = 0;  // -1 none, 0 locked, 1 open
  std::array<BondForView, 6> us;

  // Of a general who stands in a team
  int addForce = 0, addIntelligence = 0, addPolitics = 0;  // by equipment and active bonds
  int teamForce = 0, teamIntelligence = 0, teamCommand = 0;
  int normalAttack = 0, skillAttack = 0, normalDefense = 0, skillDefense = 0;
  int possessedGcid = -1;  // his war soul, a general's table id; skills and body picture are the soul's
};

struct WpsDataForView : engine::Object {
  int cardId = 0;  // 0: known by its table id only
  int cardTypeId = 0;
  int cardClass = 0;  // 2 weapon, 3 armour, 4 horse, 5 treasure
  std::string name;
  std::string headImg, bodyImg;
  std::string intro, getWay;
  int star = 0;
  int level = 0, exp = 0;
  int expPercent = 100;
  int addType = 0;      // the attribute raised: 1 force, 2 intelligence, 3 politics, or another bonus
  int increceType = 0;  // 1 by a plain amount in tenths, 2 by percent
  int addValue = 0;
  int increceBase = 0;  // of it at level 1
};
