/*
 * Builds the whole city screen in the constructor and afterwards shows, hides or refills its
 * parts. A feature button carries a pointer to a delegate's method and calls it if a delegate is
 * set at the tap; the strip gets there through its entry number. The team list reports movestart()
 * and showIndex(), which hide and refill the name plate and the level badge. Two timers make
 * buttons flash until nothing is left to announce. Callbacks use the sprite pointers unchecked, so
 * these must be filled before anything can call back.
 */
#include "main/MainLayer.h"

#include "data/hub/CCDataCenter.h"
#include "data/Player.h"
#include "data/tables/ReadCardConfig.h"
#include "team/TeamLogic.h"
#include "ui/Buttons.h"
#include "ui/CardsUpdateLoad.h"
#include "ui/CommonSprite.h"
#include "ui/CommonTipBox.h"
#include "ui/Layout.h"
#include "ui/Notices.h"
#include "ui/PlayerNumbers.h"
#include "ui/TitleBars.h"

namespace {

constexpr Vec2 corner{0, 0};
constexpr float flashTime = 0.3f;
constexpr int positions = 5;  // of a team

constexpr Picture frames[] = {{"MainLayer/ZHU_UI_ban_01.png", {240, 636}}, {"MainLayer/ZHU_UI_ban_02.png", {240, 120}}};
constexpr struct {
  const char* particles;
  Vec2 position;
} fires[] = {{"MainLayer/view/fire_L_01.plist", {47, 508}},
             {"MainLayer/view/fire_L_02.plist", {47, 508}},
             {"MainLayer/view/fire_R_01.plist", {434, 533}},
             {"MainLayer/view/fire_R_02.plist", {434, 533}}};
constexpr Vec2 ringRest{240, 165};

using City = ProtocolMainLayer;
// Has no way, because it opens the panel of contests right here. addTopRow() therefore places it
// without addButton(), whose handler would call through the null pointer.
constexpr MainLayer::Entry contestButton = {
    "MainLayer/ZHU_UI_ban_txt01.png", "MainLayer/ZHU_UI_ban_txt01a.png", {66, 628}};
constexpr MainLayer::Entry topRow[] = {
    {"MainLayer/ZHU_UI_ban_txt02.png", "MainLayer/ZHU_UI_ban_txt02a.png", {153, 628}, &City::goToFind},
    {"MainLayer/ZHU_UI_ban_txt03.png", "MainLayer/ZHU_UI_ban_txt03a.png", {239, 628}, &City::goToZx},
    {"MainLayer/ZHU_UI_ban_txt04.png", "MainLayer/ZHU_UI_ban_txt04a.png", {327, 628}, &City::goToArmyShop},
    {"MainLayer/ZHU_UI_ban_txt05.png", "MainLayer/ZHU_UI_ban_txt05a.png", {414, 628}, &City::goToUnions},
};
// These positions count from the corner of warPanel, their parent, and not from that of ground
// like the ones above.
constexpr MainLayer::Entry contests[] = {
    {"MainLayer/ZHU_UI_ban_txt05b.png", "MainLayer/ZHU_UI_ban_txt05c.png", {57, 207}, &City::goToWar},
    {"MainLayer/ZHU_UI_ban_txt05d.png", "MainLayer/ZHU_UI_ban_txt05e.png", {57, 155}, &City::goToRank},
    {"MainLayer/ZHU_UI_ban_txt05f.png", "MainLayer/ZHU_UI_ban_txt05g.png", {57, 103}, &City::goToPattern},
    {"MainLayer/ZHU_UI_ban_txt05h.png", "MainLayer/ZHU_UI_ban_txt05i.png", {57, 52}, &City::goToRace},
};
constexpr MainLayer::Entry firstCharge = {"SH_ZJ_button_18.png", "", {204, 505}, &City::goToFirstCharge};
constexpr MainLayer::Entry signIn = {"SH_ZJ_button_17.png", "", {60, 505}, &City::goToSign};
constexpr MainLayer::Entry activities = {
    "SH_ZJ_button_16a.png", "SH_ZJ_button_16b.png", {350, 505}, &City::goToActivitySystem};
constexpr MainLayer::Entry blackMarket = {"SH_ZJ_button_19.png", "", {132, 505}, &City::goToBlackMarket};
constexpr MainLayer::Entry chat = {"SH_ZJ_button_06a.png", "", {395, 172}, &City::goToChat};

// In the order of the strip
constexpr void (City::*extras[])() = {
    &City::goToPromotion, &City::goToTaskReward, &City::goToWuji,   &City::goToAppend, &City::goToEquipmentExchange,
    &City::goToStore,     &City::goToMessage,    &City::goToNotice, &City::goToVip,    &City::goToOption};

Vec2 middleOf(const Node* node) { return {node->getContentSize().width / 2, node->getContentSize().height / 2}; }

// Null for an empty position and also for a card whose type the table doesn't know. Callers that
// must tell the two apart ask for the card as well.
const GeneralConfig* generalAt(int position) {
  const CardGeneral* card = TeamLogic::getInstance()->getGeneralCardInCurTeam(position);
  return card ? ReadCardConfig::getInstance()->getGeneralConfigById(card->cardtypeid()) : nullptr;
}

}  // namespace

