#include "card/CardCtr.h"

#include "app/NotBuiltYet.h"

void CardCtr::initCardLogic(int tab) { notBuiltYet("CardCtr::initCardLogic"); }
void CardCtr::mainHandBookRequest() { notBuiltYet("CardCtr::mainHandBookRequest"); }
void CardCtr::EnterEquipmengExchangeRequest() { notBuiltYet("CardCtr::EnterEquipmengExchangeRequest"); }
