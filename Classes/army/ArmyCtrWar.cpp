/*
 * Answers the war building of the guild's city with notBuiltYet; no request is sent.
 */
#include "app/NotBuiltYet.h"
#include "army/ArmyCtr.h"

void ArmyCtr::enterJunTuanZhanRequest() { notBuiltYet("ArmyCtr::enterJunTuanZhanRequest"); }