MainLayer::MainLayer() {
  showNotices(this);
  setTouchPriority(Menu::defaultPriority);
  setTouchEnabled(true);
  ground = place(this, makePicture("MainLayer/ZHU_BG01.jpg"), {240, 400});
  // Children of equal order are drawn as they were added, so the ring and the team lie behind the
  // frames and the buttons.
  addRing();
  addTeam();
  placeAll(ground, frames);
  place(ground, PlayerInfoBar::create(), {0, 665}, corner);
  for (const auto& [particles, position] : fires) place(ground, ParticleSystem::fromFile(particles), position);
  addStrip();
  addSideButtons();
  addTopRow();
  addContests();
}

void MainLayer::onExit() {
  Layer::onExit();
  if (Delegate) Delegate->mainLayerDismiss(this);
}

// ---- Buttons

Buttons* MainLayer::addButton(Node* parent, const Entry& entry, Vec2 anchor) {
  // The delegate is looked up at the tap and not here, since the constructor makes these buttons
  // before anyone can have set it.
  const auto go = [this, way = entry.way] {
    if (Delegate) (Delegate.get()->*way)();
  };
  return place(parent, Buttons::create(entry.normal, entry.pressed, {this, go}), entry.position, anchor);
}

void MainLayer::addTopRow() {
  constexpr Vec2 middle{0.5f, 0.5f};
  place(ground, Buttons::create(contestButton.normal, contestButton.pressed, {this, &MainLayer::buttonMainClick}),
        contestButton.position, middle);
  Buttons* last = nullptr;
  for (const Entry& entry : topRow) last = addButton(ground, entry, middle);
  // The animation goes to the lower left corner of the button at {239, 628}, taking it to be as
  // large as the last one of the row. With a size of 80 by 60 that is {199, 598}.
  const Vec2 half = middleOf(last);
  place(ground, CommonSprite::genChargeAniniLayer(), {239 - half.x, 628 - half.y});
}

void MainLayer::addContests() {
  warPanelArrow = place(ground, makePicture("MainLayer/ZHU_UI_ban_txt00.png"), {98, 602});
  warPanel = place(ground, makePicture("MainLayer/ZHU_UI_ban_01a.png"), {65, 478}, 10);
  for (const Entry& entry : contests) addButton(warPanel, entry, {0.5f, 0.5f});
  warPanel->setVisible(false);
}

void MainLayer::buttonMainClick() {
  // The panel's visibility is the only record of whether it is open; the arrow just follows it.
  const bool open = !warPanel->isVisible();
  warPanel->setVisible(open);
  warPanelArrow->setFlipY(open);
}

void MainLayer::addSideButtons() {
  // A player who has already paid doesn't get this button at all. For the others it hides when an
  // update of the player's data brings a fee above zero.
  if (Player::getInstance()->getChargeFee() <= 0) {
    Buttons* button = addButton(ground, firstCharge, corner);
    place(button, ParticleSystem::fromFile("MainLayer/view/lz_sc_1_01.plist"), middleOf(button));
    keepCurrent(this, {"PLAYER_INFO_UPDATA"},
                [button] { button->setVisible(Player::getInstance()->getChargeFee() <= 0); });
  }
  signFlashSp = addFlash(addButton(ground, signIn, corner), "SH_ZJ_button_17_01.png", &MainLayer::signFlashCb);
  activityItem = addButton(ground, activities, corner);
  activityFlashSp = addFlash(activityItem, activities.pressed, &MainLayer::activityFlashCb);
  addButton(ground, blackMarket, corner);
  addButton(ground, chat, corner);
  // Both calls need the flash sprites, so they come last. The sprites start out visible; this
  // first round turns them dark and already stops a timer that has nothing to announce.
  signFlashCb(0);
  activityFlashCb(0);
}

