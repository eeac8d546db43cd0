// Screens that are still to come.
#include "app/NotBuiltYet.h"
#include "strengthen/EqumentStrengthenLayer.h"
#include "strengthen/ForgingLayer.h"

bool EqumentStrengthenLayer::init(CardEquipment*, int) {
  notBuiltYet("EqumentStrengthenLayer");
  return false;
}
void EqumentStrengthenLayer::reflushView() {}

bool ForgingLayer::init(CardEquipment*, bool) {
  notBuiltYet("ForgingLayer");
  return false;
}
void ForgingLayer::addBag() {}
void ForgingLayer::forgingResult(bool) {}
void ForgingLayer::activationResult() {}
void ForgingLayer::recatingResult() {}
void ForgingLayer::saveRecatResult() {}
void ForgingLayer::cancelRecatResult() {}
