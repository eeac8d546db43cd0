/*
 * Asks the server about the timed activities and turns its replies into screens: first the list,
 * then one screen over it. A tap on the list reaches gotoActivity, which picks a request by the
 * activity's type, and the reply opens the screen. What an open screen asks for later holds only a
 * weak pointer to it, so a reply that comes after the screen has closed still counts for the
 * player but touches no screen. Claims keep one order: turn a refusal away, refresh the screen,
 * hand out the awards.
 */
#include "activity/ActivityCtr.h"

#include "activity/ActivityLayer.h"
#include "activity/ActivityListLayer.h"
#include "activity/GiftListView.h"
#include "activity/ReChargeActivityLayer.h"
#include "activity/RichManLayer.h"
#include "data/hub/CCDataCenter.h"
#include "data/PlayerLogic.h"
#include "main/MainLayer.h"
#include "net/Request.h"
#include "shop/ShopCtr.h"
#include "shop/ShopLogic.h"
#include "ui/Layout.h"

namespace {

// Replies say no by a code and a text of their own. True when this one does; the player is told.
bool showError(int code, const std::string& text) {
  // A refusal that brings no text still has to tell the player something, so a general one takes
  // its place.
  if (code != 0) tellRefusal(text.empty() ? noReasonGiven : text);
  return code != 0;
}
// The two kinds of reply spell their error fields differently; these overloads spare the handlers
// that difference.
bool showError(const ActivitySystemResponse& reply) { return showError(reply.errorcode(), reply.errormsg()); }
bool showError(const ActivityResponse& reply) { return showError(reply.errocode(), reply.errorstring()); }

// Both claims turn a refusal away before they call this, so no error code is looked at here.
void receiveAwards(const ActivitySystemResponse& reply) {
  ShopLogic::getInstance()->updatePlayerInfoByChargeGiftInfo(reply.awardlist(), true);
  PlayerLogic::getInstance()->modifyPlayerInfo(reply);
  CCDataCenter::getInstance()->showAward(reply.awardlist(), "活动奖励");
}

}  // namespace

template <class Screen, class... Args>
void ActivityCtr::open(const Args&... args) {
  // Tested when the reply arrives, not when the request is sent. If two taps send two requests,
  // the second reply finds a screen open and is dropped; if the list has gone meanwhile, nothing
  // opens.
  if (!activityListLayer || screen) return;
  screen = place(g_gameMidBg, make<Screen>(args...), {0, 0});
  screen->setDelegate(this);
  screen->cover(activityListLayer);
}

template <class Screen>
Weak<Screen> ActivityCtr::openScreen() const {
  // A dynamic_cast of null gives null, so callers need a single test whether no screen is open or
  // one of another kind.
  return dynamic_cast<Screen*>(screen.get());
}

// --- The list

void ActivityCtr::initLogic() { request(cmd::listEvents, {}, this, &ActivityCtr::responseActivityListInfo); }

void ActivityCtr::responseActivityListInfo(const ActivitySystemResponse& reply) {
  constexpr int noneIsRunning = 1;
  // No list is built from an empty reply, because the list shows its first activity at once. Code
  // 0 passes without a word, other codes are told to the player, and code 1 also takes the button
  // out of the city.
  if (reply.activityinfos().empty()) {
    showError(reply);
    MainLayer* city = CCDataCenter::getInstance()->getCurMainLayer();
    if (city && reply.errorcode() == noneIsRunning) city->hideActivityButton();
    return;
  }
  removeCurrentScreen();
  // The list gets a vector of its own, so it doesn't depend on the reply after this handler ends.
  const std::vector<ActivityInfo> activities(reply.activityinfos().begin(), reply.activityinfos().end());
  activityListLayer = place(g_gameMidBg, make<ActivityListLayer>(activities), {0, 0});
  activityListLayer->setDelegate(this);
  selectBottomButton(-1);
}

void ActivityCtr::gotoActivity(const ActivityInfo& activity) {
  // There is no default case: a type that the enum doesn't know falls through, and the tap does
  // nothing.
  switch (const auto type = static_cast<ActivityType>(activity.activitytype())) {
    case ActivityType::gatherWealth:
      return gotoRichMan();
    case ActivityType::scoreRank:
      return gotoActiviSys();
    case ActivityType::totalRecharge:
    case ActivityType::singleRecharge:
    case ActivityType::consumption:
      // Three types share one screen, so the type travels along to tell them apart.
      return gotoStepActivity(activity.activityid(), type);
  }
}

// --- The ranking by score. Of several only the first is shown.

void ActivityCtr::gotoActiviSys() {
  request(cmd::scoreEvents, {}, this, [this](const ActivitySystemResponse& reply) {
    if (!showError(reply) && !reply.activitysystemlist().empty()) open<ActivityLayer>(reply.activitysystemlist(0));
  });
}

