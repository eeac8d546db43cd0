// Screens of generals and equipment: the game's own tables, a signed-in player with a team, and requests that the test
// answers. Liu Bei (card 1, with a sword) and Guan Yu (card 2) stand in it; the third position is free, the others are
// locked.
#pragma once

#include "data/Player.h"
#include "data/tables/ReadCardConfig.h"
#include "data/tables/ReadFJConfig.h"
#include "data/tables/ReadPlayerConfig.h"
#include "data/tables/ReadShopConfig.h"
#include "data/tables/ReadSkillConfig.h"
#include "data/tables/ReadStrenglenConfig.h"
#include "support/GameStage.h"
#include "support/Requests.h"
#include "team/TeamLogic.h"

inline CardGeneral makeGeneral(int id, int typeId, int star = 5, int level = 5) {
  CardGeneral card;
  card.set_cardid(id);
  card.set_cardtypeid(typeId);
  card.set_curstar(star);
  card.set_cardlevel(level);
  card.set_state(1);
  return card;
}

inline CardEquipment makeEquipment(int id, int typeId, int cardClass, int star = 4, int level = 5) {
  CardEquipment card;
  card.set_cardid(id);
  card.set_cardtypeid(typeId);
  card.set_cardclass(cardClass);
  card.set_curstar(star);
  card.set_cardlevel(level);
  card.set_state(1);
  return card;
}

class Lineup : public GameStage {
 protected:
  void SetUp() override {
    GameStage::SetUp();
    ReadCardConfig::getInstance()->createCardConfig();
    ReadPlayerConfig::getInstance()->createPlayerConfig();
    ReadShopConfig::getInstance()->createShopConfig();
    ReadSkillConfig::getInstance()->createSkillConfig();
    ReadStrenglenConfig::getInstance()->createStrenglenConfig();
    ReadFJConfig::getInstance()->createReadFJConfig();
    Player::getInstance()->setLevel(7);
    Player::getInstance()->setGoldCount(100);
    TeamLogic::getInstance()->setAllTeam(ownTeams());
  }
  static AllTeam ownTeams() {
    AllTeam teams;
    teams.set_teamcount(1);
    teams.set_curteam(1);
    *addPosition(teams, 1).mutable_general() = makeGeneral(1, 1001);
    *teams.mutable_teams(0)->mutable_weapon() = makeEquipment(50, 207, 2);
    *addPosition(teams, 2).mutable_general() = makeGeneral(2, 1002);
    return teams;
  }
  // To the request with which the team screen opens for the first time.
  void answerAllTeams(const AllTeam& teams = ownTeams()) {
    requests.take(cmd::allTeams);
    TeamResponse reply;
    reply.set_teamcount(teams.teamcount());
    reply.set_curteam(teams.curteam());
    *reply.mutable_teams() = teams.teams();
    requests.answer(reply);
  }
  static Team& addPosition(AllTeam& teams, int number) {
    Team& entry = *teams.add_teams();
    entry.set_teamno(1);
    entry.set_cardindex(number);
    return entry;
  }

  Requests requests;
};
