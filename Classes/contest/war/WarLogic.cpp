/*
 * Sends the war's requests and turns the replies into the state that the screens read. Reply
 * handlers change that state first and tell Delegate afterwards, so he can read the new lists at
 * once; he is held weakly and tested before each call. The replies of fights come in from outside
 * through responseDoWar and responseDoWarBack, which leave Delegate alone. The counters of the
 * chests live in PlayerWarInfo, where a standing sent by the server overwrites what was counted
 * here.
 */
#include "contest/war/WarLogic.h"

#include <algorithm>

#include "data/PlayerLogic.h"
#include "data/PlayerWarInfo.h"
#include "guide/GuideQuests.h"
#include "net/Request.h"
#include "shop/ShopLogic.h"

namespace {

// opened shares its counter with the number of opponents left. The countdown in responseDoWar
// stops at 0, so winning fights doesn't run into -1 by itself.
constexpr int unranked = 3001, opened = -1;

PlayerWarInfo& standing() { return *PlayerWarInfo::getInstance(); }

// This range test needs goldChest to be the lowest and woodChest the highest value of a chest.
bool isChest(int boxType) { return boxType >= goldChest && boxType <= woodChest; }

// How many opponents are left until a chest opens.
int amountOf(int chest) {
  // Whatever is neither gold nor silver falls through to the copper amount, so woodChest is
  // counted there; setAmount has to choose in the same way.
  return chest == goldChest     ? standing().getGoldAmount()
         : chest == silverChest ? standing().getSilverAmount()
                                : standing().getCopperAmount();
}

void setAmount(int chest, int amount) {
  chest == goldChest     ? standing().setGoldAmount(amount)
  : chest == silverChest ? standing().setSilverAmount(amount)
                         : standing().setCopperAmount(amount);
}

// Works on a copy of the reply's list. An order number of 0 becomes 3001, which puts such a player
// behind the numbers up to 3000.
WarLogic::Enemies enemiesOf(const WarResponse& reply) {
  WarLogic::Enemies enemies(reply.enemys().begin(), reply.enemys().end());
  for (Enemy& enemy : enemies)
    if (enemy.orderno() == 0) enemy.set_orderno(unranked);
  return enemies;
}

// The server's own numbers come last: they hold over what the client has worked out.
void applyNumbers(const WarResponse& reply) {
  PlayerLogic::getInstance()->modifyPlayerInfo(reply);
  if (reply.has_warinfo()) standing().setPlayerWarInfo(reply.warinfo());
}

void applyFight(const WarResponse& reply) {
  // The fame in the reply is a change and is added before the standing is taken over. With 100
  // held, a change of 5 and a standing of 105, this order ends at 105, while the reverse would end
  // at 110.
  if (reply.has_couragevalue()) standing().addCourageValue(reply.couragevalue());
  applyNumbers(reply);
}

}  // namespace

// --- The opponents

void WarLogic::setOpponents(const WarResponse& reply) {
  // The old lists go completely, so a chest missing from the reply ends up empty. Box types
  // outside the chests are skipped because they would index outside the array.
  opponents = {};
  for (const Enemy& enemy : enemiesOf(reply))
    if (isChest(enemy.boxtype())) opponents[enemy.boxtype() - goldChest].push_back(enemy);
}

static const WarCommand& listCommand() {
  return guide::isFinished(guide::war) ? cmd::warOpponents : cmd::warOpponentsQuest13;
}

void WarLogic::requestWarList(engine::Object* asker, bool isFollowUp) {
  // The request is tied to the asker, not to this object, so the handler captures nothing and
  // fetches the instance when the reply arrives.
  request(
      listCommand(), {}, asker, [](const WarResponse& reply) { getInstance()->responseWarList(reply); },
      isFollowUp ? noTip : asUsual);
}

void WarLogic::responseWarList(const WarResponse& reply) {
  setOpponents(reply);
  applyNumbers(reply);
  if (Delegate) Delegate->warListUpdate();
  // Delegate is tested a second time because the call before may have ended his life.
  if (Delegate && reply.gradevalue() > 0) Delegate->getSalaryFinish(reply.gradevalue());
}

void WarLogic::requestRefreshWarList(Price price) {
  request(cmd::refreshOpponents, {}, this,
          [this, price](const WarResponse& reply) { responseRefreshWarList(price, reply); });
}

