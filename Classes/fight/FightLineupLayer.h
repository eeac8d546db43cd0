// The line-up before a fight: six places, on which the player drags his generals about. FightLogic holds who stands
// where and saves it.
#pragma once

#include "app/SceneGlobals.h"
#include "fight/FightLogic.h"

class FightLineupLayer : public Layer {
 public:
  FightLineupLayer();

  bool touchBegan(const Touch& touch) override;
  void touchMoved(const Touch& touch) override;
  void touchEnded(const Touch& touch) override;
  void touchCancelled(const Touch& touch) override;

 private:
  static Sprite* makeTile(const CardGeneral& general);
  void addFinger();  // shows how it is done
  void drop(int index);
  std::array<Sprite*, gridSize> tiles{};
  int dragged = -1;  // the place where it began
  Sprite* finger = nullptr;
};
