// The invasion's panel: the player's record and the button that starts a campaign or sells one more; while a campaign
// runs, its current wave. Shows what FindLogic knows of them.
#pragma once

#include "find/FindPanel.h"
#include "ui/OpenScreen.h"

class Buttons;
class BuyExtraLayer;
class XNRQEnemyLayer;

class XNRQLayer : public FindPanel {
 public:
  static constexpr DailyId game = dailyInvasion;
  explicit XNRQLayer(Weak<ProtocolXNRQLayer> delegate);
  void resetDataAndFresh() override;

 private:
  void bbClick();
  void GoBuyExtraLayer();

  Weak<ProtocolXNRQLayer> delegate;
  Buttons* startButton;
  Node* texts;
  XNRQEnemyLayer* enemyLayer;
  OpenScreen<BuyExtraLayer> buyExtraLayer;
};
