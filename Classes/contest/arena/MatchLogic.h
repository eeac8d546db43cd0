// What the client knows of today's arena: timetable, cool-down, the sixteen places, the knock-out battles and the best
// three of three days. It only stores; MatchCtr asks the server. Each init… replaces what was there.
#pragma once

#include <map>
#include <vector>

#include "app/Property.h"
#include "app/Singleton.h"
#include "contest/arena/Timetable.h"
#include "engine/Object.h"
#include "protos/Race.pb.h"

// The ranking of a battle to replay.
enum ArenaRound { finalRound = 1, semiFinal = 2, thirdPlaceRound = 3, quarterFinal = 4, eighthFinal = 8 };

class MatchLogic : public engine::Object, public Singleton<MatchLogic> {
 public:
  using Records = std::vector<RaceInfo>;
  static constexpr int places = 16, noPlace = 32, days = 3;

  void initBaseInfo(const RaceResponse& reply);  // timetable, cool-down and awards
  const Timetable& getTimetable() const { return timetable; }
  ArenaStage getStage() const { return timetable.stageAt(secondsOfDay()); }
  const std::vector<std::string>& getAwardLines() const { return awardLines; }  // the champion's first

  // The wait between two challenges. It follows the server's clock, so it also passes in the background.
  void initCooldown(const RaceResponse& reply);
  void setCdTime(int seconds);
  int getCdTime() const;
  PROPERTY(int, GoldForCD, -1)  // the price of not waiting

  void initPlaceInfo(const RaceResponse& reply);
  const Records& getPlaceList() const { return placeList; }
  // How far the holder has come: 16, 8, 4, 2, 1; after the final 1 to 4 are his place. noPlace when there is none.
  static int rankOf(const RaceInfo& place);
  int getMyRank(int playerId) const;

  void initVideos(const RaceResponse& reply);  // leaves out the last rounds until they have begun
  Records getVideos(ArenaRound round) const;

  void initRanks(const RaceResponse& reply);
  const Records& getRankList(int daysAgo) const { return ranks.at(daysAgo); }

 private:
  Timetable timetable;
  int64_t cdEnd = 0;  // server time
  std::vector<std::string> awardLines;
  Records placeList;
  std::map<int, Records> videos;  // by round
  std::array<Records, days> ranks;
};
