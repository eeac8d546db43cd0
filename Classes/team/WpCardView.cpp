/*
 * Builds an equipment page from a view record and, where a real card is known, the page's own copy
 * of that card. One of the init methods must fill these before initUi lays out picture, attributes
 * and texts; TeamFlag then picks the buttons. Presses go to the delegate, and returning,
 * strengthening and forging also remove the page.
 */
#include "team/WpCardView.h"

#include "data/tables/ReadStrenglenConfig.h"
#include "team/AttributePanel.h"
#include "team/CardShowView.h"
#include "team/TeamLogic.h"
#include "ui/BottomBar.h"
#include "ui/Buttons.h"
#include "ui/Layout.h"

namespace {

constexpr Vec2 panelSpot{380, 375};
constexpr float tileY = 382, tileX = 15, narrowTileX = 60;  // horses and treasures stand alone
constexpr Vec2 left{83, 42}, middle{242, 42}, right{400, 42};

}  // namespace

// --- What it shows

bool WpCardView::initData(const CardEquipment* equipment) {
  // Null leaves the earlier data in place.
  if (!equipment) return false;
  card = *equipment;
  wpsData = TeamLogic::getWpsDataForView(*card);
  card->set_cardclass(wpsData->cardClass);
  return true;
}

// Sets the flag before looking up the slot, so a different TeamFlag has to be set after this call.
bool WpCardView::initData(int position, int slot) {
  TeamFlag = worn;
  return initData(TeamLogic::getInstance()->getEquipmentCardInCurTeam(position, slot));
}

// Without a card, getWpsCard() gives null, the attribute panel and recast are left out, and growth
// is offered as strengthening only.
bool WpCardView::initDataById(int cardTypeId, int level, int star) {
  card.reset();
  wpsData = TeamLogic::getWpsDataForView(cardTypeId, level, star);
  return wpsData.get();
}

// --- The page

void WpCardView::initUi() {
  Node* ground = initPage("Team/WLXQ_ui_txt_02.png");
  hideBottomBar(this);
  addReturn({this, &WpCardView::returnClikCallback});
  if (!wpsData) return;
  auto* tile = WpsShowView::create();
  tile->setInfo(wpsData.get());
  place(ground, tile, {wpsData->cardClass >= 4 ? narrowTileX : tileX, tileY}, {0, 0});
  if (card && ShowForging && AttributePanel::isFor(*card)) {
    const Callback<> activation = NotshowAcBtn ? Callback<>() : Callback<>{this, &WpCardView::activate};
    place(ground, make<AttributePanel>(*card, this, activation), panelSpot, {0, 0});
  }
  Texts texts;
  addHeading(texts, "介绍");
  addLine(texts, wpsData->intro);
  addTexts(texts, wpsData->getWay);
  addActions();
}

// The record must be replaced before initUi reads it. TeamFlag is left as it was, so the buttons
// are chosen by the same case.
void WpCardView::refreshRecatInfo(const CardEquipment& activated) {
  initData(&activated);
  initUi();
  AttributePanel::congratulate(this);
}

void WpCardView::addButton(Vec2 position, ButtonKind kind, Caption caption, void (WpCardView::*pressed)()) {
  place(getGround(), Buttons::create(kind, caption, {this, pressed}), position);
}

void WpCardView::addActions() {
  const bool canRecast = card && ShowForging && AttributePanel::isFor(*card);
  // At the level cap the left button offers a star instead of strengthening; treasures and pages
  // without a card never get that.
  const auto addGrowth = [this] {
    if (card && !isTreasure() && ReadStrenglenConfig::getInstance()->isAtLevelCap(*card))
      addButton(left, ButtonKind::green, Caption::starUp, &WpCardView::forgeHandler);
    else
      addButton(left, ButtonKind::green, Caption::strengthen, &WpCardView::strongMenuHandler);
  };
  switch (TeamFlag) {
    case worn:
      addGrowth();
      if (canRecast) addButton(middle, ButtonKind::green, Caption::recast, &WpCardView::recastHandler);
      addButton(right, ButtonKind::red, Caption::takeDown, &WpCardView::downMenuHandler);
      break;
    case owned:
      // A treasure gets no growth button here, though it does when worn.
      if (!isTreasure()) addGrowth();
      if (canRecast) addButton(right, ButtonKind::green, Caption::recast, &WpCardView::recastHandler);
      break;
    case strengthen:
      return addButton(middle, ButtonKind::green, Caption::strengthen, &WpCardView::strongMenuHandler);
    case choosing:
      return addButton(middle, ButtonKind::red, Caption::select, &WpCardView::selectMenuHandler);
    case viewing:
      return addButton(middle, ButtonKind::red, Caption::boxClose, &WpCardView::returnClikCallback);
  }
}

// --- The buttons

void WpCardView::returnClikCallback() {
  if (Delegate) Delegate->closeWpCardView();
  removeFromParent();
}

void WpCardView::strongMenuHandler() {
  // The delegate is told first: the pointer leads into this page's own copy, which may go with the
  // page once it is removed.
  if (Delegate) Delegate->gotoStrengthenWp(getWpsCard());
  removeFromParent();
}

void WpCardView::forgingMenuHandler(bool forStar) {
  if (Delegate) Delegate->gotoForgingWp(getWpsCard(), forStar);
  removeFromParent();
}

void WpCardView::downMenuHandler() {
  // The page stays open here, and one without a card sends nothing.
  if (Delegate && card) Delegate->gotoUnUseWp(card->cardid());
}

void WpCardView::selectMenuHandler() {
  if (Delegate) Delegate->gotoSelectWp(getWpsCard());
}

void WpCardView::activate() {
  if (Delegate) Delegate->wpCardActiationRequest();
}
