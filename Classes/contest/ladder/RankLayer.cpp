/*
 * Sends the ladder's requests and keeps the answer in `ladder`, from which the views are drawn. A
 * challenge passes through FightRoad's preparation, the request and the battle; then the result is
 * shown and the list is asked for again. After a battle or a reward `ladder` is first patched by
 * hand, so that a redraw is right before the next full answer.
 */
#include "contest/ladder/RankLayer.h"

#include "app/MusicManager.h"
#include "contest/ladder/RankTipLayer.h"
#include "data/PlayerLogic.h"
#include "fight/FightRoad.h"
#include "net/Request.h"
#include "shop/ShopLogic.h"
#include "task/DropCtr.h"
#include "ui/CommonTipBox.h"

RankLayer::RankLayer(const RankResponse& state) {
  // Must come first: selectResponse() redraws, and that writes to the list and labels made here.
  build();
  selectResponse(state);
  MusicManager::getInstance()->play(musicRank, 0);
}

void RankLayer::onExit() {
  BaseLayer::onExit();
  if (auto* music = MusicManager::peekInstance()) {
    music->stopAllEffectMusic();
    music->resume();
  }
}

// --- The ladder's state

void RankLayer::selectRequest() { request(cmd::ladder, {}, this, &RankLayer::selectResponse, noTip); }

void RankLayer::selectResponse(const RankResponse& reply) {
  ladder = reply;
  reFlush();
}

// --- A challenge

void RankLayer::challenge(int rank) {
  FightRoad::getInstance()->prepare(this, {this, [this, rank] { fightRequest(rank); }});
}

void RankLayer::fightRequest(int rank) {
  // A smaller number is a better place: from 20, a battle for 15 is upward and one for 30 isn't.
  // With 0, no place yet, every target is upward. It is settled before the request because the
  // reply changes the player's place.
  const bool isUpward = ladder.rankvalue() == 0 || rank < ladder.rankvalue();
  RankRequest message;
  message.set_rankvalue(rank);
  const auto fought = [this, isUpward](const RankResponse& reply) { fightResponse(isUpward, reply); };
  request(cmd::ladderFight, message, this, fought, orAsk(cmd::ladder),
          onFailure(&RankLayer::selectRequest));  // the places may have changed
}

void RankLayer::fightResponse(bool isUpward, const RankResponse& reply) {
  const auto showResult = [this, isUpward](bool isWon) {
    reFlush();  // the list may not come
    addChild(make<RankTipLayer>(isWon, isUpward, ladder.rankvalue()));
    selectRequest();
  };
  if (FightRoad::getInstance()->play(this, reply.fight(), {this, showResult})) {
    ladder.set_rankvalue(reply.rankvalue());
    // Stops at the maximum: 9 of 10 becomes 10 and goes no further.
    if (ladder.curtime() < ladder.maxtime()) ladder.set_curtime(ladder.curtime() + 1);
    return;
  }
  CommonTipBox::showCommonTipBox(noReasonGiven);
  selectRequest();
}

// --- The day's reward

void RankLayer::getRewardBtnClick() { request(cmd::ladderAward, {}, this, &RankLayer::getResponse); }

void RankLayer::getResponse(const RankResponse& reply) {
  // The flag has to go as well as the button, since each redraw makes a new button from it.
  ladder.set_candoaward(0);
  rewardButton->setDisabled();
  PlayerLogic::getInstance()->modifyPlayerInfo(reply);
  ShopLogic::getInstance()->updatePlayerInfoByDropBoxInfo(reply.dropboxinfo(), true);
  // The answer may come when the screen is no longer running; the goods are booked all the same,
  // but not shown.
  if (reply.has_dropboxinfo() && isRunning()) showDrop(reply.dropboxinfo());
}
