/*
 * Handles looking for a guild, applying to one and founding one. Requests go out from the views'
 * taps, and their replies fill ArmyLogic before a view is told to redraw. Because a reply can come
 * after the player has moved on, the handlers first check which view is still there or in front.
 * Founding takes several steps: a badge and a name are kept in ArmyLogic, confirmed in a dialog
 * and then sent, and cleared once the guild exists.
 */
#include "army/ArmyCtr.h"
#include "army/ArmyInteriorView.h"
#include "army/ArmyLogic.h"
#include "army/join/ArmyJoinDialogs.h"
#include "army/join/ArmyJoinListView.h"
#include "army/join/ArmyJoinMemberListView.h"
#include "data/hub/CCDataCenter.h"
#include "data/Player.h"
#include "net/Request.h"
#include "ui/CommonTipBox.h"

// --- The two lists of guilds

void ArmyCtr::initArmyJoinListView(const ArmyGroupResponse& reply) {
  ArmyLogic* logic = armyLogic();
  // A reply may come without a condition, and the one from an earlier reply mustn't stay in force
  // then.
  logic->createCondition.reset();
  if (reply.has_createarmygroupcondition()) logic->createCondition = reply.createarmygroupcondition();
  logic->initBadgeVector({});
  logic->initJoinArmyVector(reply, false);
  // Both names point to the same view: directory serves whatever suits either list,
  // armyJoinListView what belongs to joining and founding.
  directory = armyJoinListView = openOver(nullptr, make<ArmyJoinListView>(this));
}

void ArmyCtr::exitArmyJoinListView() { CCDataCenter::getInstance()->goToMainLayer(); }

void ArmyCtr::enterWroldArmyListResponse(const ArmyGroupResponse& reply) {
  armyLogic()->initJoinArmyVector(reply, false);
  // An open directory is redrawn in place; a new one is opened only while the interior view is
  // still in front.
  if (directory)
    directory->updateView();
  else if (isInFront(armyInteriorView))
    directory = openOver(armyInteriorView, make<ArmyWorldListView>(this));
}

void ArmyCtr::searchArmyClick(const std::string& name) { searchArmyRequest(name, true); }

void ArmyCtr::refreshArmyClick() {
  if (directory) directory->updataInputSearchNameContent("");
  searchArmyRequest("", false);
}

void ArmyCtr::searchArmyRequest(const std::string& name, bool isSearch) {
  ArmyGroupRequest message;
  message.set_armygroupname(name);
  const auto found = [this, isSearch](const ArmyGroupResponse& reply) {
    armyLogic()->initJoinArmyVector(reply, isSearch);
    if (directory) directory->updateView();
  };
  armyRequest(cmd::searchGuild, message, {this, found});
}

void ArmyCtr::moreBtnClikCallback() {
  const size_t listed = armyLogic()->joinArmyList.size();
  ArmyGroupRequest message;
  message.set_startindex(static_cast<int>(listed));
  const auto append = [this, listed](const ArmyGroupResponse& reply) {
    // With 20 guilds listed, two quick taps both ask from index 20. The first reply makes the list
    // longer, so the second finds a length other than 20 and is dropped instead of being added
    // again.
    if (armyLogic()->joinArmyList.size() != listed) return;  // asked for twice
    armyLogic()->addJoinArmyVector(reply);
    if (directory) directory->updateView();
  };
  armyRequest(cmd::moreGuilds, message, {this, append});
}

// --- Looking at a guild, and applying

void ArmyCtr::lookArmyClick(const ArmyGroup& guild) {
  ArmyGroupRequest message;
  message.set_armygroupid(guild.id());
  // The guild is captured by copy, since the list it came from may be refilled before the reply
  // arrives.
  const auto show = [this, guild](const ArmyGroupResponse& reply) {
    if (!isInFront(directory)) return;
    // True when the directory was opened for joining; in the world list opened from the interior
    // the pointer isn't set by that path.
    const bool mayJoin = armyJoinListView;
    openOver(directory, make<ArmyJoinMemberListView>(this, guild, listOf(reply.memberinfos()), mayJoin));
  };
  armyRequest(cmd::viewGuild, message, {this, show});
}

