// The arena's screen: above, the clock with the news of the present stage, the cool-down and four buttons; below, the
// bracket of the sixteen places. It shows MatchLogic and decides nothing. A knock-out round that begins is shown once
// its results have come: until then everybody who is still in would count as beaten.
#pragma once

#include "app/Property.h"
#include "app/SceneGlobals.h"
#include "contest/arena/MatchDelegates.h"
#include "contest/arena/Timetable.h"

class MatchLayer : public Layer {
 public:
  explicit MatchLayer(ArenaStage stage);  // that the places are from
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
  void refreshPositionLine();
  void showEmptyPlaces();
  void showPlacesToFightFor();
  void showKnockOut();
  Sprite* addEmblem();  // returns its name plate

  Node *cdTimeBg, *textRemindBg, *positionBg;
  Weak<Label> clock, countdown;
  ArenaStage stage;       // as shown
  ArenaStage knownStage;  // for which the server has been asked
};
