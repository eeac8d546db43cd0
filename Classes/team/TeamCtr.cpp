/*
 * Opens the team screen, card pages, picker and team switcher, and turns their callbacks into
 * requests of TeamLogic, which also supplies the data they show. Choosing a card takes three
 * steps: openPicker() notes purpose and place and asks for the list, receiveCardListResponse()
 * opens it over the hidden team screen, and confirmCardList() sends the request that fits the
 * noted purpose. For an opened card page, pageOf keeps the place in the same way, so that later
 * callbacks from the page know which position and slot they concern.
 */
#include "team/TeamCtr.h"

#include "card/CardCtr.h"
#include "card/CardListContainer.h"
#include "card/CardListLogic.h"
#include "data/hub/CCDataCenter.h"
#include "data/Player.h"
#include "data/Records.h"
#include "data/tables/ReadCardConfig.h"
#include "data/tables/ReadPlayerConfig.h"
#include "data/tables/ReadStrenglenConfig.h"
#include "guide/GuideQuests.h"
#include "shop/ShopCtr.h"
#include "strengthen/ForgingLayer.h"
#include "strengthen/StrengthenCtr.h"
#include "team/ChangeTeamView.h"
#include "team/CurTeamHeroView.h"
#include "team/HeroCardView.h"
#include "team/TeamLogic.h"
#include "team/TeamView.h"
#include "team/TipOpenTeamView.h"
#include "team/WpCardView.h"
#include "ui/BottomBar.h"
#include "ui/CommonTipBox.h"
#include "ui/Layout.h"
#include "ui/PlayerNumbers.h"

static TeamLogic* logic() { return TeamLogic::getInstance(); }

// --- The team screen

void TeamCtr::initTeamLogic() {
  // std::exchange() returns the old flag and sets it, so the first call loads all teams and later
  // ones only renew. The flag means asked, not received.
  std::exchange(hasAskedForTeams, true) ? logic()->updateTeamIfNeed() : logic()->allTeamRequest();
}

void TeamCtr::initTeamView(int position) {
  initTeamLogic();
  // An open team screen is used again; only building a new one clears the other screens away.
  if (!teamView) {
    g_gameMidBg->removeAllChildren();
    teamView = place(g_gameMidBg, make<TeamView>(), {0, 0});
    teamView->setDelegate(this);
    teamView->setDataSoruce(this);
    // Redraws the screen on a team change, whichever request caused it.
    keepCurrent(teamView.get(), {"TEAM_VALUE_CHANGE"}, [screen = teamView.get()] { screen->updataTeamView(); });
  }
  teamView->setVisible(true);
  teamView->setHeroIdx(position);
  teamView->initUi();
  if (position == 1) guide::cue(guide::lineUp, 1, "SHANGZHENJIANGLING:1");
}

void TeamCtr::initCurTeamHeroView() {
  initTeamLogic();
  removeCurrentScreen();
  place(g_gameMidBg, make<CurTeamHeroView>(), {240, 400}, {0.5f, 0.5f});
}

void TeamCtr::showPosition(int position) {
  if (teamView) teamView->updataTeamView(position);
}

void TeamCtr::setTeamViewFromStrengh(bool show) {
  if (!teamView) return;
  teamView->setVisible(show);
  // The team may have changed while the screen was hidden, so showing it also asks for a renewal.
  if (show) logic()->updateTeamIfNeed();
}

TEAM_STRUCT* TeamCtr::getTeamData(Object*) { return logic()->getCurTeamData(); }
int TeamCtr::getTeamNo(Object*) { return logic()->getCurTeam(); }
HeroDataForView* TeamCtr::getTeamHeroDataForView(Object*, int position) {
  return logic()->genHeroDataForViewInCurTeam(position);
}
WpsDataForView* TeamCtr::getTeamWpsDataForView(Object*, int position, int slot) {
  return logic()->genWpsDataForViewInCurTeam(position, slot);
}
int TeamCtr::getTeamHeroIsLock(Object*, int position) { return logic()->getTeamHeroIsLock(position); }

void TeamCtr::gotoShowGhost(Object*, int) { CCDataCenter::getInstance()->goToAppend(); }

// --- What has changed in the team