void ArmyCtr::realJoinArmyClick(int64_t guild) {
  // A second tap while the box is open adds no second one.
  if (!armyJoinMsgView) armyJoinMsgView = place(g_gameMidBg, make<ArmyJoinMsgView>(this, guild), {0, 0});
}

void ArmyCtr::realJoin(int64_t guild, const std::string& text) {
  ArmyGroupRequest message;
  message.set_armygroupid(guild);
  message.set_joinmessage(text);
  armyRequest(cmd::joinGuild, message,
              {this, [] { CommonTipBox::showCommonTipBox("申请已提交，请等待军团长批准！"); }});
}

// --- Founding

void ArmyCtr::selectBadgeClick() { armyRequest(cmd::guildBadges, {}, {this, &ArmyCtr::listAllBadgeResponse}); }

void ArmyCtr::listAllBadgeResponse(const ArmyGroupResponse& reply) {
  // Tested before the badges are stored, so a late reply can't change the list under a dialog that
  // is already open.
  if (!isInFront(armyJoinListView) || foundingDialog) return;
  armyLogic()->initBadgeVector(reply);
  foundingDialog = place(g_gameMidBg, make<BadgeSelectDialogView>(this), {0, 0});
}

void ArmyCtr::BadgeSelectClick(int index) {
  armyLogic()->curBadgeIdx = index;
  if (armyJoinListView) armyJoinListView->refreshSelectBadge();
}

void ArmyCtr::ClearNameAndSelectedBadge() {
  armyLogic()->pendingArmyName.clear();
  // -1 stands for no badge chosen.
  BadgeSelectClick(-1);
}

void ArmyCtr::createArmyClick(const std::string& name) {
  // Indexed by the reason from getCanNotCreateReason, so the order has to follow that enum; the
  // null at 0 means that nothing is in the way.
  constexpr const char* obstacles[] = {nullptr, "您角色等级过低无法创建军团！", "您的元宝不足无法创建军团！",
                                       "您的银币不足无法创建军团！", "请先选择徽章。"};
  if (const char* obstacle = obstacles[static_cast<int>(armyLogic()->getCanNotCreateReason())]) {
    CommonTipBox::showCommonTipBox(obstacle);
  } else if (!foundingDialog) {
    // The name waits in ArmyLogic until the dialog is confirmed. The badge dialog uses
    // foundingDialog too, so the two can't be open together.
    armyLogic()->pendingArmyName = name;
    foundingDialog = place(g_gameMidBg, make<BadgeSelectConfirmDialog>(this), {0, 0});
  }
}

void ArmyCtr::BadgeSelectConfirmClick() {
  const ArmyLogic* logic = armyLogic();
  // The name is checked only on confirming, so an empty one gets as far as the dialog but is never
  // sent.
  if (logic->pendingArmyName.empty()) {
    CommonTipBox::showCommonTipBox("请输入军团名称.");
    return;
  }
  ArmyGroupRequest message;
  message.set_armygroupname(logic->pendingArmyName);
  if (const Badge* badge = logic->getCurBadge()) message.set_badgeid(badge->id());
  // The price is captured when the request is made, so the sum taken off is the one that held at
  // that time.
  const auto founded = [this, price = logic->getCreatePrice()] {
    // A price of 500 takes off 500. A negative one counts as 0; negated as it stands, -1 would add
    // a coin.
    Player::getInstance()->addCoin(-std::max(price.silver(), 0));
    Player::getInstance()->addGold(-std::max(price.ingot(), 0));
    ClearNameAndSelectedBadge();  // should it not be shown yet, another tap founds nothing
    request(cmd::guild, {}, this, &ArmyCtr::armyGroupInfoResponse, onFailure(&ArmyCtr::armyGroupInfoRequest), noTip);
  };
  armyRequest(cmd::createGuild, message, {this, founded});
}
