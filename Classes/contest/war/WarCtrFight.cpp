// A fight for a chest or in revenge: checks, line-up, battle, result, drops.
#include "contest/war/WarCtr.h"
#include "contest/war/WarLogic.h"
#include "contest/war/WarView.h"
#include "data/Player.h"
#include "data/PlayerWarInfo.h"
#include "data/Records.h"
#include "fight/FightAssignLayer.h"
#include "fight/FightRoad.h"
#include "guide/GuideQuests.h"
#include "net/Request.h"
#include "shop/ShopCtr.h"
#include "task/DropCtr.h"

namespace {

// The status of a reply, from 0 upwards. Any other value ends in the general message of
// doWarError.
enum Status { fought, noAttempts, noCourage };

// The battlefields take turns.
int nextBackground() {
  // Kept between fights. The first one gets 6, then come 7, 8, 0, 1 and so on, always within 0 to
  // 8.
  static int background = 5;
  return background = (background + 1) % 9;
}

}  // namespace

// --- Before

void WarCtr::gotoWar(const Enemy& opponent, int slot) {
  // Tested before the guide's shortcut too, so a beaten opponent is refused in either case.
  if (initWarLogic()->isBeaten(opponent)) return errorUpdata(WarError::alreadyBeaten);
  const Target target{opponent, slot};
  if (guide::currentQuest() != guide::war) return gotoDoWar(target);

  // Nothing keeps the player from the fight that the guide asks for.
  if (Player::getInstance()->getCourageCur() <= 0) Player::getInstance()->addCurrentCourage(1);
  // Goes past gotoDoWar, and with it past the checks of courage, attempts and outdated standing.
  gotoPrepareWar(target);
  if (guide::at(guide::war, 1)) guide::removeHole();
}

void WarCtr::gotoWarBack(const Enemy& record) {
  if (!record.isbeatback()) return errorUpdata(WarError::alreadyBeaten);
  // Leaving the slot empty is what marks a revenge; the command, the model's method and the win
  // animation all depend on it.
  gotoDoWar({record});
}

void WarCtr::gotoDoWar(const Target& target) {
  if (!canAffordFight()) return;
  // With an outdated standing the fight is not queued: the standing is fetched, the player sees a
  // notice, and he has to tap again.
  if (!initWarLogic()->getNeedUpdataWarInfo()) return gotoPrepareWar(target);
  needRefreshWarInfo();
  errorUpdata(WarError::updating);
}

// If not, the shop offers what he lacks.
bool WarCtr::canAffordFight() {
  // Courage comes first, so a player who lacks both is offered courage, and attempts only at his
  // next try.
  if (Player::getInstance()->getCourageCur() <= 0)
    ShopCtr::getInstance()->gotoAddCourage();
  else if (PlayerWarInfo::getInstance()->getRemainWarTime() <= 0)
    ShopCtr::getInstance()->gotoAddWarTime();
  else
    return true;
  return false;
}

// First step of the chain: line-up, then requestDoWar, responseDoWar, and the dialog of victory or
// defeat. Both lambdas hold copies, because the reference may be gone when they run.
void WarCtr::gotoPrepareWar(const Target& target) {
  const auto makeFormation = [enemy = target.enemy] {
    guide::cue(guide::war, 1, "JINRUZHENGBA:3", guide::Hole::on);
    return make<FightAssignLayer>(enemy);
  };
  FightRoad::getInstance()->prepare(warView, {this, [this, target] { requestDoWar(target); }}, {.make = makeFormation});
}

// --- The battle

void WarCtr::requestDoWar(const Target& target) {
  WarRequest message;
  message.set_userid(target.enemy.userid());
  message.set_boxtype(target.enemy.boxtype());
  // The record's id goes along only for a revenge; a fight for a chest is described by user and
  // box type alone.
  if (!target.slot) message.set_uwdid(target.enemy.uwdid());
  request(target.slot ? cmd::warFight : cmd::warRevenge, message, this,
          [this, target](const WarResponse& reply) { responseDoWar(target, reply); });
}

void WarCtr::responseDoWar(const Target& target, const WarResponse& reply) {
  // The model takes in the result before warView is tested, so a fight counts even if the player
  // has left the screen. Only the display and the battle are skipped then.
  if (reply.status() != fought) return doWarError(reply.status());
  if (target.slot)
    initWarLogic()->responseDoWar(target.enemy, reply);
  else
    initWarLogic()->responseDoWarBack(target.enemy, reply);
  if (!warView) return;
  warView->updateBox();
  warView->updateListView();

  const WarResult result{reply.couragevalue(), convertCommonTypeToCoinType(reply.addcointype()), reply.addcoinvalue()};
  // Runs after the battle with its outcome. The standing is fetched again only if the model has
  // marked it as outdated.
  const auto over = [this, target, result](bool isWon) {
    isWon ? initFightSuccView(target, result) : initFightFailView(target, result);
    if (initWarLogic()->getNeedUpdataWarInfo()) needRefreshWarInfo();
  };
  // When the battle can't be played, the player gets an error box instead; the model has already
  // recorded the fight.
  if (!FightRoad::getInstance()->play(warView, reply.fight(), {this, over}, {.background = nextBackground()}))
    errorUpdata(WarError::noFight);
}

// The server knows better what is left.
void WarCtr::doWarError(int status) {
  PlayerWarInfo* standing = PlayerWarInfo::getInstance();
  if (status == noAttempts) {
    // Adds the negative of what is left to reach zero: 3 attempts plus -3 give 0. This is done
    // even without the screen, whereas the shop opens only over it.
    standing->addRemainWarTime(-standing->getRemainWarTime());
    if (warView) ShopCtr::getInstance()->gotoAddWarTime();
  } else if (status == noCourage) {
    Player::getInstance()->setCourageCur(0);
    if (warView) ShopCtr::getInstance()->gotoAddCourage();
  } else if (warView) {
    CommonTipBox::showCommonTipBox(noReasonGiven);
  }
}

// --- After

void WarCtr::initFightSuccView(const Target& target, const WarResult& result) {
  // A chest's slot gets its win animation once the dialog is closed; a revenge has no slot and so
  // none.
  const auto closed = [this, slot = target.slot] {
    if (slot) warView->playWinAniniSp(*slot);
    guide::cue(guide::war, 3, "JINRUZHENGBA:5");
  };
  FightRoad::getInstance()->showVictory(warView, make<grabSucccessDialogLayer>(result), {warView, closed});
  initRewardView();
  guide::showHole();
}

void WarCtr::initFightFailView(const Target& target, const WarResult& result) {
  // Checks again, since the lost fight may have used up the last attempt or courage.
  const auto again = [this, target] {
    if (canAffordFight()) gotoPrepareWar(target);
  };
  FightRoad::getInstance()->showDefeat(warView, make<grabFailDialogLayer>(result), {this, again});
}

void WarCtr::initRewardView() {
  // Reached both after a victory and from getRewardFinish. With neither awards nor boxes it ends
  // here, and the guide isn't cued.
  const DropBoxInfo drops = initWarLogic()->takeDrops();
  if (drops.awardlist().empty() && drops.boxlist().empty()) return;
  const auto refresh = [this] {
    if (warView && initWarLogic()->getNeedUpdataWarInfo()) needRefreshWarInfo();
  };
  showDrop(drops, {.then = {this, refresh}});
  guide::cue(guide::war, 4, "JINRUZHENGBA:6", guide::Hole::on);
}
