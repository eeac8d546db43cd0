#include "army/ArmyCtr.h"

#include "app/NotBuiltYet.h"

void ArmyCtr::gotoArmyView() { notBuiltYet("ArmyCtr::gotoArmyView"); }
void ArmyCtr::gotoArmyShopView() { notBuiltYet("ArmyCtr::gotoArmyShopView"); }
void ArmyCtr::startArmyFightRequest() { notBuiltYet("ArmyCtr::startArmyFightRequest"); }
void ArmyCtr::commonServerNoticeRequest() { notBuiltYet("ArmyCtr::commonServerNoticeRequest"); }
