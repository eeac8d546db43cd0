// What the player can take from somebody who has attacked him: silver, or a chip that the other one has. The chips
// stand by treasure; those that he lacks are empty frames.
#pragma once

#include "app/Property.h"
#include "message/MessageDelegates.h"
#include "ui/BaseLayer.h"

class EChipLayer : public CommonTouchLayer {
 public:
  EChipLayer();
  PROPERTY(Weak<ProtocolEChipLayer>, Delegate)

 private:
  class EChipList;
  void getMoneyClikCallback();
  void exitEChipLayer() { removeFromParent(); }
};
