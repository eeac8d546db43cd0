#include "army/ArmyCtr.h"

#include "app/NotBuiltYet.h"
#include "engine/Log.h"

void ArmyCtr::gotoArmyView() { notBuiltYet("ArmyCtr::gotoArmyView"); }
void ArmyCtr::gotoArmyShopView() { notBuiltYet("ArmyCtr::gotoArmyShopView"); }
// These two the player hasn't asked for.
void ArmyCtr::startArmyFightRequest() { engine::log("not built yet: ArmyCtr::startArmyFightRequest"); }
void ArmyCtr::commonServerNoticeRequest() { engine::log("not built yet: ArmyCtr::commonServerNoticeRequest"); }
