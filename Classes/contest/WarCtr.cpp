/*
 * Passes a look at another player's team to LineupViewer; the other two methods only call
 * notBuiltYet.
 */
#include "contest/WarCtr.h"

#include "app/NotBuiltYet.h"
#include "team/LineupViewer.h"

void WarCtr::gotoWarView() { notBuiltYet("WarCtr::gotoWarView"); }
void WarCtr::gotoLookTeam(int userId, const std::string& name) {
  LineupViewer::getInstance()->gotoLookTeam(userId, name);
}
void WarCtr::initGetSalaryView(int kind) { notBuiltYet("WarCtr::initGetSalaryView"); }
