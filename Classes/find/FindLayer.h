// The explore hub: the titles of the day's games, and below them the panel of the one that FindLogic has as chosen. At
// the very first visit a finger shows that the titles can be swiped.
#pragma once

#include <array>

#include "find/FindPanel.h"

class FindTitleList;

class FindLayer : public Layer {
 public:
  explicit FindLayer(Weak<ProtocolFindLayer> delegate);

  void resetDataAndFresh();  // lights the chosen title, and refreshes and shows its panel, if that is made yet
  // The state of a game has come: makes its panel if need be, and does the above while it is the chosen one.
  void initSubLayer(DailyId game);
  FindPanel* getPanel(DailyId game) const { return panels[game]; }  // null until it is made

 private:
  void addPanel(int game);
  void playStudyCartoon();

  FindTitleList* titleList;
  std::array<FindPanel*, dailyCount> panels{};
};
