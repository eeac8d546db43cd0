/*
 * Lets the player into the guild screens and routes what they report. The way in is a chain: a
 * level check, a refresh of the player's numbers, then a guild request whose reply leads to the
 * guild city or to the join list. Typed text leaves through showJytInput and comes back through
 * notifyInputRst, matched by the field's number.
 */
#include "army/ArmyCtr.h"

#include "army/ArmyInteriorView.h"
#include "army/ArmyLogic.h"
#include "army/hall/JytView.h"
#include "army/join/ArmyJoinDialogs.h"
#include "army/join/ArmyJoinListView.h"
#include "bridge/JavaBridge.h"
#include "data/hub/CCDataCenter.h"
#include "data/PlayerLogic.h"
#include "data/tables/ReadPlayerConfig.h"
#include "message/ChatCtr.h"
#include "net/Request.h"
#include "protos/User.pb.h"
#include "team/LineupViewer.h"
#include "ui/CommonTipBox.h"

ArmyLogic* ArmyCtr::armyLogic() { return ArmyLogic::getInstance(); }

// --- The way in: the player's numbers are refreshed first

void ArmyCtr::gotoArmyView() {
  const int level = ReadPlayerConfig::getInstance()->getOpenLevelByKey("ARMY_GROUP_JOIN");
  if (Player::getInstance()->getLevel() < level) {
    CommonTipBox::showCommonTipBox("军团需" + std::to_string(level) + "级后才可参与");
    return;
  }
  request(cmd::playerInfo, {}, this, [this](const UserResponse& reply) {
    PlayerLogic::getInstance()->responsePlayerInfo(reply);
    armyGroupInfoRequest();
  });
}

void ArmyCtr::armyGroupInfoRequest() { request(cmd::guild, {}, this, &ArmyCtr::armyGroupInfoResponse); }

// A result code counts only where the reply has nothing to show.
void ArmyCtr::armyGroupInfoResponse(const ArmyGroupResponse& reply) {
  // A reply with an error code and a list of guilds is not bare, so it still opens the join list.
  const bool isBare = !reply.has_armygroup() && reply.armygroups().empty() && !reply.has_createarmygroupcondition();
  if (reply.operateresultcode() != 0 && isBare) return showArmyError(reply);
  removeCurrentScreen();
  // Cleared before the branch, so that a reply without a guild leaves no former one in ArmyLogic.
  armyLogic()->clearMyArmyGroup();
  if (!reply.has_armygroup()) return initArmyJoinListView(reply);
  armyLogic()->initMyArmyGroup(reply);
  armyInteriorView = openOver(nullptr, make<ArmyInteriorView>(this));
}

// --- The guild's city

void ArmyCtr::EnterOneInterior(ArmyBuilding building) {
  switch (building) {
    case ArmyBuilding::hall:
      return enterJuYiTingRequest();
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

void ArmyCtr::LookWorldArmyListView() {
  armyRequest(cmd::worldGuilds, {}, {this, &ArmyCtr::enterWroldArmyListResponse});
}

void ArmyCtr::ExitInteriorView() {
  // Does nothing once the city is closed, so a late call does not pull the player out of another
  // screen.
  if (armyInteriorView) CCDataCenter::getInstance()->goToMainLayer();
}

// --- For all its screens

void ArmyCtr::showJytInput(ArmyInput field, const std::string& text) {
  // For each field, what the device's box is told of it.
  constexpr int settings[][4] = {{0, 0, 54, 0}, {0, 0, 54, 0}, {1, ArmyLogic::mostPay, 0, 1},
                                 {0, 0, 7, 1},  {0, 0, 7, 1},  {0, 0, 60, 0}};
  // Fields count from 1 and rows from 0, so the field must be 1 to 6 and the rows must keep the
  // order of ArmyInput. Field 3 reads settings[2]: a number, at most mostPay, on one line.
  const auto [isNumber, most, length, oneLine] = settings[static_cast<int>(field) - 1];
  regInputNotify(this);
  startShowInput(static_cast<int>(field), isNumber, most, length, oneLine, text);
}

void ArmyCtr::notifyInputRst(int kind, const std::string& text) {
  // The screen may have closed while the player typed, hence the checks. The fee goes into
  // ArmyLogic first, under the post in feePost, and the hall is refreshed from there.
  switch (const auto field = static_cast<ArmyInput>(kind)) {
    case ArmyInput::notice:
    case ArmyInput::manifesto:
      if (jytView) jytView->showTyped(field, text);
      break;
    case ArmyInput::fee:
      armyLogic()->setArmyFee(feePost, text);
      updataJytView();
      break;
    case ArmyInput::guildName:
      if (armyJoinListView) armyJoinListView->updataInputNameContent(text);
      break;
    case ArmyInput::search:
      if (directory) directory->updataInputSearchNameContent(text);
      break;
    case ArmyInput::application:
      if (armyJoinMsgView) armyJoinMsgView->setMsg(text);
      break;
  }
}

void ArmyCtr::memberTeamClick(int64_t player, const std::string& name) {
  // gotoLookTeam takes an int. An id that does not fit is dropped, since a cast could name another
  // player: 4294967301 would become 5 in 32 bits.
  if (player > 0 && std::in_range<int>(player))
    LineupViewer::getInstance()->gotoLookTeam(static_cast<int>(player), name);
}
