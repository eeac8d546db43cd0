// The arena's results in two tabs: the knock-out battles to be seen again, and the best three of the last three days.
// It opens on the first.
#pragma once

#include "contest/arena/ArenaLook.h"
#include "contest/arena/MatchDelegates.h"
#include "ui/TabButton.h"

class MatchResultList;

class MatchResultLayer : public arena::Page, public TabButtonDelegate {
 public:
  MatchResultLayer(Node* arenaScreen, Weak<ProtocolMatchResultLayer> delegate);

  void resetDataAndFresh(ResultTab tab);  // MatchLogic has what that tab shows
  void restoreTab();                      // it didn't come: the tabs go back to what is listed

  Node* getTabButtonTitle(int index, TabButton*) override;
  Node* getTabButtonHiliTitle(int index, TabButton*) override;
  void tabButtonAction(int index, TabButton*) override;

 private:
  Weak<ProtocolMatchResultLayer> delegate;
  TabButton* tabs;
  Node* bgLayerJustVideo;  // behind the replays; each day's ranking has its own
  MatchResultList* list;
};
