// Answering an attack: what for, line-up, battle, result.
#include "app/MusicManager.h"
#include "data/Player.h"
#include "fight/FightAssignLayer.h"
#include "fight/FightLayer.h"
#include "fight/FightLogic.h"
#include "message/EChipLayer.h"
#include "message/MessageCtr.h"
#include "message/MessageLayer.h"
#include "net/Request.h"
#include "shop/ShopCtr.h"
#include "team/ChangeTeamView.h"
#include "team/TeamCtr.h"
#include "team/TeamLogic.h"
#include "ui/BottomBar.h"
#include "ui/CommonTipBox.h"
#include "ui/Layout.h"

namespace {
constexpr int won = 1, lost = 2;   // results of a fight for a chip
constexpr int teamSwitcher = 100;  // a child of the dialog after a defeat
}  // namespace

// --- What for

void MessageCtr::fightBackClikCallback(int attackId) {
  const PlunderLog* entry = MessageLogic::getInstance()->getAttack(attackId);
  if (!entry) return;
  attack = *entry;
  PatternRequest message;
  message.set_userid(attack.userid());
  request(cmd::chips, message, this, &MessageCtr::EChipResponse);
}

void MessageCtr::EChipResponse(const PatternResponse& reply) {
  MessageLogic::getInstance()->initEChips(reply);
  if (eChipLayer || !messageLayer) return;
  eChipLayer = place(messageLayer.get(), make<EChipLayer>(), {0, 0});
  eChipLayer->setDelegate(this);
  hideBottomBar(eChipLayer);
}

void MessageCtr::getMoneyClikCallback() {
  loot = {};
  prepareFight();
}

void MessageCtr::chipsClikCallback(int chipId) {
  loot = {chipId};
  PatternRequest message;
  message.set_userid(attack.userid());
  request(cmd::canGrab, message, this, [this](const PatternResponse& reply) {
    if (reply.isinlimit() == 1) return prepareFight();
    CommonTipBox::showCommonTipBox("主公，你今天已经抢他三次了，还是饶了他吧。");
  });
}

// --- The fight

void MessageCtr::prepareFight() {
  FightLogic::getInstance()->setDelegateCtr(this);
  FightLogic::getInstance()->teamRequest();
}

void MessageCtr::receiveTeamInfoResponse() {
  if (formation || !messageLayer) return;
  ChipPlayer opponent;
  opponent.set_userid(attack.userid());
  opponent.set_playername(attack.playername());
  opponent.set_level(attack.lv());
  formation = place(messageLayer.get(), make<FightAssignLayer>(opponent, loot.chipId), {0, 0});
  formation->setDelegate(this);
  hideBottomBar(formation);
}

void MessageCtr::closeFightAssignLayer() { formation.close(); }

void MessageCtr::fightClikCallback(Object*) {
  FightLogic::getInstance()->setDelegateCtr(this);
  FightLogic::getInstance()->saveTeamInfoRequest();
}

void MessageCtr::saveTeamInfoResponse() {
  Player::getInstance()->addCurrentCourage(-1);
  PatternRequest message;
  message.set_userid(attack.userid());
  message.set_plogid(attack.plogid());
  if (loot.chipId) message.set_chipid(loot.chipId);
  request(loot.chipId ? cmd::winBackChip : cmd::winBackSilver, message, this, &MessageCtr::receiveChipFightResponse);
}

void MessageCtr::receiveChipFightResponse(const PatternResponse& reply) {
  enum { ownTruce = 1, opponentsTruce };
  if (reply.status()) return ShopCtr::getInstance()->gotoAddCourage();
  if (reply.voidwarstatus() == ownTruce) return void(CommonTipBox::showCommonTipBox("您处于免战状态不可抢夺他人"));
  if (reply.voidwarstatus() == opponentsTruce)
    return void(CommonTipBox::showCommonTipBox("该玩家处于免战状态不可抢夺"));

  FightLogic::getInstance()->InitData(reply);
  if (reply.rettype() == won) {
    if (!loot.chipId) {
      loot.silver = reply.backsilver();
      Player::getInstance()->addCoin(loot.silver);
    }
    if (!reply.isbeatback()) {
      MessageLogic::getInstance()->setAnswered(attack.plogid());
      if (messageLayer) messageLayer->resetDataAndFresh(plunderTab);
    }
  }
  playFight();
}

void MessageCtr::playFight() {
  if (battle || !messageLayer) return;
  formation.close();
  MusicManager::getInstance()->play(rand() % 2 ? musicFight1 : musicFight2, 0);
  battle = place(g_gameMidBg, make<FightLayer>(), {0, 0});
  battle->setDelegate(this);
  messageLayer->setVisible(false);
}

void MessageCtr::skipFightLayer() { battle.close(); }

// --- The result

void MessageCtr::fightLayerDismiss(Object*) {
  if (!messageLayer) return;
  messageLayer->setVisible(true);
  const auto* logic = FightLogic::getInstance();
  if (logic->getRetType() == won) {
    eChipLayer.close();
    place(messageLayer.get(), make<grabSucccessDialogLayer>(attack.playername(), loot), {0, 0});
    return;
  }
  if (failDialog) return;
  const bool isLost = logic->getRetType() == lost && !logic->getFightInfo()->iswin();
  failDialog = place(messageLayer.get(),
                     make<grabFailDialogLayer>(isLost ? grabFailDialogLayer::lost : grabFailDialogLayer::escaped,
                                               attack.playername(), loot),
                     {0, 0});
  failDialog->setDelegate(this);
}

void MessageCtr::grabAgainCallback(Object*) {
  failDialog.close();
  prepareFight();
}

void MessageCtr::playFightCallback(Object*) {
  failDialog.close();
  playFight();
}

void MessageCtr::closeClikCallback() { failDialog.close(); }

void MessageCtr::changeTeamCallback(Object*) {
  if (!failDialog || failDialog->getChildByTag(teamSwitcher)) return;
  auto* switcher = TeamCtr::getInstance()->openChangeTeamView(false);
  if (!switcher) return;
  TeamLogic::getInstance()->setDelegate(this);
  place(failDialog.get(), switcher, {0, 0}, 0, teamSwitcher);
}

void MessageCtr::curTeamChanged(int) {
  if (!failDialog) return;
  failDialog->removeChildByTag(teamSwitcher);
  failDialog->resetTeamNo();
}
