// The screen on which a piece of equipment gains levels. The equipment belongs to the owner, who raises it when the
// server has agreed and calls reflushView().
#pragma once

#include "app/Property.h"
#include "protos/Card.pb.h"
#include "strengthen/StrengthenDelegates.h"
#include "strengthen/StrengthenPage.h"

class EqumentStrengthenLayer : public StrengthenPage {
 public:
  enum StrengthenType { byRefining = 1, byKnowledge = 2 };  // what a level costs; treasures cost knowledge
  PROPERTY(Weak<ProtocolEqumentStrengthenLayer>, Delegate)
  bool init(CardEquipment* card, int type);  // false: there is nothing to show
  void reflushView();

  void onExit() override;

 private:
  struct Cost;
  void initStrenthenLayer();
  void addEquipment();
  void addPrice();
  bool isAtCap() const;
  int price() const;

  // The buttons
  void strengthenEqnment();
  void closeStrengthenNewLayer();

  CardEquipment* equipment = nullptr;
  const Cost* cost = nullptr;
};