void TeamCtr::useHero(int position) {
  // The general is shown at his new position first; only if the guide's cue takes effect does the
  // screen go back to position 0.
  changeHero(position);
  if (guide::cue(guide::lineUp, 3, "SHANGZHENJIANGLING:3", guide::Hole::on)) showPosition(0);
}

void TeamCtr::changeHero(int position) {
  // Runs from the reply to a request, by which time the player may have left the team screen. The
  // counts below are therefore read after the change.
  if (!teamView) return;
  showPosition(position);
  teamView->showNewUsOpenedTip(logic()->getNewOpenUsCountByIdx(position), logic()->getNewOpenUsCountOutOfIdx(position));
}

// --- The pages of its cards

void TeamCtr::gotoShowHeroCard(Object*, int position) {
  auto* page = HeroCardView::create();
  // On failure the page is never opened, and pageOf must keep describing the one before, so it is
  // set only after this check.
  if (!page->initData(position)) return;
  pageOf = {position};
  openPage(page, this, &heroCardView);
}

void TeamCtr::gotoShowFuJiang(Object*, int position, int deputySlot) {
  const TEAM_STRUCT* team = logic()->getCurTeamData();
  auto* page = HeroCardView::create();
  // The team is tested first because the deputy is looked up through it.
  if (!team || !page->initData(team->getCurFjByIdx(position, deputySlot))) return;
  pageOf = {position, deputySlot};
  // Sets the page apart from that of a general in the line-up; gotoDownHero() and gotoChangeHero()
  // tell the two by comparing with fjCardView.
  page->setTeamFlag(HeroCardView::deputy);
  openPage(page, this, &fjCardView);
}

void TeamCtr::gotoShowWps(Object*, int position, int slot) {
  auto* page = WpCardView::create();
  if (!page->initData(position, slot)) return;
  pageOf = {position, slot};
  // Only a page opened from a slot of the team offers this; the one from initWpCardView() does not
  // set it.
  page->setShowForging(true);
  openPage(page, this, &wpCardView);
}

void TeamCtr::initWpCardView(const CardEquipment& card) {
  auto* page = WpCardView::create();
  if (page->initData(&card)) openPage(page, this, &wpCardView);
}

// A general whom the level-up of the first one brings along.
void TeamCtr::initSendHeroCardView() {
  // The companion is a card put together here for display, not one from the player's list. With no
  // first general the type id is 0, which leads to the default companion.
  const CardGeneral* first = logic()->getGeneralCardInCurTeam(0);
  CardGeneral companion;
  companion.set_cardtypeid(GetRelativeGeneralBySelected(first ? first->cardtypeid() : 0));
  companion.set_cardlevel(1);
  companion.set_curstar(2);
  companion.set_state(CardState::unused);
  auto* page = HeroCardView::create();
  if (page->initData(&companion)) openPage(page, this, &heroCardView);
}

// Looks the general up in a fixed table: 2003 gives 2045, while an id not listed, such as 0, gives
// 1049.
int TeamCtr::GetRelativeGeneralBySelected(int cardTypeId) {
  static constexpr std::pair<int, int> companions[] = {{1004, 1052}, {1005, 1041}, {2003, 2045}, {2005, 2042},
                                                       {2009, 2046}, {3004, 3044}, {3005, 3045}, {3012, 3042}};
  for (const auto& [general, companion] : companions)
    if (general == cardTypeId) return companion;
  return 1049;
}

std::pair<std::string, std::string> TeamCtr::getRelativeGeneralName() const {
  const auto nameOf = [](int cardTypeId) {
    const GeneralConfig* row = ReadCardConfig::getInstance()->getGeneralConfigById(cardTypeId);
    // A type without a config row yields an empty name instead of failing.
    return row ? row->getCardName() : std::string();
  };
  const CardGeneral* first = logic()->getGeneralCardInCurTeam(0);
  const int cardTypeId = first ? first->cardtypeid() : 0;
  return {nameOf(cardTypeId), nameOf(GetRelativeGeneralBySelected(cardTypeId))};
}

void TeamCtr::scheduleFlushLabel() {
  if (heroCardView) heroCardView->scheduleFlushLabel();
}

void TeamCtr::closeQuestHeroCardView() { heroCardView.close(); }

