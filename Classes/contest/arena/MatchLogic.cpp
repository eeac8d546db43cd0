/*
 * Turns the server's replies into the state that the arena's screens read. Times are kept as fixed
 * moments or times of day, and the stage and the remaining wait are worked out from the clock when
 * asked for. Replies are copied, so they need not outlive the call.
 */
#include "contest/arena/MatchLogic.h"

#include "app/GlobalTime.h"
#include "app/TextTools.h"
#include "data/Numbers.h"

namespace {

int64_t now() { return GlobalTime::getInstance()->getNowTime(); }

MatchLogic::Records copyOf(const google::protobuf::RepeatedPtrField<RaceInfo>& list) {
  return {list.begin(), list.end()};
}

}  // namespace

void MatchLogic::initBaseInfo(const RaceResponse& reply) {
  // This comes before initCooldown(), which counts the wait from now().
  if (reply.has_curtime()) GlobalTime::getInstance()->checkTimeOfDay(reply.curtime());
  timetable.times = {reply.starttime(),  reply.endtime(),    reply.starttime8(),
                     reply.starttime4(), reply.starttime2(), reply.starttime1()};
  awardLines = SplitStringByKey(reply.awarddesclist(), '|');
  initCooldown(reply);
}

void MatchLogic::initCooldown(const RaceResponse& reply) {
  setCdTime(reply.cdtime());
  GoldForCD = reply.goldforcd();
}

// Keeps the end and not the rest: 90 seconds set at 1000 end at 1090, so at 1030 getCdTime() gives
// 60, and after 1090 it gives 0.
void MatchLogic::setCdTime(int seconds) { cdEnd = seconds > 0 ? now() + seconds : 0; }

int MatchLogic::getCdTime() const { return std::max(0, clampToInt(cdEnd - now())); }

void MatchLogic::initPlaceInfo(const RaceResponse& reply) { placeList = copyOf(reply.raceinfolist()); }

int MatchLogic::rankOf(const RaceInfo& place) {
  if (place.userid() == 0) return noPlace;
  return place.ranking() < 1 ? places : place.ranking();
}

// A player who holds no place gets noPlace, which is worse than any real rank.
int MatchLogic::getMyRank(int playerId) const {
  int rank = noPlace;
  for (const RaceInfo& place : placeList)
    if (place.userid() == playerId) rank = rankOf(place);
  return rank;
}

void MatchLogic::initVideos(const RaceResponse& reply) {
  const bool finalHasBegun = reply.curtime() >= reply.starttime1();
  const bool semiFinalsHaveBegun = finalHasBegun || reply.curtime() >= reply.starttime2();
  videos.clear();
  for (const RaceInfo& battle : reply.raceinfolist()) {
    switch (const int round = battle.ranking()) {
      case eighthFinal:
      case quarterFinal:
        videos[round].push_back(battle);
        break;
      case semiFinal:
        // Only the first two semi-finals are kept. The final and the third-place battle hold one
        // each, where a later entry replaces the earlier, and battles of an unknown round are
        // dropped.
        if (semiFinalsHaveBegun && videos[round].size() < 2) videos[round].push_back(battle);
        break;
      case finalRound:
      case thirdPlaceRound:
        if (finalHasBegun) videos[round] = {battle};
    }
  }
}

MatchLogic::Records MatchLogic::getVideos(ArenaRound round) const {
  const auto found = videos.find(round);
  return found == videos.end() ? Records{} : found->second;
}

void MatchLogic::initRanks(const RaceResponse& reply) {
  ranks = {copyOf(reply.todaylist()), copyOf(reply.yesterdaylist()), copyOf(reply.beforeyesterdaylist())};
}
