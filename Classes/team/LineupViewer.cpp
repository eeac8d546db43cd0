/*
 * Fetches another player's team and serves the team screen both as its data source and as its
 * delegate. The reply is turned into a TEAM_STRUCT held here, and later questions about a general,
 * a deputy or a piece of equipment are answered from it without a new request. A new reply
 * replaces the screen and the struct together.
 */
#include "team/LineupViewer.h"

#include "app/TextTools.h"
#include "engine/Modal.h"
#include "net/Request.h"
#include "team/HeroCardView.h"
#include "team/TeamLogic.h"
#include "team/TeamView.h"
#include "team/WpCardView.h"
#include "ui/BottomBar.h"

static Node* currentScreen() {
  return g_gameMidBg && g_gameMidBg->getChildrenCount() > 0 ? g_gameMidBg->getChildren().front() : nullptr;
}

// --- The team

void LineupViewer::gotoLookTeam(int userId, const std::string& name) {
  TeamRequest message;
  message.set_userid(userId);
  // The asking screen is held weakly: if the player has left it before the reply comes, no team
  // pops up over whatever he is doing now.
  request(cmd::team, message, this, [this, name, asker = Weak<Node>(currentScreen())](const TeamResponse& reply) {
    if (asker && asker->isRunning()) initETeamView(reply, name);
  });
}

void LineupViewer::initETeamView(const TeamResponse& reply, const std::string& name) {
  constexpr size_t mostNameBytes = 24;
  // The old screen goes before its data, since it was given pointers into the struct that is let
  // go next.
  teamView.close();
  team = std::make_shared<TEAM_STRUCT>();
  TeamLogic::genTeamData(reply, team.get());
  teamView = place(g_gameMidBg, make<TeamView>(), {0, 0});
  makeModal(teamView);  // the asker may well draw itself anew beneath
  teamView->setOnlyShow(true);
  teamView->setDelegate(this);
  teamView->setDataSoruce(this);
  teamView->setTeamName(oneLine(beginningOf(name, mostNameBytes)));
  teamView->initUi();
  showBottomBar(teamView);
}

const CardGeneral* LineupViewer::generalAt(int position) const {
  const TEAM_ITEM_STRUCT* item = team ? team->getItem(position) : nullptr;
  return item ? &item->general : nullptr;
}

const CardEquipment* LineupViewer::equipmentAt(int position, int slot) const {
  const TEAM_ITEM_STRUCT* item = team ? team->getItem(position) : nullptr;
  // The slot is checked at both ends; std::ssize is signed, so the comparison with an int is
  // sound.
  if (!item || slot < 0 || slot >= std::ssize(item->equipments)) return nullptr;
  // An empty slot still holds a card object, only without a positive id, and counts as no card.
  return item->equipments[slot].cardid() > 0 ? &item->equipments[slot] : nullptr;
}

HeroDataForView* LineupViewer::getTeamHeroDataForView(Object*, int position) {
  const CardGeneral* card = generalAt(position);
  return card ? TeamLogic::getHeroDataForView(*card, team.get()) : nullptr;
}

WpsDataForView* LineupViewer::getTeamWpsDataForView(Object*, int position, int slot) {
  const CardEquipment* card = equipmentAt(position, slot);
  return card ? TeamLogic::getWpsDataForView(*card) : nullptr;
}

// --- The pages of its cards

void LineupViewer::gotoShowHeroCard(Object*, int position) { showGeneral(generalAt(position)); }

void LineupViewer::gotoShowFuJiang(Object*, int position, int deputySlot) {
  if (team) showGeneral(team->getCurFjByIdx(position, deputySlot));
}

void LineupViewer::showGeneral(const CardGeneral* card) {
  auto* page = HeroCardView::create();
  // A type id of 0 marks an empty place and is treated like null.
  if (!card || card->cardtypeid() == 0 || !page->initData(card, team.get())) return;
  page->setTeamFlag(HeroCardView::viewing);
  openPage(page, this, &generalPage);
}

void LineupViewer::gotoShowWps(Object*, int position, int slot) {
  auto* page = WpCardView::create();
  // For an empty slot equipmentAt gives null, and this relies on initData to turn that down.
  if (!page->initData(equipmentAt(position, slot))) return;
  page->setTeamFlag(WpCardView::viewing);
  page->setShowForging(true);
  page->setNotshowAcBtn(true);
  openPage(page, this, &equipmentPage);
}