// The reply doesn't say what was paid.
void WarLogic::responseRefreshWarList(Price price, const WarResponse& reply) {
  ShopLogic::getInstance()->setNeedUpdateBag(1);
  // A propId of 0 means that gold was paid; otherwise one piece of that item leaves the bag.
  if (price.propId)
    ShopLogic::getInstance()->addToBag(price.propId, -1);
  else
    Player::getInstance()->addGold(-price.gold);

  setOpponents(reply);
  // A fresh draw starts the count again: five opponents for a chest make five left. The server's
  // standing follows and overrides this where the reply has one.
  for (const Chest chest : chests) setAmount(chest, static_cast<int>(getOpponents(chest).size()));
  if (reply.has_warinfo()) standing().setPlayerWarInfo(reply.warinfo());
  NeedUpdataWarInfo = true;
  if (Delegate) Delegate->warListRefresh();
}

int WarLogic::getWinNumb(Chest chest) const {
  return static_cast<int>(std::ranges::count_if(getOpponents(chest), &Enemy::iswin));
}

bool WarLogic::isBeaten(const Enemy& opponent) const {
  // The box type must be a chest's, since getOpponents throws for an index outside its array. The
  // search goes by userid because the opponent passed in may be an older copy, made before he was
  // beaten.
  return std::ranges::any_of(getOpponents(static_cast<Chest>(opponent.boxtype())),
                             [&](const Enemy& drawn) { return drawn.iswin() && drawn.userid() == opponent.userid(); });
}

bool WarLogic::isOpened(Chest chest) { return amountOf(chest) == opened; }

// --- Records and ranking

void WarLogic::requestRecList() {
  // An empty list is asked for again each time, even when no update is due.
  if (!NeedUpdataRecList && !records.empty()) return;
  request(cmd::warRecord, {}, this, [this](const WarResponse& reply) {
    records = enemiesOf(reply);
    NeedUpdataRecList = false;
    if (Delegate) Delegate->warRecListUpdate();
  });
}

void WarLogic::requestRankList() {
  request(cmd::warRanking, {}, this, [this](const WarResponse& reply) {
    ranking = enemiesOf(reply);
    if (Delegate) Delegate->warRankListUpdate();
    if (Delegate && ranking.empty()) Delegate->errorUpdata(WarError::emptyRanking);
  });
}

// --- Fights

void WarLogic::responseDoWar(const Enemy& opponent, const WarResponse& reply) {
  // isChest must hold before the box type is used as an index below.
  if (const int chest = opponent.boxtype(); reply.fight().iswin() && isChest(chest)) {
    Enemies& drawn = opponents[chest - goldChest];
    const auto beaten = std::ranges::find(drawn, opponent.userid(), &Enemy::userid);
    if (beaten != drawn.end()) beaten->set_iswin(1);
    // Stopping at 0 also keeps the -1 of an opened chest from being counted further down.
    if (amountOf(chest) > 0) setAmount(chest, amountOf(chest) - 1);
  }
  // Comes after the local countdown, so that the server's standing has the last word on the
  // amounts.
  applyFight(reply);
  receiveDrops(reply.dropboxinfo());
  guide::cue(guide::war, 2, "JINRUZHENGBA:4", guide::Hole::off);
}

void WarLogic::responseDoWarBack(const Enemy& record, const WarResponse& reply) {
  // One player may have attacked several times, so userid and uwdid must both match, and the
  // revenge must still be open.
  const auto avenged = std::ranges::find_if(records, [&](const Enemy& other) {
    return other.isbeatback() && other.userid() == record.userid() && other.uwdid() == record.uwdid();
  });
  if (reply.fight().iswin() && avenged != records.end()) avenged->set_isbeatback(0);
  applyFight(reply);
  // The flag cleared above serves the list until then; the next requestRecList fetches it anew.
  NeedUpdataRecList = true;
  // Drops left over from an earlier fight would otherwise be handed out by takeDrops as if this
  // one had brought them.
  drops.Clear();
}

// --- Rewards

void WarLogic::receiveDrops(const DropBoxInfo& received) {
  drops = received;
  ShopLogic::getInstance()->updatePlayerInfoByDropBoxInfo(drops, true);
}

void WarLogic::requestGetReward(Chest chest) {
  WarRequest message;
  message.set_boxtype(chest);
  request(cmd::warBoxReward, message, this, [this, chest](const WarResponse& reply) {
    // The chest counts as opened even if the reply brings no drops; Delegate hears of the reward
    // only when it does.
    setAmount(chest, opened);
    NeedUpdataWarInfo = true;
    receiveDrops(reply.dropboxinfo());
    if (Delegate && reply.has_dropboxinfo()) Delegate->getRewardFinish();
  });
}

void WarLogic::requestGetSalary() {
  request(cmd::warSalary, {}, this, [this](const WarResponse& reply) {
    Player::getInstance()->addSalary(reply.gradevalue());
    standing().setGetGradeReward(1);
    if (Delegate) Delegate->getSalaryFinish(reply.gradevalue());
  });
}
