// Answering an attack: what for, line-up, battle, result.
#include "data/Player.h"
#include "fight/FightAssignLayer.h"
#include "fight/FightLogic.h"
#include "fight/FightRoad.h"
#include "message/EChipLayer.h"
#include "message/MessageCtr.h"
#include "message/MessageLayer.h"
#include "net/Request.h"
#include "shop/ShopCtr.h"
#include "ui/BottomBar.h"
#include "ui/CommonTipBox.h"
#include "ui/Layout.h"

namespace {
constexpr int won = 1, lost = 2;  // results of a fight for a chip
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
  ChipPlayer opponent;
  opponent.set_userid(attack.userid());
  opponent.set_playername(attack.playername());
  opponent.set_level(attack.lv());
  const auto formation = [opponent, chipId = loot.chipId] { return make<FightAssignLayer>(opponent, chipId); };
  FightRoad::getInstance()->prepare(messageLayer, {this, &MessageCtr::chipFightRequest},
                                    {.make = formation, .hidesBar = true, .staysOpen = true});
}

void MessageCtr::chipFightRequest() {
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

  if (reply.has_fight()) Player::getInstance()->addCurrentCourage(-1);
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
  FightRoad::getInstance()->play(messageLayer, reply, {this, &MessageCtr::showResult});
}

// A fight may be won, and the opponent still get away with his chip.
void MessageCtr::showResult(bool isWon) {
  auto* road = FightRoad::getInstance();
  const int result = FightLogic::getInstance()->getRetType();
  if (result == won) {
    eChipLayer.close();
    return road->showVictory(messageLayer, make<grabSucccessDialogLayer>(attack.playername(), loot));
  }
  const auto reason = result == lost && !isWon ? grabFailDialogLayer::lost : grabFailDialogLayer::escaped;
  road->showDefeat(messageLayer, make<grabFailDialogLayer>(reason, attack.playername(), loot),
                   {this, &MessageCtr::prepareFight});
}
