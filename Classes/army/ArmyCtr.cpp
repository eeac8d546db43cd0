#include "army/ArmyCtr.h"

#include "app/NotBuiltYet.h"
#include "army/ArmyInteriorView.h"
#include "army/ArmyLogic.h"
#include "data/CCDataCenter.h"
#include "data/PlayerLogic.h"
#include "data/ReadPlayerConfig.h"
#include "message/ChatCtr.h"
#include "ui/CommonTipBox.h"

ArmyLogic* ArmyCtr::armyLogic() { return ArmyLogic::getInstance(); }

void ArmyCtr::gotoArmyView() {
  const int level = ReadPlayerConfig::getInstance()->getOpenLevelByKey("ARMY_GROUP_JOIN");
  if (Player::getInstance()->getLevel() < level) {
    CommonTipBox::showCommonTipBox("军团需" + std::to_string(level) + "级后才可参与");
    return;
  }
  PlayerLogic::getInstance()->setDelegate(this);
  PlayerLogic::getInstance()->requesetPlayerInfo();
}

void ArmyCtr::playerValueUpdate(Player*, Player*) {
  PlayerLogic::getInstance()->setDelegate(nullptr);  // later refreshes are none of the guild's business
  armyRequest(cmd::guild, {}, {this, [this](const ArmyGroupResponse& reply) {
                                 armyLogic()->clearMyArmyGroup();
                                 armyLogic()->initMyArmyGroup(reply);
                                 removeCurrentScreen();
                                 armyInteriorView = openOver(nullptr, make<ArmyInteriorView>(this));
                               }});
}

void ArmyCtr::EnterOneInterior(ArmyBuilding building) {
  switch (building) {
    case ArmyBuilding::hall:
      return notBuiltYet("ArmyCtr::enterJuYiTingRequest");
    case ArmyBuilding::armory:
      return gotoArmyShopView();
    case ArmyBuilding::war:
      return enterJunTuanZhanRequest();
    case ArmyBuilding::council:
      return ChatCtr::getInstance()->initArmyChatView();
    case ArmyBuilding::affairs:
      return enterInternalRequest();
  }
}

void ArmyCtr::LookWorldArmyListView() { notBuiltYet("ArmyCtr::enterWroldArmyListRequest"); }

void ArmyCtr::ExitInteriorView() { CCDataCenter::getInstance()->goToMainLayer(); }
