/*
 * Writes a log line and leaves the loaded data unread.
 */
#include "army/ArmyLogic.h"
#include "engine/Log.h"

void ArmyLogic::setArmyDataFormLoadData(const LoadDataResponse&) {
  engine::log("not built yet: ArmyLogic::setArmyDataFormLoadData");
}
