// Screens that are still to come.
#include "app/NotBuiltYet.h"
#include "strengthen/EquipmentExchangStarLayer.h"
#include "strengthen/EqumentStrengthenLayer.h"
#include "strengthen/ForgingLayer.h"
#include "strengthen/StrengthenNewLayer.h"

// The false result tells the creator that the screen can't be used; both arguments are ignored.
bool EqumentStrengthenLayer::init(CardEquipment*, int) {
  notBuiltYet("EqumentStrengthenLayer");
  return false;
}
void EqumentStrengthenLayer::reflushView() {}

// False is what the header promises when there is nothing to show, whichever use of the screen was
// asked for.
bool ForgingLayer::init(CardEquipment*, bool) {
  notBuiltYet("ForgingLayer");
  return false;
}
// These have bodies so that the owner can call them by the same interface; they change neither the
// screen nor the bag.
void ForgingLayer::addBag() {}
void ForgingLayer::forgingResult(bool) {}
void ForgingLayer::activationResult() {}
void ForgingLayer::recatingResult() {}
void ForgingLayer::saveRecatResult() {}
void ForgingLayer::cancelRecatResult() {}

bool StrengthenNewLayer::init() {
  notBuiltYet("StrengthenNewLayer");
  return false;
}
// Does nothing, whatever its argument.
void StrengthenNewLayer::updateView(bool) {}
void StrengthenNewLayer::selectedGeneralsHasChanged(bool) {}
void StrengthenNewLayer::strengthenSuccessExpLineAnim(const CardGeneral&, const CardGeneral&) {}

bool EquipmentExchangStarLayer::init() {
  notBuiltYet("EquipmentExchangStarLayer");
  return false;
}
void EquipmentExchangStarLayer::updateEquipmentInfo() {}
void EquipmentExchangStarLayer::playExchangeAnimation() {}
