// The screen on which one piece of equipment hands its star and level on to another. Shows both, and what they will be,
// as CardLogic has them.
#pragma once

#include "app/Property.h"
#include "strengthen/StrengthenDelegates.h"
#include "ui/BaseLayer.h"

class EquipmentExchangStarLayer : public CommonTouchLayer {
 public:
  PROPERTY(Weak<ProtocolEquipmentExchangStarLayer>, Delegate)
  bool init();
  void updateEquipmentInfo();    // other equipment has been chosen
  void playExchangeAnimation();  // it is done
};