void TeamCtr::gotoDownHero(Object* page, const CardGeneral* general) {
  if (page != fjCardView.get() || !general) return;  // the others can only be replaced
  // The page closes only in the callback, so it stays open until the request has reported back.
  logic()->downFjRequest(pageOf.position, pageOf.slot, general->cardid(), {this, [this] { fjCardView.close(); }});
}

void TeamCtr::gotoUnUseWp(int cardId) {
  logic()->unUseWpsRequest(pageOf.position, pageOf.slot, cardId, {this, [this] { wpCardView.close(); }});
}

void TeamCtr::gotoGetOffWps(Object*, int position, int slot) {
  // Comes from the team screen, not from a page, so place and card are taken from the arguments
  // and pageOf plays no part. An empty slot sends nothing.
  if (const CardEquipment* card = logic()->getEquipmentCardInCurTeam(position, slot))
    logic()->unUseWpsRequest(position, slot, card->cardid());
}

// Only marks the team as outdated; the renewal is requested when setTeamViewFromStrengh(true)
// calls updateTeamIfNeed().
void TeamCtr::equipmentChanged(const CardEquipment&) { logic()->setNeedUpdateCurTeam(1); }
OrAsk<Callback<>> TeamCtr::equipmentList() { return {cmd::team, {logic(), &TeamLogic::curTeamRequest}}; }

void TeamCtr::closeWpCardView() {
  // While the forging layer is open the team screen has to stay hidden, even though the page
  // beneath has closed.
  if (!forgingLayer) setTeamViewFromStrengh(true);
}

// --- Strengthening a general

void TeamCtr::gotoStrengthHero(Object*, int position) {
  // An empty position gives a null card, which gotoStrengthenHero() turns away.
  gotoStrengthenHero(nullptr, logic()->getGeneralCardInCurTeam(position));
}

void TeamCtr::gotoStrengthenHero(Object*, const CardGeneral* general) {
  if (!general) return;
  if (guide::atAny({{guide::feeding, 1}, {guide::feedingAgain, 0}})) guide::removeHole();
  const int star = general->curstar();
  const int cap = ReadStrenglenConfig::getInstance()->getCardMaxLevelByStarStage(star, general->curclass());
  // Below the level cap for his star and class the general is fed other cards. At the cap he can
  // move on only with 3 to 9 stars: at 2 or 10 a tip explains why not, at 5 the strengthening
  // screen opens.
  const bool canGrow = general->cardlevel() < cap;
  if (!canGrow && (star <= 2 || star > 9)) {
    CommonTipBox::showCommonTipBox(star <= 2 ? "已强化到最高等级" : "金卡不能再进阶");
    return;
  }
  if (canGrow) return CardCtr::getInstance()->consumeGeneralsRequestFromTeam(*general);
  // Whoever takes over from here must bring the team screen back with
  // setTeamViewFromStrengh(true).
  setTeamViewFromStrengh(false);
  StrengthenCtr::getInstance()->initStrengthenLogicGeneral(*general);
}

// --- Changing and opening teams

void TeamCtr::fill(ChangeTeamView* switcher) {
  std::array<bool, ChangeTeamView::teams> open;
  // Despite its name, the result goes in unnegated: true counts as an open team.
  for (int team = 0; team < ChangeTeamView::teams; ++team) open[team] = logic()->getTeamIsLock(team);
  switcher->setInfo(open);
}

ChangeTeamView* TeamCtr::openChangeTeamView(bool type) {
  const int level = ReadPlayerConfig::getInstance()->getOpenLevelByKey("TEAM_CHANGE");
  // Reaching the level is enough: with a level of 20, a player at 19 gets the tip and one at 20
  // the switcher.
  if (Player::getInstance()->getLevel() < level) {
    CommonTipBox::showCommonTipBox("达到" + std::to_string(level) + "级开启");
    return nullptr;
  }
  // Calling this again replaces the switcher, so at most one is tracked.
  changeTeamView.close();
  auto* switcher = ChangeTeamView::create();
  changeTeamView = switcher;
  switcher->setDelegate(this);
  switcher->setType(type);
  keepCurrent(switcher, {"TEAM_VALUE_CHANGE"}, [switcher] { fill(switcher); });
  return switcher;
}

