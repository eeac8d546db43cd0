#include "ui/BottomBar.h"
#include "team/LineupViewer.h"
#include "ui/BottomBar.h"

#include "ui/BottomBar.h"
#include "app/TextTools.h"
#include "ui/BottomBar.h"
#include "net/Request.h"
#include "ui/BottomBar.h"
#include "team/HeroCardView.h"
#include "ui/BottomBar.h"
#include "team/TeamLogic.h"
#include "ui/BottomBar.h"
#include "team/TeamView.h"
#include "ui/BottomBar.h"
#include "team/WpCardView.h"
#include "ui/BottomBar.h"

#include "ui/BottomBar.h"
static Node* currentScreen() {
#include "ui/BottomBar.h"
  return g_gameMidBg && g_gameMidBg->getChildrenCount() > 0 ? g_gameMidBg->getChildren().front() : nullptr;
#include "ui/BottomBar.h"
}
#include "ui/BottomBar.h"

#include "ui/BottomBar.h"
// --- The team
#include "ui/BottomBar.h"

#include "ui/BottomBar.h"
void LineupViewer::gotoLookTeam(int userId, const std::string& name) {
#include "ui/BottomBar.h"
  TeamRequest message;
#include "ui/BottomBar.h"
  message.set_userid(userId);
#include "ui/BottomBar.h"
  request(cmd::team, message, this, [this, name, asker = Weak<Node>(currentScreen())](const TeamResponse& reply) {
#include "ui/BottomBar.h"
    if (asker && asker->isRunning()) initETeamView(reply, name);
#include "ui/BottomBar.h"
  });
#include "ui/BottomBar.h"
}
#include "ui/BottomBar.h"

#include "ui/BottomBar.h"
void LineupViewer::initETeamView(const TeamResponse& reply, const std::string& name) {
#include "ui/BottomBar.h"
  constexpr size_t mostNameBytes = 24;
#include "ui/BottomBar.h"
  teamView.close();
#include "ui/BottomBar.h"
  team = std::make_shared<TEAM_STRUCT>();
#include "ui/BottomBar.h"
  TeamLogic::genTeamData(reply, team.get());
#include "ui/BottomBar.h"
  teamView = place(g_gameMidBg, make<TeamView>(), {0, 0});
#include "ui/BottomBar.h"
  teamView->setOnlyShow(true);
#include "ui/BottomBar.h"
  teamView->setDelegate(this);
#include "ui/BottomBar.h"
  teamView->setDataSoruce(this);
#include "ui/BottomBar.h"
  teamView->setTeamName(oneLine(beginningOf(name, mostNameBytes)));
#include "ui/BottomBar.h"
  teamView->initUi();
#include "ui/BottomBar.h"
  showBottomBar(teamView);
#include "ui/BottomBar.h"
}
#include "ui/BottomBar.h"

#include "ui/BottomBar.h"
const CardGeneral* LineupViewer::generalAt(int position) const {
#include "ui/BottomBar.h"
  const TEAM_ITEM_STRUCT* item = team ? team->getItem(position) : nullptr;
#include "ui/BottomBar.h"
  return item ? &item->general : nullptr;
#include "ui/BottomBar.h"
}
#include "ui/BottomBar.h"

#include "ui/BottomBar.h"
const CardEquipment* LineupViewer::equipmentAt(int position, int slot) const {
#include "ui/BottomBar.h"
  const TEAM_ITEM_STRUCT* item = team ? team->getItem(position) : nullptr;
#include "ui/BottomBar.h"
  if (!item || slot < 0 || slot >= std::ssize(item->equipments)) return nullptr;
#include "ui/BottomBar.h"
  return item->equipments[slot].cardid() > 0 ? &item->equipments[slot] : nullptr;
#include "ui/BottomBar.h"
}
#include "ui/BottomBar.h"

#include "ui/BottomBar.h"
HeroDataForView* LineupViewer::getTeamHeroDataForView(Object*, int position) {
#include "ui/BottomBar.h"
  const CardGeneral* card = generalAt(position);
#include "ui/BottomBar.h"
  return card ? TeamLogic::getHeroDataForView(*card, team.get()) : nullptr;
#include "ui/BottomBar.h"
}
#include "ui/BottomBar.h"

#include "ui/BottomBar.h"
WpsDataForView* LineupViewer::getTeamWpsDataForView(Object*, int position, int slot) {
#include "ui/BottomBar.h"
  const CardEquipment* card = equipmentAt(position, slot);
#include "ui/BottomBar.h"
  return card ? TeamLogic::getWpsDataForView(*card) : nullptr;
#include "ui/BottomBar.h"
}
#include "ui/BottomBar.h"

#include "ui/BottomBar.h"
// --- The pages of its cards
#include "ui/BottomBar.h"

#include "ui/BottomBar.h"
void LineupViewer::gotoShowHeroCard(Object*, int position) { showGeneral(generalAt(position)); }
#include "ui/BottomBar.h"

#include "ui/BottomBar.h"
void LineupViewer::gotoShowFuJiang(Object*, int position, int deputySlot) {
#include "ui/BottomBar.h"
  if (team) showGeneral(team->getCurFjByIdx(position, deputySlot));
#include "ui/BottomBar.h"
}
#include "ui/BottomBar.h"

#include "ui/BottomBar.h"
void LineupViewer::showGeneral(const CardGeneral* card) {
#include "ui/BottomBar.h"
  auto* page = HeroCardView::create();
#include "ui/BottomBar.h"
  if (!page->initData(card)) return;
#include "ui/BottomBar.h"
  page->setTeamFlag(HeroCardView::viewing);
#include "ui/BottomBar.h"
  openPage(page, this, &generalPage);
#include "ui/BottomBar.h"
}
#include "ui/BottomBar.h"

#include "ui/BottomBar.h"
void LineupViewer::gotoShowWps(Object*, int position, int slot) {
#include "ui/BottomBar.h"
  auto* page = WpCardView::create();
#include "ui/BottomBar.h"
  if (!page->initData(equipmentAt(position, slot))) return;
#include "ui/BottomBar.h"
  page->setTeamFlag(WpCardView::viewing);
#include "ui/BottomBar.h"
  page->setShowForging(true);
#include "ui/BottomBar.h"
  page->setNotshowAcBtn(true);
#include "ui/BottomBar.h"
  openPage(page, this, &equipmentPage);
#include "ui/BottomBar.h"
}
