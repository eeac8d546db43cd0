// The wave that a campaign of the invasion has come to: who leads it, what is at stake, and the buttons to fight it,
// to sweep it with a tally, or to withdraw.
#pragma once

#include "app/SceneGlobals.h"
#include "find/FindDelegates.h"
#include "ui/OpenScreen.h"

class BuyAutoFightLayer;
class Tower;

class XNRQEnemyLayer : public Node {
 public:
  explicit XNRQEnemyLayer(Weak<ProtocolXNRQLayer> delegate) : delegate(delegate) {}
  void updateView();  // builds it anew from FindLogic, and the tallies' screen if that is open

 private:
  void addEnemy(const Tower& wave, bool isBoss);
  void addBossBoard(const Tower& wave);
  void addDefeats(int defeats, int allowed);
  void addButtons(const Tower& wave);
  void autofightClick();
  void gotoUseAutofightToolsRequest(int itemId);
  void gotoBuyAutofightToolsRequest(int itemId, int amount);

  Weak<ProtocolXNRQLayer> delegate;
  OpenScreen<BuyAutoFightLayer> tools;
};
