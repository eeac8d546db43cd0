/*
 * Answers the affairs building of the guild's city with notBuiltYet; no request is sent.
 */
#include "app/NotBuiltYet.h"
#include "army/ArmyCtr.h"

void ArmyCtr::enterInternalRequest() { notBuiltYet("ArmyCtr::enterInternalRequest"); }
