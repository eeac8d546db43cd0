// The list of the arena's results: five rows of battles, or three cards of a day's best. It keeps a copy of what it
// shows, since its rows are only built when they come into view.
#pragma once

#include "contest/arena/MatchDelegates.h"
#include "contest/arena/MatchLogic.h"
#include "ui/ListBoxClass.h"

class MatchResultList : public ListBoxClass {
 public:
  explicit MatchResultList(Weak<ProtocolMatchResultLayer> delegate);
  void show(ResultTab tab);  // what MatchLogic has now, from the top
  ResultTab getTab() const { return tab; }

  void ShowItems(int index, Layer* item) override;

 private:
  void ShowVideoProp(int row, Layer* item);
  void ShowRankProp(int daysAgo, Layer* item);

  Weak<ProtocolMatchResultLayer> delegate;
  ResultTab tab = ResultTab::replays;
  std::map<ArenaRound, MatchLogic::Records> videos;
  std::array<MatchLogic::Records, MatchLogic::days> ranks;
};
