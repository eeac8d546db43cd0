/*
 * Runs the collection screen, what can be done with the card chosen there, and the compendium.
 * Lists of cards share one path: beginList notes what the list is for, CardListLogic sends the
 * request, and receiveCardListResponse hands the reply to the screen that fits the noted purpose.
 * For the collection the reply goes into CardLogic first, and the screen is then opened or
 * refreshed from there. Screens that change a general hide the one behind them and come back
 * through returnToCaller.
 */
#include "card/CardCtr.h"

#include "card/CardBatchSellLayer.h"
#include "card/CardLayer.h"
#include "card/CardListLogic.h"
#include "card/CardLogic.h"
#include "card/HandBookView.h"
#include "card/SkillDetailView.h"
#include "data/hub/CCDataCenter.h"
#include "data/Records.h"
#include "data/tables/ReadStrenglenConfig.h"
#include "net/Request.h"
#include "strengthen/StrengthenCtr.h"
#include "team/HeroCardView.h"
#include "team/TeamCtr.h"
#include "team/TeamLogic.h"
#include "team/WpCardView.h"
#include "ui/CommonTipBox.h"

static constexpr int noButton = -1, cityButton = 0, cardsButton = 3;  // of the bottom bar

static CardLogic* logic() { return CardLogic::getInstance(); }
static CardListLogic* list() { return CardListLogic::getInstance(); }

// --- Lists

void CardCtr::beginList(ListPurpose purpose, int selectType, int entry, int cardClass) {
  // The reply doesn't say what it was asked for; receiveCardListResponse goes by this field. So it
  // must be set before the request is sent, and a later list takes the place of an earlier one.
  listPurpose = purpose;
  list()->setDelegateCtr(this);
  list()->changeRequestCondition(selectType, entry, cardClass);
}

void CardCtr::pickSeveral(int entry, int cardClass) {
  // Cards chosen in an earlier list would otherwise still count as chosen in this one.
  list()->clearSelection();
  beginList(picker, CardListLogic::multiple, entry, cardClass);
  list()->cardListRequest();
}

void CardCtr::receiveCardListResponse(const CardResponse& reply, int page) {
  switch (listPurpose) {
    case collection:
      return showCards(reply, page);
    case batchSale:
      return initBatchSellLayer();
    case feeding:
      return initStrengthenNewLayer();
    case picker:
      return initCardListContainer();
  }
}

// --- The collection

void CardCtr::initCardLogic(int tab) {
  cardBatchSellLayer.close();
  // The button that led here is marked with the screen: else a refusal would leave it marked, and dead.
  if (!cardLayer) selectBottomButton(CCDataCenter::getInstance()->getCurMainLayer() ? cityButton : noButton);
  tabButtonAction(tab);
}

// A tab shows once its cards have come; until then, and if they don't, the other one stays.
void CardCtr::tabButtonAction(int tab) {
  // The lambda is generic because generals and equipment are kept in lists of different types.
  if (logic()->withTab(tab, [](auto& cards) { return cards.IsRquest; }))
    showTab(tab);
  else
    requestCards(tab, false);
}

void CardCtr::showTab(int tab) {
  // The index comes first, since the next call names no tab and works on the current one.
  logic()->setCardTabIndex(tab);
  logic()->withTab([](auto& cards) { cards.CurIdx = 0; });
  if (cardLayer) cardLayer->updateTab();
}

// Without `more` the tab is loaded from the start; with it, the list goes on after what is held.
// With 20 cards loaded, the request carries 20 for `more` and 0 otherwise.
void CardCtr::requestCards(int tab, bool more) {
  requestedTab = tab;
  beginList(collection, CardListLogic::browse, PickerEntry::collection, CardLogic::classOfTab(tab));
  list()->setDelegate(cardLayer.get());
  logic()->withTab(tab, [more](auto& cards) {
    // The whole tab goes back to its defaults, page and loaded flag included, so the page handed
    // on below fits the empty list.
    if (!more || cards.cards.empty()) cards = {};  // he may have sold all that there were
    list()->setPage(cards.Page);
    list()->cardListRequest(-1, static_cast<int>(cards.cards.size()));
  });
}

void CardCtr::reorderClikCallback() { requestCards(logic()->getCardTabIndex(), false); }
void CardCtr::moreBtnClikCallback() { requestCards(logic()->getCardTabIndex(), true); }

void CardCtr::showCards(const CardResponse& reply, int page) {
  // The cards are stored under the tab that was asked for, which differs from the current one
  // while another tab is loading.
  logic()->receivePage(requestedTab, reply, page);
  // A reply for the tab on display just refreshes it, so the chosen card isn't set back to the
  // first, as showTab would do.
  if (cardLayer && requestedTab == logic()->getCardTabIndex()) return cardLayer->updateView(list()->isFurtherPage());
  showTab(requestedTab);
  // An open screen has been brought up to date by showTab. Otherwise the old screen makes way only
  // now that there is something to show.
  if (cardLayer) return;
  removeCurrentScreen();
  cardLayer = place(g_gameMidBg, make<CardLayer>(), {0, 0});
  cardLayer->setDelegate(this);
  selectBottomButton(cardsButton);
}

void CardCtr::cardLayerDismiss() {
  cardLayer = nullptr;
  logic()->deleteAllData();
}

// From a screen that has changed a general, to where it was opened.
void CardCtr::returnToCaller() {
  showScreenBehind(true);
  if (cardLayer) requestCards(logic()->getCardTabIndex(), false);
}

