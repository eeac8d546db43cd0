#include "strengthen/StrengthenCtr.h"

#include "app/NotBuiltYet.h"
#include "team/TeamCtr.h"

void StrengthenCtr::initStrengthenLogicNull() { notBuiltYet("StrengthenCtr::initStrengthenLogicNull"); }
void StrengthenCtr::initStrengthenLogicGeneral(const CardGeneral&) {
  notBuiltYet("StrengthenCtr::initStrengthenLogicGeneral");
  TeamCtr::getInstance()->setTeamViewFromStrengh(true);
}
