#include "card/CardCtr.h"

#include "app/NotBuiltYet.h"
#include "team/TeamCtr.h"

void CardCtr::initCardLogic(int tab) { notBuiltYet("CardCtr::initCardLogic"); }
void CardCtr::consumeGeneralsRequestFromTeam(const CardGeneral&) {
  notBuiltYet("CardCtr::consumeGeneralsRequestFromTeam");
  TeamCtr::getInstance()->setTeamViewFromStrengh(true);
}
void CardCtr::mainHandBookRequest() { notBuiltYet("CardCtr::mainHandBookRequest"); }
void CardCtr::EnterEquipmengExchangeRequest() { notBuiltYet("CardCtr::EnterEquipmengExchangeRequest"); }