void CardCtr::showScreenBehind(bool visible) {
  // Without a collection, the team screen is taken to be the one behind.
  if (!cardLayer) return TeamCtr::getInstance()->setTeamViewFromStrengh(visible);
  cardLayer->setVisible(visible);
  if (!visible) return;
  cardLayer->updateView(true);
}

// --- What can be done with the chosen card

const CardGeneral* CardCtr::currentGeneral() const {
  return logic()->getCardTabIndex() == 0 ? logic()->generals.current() : nullptr;
}

const CardEquipment* CardCtr::currentEquipment() const {
  switch (logic()->getCardTabIndex()) {
    case 0:
      return nullptr;
    case 1:
      return logic()->equipments.current();
    // Tabs other than 0 and 1 count as treasures.
    default:
      return logic()->treasures.current();
  }
}

void CardCtr::equipmentChanged(const CardEquipment& equipment) {
  // A piece in use affects the team's figures, so the team is told even when the piece is in
  // neither list.
  if (equipment.state() != CardState::unused) TeamLogic::getInstance()->memberHasChanged();
  // The entry is overwritten in place and keeps its position. A list that doesn't hold the id is
  // left alone.
  for (auto* tab : {&logic()->equipments, &logic()->treasures})
    if (CardEquipment* listed = tab->find(equipment.cardid())) *listed = equipment;
}

OrAsk<Callback<>> CardCtr::equipmentList() {
  return {cmd::listEquipment, {this, [this] {
                                 TeamLogic::getInstance()->memberHasChanged();
                                 reorderClikCallback();
                               }}};
}

void CardCtr::detailClikCallback() {
  if (const CardEquipment* equipment = currentEquipment()) {
    auto* page = WpCardView::create();
    // A page that can't be filled is never opened.
    if (!page->initData(equipment)) return;
    page->setShowForging(true);
    page->setTeamFlag(WpCardView::owned);
    return openPage(page, this, &wpCardView);
  }
  auto* page = HeroCardView::create();
  if (page->initData(currentGeneral())) openPage(page, this, &heroCardView);
}

void CardCtr::goToStrengthenClikCallback() {
  // Equipment leaves here, so the level cap below concerns generals alone.
  if (const CardEquipment* equipment = currentEquipment()) return gotoStrengthenWp(equipment);
  const CardGeneral* general = currentGeneral();
  if (!general) return;
  const int cap =
      ReadStrenglenConfig::getInstance()->getCardMaxLevelByStarStage(general->curstar(), general->curclass());
  // The cap depends on stars and class. With a cap of 40, level 39 goes on and level 40 is
  // refused.
  if (general->cardlevel() >= cap) {
    CommonTipBox::showCommonTipBox("已强化到最高等级");
    return;
  }
  consumeGeneralsRequestFromTeam(*general);
}

void CardCtr::goToStarUpClikCallback() {
  constexpr int mostStars = 10;
  const CardGeneral* general = currentGeneral();
  if (!general) return;
  // Nine stars go on, ten are refused.
  if (general->curstar() >= mostStars) {
    CommonTipBox::showCommonTipBox("已升到最高星级。");
    return;
  }
  // The screen behind stays hidden until starUpSeccessReturn reports that the promotion has
  // closed.
  showScreenBehind(false);
  StrengthenCtr::getInstance()->initStrengthenLogicGeneral(*general);
}

// --- The compendium

void CardCtr::mainHandBookRequest() {
  request(cmd::compendium, {}, this, [this](const CardResponse& reply) {
    // The data is stored before the view is made, and the current screen stays until the reply is
    // there.
    logic()->firstInitData(reply);
    removeCurrentScreen();
    place(g_gameMidBg, make<HandBookView>(), {0, 0})->setDelegate(this);
    selectBottomButton(noButton);
  });
}

void CardCtr::handBookRequest() {
  request(cmd::compendium, {}, this, [this](const CardResponse& reply) {
    logic()->firstInitData(reply);
    requestCards(0, false);
  });
}

void CardCtr::gotoShowHeroCard(int cardTypeId) {
  auto* page = HeroCardView::create();
  // Known by type alone, the general is shown at level 1, not as a card of the player's.
  if (!page->initData(cardTypeId, 1)) return;
  page->setTeamFlag(HeroCardView::previewing);
  openPage(page, this, &heroCardView);
}

void CardCtr::gotoShowHeroCard(int cardTypeId, int star) {
  auto* page = HeroCardView::create();
  if (!page->initData(cardTypeId, 1, star, 0)) return;
  page->setTeamFlag(HeroCardView::viewing);
  openPage(page, this, &heroCardView);
}

void CardCtr::gotoShowWpCard(int cardTypeId) {
  auto* page = WpCardView::create();
  if (!page->initDataById(cardTypeId, 1)) return;
  page->setTeamFlag(WpCardView::viewing);
  openPage(page, this, &wpCardView);
}

void CardCtr::gotoShowSkill(int skillId) {
  // The page lies on top of the current screen, which isn't removed.
  place(g_gameMidBg, make<SkillDetailView>(SkillDetailView::active, skillId), {0, 0});
}

void CardCtr::gotoShowBSkill(int skillId) {
  place(g_gameMidBg, make<SkillDetailView>(SkillDetailView::passive, skillId), {0, 0});
}
