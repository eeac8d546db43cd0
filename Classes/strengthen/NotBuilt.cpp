// Screens that are still to come.
#include "app/NotBuiltYet.h"
#include "strengthen/EquipmentExchangStarLayer.h"
#include "strengthen/StrengthenNewLayer.h"

bool StrengthenNewLayer::init() {
  notBuiltYet("StrengthenNewLayer");
  return false;
}
void StrengthenNewLayer::updateView(bool) {}
void StrengthenNewLayer::selectedGeneralsHasChanged(bool) {}
void StrengthenNewLayer::strengthenSuccessExpLineAnim(const CardGeneral&, const CardGeneral&) {}

bool EquipmentExchangStarLayer::init() {
  notBuiltYet("EquipmentExchangStarLayer");
  return false;
}
void EquipmentExchangStarLayer::updateEquipmentInfo() {}
void EquipmentExchangStarLayer::playExchangeAnimation() {}
