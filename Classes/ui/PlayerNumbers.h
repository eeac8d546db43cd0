// For what screens show of the player's own numbers: it stays current by itself.
//
//   placeAmount(this, panel, playerGold, {240, 38});      // the icon with the amount beside it
//   keepCurrent(this, {"PLAYER_LEVEL_UP"}, [badge] { CommonSprite::setLvSprite(badge, player->getLevel()); });
#pragma once

#include <initializer_list>

#include "app/SceneGlobals.h"
#include "data/EventHub.h"
#include "data/Player.h"

// Calls `show` now, and again whenever one of the events comes, as long as the owner lives.
template <class Owner, class Show>
void keepCurrent(Owner* owner, std::initializer_list<const char*> events, Show show) {
  show();
  for (const char* event : events) EventHub::getInstance()->addObserver(owner, show, event);
}

struct PlayerAmount {
  const char* icon;
  int (Player::*get)() const;
  const char* event;
};
constexpr PlayerAmount playerSilver{"SH_UI_obj_01.png", &Player::getCoinCount, "PLAYER_COIN_COUNT"};
constexpr PlayerAmount playerGold{"SH_UI_obj_02.png", &Player::getGoldCount, "PLAYER_GOLD_COUNT"};
constexpr PlayerAmount playerSalary{"SH_UI_obj_04a.png", &Player::getSalaryValue, "PLAYER_SALARY_COUNT"};
constexpr PlayerAmount playerArmyPay{"SH_UI_obj_04d.png", &Player::getArmyFeeValue, "PLAYER_ARMYFEE_COUNT"};
constexpr PlayerAmount playerRefining{"SH_UI_obj_04b.png", &Player::getRefineCount, "PLAYER_REFINE_COUNT"};
constexpr PlayerAmount playerKnowledge{"SH_UI_obj_04c.png", &Player::getKnowledgeCount, "PLAYER_KNOWLEDGE_COUNT"};

// On `ground`, which belongs to `owner`.
Sprite* placeAmount(Node* owner, Node* ground, const PlayerAmount& amount, Vec2 position, Vec2 anchor = {0.5f, 0.5f});
