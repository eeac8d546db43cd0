/*
 * Runs the arena: it sends the requests, stores the replies in MatchLogic and then refreshes
 * whichever screens are still there. The arena screen and the results screen may be closed while a
 * request is under way, so replies update the model first and check the screen afterwards. A
 * challenge goes through FightRoad for the formation, then to the server, and back to FightRoad to
 * show the fight. Failed challenges and skips ask for the arena's state again.
 */
#include "contest/arena/MatchCtr.h"

#include "app/GlobalTime.h"
#include "contest/arena/MatchIntroduceLayer.h"
#include "contest/arena/MatchLayer.h"
#include "contest/arena/MatchLogic.h"
#include "contest/arena/MatchResultLayer.h"
#include "data/hub/CCDataCenter.h"
#include "data/Player.h"
#include "data/Records.h"
#include "fight/FightRoad.h"
#include "net/Request.h"
#include "shop/ShopCtr.h"
#include "team/LineupViewer.h"
#include "ui/CommonTipBox.h"
#include "ui/UnaskedPopUp.h"

namespace {

// Told both by the check before a challenge and for status 4 of the reply.
constexpr const char* hasAPlace = "您已获得淘汰赛资格无需再争夺。";
constexpr int fought = 1, cooldownWasOver = 6;  // statuses of a challenge and of a skip

// Why a challenge was not fought, by its status.
constexpr struct {
  int status;
  const char* text;
} obstacles[] = {{0, "挑战者过多，请稍候。"},
                 {2, "校场比武报名已截止。"},
                 {3, "您在前两届内已获得淘汰赛资格，请明天再试。"},
                 {4, hasAPlace},
                 {5, "您方才参与了一次挑战，部队需要重整旗鼓，请等待冷却时间。"}};

MatchLogic& model() { return *MatchLogic::getInstance(); }

void tell(const std::string& text) { CommonTipBox::showCommonTipBox(text); }
// For the result of a challenge: unlike tell, it has a button to confirm, and the box is given to
// holdPopUps.
void tellOutcome(const std::string& text) {
  holdPopUps(CommonTipBox::showCommonTipBox(text, ButtonKind::red, Caption::boxOk));
}

}  // namespace

// --- The arena's screen

void MatchCtr::initMatchLogic() { matchInfoRequest(Occasion::entry); }
void MatchCtr::refreshClikCallback() { matchInfoRequest(Occasion::refresh); }
void MatchCtr::stageHasChanged() { matchInfoRequest(Occasion::newStage); }

void MatchCtr::matchInfoRequest(Occasion occasion) {
  // The time is taken when the question is sent, not when the reply comes.
  const auto arrived = [this, occasion, askedAt = GlobalTime::getInstance()->getNowTime()](const RaceResponse& reply) {
    // Only an entry may open the screen. The reply to a refresh or a new stage is dropped if the
    // player has left meanwhile.
    if (matchLayer || occasion == Occasion::entry) matchInfoResponse(askedAt, reply);
  };
  // A new stage is asked for without a tap, so this request goes out with noTip.
  request(cmd::arena, {}, this, arrived, occasion == Occasion::newStage ? noTip : asUsual);
}

// A round that has begun since the question isn't in the reply: the screen asks for it.
void MatchCtr::matchInfoResponse(int64_t askedAt, const RaceResponse& reply) {
  // The model must be filled before the layer is made, because the stage is read from its
  // timetable.
  model().initBaseInfo(reply);
  model().initPlaceInfo(reply);
  removeCurrentScreen();
  // If a round begins at 12:00:00, and the question went out at 11:59:59 and was answered at
  // 12:00:01, the layer still gets the earlier stage and can notice the change.
  matchLayer = place(g_gameMidBg, make<MatchLayer>(model().getTimetable().stageAt(secondsOfDay(askedAt))), {0, 0});
  matchLayer->setDelegate(this);
  selectBottomButton(-1);  // a line-up shows the bar, whose lit button would take no tap
}

void MatchCtr::exitClikCallback() { CCDataCenter::getInstance()->goToMainLayer(); }

void MatchCtr::introduceClikCallback() { place(g_gameMidBg, make<MatchIntroduceLayer>(matchLayer), {0, 0}); }

// --- The cool-down

void MatchCtr::resetCdClikCallback() {
  const Timetable& timetable = model().getTimetable();
  // Both limits belong to the open time: exactly at the start or at the end, the skip is still
  // allowed.
  if (const int now = secondsOfDay(); now < timetable.getStartTime() || now > timetable.getEndTime())
    return tell("报名已截止，无需跳过。");
  if (model().getCdTime() <= 0) return tell("冷却时间已过，无需跳过。");
  // A negative price counts as 0, so that a skip can never add gold.
  const int price = std::max(model().getGoldForCD(), 0);
  if (ShopCtr::getInstance()->commonBuyCheckEnough(coinGold, price) <= 0) return;
  request(
      cmd::endArenaCooldown, {}, this, [this, price](const RaceResponse& reply) { resetCdResponse(price, reply); },
      orAsk(cmd::arena, &MatchCtr::refreshClikCallback));
}

