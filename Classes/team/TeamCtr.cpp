#include "team/TeamCtr.h"

#include "app/NotBuiltYet.h"
#include "team/TeamLogic.h"

void TeamCtr::initTeamLogic() { TeamLogic::getInstance()->updateTeamIfNeed(); }
void TeamCtr::initTeamView(int position) { notBuiltYet("TeamCtr::initTeamView"); }
void TeamCtr::initSendHeroCardView() { notBuiltYet("TeamCtr::initSendHeroCardView"); }
