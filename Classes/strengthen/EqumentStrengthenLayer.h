// The screen on which a piece of equipment gains levels. The equipment belongs to the owner, who raises it when the
// server has agreed and calls reflushView().
#pragma once

#include "app/Property.h"
#include "protos/Card.pb.h"
#include "strengthen/StrengthenDelegates.h"
#include "ui/BaseLayer.h"

class EqumentStrengthenLayer : public CommonTouchLayer {
 public:
  enum StrengthenType { byRefining = 1, byKnowledge = 2 };  // what a level costs; treasures cost knowledge
  PROPERTY(Weak<ProtocolEqumentStrengthenLayer>, Delegate)
  bool init(CardEquipment* equipment, int strengthenType);  // false: there is nothing to show
  void reflushView();
};
