// The guild's controller: every screen reports here, every request leaves from here (ArmyRequest.h), and replies go
// into ArmyLogic before a screen is opened or refreshed. A reply opens a screen only while the one that asked is there.
//
//   main city ─┬─ join list ── a guild's members ── application                 without a guild
//              └─ guild city ─┬─ hall ── member picker
//                             ├─ internal affairs, war map, army shop, chat
//                             └─ all guilds ── a guild's members
#pragma once

#include "app/Singleton.h"
#include "army/ArmyDelegates.h"
#include "army/ArmyRequest.h"
#include "data/PlayerDelegates.h"
#include "ui/OpenScreen.h"

class ArmyInteriorView;
class ArmyLogic;

class ArmyCtr : public engine::Object,
                public Singleton<ArmyCtr>,
                // city, directory and hall
                public ProtocolArmyInteriorView,
                // affairs, shop and war
                public ProtocolPlayerLogic {
  // --- The way in, and the guild's city (ArmyCtr.cpp)
 public:
  void gotoArmyView();
  void playerValueUpdate(Player*, Player*) override;
  void EnterOneInterior(ArmyBuilding building) override;
  void LookWorldArmyListView() override;
  void ExitInteriorView() override;

 private:
  static ArmyLogic* armyLogic();
  OpenScreen<ArmyInteriorView> armyInteriorView;

  // --- Internal affairs, donations and upgrades (ArmyCtrAffairs.cpp)
 private:
  void enterInternalRequest();

  // --- The army shop (ArmyCtrShop.cpp)
 public:
  void gotoArmyShopView();

  // --- The guild war (ArmyCtrWar.cpp)
 private:
  void enterJunTuanZhanRequest();

  // --- What the server tells unasked (ArmyCtrPush.cpp)
 public:
  void startArmyFightRequest();
  void commonServerNoticeRequest();
};
