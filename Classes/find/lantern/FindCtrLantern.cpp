// Sky lanterns: one is put up, flown higher for gold, and its reward collected. A reply has no field for a refusal: it
// just leaves the lantern as it was.
#include "data/hub/CCDataCenter.h"
#include "data/Player.h"
#include "engine/Modal.h"
#include "find/FindCtr.h"
#include "find/FindLayer.h"
#include "find/FindLogic.h"
#include "find/lantern/KMDLayer.h"
#include "net/Request.h"
#include "shop/ShopCtr.h"
#include "shop/ShopLogic.h"
#include "ui/CommonTipBox.h"

// Refers to the stored state, which updataKmdInfo() changes in place: what is read before and
// after that call may differ.
static const SkyLanternResponse& lantern() { return FindLogic::getInstance()->getKmdInfo(); }
static const auto orAskState = orAsk(cmd::lantern, &FindCtr::requestGetSkyLanternInfo);

void FindCtr::requestGetSkyLanternInfo() { request(cmd::lantern, {}, this, &FindCtr::responseGetSkyLanternInfo); }

void FindCtr::responseGetSkyLanternInfo(const SkyLanternResponse& reply) {
  FindLogic::getInstance()->updataKmdInfo(reply);
  refreshHub(dailyLantern);
  KMDLayer* sky = panel<KMDLayer>();
  if (!sky) return;
  // Stopped first, so that a lantern already in motion doesn't get a second set of animations, and
  // one that is no longer up comes to rest.
  sky->stopAllAnimi();
  if (!FindLogic::getInstance()->isLanternUp()) return;
  sky->playKmdNameAnimi();
  sky->startPlayPaceUpAndDownAnimi();
}

// --- Putting one up

void FindCtr::kmdFlyCallback() {
  if (lantern().amount() <= 0) return kmdTipInfo("今日孔明灯已放完，请明天再来！");
  // If lanterns are left but the status isn't 0, the press does nothing.
  if (lantern().skylanternstatus() == 0)
    request(cmd::releaseLantern, {}, this, &FindCtr::responseUpSkyLantern, orAskState);
}

void FindCtr::responseUpSkyLantern(const SkyLanternResponse& reply) {
  FindLogic::getInstance()->updataKmdInfo(reply);
  refreshHub(dailyLantern);
  // The only sign of a refusal is that no lantern is up once the reply has been merged.
  if (!FindLogic::getInstance()->isLanternUp()) return tellRefusalWithin();
  KMDLayer* sky = panel<KMDLayer>();
  if (!sky) return;
  sky->startPlayKmdAnimi();
  sky->playKmdNameAnimi();
}

void FindCtr::kmdMoreCallback() {
  const auto daily = [](int vipLevel, int64_t lanterns) {
    return "VIP" + std::to_string(vipLevel) + "每日可获得" + std::to_string(lanterns) + "个孔明灯";
  };
  // In 64 bits, because the next level's number is a sum: 3 now and 2 more are shown as 5.
  const int64_t now = lantern().totalamount();
  askPlayer("您当前" + daily(Player::getInstance()->getVipLevel(), now) + "\n\n" +
                daily(lantern().getmoreamountviplv(), now + lantern().getmoreamountvalue()),
            {Caption::none, [] { ShopCtr::getInstance()->gotoChargeView(); }}, {Caption::notNow},
            {.yes = ButtonKind::activityCharge, .popsOpen = true});
}

void FindCtr::kmdVipCallback() { request(cmd::lantern, {}, this, &FindCtr::responseGetSkyLanternInfo, noTip); }

// --- Higher

void FindCtr::kmdHighFlyCallback() {
  // Holds back a second press while a payment for the same command is under way, so that he
  // doesn't pay twice.
  if (isPaying(cmd::raiseLantern)) return;
  // With canup at 1 he may pay for a rise. Otherwise a lantern that is up brings the advice to
  // collect, and with none up nothing happens.
  if (lantern().canup() == 1) {
    if (ShopCtr::getInstance()->commonBuyCheckEnough(coinGold, lantern().needgold()) > 0)
      request(cmd::raiseLantern, {}, this, &FindCtr::responseHighFlySkyLantern, orAskState);
  } else if (FindLogic::getInstance()->isLanternUp()) {
    kmdTipInfo("孔明灯已达" + std::to_string(lantern().ordernum()) + "阶，请收取奖励");
  }
}

void FindCtr::responseHighFlySkyLantern(const SkyLanternResponse& reply) {
  // A copy, not a reference: the merge in the next line may overwrite the stored award, and both
  // animations need the earlier one.
  const std::string lastAward = lantern().awardinfo();
  FindLogic::getInstance()->updataKmdInfo(reply);
  refreshHub(dailyLantern);
  KMDLayer* sky = panel<KMDLayer>();
  if (!sky) return;
  // Taken from the reply itself, because the stored state would keep an older result if this reply
  // left it out.
  if (reply.sucorfail() == 0) return sky->failedPlayKmdAnimi(lastAward);
  // Compared after the merge, so it is the new rank that decides whether he is told to collect.
  const bool isAtTop = lantern().ordernum() == lantern().maxordernum();
  sky->successPlayKmdAnimi(lastAward, "恭喜您孔明灯高飞顺利升到" + std::to_string(lantern().ordernum()) +
                                          "阶\n所获奖励都提高" + (isAtTop ? "\n请收取奖励" : ""));
}

// --- Collecting

void FindCtr::kmdFallCallback() {
  if (FindLogic::getInstance()->isLanternUp())
    request(cmd::collectLantern, {}, this, &FindCtr::responseCollectSkyLantern, orAskState);
}

void FindCtr::responseCollectSkyLantern(const SkyLanternResponse& reply) {
  FindLogic::getInstance()->updataKmdInfo(reply);
  refreshHub(dailyLantern);
  // A lantern still up after the reply means that nothing was collected, so no award is booked.
  if (reply.skylanternstatus() == 1) return tellRefusalWithin();
  // Booked before the panel is looked for, so the award counts even if he has left it; only the
  // display needs the panel.
  ShopLogic::getInstance()->updatePlayerInfoByChargeGiftInfo(reply.awardinfo(), true);
  KMDLayer* sky = panel<KMDLayer>();
  if (!sky) return;
  sky->stopAllAnimi();
  CCDataCenter::getInstance()->showAward(reply.awardinfo(), "孔明灯收获");
}

// The end of a flight is told late: by then he may be somewhere else.
void FindCtr::kmdTipInfo(const std::string& text) {
  const KMDLayer* sky = panel<KMDLayer>();
  // Dropped only if the panel is there with something modal above it; without a panel the tip is
  // shown.
  if (!sky || !isBeneathModal(*sky)) showTimedTip(text, 2);
}
