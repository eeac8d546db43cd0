// The invasion: a campaign of waves, fought or swept, until the player withdraws with his silver or loses too often.
#include "app/MusicManager.h"
#include "data/hub/CCDataCenter.h"
#include "data/PlayerLogic.h"
#include "fight/FightRoad.h"
#include "fight/GrabDialogs.h"
#include "find/FindCtr.h"
#include "find/FindLayer.h"
#include "find/FindLogic.h"
#include "net/Request.h"
#include "shop/ShopLogic.h"
#include "ui/Layout.h"

namespace {

void tellSilver(int silver, const std::string& title) {
  const std::string tip = "奖励" + std::to_string(silver) + "银币";
  g_gameMidBg->addChild(CommonTipBox::createCommonTipBox(title, tip, ButtonKind::green, Caption::boxOk));
}

void tellRout(int defeats, int silver) {
  // A limit of 0 or less, as when none has been sent, is written as 2.
  const std::string tip = "主公本次出征已失败" + std::to_string(defeats > 0 ? defeats : 2) +
                          "次，即将班师回朝。奖励在失败时被匈奴抢去一半，只得到了：银币" + std::to_string(silver);
  CommonTipBox::showCommonTipBox(tip, ButtonKind::red, Caption::boxOk, {0, 0});
}

int nextBackground() {
  static unsigned battles = 0;
  // Gives 0 to 5 in turn and then 0 again. The count is unsigned, so that even after an overflow
  // the remainder is never negative.
  return static_cast<int>(battles++ % 6);
}

// Whether a campaign is running.
bool storeState(const ActivityResponse& reply) {
  // The reply is stored before isbattle is read. With no campaign the old wave is dropped and the
  // data counts as up to date. With one the mark stays as it was, since the wave itself is still
  // to come.
  auto* logic = FindLogic::getInstance();
  logic->setXnrqInfo(reply);
  if (logic->getXnInfo().isbattle()) return true;
  logic->resetXnrqEnemyInfo();
  logic->setOutdated(dailyInvasion, false);
  return false;
}

// After what may have happened though its reply is lost.
const auto orAskState = orAsk(cmd::invasion, &FindCtr::requestXNRQInfo);

}  // namespace

// --- Setting out

void FindCtr::requestXNRQInfo() { requestXNRQState(true); }

void FindCtr::requestXNRQState(bool isAsked) {
  // Set when the request leaves, not when it is answered, so a lost reply leaves the data marked
  // as outdated. `isAsked` is handed on to the request for the wave, so that a quiet refresh stays
  // quiet in both steps.
  FindLogic::getInstance()->setOutdated(dailyInvasion, true);
  const auto arrived = [this, isAsked](const ActivityResponse& reply) { responseXNRQInfo(reply, isAsked); };
  request(cmd::invasion, {}, this, arrived, isAsked ? asUsual : noTip);
}

void FindCtr::responseXNRQInfo(const ActivityResponse& reply, bool isAsked) {
  const bool isRunning = storeState(reply);
  refreshHub(dailyInvasion);
  // The second step, taken only for a running campaign with the hub open. Without the hub the data
  // stays marked as outdated.
  if (isRunning && hub) requestXNRQEnemyInfo(isAsked);
}

void FindCtr::xnrqClikCallback() {
  if (refreshIfNeed(dailyInvasion)) return;
  const auto started = [this](const ActivityResponse& reply) {
    // Set before the wave is handled, because that ends by refreshing the panel. A reply with
    // needrefresh starts nothing: responseXNRQEnemyInfo() treats it as the end of a campaign.
    if (!reply.needrefresh()) FindLogic::getInstance()->setXnrqState(1);
    responseXNRQEnemyInfo(reply);
  };
  request(cmd::startInvasion, {}, this, started, orAskState);
}

// Two requests in a row: the purchase and, once that is confirmed, the start of the campaign.
void FindCtr::BuyExtraRequest() {
  if (refreshIfNeed(dailyInvasion)) return;
  const auto bought = [this](const ActivityResponse& reply) {
    PlayerLogic::getInstance()->modifyPlayerInfo(reply);
    FindLogic::getInstance()->addXnrqCampaign();  // should it not start now, he mustn't pay again
    xnrqClikCallback();
  };
  request(cmd::buyInvasion, {}, this, bought, orAskState);
}

