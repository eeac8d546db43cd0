// The arena's screen: above, the clock with the news of the present stage, the cool-down and four buttons; below, the
// bracket of the sixteen places. It shows MatchLogic and decides nothing.
#pragma once

#include "app/Property.h"
#include "app/SceneGlobals.h"
#include "contest/arena/MatchDelegates.h"
#include "contest/arena/Timetable.h"

class MatchLayer : public Layer {
 public:
  MatchLayer();
  PROPERTY(Weak<ProtocolMatchLayer>, Delegate)

  void resetDataAndFresh();  // draws all anew
  void refreshCdTime();

 private:
  void refreshTextRemind();
  void tick(float);
  void showTimes();
  bool isInFront() const;

  // The bracket (MatchLayerBracket.cpp)
  void refreshPositionInfo();
  void refreshPositionLine(ArenaStage stage);
  void showEmptyPlaces();
  void showPlacesToFightFor();
  void showKnockOut(ArenaStage stage);
  Sprite* addEmblem();  // returns its name plate

  Node *cdTimeBg, *textRemindBg, *positionBg;
  Weak<Label> clock, countdown;
  ArenaStage knownStage;  // for which the server has been asked
};
