// What the player gets for a card that he sells: silver for generals, refining points for equipment, knowledge points
// for treasures. The tabs of the collection (0, 1, 2) stand for the three.
#pragma once

#include "data/Player.h"
#include "data/tables/ReadStrenglenConfig.h"

struct CardSale {
  const char* icon;
  const int& (StrengthenConfig::*price)() const;
  void (Player::*pay)(int);
  const char* gained;  // "卖出获得银币", with the amount behind it
};

inline const CardSale& saleOf(int tab) {
  static constexpr CardSale sales[] = {
      {"SH_UI_obj_01.png", &StrengthenConfig::getCardPrice, &Player::addCoin, "卖出获得银币"},
      {"SH_UI_obj_04b.png", &StrengthenConfig::getSellRefine, &Player::addRefine, "回收获得精炼"},
      {"SH_UI_obj_04c.png", &StrengthenConfig::getSellKnowledge, &Player::addKnowledge, "转化获得学识"}};
  return sales[tab == 0 || tab == 1 ? tab : 2];
}

// Of one card; 0 when the table doesn't know its level.
template <class Card>
int priceOf(const Card& card, int tab) {
  const auto* row =
      ReadStrenglenConfig::getInstance()->getStrenglenConfigByKey(configKey(card.cardlevel(), card.curstar()));
  return row ? (row->*saleOf(tab).price)() : 0;
}
