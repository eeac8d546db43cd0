// Lays out one round on the timeline: the attacker goes, calls out his skill and strikes; each target is struck, reacts
// and shows what it has cost him. All of it was settled by the server.
//
//   timeline->call(FightRound(*timeline, field, round).AddComposeFrame(), …the next one…);
#pragma once

#include "fight/FightTimeline.h"
#include "fight/FightUnit.h"

class GeneralConfig;

class FightRound {
 public:
  FightRound(FightTimeline& timeline, FightField& field, const Round& round);
  float AddComposeFrame();  // returns its length in steps
  // Adds the pictures of a round that are files of their own, for reading them ahead.
  static void listFiles(const Round& round, std::vector<std::string>& files);

 private:
  // What a skill, or a plain attack, looks like.
  struct Look {
    int attackEffect, targetEffect, throwType, buffType, attackerMove, defancerColor = 0, faceEffectId = 0;
    std::string skillNameImg;
  };
  static Look lookOf(const Member& attacker);
  static const GeneralConfig* faceOf(const Member& attacker, const Look& look);  // null: no cut-in

  float advance();  // returns the steps that it takes
  void retreat(float start);
  float cutIn(float start);
  float strike(const Member& defender, int index);  // returns the step at which all of it is over
  float shoot(Vec2 to, float start);
  float evade(FightUnit& unit, float start);
  float react(FightUnit& unit, bool lives, float hit);
  void reappear(float start);
  float number(FightUnit& unit, const Member& member, Vec2 place, float start);
  float buff(int status, Vec2 place, float start);

  FightTimeline& timeline;
  FightField& field;
  const Round& round;
  const Look look;
  const effects::Attack& attack;
  const effects::Strike& blow;
  FightUnit* const attacker;
  Sprite* walker = nullptr;  // his double, when he leaves his place
  Vec2 stand;                // from where he strikes
  float way = 0;             // steps to there
  float attackStart = 0;
  float flight = 0;     // of his stones
  float screenEnd = 0;  // of what covers the whole screen
  bool hasStruck = false, isBack = false;
};
