// A player in the game: the data hub with his data, and a server that the test plays itself.
#pragma once

#include <gmock/gmock.h>

#include "app/GlobalTime.h"
#include "data/hub/CCDataCenter.h"
#include "data/Player.h"
#include "support/GameStage.h"
#include "support/Requests.h"

// This fixture sets the clock, fills a load message with a level 12 player and two generals, and
// starts the game from it. SetUp only prepares the message: a test may still change it, then calls
// enter or hands it to the hub itself. Requests that the game sends wait in requests until the
// test answers or loses them.
class Hub : public GameStage {
 protected:
  static constexpr int64_t today = 1709985600;  // 2024-03-09 12:00 UTC

  void SetUp() override {
    GameStage::SetUp();
    GlobalTime::getInstance()->checkTime(today);
    PlayerValue& value = *load.mutable_playervalue();
    value.set_level(12);
    value.set_maxlevel(80);
    value.set_nickname("刘备");
    value.set_selectgeneral(1);
    value.set_gold(100);
    value.set_coin(5000);
    value.set_extpackagelimit(20);
    load.mutable_teams()->set_teamcount(1);
    load.mutable_teams()->set_curteam(1);
    for (const int general : {1001, 1002}) {
      Team& place = *load.mutable_teams()->add_teams();
      place.set_teamno(1);
      // The place has already been added here, so the size counts it and the indexes run 1, 2.
      place.set_cardindex(load.teams().teams_size());
      place.mutable_general()->set_cardid(general);
      place.mutable_general()->set_cardtypeid(general);
      place.mutable_general()->set_cardlevel(7);
    }
  }
  void enter() {
    hub()->initializeAllData(load);
    hub()->initCurrentMainLayer();
    step();
  }
  static CCDataCenter* hub() { return CCDataCenter::getInstance(); }
  static Player* player() { return Player::getInstance(); }

  LoadDataResponse load;
  Requests requests;
};
