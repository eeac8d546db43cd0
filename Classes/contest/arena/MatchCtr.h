// The daily arena tournament. During the sign-up players fight for sixteen places; after it the server settles the
// knock-out round by round, and each battle can be seen again. This asks the server, fills MatchLogic and opens the
// screens.
#pragma once

#include "app/Singleton.h"
#include "contest/arena/MatchDelegates.h"
#include "engine/Object.h"
#include "ui/OpenScreen.h"

class MatchLayer;
class MatchResultLayer;
class RaceResponse;

class MatchCtr : public engine::Object,
                 public Singleton<MatchCtr>,
                 public ProtocolMatchLayer,
                 public ProtocolMatchResultLayer {
 public:
  void initMatchLogic();  // opens the arena when the server has answered

  // Of the arena's screen
  void exitClikCallback() override;
  void refreshClikCallback() override;
  void stageHasChanged() override;
  void resultClikCallback() override;
  void introduceClikCallback() override;
  void resetCdClikCallback() override;
  void placeFightClikCallback(int place) override;

  // Of the results
  void tabButtonAction(ResultTab tab) override;
  void playVideoClikCallback(const RaceInfo& battle) override;
  void teamClikCallback(int userId) override;

 private:
  enum class Occasion { entry, refresh, newStage };
  void matchInfoRequest(Occasion occasion);
  void matchInfoResponse(int64_t askedAt, const RaceResponse& reply);
  void resetCdResponse(int price, const RaceResponse& reply);
  void placeFightRequest(int place);
  void placeFightResponse(const RaceResponse& reply);
  void resultsResponse(ResultTab tab, const RaceResponse& reply);

  OpenScreen<MatchLayer> matchLayer;
  OpenScreen<MatchResultLayer> resultLayer;
};
