/*
 * Leads a raid from the first question to the result, each step starting the next through a
 * callback. For a chip the server is first asked about the daily limit; then FightRoad shows the
 * formation and calls back to send the attack. The reply is booked before the battle is played,
 * and showResult picks the dialog afterwards. A defeat can lead back to prepareFight, which skips
 * the question about the limit.
 */
#include "fight/Raid.h"

#include "data/Player.h"
#include "fight/FightAssignLayer.h"
#include "fight/FightLogic.h"
#include "fight/FightRoad.h"
#include "net/Request.h"
#include "shop/ShopCtr.h"

void Raid::start() {
  if (!plan.chipId) return prepareFight();  // silver has no limit
  PatternRequest message;
  message.set_userid(plan.opponent.userid());
  request(cmd::canGrab, message, this, [this](const PatternResponse& reply) {
    if (reply.isinlimit() == 1) return prepareFight();
    CommonTipBox::showCommonTipBox("主公，你今天已经抢他三次了，还是饶了他吧。");
  });
}

void Raid::prepareFight() {
  // The opponent and the chip are captured as copies, so the formation can be made without
  // reaching into this raid.
  const auto formation = [opponent = plan.opponent, chipId = plan.chipId] {
    return make<FightAssignLayer>(opponent, chipId);
  };
  FightRoad::getInstance()->prepare(plan.list && plan.list->isRunning() ? plan.list : plan.screen,
                                    {this, &Raid::chipFightRequest},
                                    {.make = formation, .hidesBar = true, .staysOpen = true});
}

void Raid::chipFightRequest() {
  PatternRequest message;
  message.set_userid(plan.opponent.userid());
  if (plan.attackId) message.set_plogid(*plan.attackId);
  if (plan.chipId) message.set_chipid(plan.chipId);
  const auto& answer = plan.chipId ? cmd::winBackChip : cmd::winBackSilver;
  // An answer to an attack has a command for each kind of loot: with an attackId and chipId 0 it
  // is winBackSilver.
  request(plan.attackId ? answer : cmd::grabChip, message, this, &Raid::receiveChipFightResponse);
}

void Raid::receiveChipFightResponse(const PatternResponse& reply) {
  enum { ownTruce = 1, opponentsTruce };
  // Up to here nothing is booked: a refusal costs no courage and doesn't call settled.
  if (reply.status()) return ShopCtr::getInstance()->gotoAddCourage();
  if (reply.voidwarstatus() == ownTruce) return void(CommonTipBox::showCommonTipBox("您处于免战状态不可抢夺他人"));
  if (reply.voidwarstatus() == opponentsTruce)
    return void(CommonTipBox::showCommonTipBox("该玩家处于免战状态不可抢夺"));

  if (reply.has_fight()) Player::getInstance()->addCurrentCourage(-1);
  if (reply.rettype() == won && !plan.chipId) {
    // It has to be stored before play, because showVictory hands loot to the dialog.
    loot.silver = reply.backsilver();
    Player::getInstance()->addCoin(loot.silver);
  }
  plan.settled(reply);
  if (!FightRoad::getInstance()->play(plan.screen, reply, {this, &Raid::showResult}) && plan.screen)
    CommonTipBox::showCommonTipBox(noReasonGiven);
}

// A fight may be won, and the opponent still get away with his chip.
void Raid::showResult(bool isFightWon) {
  const int result = FightLogic::getInstance()->getRetType();
  if (result == won) return showVictory();
  // A won battle with the result lost gives escaped; the reason lost needs both to agree.
  const auto reason = result == lost && !isFightWon ? grabFailDialogLayer::lost : grabFailDialogLayer::escaped;
  FightRoad::getInstance()->showDefeat(plan.screen, make<grabFailDialogLayer>(reason, plan.opponent.playername(), loot),
                                       {this, &Raid::prepareFight});
}

void Raid::showVictory() {
  FightRoad::getInstance()->showVictory(plan.screen, make<grabSucccessDialogLayer>(plan.opponent.playername(), loot),
                                        plan.victoryClosed);
}