// ---- Buttons that blink as long as something waits behind them

Sprite* MainLayer::addFlash(Buttons* button, const char* lit, void (MainLayer::*flash)(float)) {
  // The lit picture lies on the button as its child, so the callback only has to switch it on and
  // off, and it disappears together with the button.
  schedule(flash, flashTime);
  return place(button, makePicture(lit), middleOf(button));
}

void MainLayer::signFlashCb(float) {
  const bool isDone = Player::getInstance()->getDoSign();
  // Each call turns the picture over: 0.3 seconds on, 0.3 seconds off. A new quest keeps it dark
  // without ending the timer; only a finished sign-in does that.
  signFlashSp->setVisible(!isDone && !signFlashSp->isVisible() && !CCDataCenter::getInstance()->isInNewQuest());
  if (isDone) unschedule(&MainLayer::signFlashCb);
}

void MainLayer::activityFlashCb(float) {
  enum { shown = 1, blinking };
  const bool isGuided = CCDataCenter::getInstance()->isInNewQuest();
  // State 1 shows the button, 2 shows it flashing, and other values hide it. A new quest counts as
  // 0 while it lasts.
  const int state = isGuided ? 0 : Player::getInstance()->getDoActivity();
  activityItem->setVisible(state == shown || state == blinking);
  activityFlashSp->setVisible(state == blinking && !activityFlashSp->isVisible());
  // During a quest the real state hasn't been read, so the timer must go on. Afterwards a steady
  // state ends it: with 1 the button stays, unlit, and no later state is read here.
  if (state != blinking && !isGuided) unschedule(&MainLayer::activityFlashCb);
}

void MainLayer::hideActivityButton() {
  // With the timer still running, the next tick would bring the button back if the state were
  // still 1 or 2.
  unschedule(&MainLayer::activityFlashCb);
  activityItem->setVisible(false);
}

// ---- The strip of small buttons

void MainLayer::addStrip() {
  constexpr const char* arrow = "SH_ZJ_ban_01a.png";
  // ChangePosInfoCallBack() uses both arrows unchecked, so they are made before the list that
  // reports to it.
  jiantLayerL = place(ground, makePicture(arrow), {4, 120}, {0, 0.5f}, 10);
  jiantLayerL->setFlipX(true);
  jiantLayerR = place(ground, makePicture(arrow), {476, 120}, {1, 0.5f}, 10);
  extraList = place(ground, make<MainExtraList>(this), {30, 87});
}

void MainLayer::extraClikCallback(int entry) {
  // Entry 6, the messages, leads to goToMessage. There is no range check: extras and the strip's
  // pictures have ten entries each, and a new button needs its place in both.
  const auto way = extras[entry];
  if (Delegate) (Delegate.get()->*way)();
}

void MainLayer::ChangePosInfoCallBack(int position) {
  // Each arrow goes away when the strip has reached its side; anywhere in between both show.
  jiantLayerL->setVisible(position != ListBoxClass::atStart);
  jiantLayerR->setVisible(position != ListBoxClass::atEnd);
}

// ---- The team

void MainLayer::addRing() {
  auto* ring = place(ground, makePicture("MainLayer/tx_zyhg_01.png"), ringRest, {0.5f, 0});
  // One round takes 2.8 seconds: the ring shows for 0.8 while rising, then stays invisible for 2.
  // Without the place step each round would start 10 higher than the last.
  ring->run(act::repeatForever(act::sequence(
      act::place(ringRest),
      act::spawn(act::moveBy(1, {0, 10}), act::sequence(act::fadeIn(0.3f), act::fadeOut(0.5f), act::delay(2))))));
}

