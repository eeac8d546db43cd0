// The black market as FindLogic holds it: its tabs, and of the current one the introduction, the time that is left and
// the goods. The bottom bar is the way out.
#pragma once

#include "app/SceneGlobals.h"
#include "find/FindDelegates.h"

class FindTitleList;
class GoodList;

class BlackMarketLayer : public Layer {
 public:
  explicit BlackMarketLayer(Weak<ProtocolBlackMarketLayer> delegate);

  void refreshTabInfo();  // the goods of another tab have come
  void RefreshGoodList(bool keepPosition);

 private:
  void showTimeLeft();

  FindTitleList* titleList;
  GoodList* goodList;
  Node* introduction = nullptr;
  Label* countdown;
};