void TeamCtr::initChangeTeamView(bool type) {
  // Unlike openChangeTeamView(), this leaves a switcher that is already open as it is.
  if (!changeTeamView) place(g_gameMidBg, openChangeTeamView(type), {0, 0});
}

void TeamCtr::selectTeam(int teamIndex) {
  // The switcher closes without waiting, but the screen moves to the first position only in the
  // callback.
  logic()->changeTeamRequest(teamIndex, {this, [this] { showPosition(0); }});
  changeTeamView.close();
}

void TeamCtr::gotoTipOpenTeam(int teamIndex) {
  teamToOpen = teamIndex;
  // Has to come before the cost is read: the type and value used here and later in openTeam() are
  // the result of this calculation.
  logic()->calculatOpenTeamCoin(teamIndex);
  tipOpenTeamView.close();
  auto* question = TipOpenTeamView::create(logic()->getOpenTeamCornType(), logic()->getOpenTeamCornValue());
  question->setDelegate(this);
  tipOpenTeamView = place(g_gameMidBg, question, {0, 0});
}

void TeamCtr::openTeam() {
  // Short of money, the player is passed to the shop with the same currency and amount, and no
  // request to open the team goes out.
  if (logic()->getOpenTeamEnoughCoin())
    logic()->activeTeamRequest();
  else
    ShopCtr::getInstance()->commonBuyCheckEnough(logic()->getOpenTeamCornType(), logic()->getOpenTeamCornValue());
}

// --- Choosing a card

void TeamCtr::openPicker(CardListType type, Place place) {
  // Kept in members because the list arrives later and the choice later still; confirmCardList()
  // reads both.
  cardListType = type;
  pickedFor = place;
  // Relies on the reward types for equipment following each other in slot order: slot 0 asks for
  // rewardWeapon, slot 2 for rewardWeapon + 2.
  const int cardClass = type == equipment ? rewardWeapon + place.slot : rewardGeneral;
  auto* list = CardListLogic::getInstance();
  list->setDelegateCtr(this);
  // Both lists are emptied before the request, so that no card chosen earlier can be taken for the
  // new choice.
  list->clearGeneralList();
  list->clearEquipmentList();
  list->changeRequestCondition(CardListLogic::single, PickerEntry::teamPosition, cardClass);
  list->cardListRequest();
}

// The first general leads through the guide quests until this level.
bool TeamCtr::canChangeHero(int position) {
  const int level = guide::openLevel(guide::companion, 1);
  // Only position 0 is held back, and the level itself still counts as too low: with a limit of
  // 10, a player at 10 is refused and one at 11 may change.
  if (position != 0 || Player::getInstance()->getLevel() > level) return true;
  CommonTipBox::showCommonTipBox(std::to_string(level) + "级以前不能更换主将。");
  return false;
}

void TeamCtr::gotoSelectHero(int position) {
  openPicker(newHero, {position});
  if (guide::atAny({{guide::lineUp, 2}, {guide::bond, 4}})) guide::removeHole();
}

void TeamCtr::gotoChangeHeroCard(Object*, int position) {
  // The position comes from the team screen here, whereas gotoChangeHero() is called from a page
  // and takes it from pageOf.
  if (canChangeHero(position)) openPicker(replacement, {position});
}

void TeamCtr::gotoChangeHero(Object* page, const CardGeneral*) {
  if (canChangeHero(pageOf.position)) openPicker(page == fjCardView.get() ? otherDeputy : replacement, pageOf);
}

void TeamCtr::gotoSelectFuJiang(Object*, int position, int deputySlot) {
  openPicker(newDeputy, {position, deputySlot});
}

void TeamCtr::gotoSelectWps(Object*, int position, int slot) {
  openPicker(equipment, {position, slot});
  if (guide::atAny({{guide::weapon, 2}, {guide::armour, 0}, {guide::horse, 0}, {guide::treasure, 12}}))
    guide::removeHole();
}

