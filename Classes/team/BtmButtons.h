// The bar with five buttons at the bottom of the game scene: 0 main city, 1 campaign, 2 copies, 3 cards, 4 shop. A ring
// turns around the selected one. Screens reach the bar through hideBottomBar() and selectBottomButton().
#pragma once

#include <array>

#include "engine/engine.h"
#include "team/TeamDelegates.h"

class BtmButtons : public engine::Layer {
 public:
  explicit BtmButtons(int selected);
  void setBtmAction(engine::Weak<BtmButtonsAction> listener) { btmAction = std::move(listener); }
  void setSelectIdx(int index);  // outside 0..4 none is marked
  int getSelectIdx() const { return selectIdx; }
  void markLast() { mark(lastSelectIdx); }  // the tap led nowhere
  void stopBtmTaskAction();                 // the campaign button stops beckoning: its player has found the way

  void onEnter() override;
  void onExit() override;
  bool touchBegan(const engine::Touch& touch) override;
  void touchEnded(const engine::Touch& touch) override;
  void touchCancelled(const engine::Touch& touch) override;

 private:
  int buttonAt(const engine::Touch& touch) const;  // -1: none
  void mark(int index);
  void beckonIfNew();
  engine::Sprite* ring;
  std::array<engine::Sprite*, 5> buttons;
  engine::Weak<BtmButtonsAction> btmAction;
  int selectIdx = -1;
  int lastSelectIdx = -1;    // before the touch that is down
  bool isTaskFound = false;  // stopBtmTaskAction was called
};
