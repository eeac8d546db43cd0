// Answering an attack: the player chooses what for, and raids the attacker.
#include "message/EChipLayer.h"
#include "message/MessageCtr.h"
#include "message/MessageLayer.h"
#include "net/Request.h"
#include "ui/BottomBar.h"
#include "ui/Layout.h"

void MessageCtr::fightBackClikCallback(int attackId) {
  const PlunderLog* entry = MessageLogic::getInstance()->getAttack(attackId);
  if (!entry) return;
  // A copy, because the model's entry need not last while the player chooses and fights; the later
  // steps take the attacker from it.
  attack = *entry;
  PatternRequest message;
  message.set_userid(attack.userid());
  request(cmd::chips, message, this, &MessageCtr::EChipResponse);
}

void MessageCtr::EChipResponse(const PatternResponse& reply) {
  MessageLogic::getInstance()->initEChips(reply);
  // The reply may come after the box was closed, or twice after two taps; in either case no screen
  // is added.
  if (eChipLayer || !messageLayer) return;
  eChipLayer = place(messageLayer.get(), make<EChipLayer>(), {0, 0});
  eChipLayer->setDelegate(this);
  hideBottomBar(eChipLayer);
}

// Chip id 0 stands for silver.
void MessageCtr::getMoneyClikCallback() { chipsClikCallback(0); }

void MessageCtr::chipsClikCallback(int chipId) {
  RaidPlan plan{.screen = messageLayer.get(), .chipId = chipId, .attackId = attack.plogid()};
  plan.opponent.set_userid(attack.userid());
  plan.opponent.set_playername(attack.playername());
  plan.opponent.set_level(attack.lv());
  plan.settled = {this, &MessageCtr::raidSettled};
  // Held as a member so that the raid outlives this function; a later choice replaces it.
  raid = make<Raid>(plan);
  raid->start();
}

void MessageCtr::raidSettled(const PatternResponse& reply) {
  // Without a win the choice stays open, and the entry is not marked as answered.
  if (reply.rettype() != Raid::won) return;
  eChipLayer.close();
  if (reply.isbeatback()) return;
  // Before the refresh, since the list is drawn from the model.
  MessageLogic::getInstance()->setAnswered(attack.plogid());
  if (messageLayer) messageLayer->resetDataAndFresh(plunderTab);
}
