#include "army/ArmyCtr.h"
#include "engine/Log.h"

void ArmyCtr::startArmyFightRequest() { engine::log("not built yet: ArmyCtr::startArmyFightRequest"); }
void ArmyCtr::commonServerNoticeRequest() { engine::log("not built yet: ArmyCtr::commonServerNoticeRequest"); }
