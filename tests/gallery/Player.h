// A signed-in player for pages that show his numbers.
#pragma once

#include "data/Player.h"

inline Player* samplePlayer() {
  Player* player = Player::getInstance();
  player->setNickname("常山赵子龙");
  player->setLevel(5);
  player->setCoinCount(123456);
  player->setGoldCount(8800);
  player->setSalaryValue(560);
  player->setRefineCount(3200);
  player->setKnowledgeCount(45);
  player->setArmyFeeValue(70);
  player->setExpMax(2400);
  player->setExp(900);
  player->setEnergyMax(60);
  player->setEnergyCur(42);
  player->setCourageMax(12);
  player->setCourageCur(12);
  player->setVipLevel(3);
  return player;
}
