// The screen on which a piece of equipment gains a star, or has its attributes activated and recast. The equipment
// belongs to the owner, who sends the requests, changes it by the replies, and then reports here what came of them.
#pragma once

#include "app/Property.h"
#include "protos/Card.pb.h"
#include "strengthen/StrengthenDelegates.h"
#include "ui/BaseLayer.h"

class ForgingLayer : public CommonTouchLayer {
 public:
  PROPERTY(Weak<ProtocolForgingLayer>, Delegate)
  bool init(CardEquipment* equipment, bool forStar);  // false: there is nothing to show

  void addBag();  // after a forging, before its result: takes the materials from the bag
  void forgingResult(bool success);
  void activationResult();
  void recatingResult();
  void saveRecatResult();
  void cancelRecatResult();
};
