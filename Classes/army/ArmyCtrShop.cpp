/*
 * Answers the armory of the guild's city with notBuiltYet; no request is sent.
 */
#include "app/NotBuiltYet.h"
#include "army/ArmyCtr.h"

void ArmyCtr::gotoArmyShopView() { notBuiltYet("ArmyCtr::gotoArmyShopView"); }