void FindCtr::requestXNRQEnemyInfo(bool isAsked) {
  FindLogic::getInstance()->setOutdated(dailyInvasion, true);
  request(cmd::currentWave, {}, this, &FindCtr::responseXNRQEnemyInfo, isAsked ? asUsual : noTip);
}

void FindCtr::responseXNRQEnemyInfo(const ActivityResponse& reply) {
  // The mark is cleared before the check for an end, since leaveCampaign() may set it again for a
  // request of its own. That check in turn precedes storing the wave, because its tip names the
  // silver of the wave known so far.
  FindLogic::getInstance()->setOutdated(dailyInvasion, false);
  PlayerLogic::getInstance()->modifyPlayerInfo(reply);
  if (endCampaignIfNeed(reply)) return;
  FindLogic::getInstance()->setXnrqEnemyInfo(reply);
  refreshHub(dailyInvasion);
}

// --- Battles

void FindCtr::xnrqEnemyLayerFight() {
  if (refreshIfNeed(dailyInvasion)) return;
  // Sent from the callback given to prepare(), not at once. After a defeat the dialog leads back
  // to this method for another try.
  const auto fight = [this] { request(cmd::fightWave, {}, this, &FindCtr::responseXNRQFight, orAskState); };
  FightRoad::getInstance()->prepare(hub, {this, fight});
}

// The outcome counts at once: the player may never see the battle's end.
void FindCtr::responseXNRQFight(const ActivityResponse& reply) {
  PlayerLogic::getInstance()->modifyPlayerInfo(reply);
  if (endCampaignIfNeed(reply)) return;
  // A fight with no field set means that none took place: neither an award nor a defeat is
  // counted.
  if (reply.fight().ByteSizeLong() == 0) return tellRefusalWithin();
  auto* logic = FindLogic::getInstance();
  // A win books its awards here, and initFightSuccView() merely shows them. A defeat raises
  // losetimes here, which initFightFailView() relies on when it asks whether the limit is reached.
  if (reply.fight().iswin())
    ShopLogic::getInstance()->updatePlayerInfoByChargeGiftInfo(reply.awardlist(), true);
  else
    logic->addXnrqDefeat();

  // The awards are copied, because the battle's end comes after this reply has been handled.
  const auto over = [this, rewards = reply.awardlist()](bool isWon) {
    isWon ? initFightSuccView(rewards) : initFightFailView();
  };
  const int music = logic->getXnrqEnemyIsBoss() ? musicFight2 : musicFight1;
  FightRoad::getInstance()->play(hub, reply.fight(), {this, over}, {.background = nextBackground(), .music = music});
}

void FindCtr::initFightSuccView(const std::string& rewards) {
  CCDataCenter::getInstance()->showAward(rewards, "战斗奖励");
  requestXNRQEnemyInfo(false);
}

void FindCtr::initFightFailView() {
  auto* logic = FindLogic::getInstance();
  // Changes the day's data only if the defeats have reached the limit; the refresh after it then
  // shows the panel without a campaign.
  logic->modifyXnrqInfoByFail();
  refreshHub(dailyInvasion);
  if (!logic->getXnrqFailIsExceed())
    return FightRoad::getInstance()->showDefeat(hub, make<grabFailDialogLayer>(),
                                                {this, &FindCtr::xnrqEnemyLayerFight});
  // Read before resetXnrqEnemyInfo() drops the wave that holds it.
  const int silver = logic->getXnrqEnemy().silverforlose();
  if (silver > 0) tellRout(logic->getXnInfo().maxlosetimes(), silver);
  logic->resetXnrqEnemyInfo();
  requestXNRQState(false);
}

// --- Sweeping

void FindCtr::xnrqEnemyLayerAutoFight() {
  const auto sweep = [this] { request(cmd::sweepWaves, {}, this, &FindCtr::responseXNRQAutoFight, orAskState); };
  FightRoad::getInstance()->prepare(hub, {this, sweep});
}

void FindCtr::UseAutofightToolsRequest(int itemId) {
  if (refreshIfNeed(dailyInvasion)) return;
  ActivityRequest message;
  // The command is that of the plain sweep; the item's id is what makes it a sweep by tally.
  message.set_itemid(itemId);
  request(cmd::sweepWaves, message, this, &FindCtr::responseXNRQAutoFight, orAskState);
}

