// The screens of explore with their controller, for a player with 100 gold and 10000 silver.
#pragma once

#include "app/GlobalTime.h"
#include "find/FindCtr.h"
#include "find/FindLogic.h"
#include "protos/Archery.pb.h"
#include "shop/ShopLogic.h"
#include "support/Lineup.h"

class Explore : public Lineup {
 protected:
  static constexpr int64_t now = 1700000000;
  void SetUp() override {
    Lineup::SetUp();
    GlobalTime::getInstance()->checkTime(now);
    settings::setBool("ISFIRSTINFIND", false);
    player()->setCoinCount(10000);
  }
  static FindCtr* ctr() { return FindCtr::getInstance(); }
  static FindLogic* logic() { return FindLogic::getInstance(); }
  static Player* player() { return Player::getInstance(); }
  static ShopLogic* bag() { return ShopLogic::getInstance(); }

  // The request for the state of the chosen game is left to the test.
  void openHub(std::initializer_list<int> games, int position = 0) {
    ctr()->initFindLogic(position, FindCtr::hubEntry);
    requests.take(cmd::dailyGames);
    ArcheryResponse list;
    for (const int game : games) list.add_dailyids(game);
    requests.answer(list);
    step();
  }
  void closeTip() { pass(2.1f); }
};