void TeamCtr::receiveCardListResponse(const CardResponse&, int) {
  // With the picker already open, a reply only refreshes its list; the opening below happens once.
  if (cardListContainer) return cardListContainer->refreshCardList();
  if (!teamView) return;  // the player has gone elsewhere meanwhile
  // The pages close now that the list is here, not when it was asked for, so they stay in view
  // while waiting.
  heroCardView.close();
  fjCardView.close();
  cardListContainer = CardListContainer::open(this);
  setTeamViewFromStrengh(false);
  hideBottomBar(cardListContainer);
  guide::cueFirst({{guide::lineUp, 2, "SHANGZHENJIANGLING:2"},
                   {guide::weapon, 2, "GENGHUANWUQI:3"},
                   {guide::armour, 0, "GENGHUANFANGJU:1"},
                   {guide::horse, 0, "GENGHUANZUOJI:1"},
                   {guide::bond, 4, "GUANLIANJI:2"},
                   {guide::treasure, 12, "JINRUHECHENG:13"}},
                  guide::Hole::on);
}

void TeamCtr::generalCardListEmpty(int) { CardListLogic::tellNoGenerals(Caption::ok); }

void TeamCtr::equipmentCardListEmpty(int) {
  constexpr const char* kinds[] = {"武器", "装备", "马匹", "宝物"};
  const int slot = pickedFor.slot;
  // Slots 0 to 3 have a word each, so slot 2 gives the third; an index outside that range falls
  // back to the first.
  const char* kind = kinds[slot >= 0 && slot < 4 ? slot : 0];
  CommonTipBox::showCommonTipBox("报告主公，现在没有" + std::string(kind) + "可用", ButtonKind::green, Caption::ok);
}

void TeamCtr::closeCardList() {
  cardListContainer.close();
  // The picker had hidden the team screen, so each way of closing it must pass through here to
  // bring that back.
  setTeamViewFromStrengh(true);
}

void TeamCtr::confirmCardList() {
  // A guide step may have to be reported first; this method is then handed over as the callback
  // and starts anew. Nothing may be changed ahead of this loop, or it would happen twice.
  for (const auto& [quest, step] :
       {std::pair(guide::lineUp, 3), {guide::weapon, 3}, {guide::armour, 1}, {guide::horse, 1}, {guide::bond, 5}})
    if (guide::reportsFirst(quest, step, {this, &TeamCtr::confirmCardList})) return;
  auto* list = CardListLogic::getInstance();
  // Copied to locals, which the callbacks capture by value: picking for another place meanwhile
  // does not redirect the reply.
  const auto [position, slot] = pickedFor;
  // The noted purpose decides which list counts, so at most one of the two branches sends a
  // request. With no card chosen neither runs and the picker stays open.
  if (const CardGeneral* chosen = list->getRadioGeneral(); chosen && cardListType != equipment) {
    // The pointer was handed out by the list that is cleared next, so the card is copied first.
    // The equipment branch does the same.
    const CardGeneral general = *chosen;
    list->clearGeneralList();
    // Shows the team screen again before the request goes out, so that changeHero() has it in view
    // when the reply comes.
    closeCardList();
    if (cardListType == replacement)
      logic()->changeHeroRequest(position, general, {this, [=, this] { changeHero(position); }});
    // A newly placed general goes through useHero(), which adds the guide's cue; a replacement
    // needs only changeHero().
    if (cardListType == newHero) logic()->upHeroRequest(position, general, {this, [=, this] { useHero(position); }});
    if (cardListType == newDeputy) logic()->upFjRequest(position, slot, general);
    if (cardListType == otherDeputy) logic()->changeFjRequest(position, slot, general);
    if (guide::at(guide::lineUp, 3)) guide::removeHole();
    guide::cue(guide::bond, 5, "GUANLIANJI:3");
  }
  if (const CardEquipment* chosen = list->getRadioEquipment(); chosen && cardListType == equipment) {
    const CardEquipment card = *chosen;
    list->clearEquipmentList();
    closeCardList();
    // Equipping takes no callback, unlike placing or replacing a general: nothing here moves the
    // screen to another position afterwards.
    logic()->useWpsRequest(position, slot, card);
    if (guide::atAny({{guide::weapon, 3}, {guide::armour, 1}, {guide::horse, 1}})) guide::removeHole();
    guide::cue(guide::treasure, 13, "JINRUHECHENG:14");
  }
}