void MainLayer::addTeam() {
  CCListView::Pages generals;
  for (int position = 0; position < positions; ++position) {
    auto* page = make<CCListViewItemLayer>();
    page->setDelegate(this);
    // From this number itemClick() learns which position of the team was tapped.
    page->index = position;
    place(page, makeGeneral(position), corner, 0, CCListViewItemLayer::pictureTag);
    generals.push_back(page);
  }
  auto* team = CCListView::CCListViewWithNodes(generals, CCListView::horizontal, {480, 200});
  team->SetScrollMode(CCListView::paging);
  team->SetListMode(CCListView::ring);
  team->setDelegate(this);
  place(ground, team, {0, 210});

  heroInfoPlate = place(ground, makePicture("MainLayer/name_plate.png"), {240, 192});
  heroLvBadge = place(ground, makePicture("MainLayer/level_badge.png"), {338, 192});
  // The plates are still empty, and nothing has moved yet that would make the list report the
  // first general.
  showIndex(0);
}

// A general known to the table gets his own picture. Otherwise the shadow stands in: transparent
// if there is a card after all, with a text about opening if the position is empty.
Sprite* MainLayer::makeGeneral(int position) const {
  if (const GeneralConfig* general = generalAt(position))
    return CardsUpdateLoad::getInstance()->getSpriteFromWriteablePath(general->getCardBodyImg(), "generals");

  Sprite* shadow = makePicture("generals/jyh001.png");
  const TeamLogic* teams = TeamLogic::getInstance();
  if (TeamLogic::getInstance()->getGeneralCardInCurTeam(position)) {  // one that no table knows
    shadow->setOpacity(0);
    return shadow;
  }
  // 0 means that the position is open. A level of 20 writes "20级" above "开启" in light red, an open
  // position "已" above "开启" in yellow.
  const int level = teams->getTeamHeroIsLock(position);
  const Color color = level ? Color{255, 140, 120} : yellow;
  const auto write = [&](const std::string& text, float y) {  // on the tablet that it holds up
    place(shadow, makeText(text, 28, color, bold), {middleOf(shadow).x, y});
  };
  write(level ? std::to_string(level) + "级" : "已", 179);
  write("开启", 147);
  return shadow;
}

void MainLayer::itemClick(CCListViewItemLayer* page) {
  TeamLogic* teams = TeamLogic::getInstance();
  const int position = page->index, level = teams->getTeamHeroIsLock(position);
  // The lock counts only for an empty position; one that holds a card leads to the team in any
  // case.
  if (!teams->getGeneralCardInCurTeam(position) && level)
    CommonTipBox::showCommonTipBox("达到" + std::to_string(level) + "级开启");
  else
    CCDataCenter::getInstance()->goToTeamByIdx(position, 0);
}

void MainLayer::movestart(int) {
  // Both describe the general who is leaving the front, so they stay hidden until showIndex()
  // refills them.
  heroInfoPlate->setVisible(false);
  heroLvBadge->setVisible(false);
}

void MainLayer::showIndex(int position) {
  const CardGeneral* card = TeamLogic::getInstance()->getGeneralCardInCurTeam(position);
  const GeneralConfig* general = generalAt(position);
  heroInfoPlate->removeAllChildren();
  // The plate needs the table's entry, the badge only the card. A card of unknown type therefore
  // shows its level without a name, and an empty position shows neither.
  heroInfoPlate->setVisible(general);
  heroLvBadge->removeAllChildren();
  heroLvBadge->setVisible(card);
  if (general) {
    const Vec2 middle = middleOf(heroInfoPlate);
    auto* pictures = CardsUpdateLoad::getInstance();
    if (Sprite* flag = place(heroInfoPlate, pictures->getFlagSp(general->getCardCountry()), {8, middle.y}))
      flag->setScale(0.75f);
    place(heroInfoPlate, pictures->getOccupation(general->getCardOccupation()), {48, middle.y});
    fitWidth(place(heroInfoPlate, makeText(general->getCardName(), 22), middle + Vec2{14, 0}), 96);
  }
  if (card) {
    auto* level = make<BitmapLabel>(std::to_string(card->cardlevel()), "Font/levelFont.fnt");
    fitWidth(place(heroLvBadge, level, middleOf(heroLvBadge), {0.5f, 0.5f}), 38);
  }
}