// The reply names the next price, not what was paid.
void MatchCtr::resetCdResponse(int price, const RaceResponse& reply) {
  // The cool-down had already run out on the server, so no gold is taken and the local one is set
  // to 0.
  if (reply.status() == cooldownWasOver) {
    model().setCdTime(0);
  } else {
    Player::getInstance()->addGold(-price);
    model().initCooldown(reply);
  }
  // The model is up to date even if the screen has gone.
  if (matchLayer) matchLayer->refreshCdTime();
}

// --- A challenge

void MatchCtr::placeFightClikCallback(int place) {
  // Who already holds a place is told so at once, without a formation or a request.
  if (model().getMyRank(Player::getInstance()->getIdentity()) <= MatchLogic::places) return tell(hasAPlace);
  // The request goes out only when FightRoad calls back. The formation stays open meanwhile, and
  // placeFightResponse closes it.
  FightRoad::getInstance()->prepare(matchLayer, {this, [this, place] { placeFightRequest(place); }},
                                    {.staysOpen = true});
}

void MatchCtr::placeFightRequest(int place) {
  RaceRequest message;
  message.set_positionno(place);
  message.set_userid(Player::getInstance()->getIdentity());
  request(cmd::arenaFight, message, this, &MatchCtr::placeFightResponse,
          orAsk(cmd::arena, &MatchCtr::refreshClikCallback));
}

void MatchCtr::placeFightResponse(const RaceResponse& reply) {
  model().initCooldown(reply);
  // A reply without a list of places must not wipe out the ones that are known.
  if (!reply.raceinfolist().empty()) model().initPlaceInfo(reply);
  if (!matchLayer) return;
  matchLayer->resetDataAndFresh();
  // Closed before the outcome is shown, whether there is a fight to play or only a message.
  FightRoad::getInstance()->closeFormation();

  if (reply.status() == fought) {
    const bool hasPlace = reply.fight().iswin() == 1;  // another value is a victory only elsewhere
    // hasPlace is copied, because the reply may be gone when the fight has been shown. The flag
    // that FightRoad passes is ignored in favour of the server's result.
    const auto over = [hasPlace](bool) {
      tellOutcome(hasPlace ? "对方已被您击败，成功挤进16强。" : "对方能力太强还需磨练一番再来！");
    };
    FightRoad::getInstance()->play(matchLayer, reply.fight(), {this, over}, {.hasBanner = false});
    return;
  }
  // The first matching status is told and ends the method, so the log line below is reached only
  // by a status that isn't listed.
  for (const auto& [status, text] : obstacles)
    if (status == reply.status()) return tellOutcome(text);
  engine::log("arena: a challenge has the unknown status %d", reply.status());
}

// --- The results

void MatchCtr::resultClikCallback() {
  request(cmd::arenaBattles, {}, this, [this](const RaceResponse& reply) {
    model().initVideos(reply);
    // A second tap before the first reply would otherwise put two results screens on top of each
    // other.
    if (matchLayer && !resultLayer) resultLayer = place(g_gameMidBg, make<MatchResultLayer>(matchLayer, this), {0, 0});
  });
}

void MatchCtr::tabButtonAction(ResultTab tab) {
  const auto restoreTab = [this] {
    if (resultLayer) resultLayer->restoreTab();
  };
  // If the request fails, no new list has come, so the results screen is told to restore its tab.
  request(
      tab == ResultTab::replays ? cmd::arenaBattles : cmd::arenaRankings, {}, this,
      [this, tab](const RaceResponse& reply) { resultsResponse(tab, reply); }, onFailure(restoreTab));
}

void MatchCtr::resultsResponse(ResultTab tab, const RaceResponse& reply) {
  // The model takes the reply before the layer is refreshed for that tab.
  tab == ResultTab::replays ? model().initVideos(reply) : model().initRanks(reply);
  if (resultLayer) resultLayer->resetDataAndFresh(tab);
}

void MatchCtr::playVideoClikCallback(const RaceInfo& battle) {
  RaceRequest message;
  // Ranking and user id together name the battle to be replayed.
  message.set_ranking(battle.ranking());
  message.set_userid(battle.userid());
  request(cmd::replayArenaBattle, message, this, [this](const RaceResponse& reply) {
    // The message appears only if the screen is still there and the replay can't be played; after
    // leaving, neither happens.
    if (resultLayer && !FightRoad::getInstance()->play(resultLayer, reply.fight(), {}, {.hasBanner = false}))
      tell(noReasonGiven);
  });
}

void MatchCtr::teamClikCallback(int userId) { LineupViewer::getInstance()->gotoLookTeam(userId); }
