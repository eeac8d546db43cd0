#include "strengthen/StrengthenCtr.h"

#include "app/NotBuiltYet.h"
#include "card/CardCtr.h"

void StrengthenCtr::initStrengthenLogicNull() { notBuiltYet("StrengthenCtr::initStrengthenLogicNull"); }
void StrengthenCtr::initStrengthenLogicGeneral(const CardGeneral&) {
  notBuiltYet("StrengthenCtr::initStrengthenLogicGeneral");
  CardCtr::getInstance()->starUpSeccessReturn();
}