void ActivityCtr::requestGetAwdInfo(int acid, int aacid) {
  ActivitySystemRequest message;
  message.set_acid(acid);
  message.set_aacid(aacid);
  request(cmd::collectScoreAward, message, this,
          [asker = openScreen<ActivityLayer>()](const ActivitySystemResponse& reply) {
            if (showError(reply)) return;
            if (asker && !reply.activitysystemlist().empty()) asker->resetData(reply.activitysystemlist(0));
            receiveAwards(reply);
          });
}

// --- Rewards for recharging and spending

void ActivityCtr::gotoStepActivity(int64_t id, ActivityType type) {
  ActivitySystemRequest message;
  message.set_activityid(id);
  message.set_activitytype(static_cast<int>(type));
  // One method both opens and refreshes. With the recharge screen open, the reply goes to that
  // screen and an error is passed over in silence; otherwise the player has tapped the list, hears
  // of a refusal, and gets a new screen.
  if (const auto asker = openScreen<ReChargeActivityLayer>())  // it asks by itself, after a payment
    return (void)requestQuietly(cmd::spendingEvent, message, this, [asker](const ActivitySystemResponse& reply) {
      if (asker && reply.errorcode() == 0 && reply.has_activityinfo()) asker->reFresh(reply.activityinfo());
    });
  request(cmd::spendingEvent, message, this, [this, type](const ActivitySystemResponse& reply) {
    if (!showError(reply) && reply.has_activityinfo()) open<ReChargeActivityLayer>(type, reply.activityinfo());
  });
}

void ActivityCtr::requestStepAward(const ActivityInfo& activity, const ActivityDetail& step) {
  ActivitySystemRequest message;
  message.set_activityid(activity.activityid());
  message.set_activitytype(activity.activitytype());
  message.set_detailid(step.detailid());
  request(cmd::collectSpendingAward, message, this,
          [asker = openScreen<ReChargeActivityLayer>()](const ActivitySystemResponse& reply) {
            if (showError(reply)) return;
            // A reply without the activity leaves the screen as it was, yet the awards are still
            // handed out.
            if (asker && reply.has_activityinfo()) asker->reFresh(reply.activityinfo());
            receiveAwards(reply);
          });
}

// Placed without open(), so `screen` still points to the activity beneath and its requests go on
// finding it.
void ActivityCtr::showGiftList(const ActivityDetail& step) { place(g_gameMidBg, make<GiftListView>(step), {0, 0}); }

// --- Gathering wealth

void ActivityCtr::gotoRichMan() {
  request(cmd::gatherWealth, {}, this, [this](const ActivityResponse& reply) {
    if (!showError(reply)) open<RichManLayer>(reply.richman());
  });
}

void ActivityCtr::richmanMoneyCallback() {
  const Weak<RichManLayer> asker = openScreen<RichManLayer>();
  // While a payment by this command is under way, a further tap ends here, before the animation
  // could start a second time.
  if (!asker || isPaying(cmd::spendForWealth)) return;
  if (ShopCtr::getInstance()->commonBuyCheckEnough(coinGold, asker->getRichman().needgold()) <= 0) return;
  // The animation starts before the reply is there, so each way out below has to stop it: `failed`
  // without new data, `done` with the new state.
  asker->showMoneyAnimi();
  ActivityRequest message;
  message.set_wcid(asker->getRichman().wcid());
  const auto failed = [asker] {
    if (asker) asker->stopAnimi();
  };
  const auto done = [asker, failed](const ActivityResponse& reply) {
    if (showError(reply)) return failed();
    // Comes before the test for a richman, as the player's own figures have to be brought up to
    // date even if the screen has nothing new to show.
    PlayerLogic::getInstance()->modifyPlayerInfo(reply);
    if (!reply.has_richman()) return failed();
    if (asker) asker->stopAnimi(reply.richman());
  };
  request(cmd::spendForWealth, message, this, done, onFailure(failed),
          orAsk(cmd::gatherWealth, &ActivityCtr::refreshRichMan));
}

// Shows no error of its own; a reply without a richman leaves the screen unchanged.
void ActivityCtr::refreshRichMan() {
  request(cmd::gatherWealth, {}, this, [asker = openScreen<RichManLayer>()](const ActivityResponse& reply) {
    if (asker && reply.has_richman()) asker->refresh(reply.richman());
  });
}

void ActivityCtr::richmanGetLogCallback() {
  requestQuietly(cmd::gatherWealthLog, {}, this, [asker = openScreen<RichManLayer>()](const ActivityResponse& reply) {
    // An empty log is not passed on, so the lines already on show stay.
    if (asker && reply.errocode() == 0 && !reply.richman().userlog().empty()) asker->setLogs(reply.richman());
  });
}