void FindCtr::responseXNRQAutoFight(const ActivityResponse& reply) {
  // Awards, bag and campaign are dealt with before the hub is looked at, so they count with the
  // screen closed too. The award list is in the tower here, not in the reply itself as after a
  // fight.
  PlayerLogic::getInstance()->modifyPlayerInfo(reply);
  ShopLogic::getInstance()->updatePlayerInfoByChargeGiftInfo(reply.tower().awardlist(), true);
  ShopLogic::getInstance()->setNeedUpdateBag(1);
  FindLogic::getInstance()->resetXnrqInfo();
  if (!hub) return;
  CCDataCenter::getInstance()->showAward(reply.tower().awardlist(), "扫荡奖励");
  requestXNRQState(false);
}

void FindCtr::BuyAutofightToolsRequest(int itemId, int amount) {
  if (amount <= 0) return;
  ItemRequest message;
  message.set_itemid(itemId);
  message.set_amount(amount);
  // The reply isn't read: what is added is the id and amount that were asked for. Stock, bag and
  // gold are brought up to date even if the hub has gone; only the refresh and the tip need it.
  const auto bought = [this, itemId, amount](const ItemResponse&) {
    FindLogic::getInstance()->addXnrqTools(itemId, amount);
    ShopLogic::getInstance()->setNeedUpdateBag(1);
    PlayerLogic::getInstance()->refreshNumbers();  // for the gold that is left
    if (!hub) return;
    refreshHub(dailyInvasion);
    CommonTipBox::showCommonTipBox("购买虎符成功");
  };
  request(cmd::buyItem, message, this, bought, orAskState);
}

// --- The end of a campaign

void FindCtr::xnrqEnemyLayerOver() {
  if (refreshIfNeed(dailyInvasion)) return;
  const Tower& wave = FindLogic::getInstance()->getXnrqEnemy();
  // At wave 1 without a defeat there is nothing to collect, and the button does nothing. Wave 2,
  // or one defeat at wave 1, is enough. A wave that hasn't arrived has number 0 and doesn't count.
  const bool hasFought = wave.npcnum() > 1 || wave.losetimes() > 0;
  // While the question is still open, a second press doesn't ask it again.
  if (!hasFought || tipSbljView) return;
  const auto collect = [this] { request(cmd::endInvasion, {}, this, &FindCtr::responseXNRQGetAward, orAskState); };
  tipSbljView = askPlayer("收兵领奖，结束本次出征", {Caption::ok, {this, collect}}, {Caption::cancel},
                          {.title = "收兵领奖", .popsOpen = true});
}

void FindCtr::responseXNRQGetAward(const ActivityResponse& reply) {
  auto* logic = FindLogic::getInstance();
  logic->setXnrqInfo(reply);
  PlayerLogic::getInstance()->modifyPlayerInfo(reply);
  // If this ends the campaign it has already told the silver, so going on would tell it twice.
  if (endCampaignIfNeed(reply)) return;
  // The silver must be read before leaveCampaign() resets the wave.
  if (const int silver = logic->getXnrqEnemy().silver(); hub && silver > 0) tellSilver(silver, "");
  leaveCampaign();
}

// On true the campaign's data has been reset, so the caller must stop there.
bool FindCtr::endCampaignIfNeed(const ActivityResponse& reply) {
  if (!reply.needrefresh()) return false;
  if (hub) tellSilver(FindLogic::getInstance()->getXnrqEnemy().silver(), "本次出征已结束");
  leaveCampaign();
  return true;
}

void FindCtr::leaveCampaign() {
  // The data is reset even without the hub; only the refresh and the request after it are for an
  // open screen.
  FindLogic::getInstance()->resetXnrqInfo();
  FindLogic::getInstance()->resetXnrqEnemyInfo();
  if (!hub) return;
  refreshHub(dailyInvasion);
  // No wave is asked for: a server that went on calling the campaign running would be asked in a ring.
  FindLogic::getInstance()->setOutdated(dailyInvasion, true);
  const auto arrived = [this](const ActivityResponse& reply) {
    // The result is left unused. Should the server still report a campaign, the mark set above
    // stays.
    storeState(reply);
    refreshHub(dailyInvasion);
  };
  request(cmd::invasion, {}, this, arrived, noTip);
}
