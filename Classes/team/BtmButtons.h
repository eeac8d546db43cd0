// The five buttons at the bottom of the game scene.
#pragma once

#include "engine/Layer.h"
#include "team/TeamDelegates.h"

class BtmButtons : public engine::Layer {
 public:
  explicit BtmButtons(int selected);
  void setBtmAction(BtmButtonsAction* listener) { btmAction = listener; }
  void setSelectIdx(int index) { selectIdx = index; }  // outside 0..4 none is marked
  int getSelectIdx() const { return selectIdx; }

 private:
  BtmButtonsAction* btmAction = nullptr;
  int selectIdx;
};
