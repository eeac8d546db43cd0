// A signed-in player for pages that show his numbers, and the tables behind them.
#pragma once

#include "contest/ReadPatternConfig.h"
#include "data/Player.h"
#include "data/tables/ReadCardConfig.h"
#include "data/tables/ReadPlayerConfig.h"
#include "data/tables/ReadShopConfig.h"
#include "data/tables/ReadSkillConfig.h"
#include "data/tables/ReadStrenglenConfig.h"

// Pages that need the tables but none of the sample numbers call this alone.
inline void loadTables() {
  ReadCardConfig::getInstance()->createCardConfig();
  ReadPatternConfig::getInstance()->createPatternConfig();
  ReadPlayerConfig::getInstance()->createPlayerConfig();
  ReadShopConfig::getInstance()->createShopConfig();
  ReadSkillConfig::getInstance()->createSkillConfig();
  ReadStrenglenConfig::getInstance()->createStrenglenConfig();
}

// Fills the one shared player, so what a page changes lasts until the next call, which sets these
// values again. A page that wants another level must therefore set it after this call.
inline Player* samplePlayer() {
  loadTables();
  Player* player = Player::getInstance();
  player->setNickname("常山赵子龙");
  player->setLevel(5);
  player->setCoinCount(123456);
  player->setGoldCount(8800);
  player->setSalaryValue(560);
  player->setRefineCount(3200);
  player->setKnowledgeCount(45);
  player->setArmyFeeValue(70);
  // Each maximum goes before the value it bounds, here and for energy and courage: 900 of 2400, 42
  // of 60, 12 of 12.
  player->setExpMax(2400);
  player->setExp(900);
  player->setEnergyMax(60);
  player->setEnergyCur(42);
  player->setCourageMax(12);
  player->setCourageCur(12);
  player->setVipLevel(3);
  return player;
}
