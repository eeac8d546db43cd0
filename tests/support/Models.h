// A signed-in player's models for one test: tables of its own, a clock turned by hand, requests that the test answers.
#pragma once

#include "app/GlobalTime.h"
#include "contest/ReadPatternConfig.h"
#include "data/EventHub.h"
#include "data/Player.h"
#include "data/PlayerLogic.h"
#include "data/PlayerWarInfo.h"
#include "data/tables/ReadCardConfig.h"
#include "data/tables/ReadFJConfig.h"
#include "data/tables/ReadGradeConfig.h"
#include "data/tables/ReadPlayerConfig.h"
#include "data/tables/ReadShopConfig.h"
#include "data/tables/ReadSkillConfig.h"
#include "data/tables/ReadStrenglenConfig.h"
#include "engine/Clock.h"
#include "shop/ShopLogic.h"
#include "support/Requests.h"
#include "tables/Tables.h"
#include "team/TeamLogic.h"

class Models : public Tables {
 protected:
  static constexpr int64_t start = 1700000000;  // server time

  void SetUp() override {
    Tables::SetUp();
    engine::clock::setMode(engine::clock::Mode::manual);
    GlobalTime::getInstance()->checkTime(start);
  }
  void TearDown() override {
    deleteInstances<ShopLogic, TeamLogic, PlayerLogic, Player, PlayerWarInfo, EventHub, ReadCardConfig, ReadFJConfig,
                    ReadGradeConfig, ReadPatternConfig, ReadPlayerConfig, ReadShopConfig, ReadSkillConfig,
                    ReadStrenglenConfig, GlobalTime>();
    engine::clock::setMode(engine::clock::Mode::real);
  }
  template <class... T>
  static void deleteInstances() {
    (Singleton<T>::deleteInstance(), ...);
  }

  static Player& player() { return *Player::getInstance(); }
  static ShopLogic& shop() { return *ShopLogic::getInstance(); }
  static TeamLogic& team() { return *TeamLogic::getInstance(); }

  // What the test's listener has noted since the last call.
  std::vector<std::string> news() { return std::exchange(heard, {}); }

  Requests requests;
  std::vector<std::string> heard;
};
