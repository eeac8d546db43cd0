/*
 * Builds the page of a general in two steps. One of the initData forms puts his view data into
 * heroData, then initUi draws tile, skills and texts from it and picks the buttons by TeamFlag, so
 * data and flag have to be set before initUi. The buttons pass the player's decision to the
 * delegate, except for the preview, which is handled here. Forms that take a card keep a copy for
 * the delegate; those that take a type id set none.
 */
#include "team/HeroCardView.h"

#include "data/tables/ReadStrenglenConfig.h"
#include "guide/GuideQuests.h"
#include "team/CardShowView.h"
#include "team/SkillIntroduceView.h"
#include "team/TeamLogic.h"
#include "ui/BottomBar.h"
#include "ui/Buttons.h"
#include "ui/Layout.h"

namespace {

constexpr Vec2 tileSpot{15, 382}, skillSpot{380, 375};
constexpr Vec2 left{90, 6}, right{390, 6}, middle{240, 6};
constexpr Color lit{255, 156, 0};
constexpr int lowestPreview = 3, highestPreview = 9;

// Searches depth first, the node itself before its children, and gives the first label whose text
// starts this way, or null.
Label* findLabel(Node* node, const std::string& beginning) {
  if (auto* label = dynamic_cast<Label*>(node); label && label->getString().starts_with(beginning)) return label;
  for (Node* child : node->getChildren())
    if (Label* label = findLabel(child, beginning)) return label;
  return nullptr;
}

}  // namespace

// --- What it shows

bool HeroCardView::show(HeroDataForView* hero) {
  // A null hero is stored too, so data from an earlier call doesn't linger; the result says
  // whether there is one.
  heroData = hero;
  return hero;
}

bool HeroCardView::initData(const CardGeneral* general) {
  return initData(general, TeamLogic::getInstance()->getCurTeamData());
}

bool HeroCardView::initData(const CardGeneral* general, const TEAM_STRUCT* team) {
  if (!general) return false;
  // The page keeps its own copy, so the caller's card may change or go away while the page is
  // open.
  card = *general;
  return show(TeamLogic::getHeroDataForView(*card, team));
}

bool HeroCardView::initData(int position) {
  // This overwrites the flag, so whoever wants other buttons has to call setTeamFlag afterwards.
  TeamFlag = member;
  return initData(TeamLogic::getInstance()->getGeneralCardInCurTeam(position));
}

bool HeroCardView::initData(int cardTypeId, int level) {
  if (!initData(cardTypeId, level, 0, 0)) return false;
  previewCardTypeId = cardTypeId;
  baseStar = heroData->star;
  // This is the star that the first tap on the preview button shows: a general with 5 stars gets
  // 6. A star outside 3 to 9 gives 0, which turns the preview off.
  if (baseStar < lowestPreview || baseStar > highestPreview)
    nextPreviewStar = 0;
  else
    nextPreviewStar = baseStar < highestPreview ? baseStar + 1 : lowestPreview;
  return true;
}

bool HeroCardView::initData(int cardTypeId, int level, int star, int stage) {
  return show(TeamLogic::getHeroDataForView(cardTypeId, level, star, stage));
}

// --- The page

struct HeroCardView::Action {
  int flag;
  Vec2 position;
  ButtonKind kind;
  Caption caption;
  void (HeroCardView::*pressed)();
};
// Each entry whose flag equals the page's becomes a button, so member gets two, viewing one and
// plain none. A new button needs only a new entry here.
const HeroCardView::Action HeroCardView::actions[] = {
    {member, left, ButtonKind::green, Caption::strengthen, &HeroCardView::strongMenuHandler},
    {member, right, ButtonKind::red, Caption::change, &HeroCardView::changeMenuHandler},
    {strengthen, middle, ButtonKind::green, Caption::strengthen, &HeroCardView::strongMenuHandler},
    {choosing, middle + Vec2{0, 14}, ButtonKind::red, Caption::select, &HeroCardView::selectMenuHandler},
    {viewing, middle, ButtonKind::red, Caption::boxClose, &HeroCardView::returnClikCallback},
    {previewing, left, ButtonKind::red, Caption::boxClose, &HeroCardView::returnClikCallback},
    {previewing, right, ButtonKind::red, Caption::previewStars, &HeroCardView::upGradePreView},
    {deputy, left, ButtonKind::green, Caption::strengthen, &HeroCardView::strongMenuHandler},
    {deputy, right, ButtonKind::red, Caption::takeOff, &HeroCardView::downMenuHandler},
    {withSoul, left, ButtonKind::red, Caption::boxClose, &HeroCardView::returnClikCallback},
    {withSoul, right, ButtonKind::red, Caption::releaseSoul, &HeroCardView::cancelAppendMenuHandler},
};

void HeroCardView::initUi() {
  Node* ground = initPage("Team/WLXQ_ui_txt_01.png");
  hideBottomBar(this);
  addReturn({this, &HeroCardView::returnClikCallback});
  // Without data the page still has its return button, so the player can leave it.
  if (!heroData) return;
  addTile();
  place(ground, make<SkillStrip>(heroData.get(), this), skillSpot, {0, 0});
  addTexts(makeTexts(), heroData->getWay);
  for (const Action& action : actions)
    if (action.flag == TeamFlag) addAction(action);
}

void HeroCardView::addTile() {
  // The preview calls this again on the same ground, where the old tile would otherwise stay
  // beneath the new one.
  if (heroShowView) heroShowView->removeFromParent();
  auto* tile = HeroShowView::create();
  tile->setInfo(heroData.get());
  heroShowView = place(getGround(), tile, tileSpot, {0, 0});
}

void HeroCardView::addAction(const Action& action) {
  Caption caption = action.caption;
  const int cap = ReadStrenglenConfig::getInstance()->getCardMaxLevelByStarStage(heroData->star, heroData->curClass);
  // Strengthening is recognised by its handler, whatever the flag. With a cap of 40, a general of
  // 3 stars reads "promote" from level 40 on, but not at 39; the handler stays the same.
  if (action.pressed == &HeroCardView::strongMenuHandler && heroData->level >= cap && heroData->star >= 3)
    caption = Caption::promote;
  place(getGround(), Buttons::create(action.kind, caption, {this, action.pressed}), action.position, {0.5f, 0});
}

CardDetailPage::Texts HeroCardView::makeTexts() const {
  Texts texts;
  if (heroData->canAppend > 0) {
    constexpr const char* kinds[] = {"斗攻类魂将，可附体斗攻类将领", "计攻类魂将，可附体计攻类将领",
                                     "医疗类魂将，可附体医生类将领"};
    addHeading(texts, "将魂");
    const int kind = heroData->occupation;
    // Occupations 1 to 3 pick entries 0 to 2. Another value passes an empty text instead of
    // reading outside the array.
    addLine(texts, kind >= 1 && kind <= 3 ? kinds[kind - 1] : "");
  }
  addHeading(texts, "缘义");
  for (const BondForView& bond : heroData->us)
    if (!bond.name.empty()) addLine(texts, bond.name + ": " + bond.detail, bond.state == 1 ? lit : cream);
  addHeading(texts, "传记");
  addLine(texts, heroData->intro);
  return texts;
}

void HeroCardView::scheduleFlushLabel() {
  const bool hasBond = heroData && !std::empty(heroData->us);
  // The label is found by the text that makeTexts gave it, name and colon, so both places have to
  // keep the same form.
  if (Label* bond = hasBond ? findLabel(this, heroData->us[0].name + ":") : nullptr) {
    const auto turn = [](Color color) { return act::sequence(act::tintTo(0, color), act::delay(0.1f)); };
    // A round is two colours held for 0.1 seconds each. Ten rounds take 2 seconds and the last
    // turn 0.1 more, which is the 2.1 seconds of the timer below.
    bond->run(act::sequence(act::repeat(act::sequence(turn(cream), turn(lit)), 10), turn(cream)));
  }
  // The guide is cued even if no bond was found to blink.
  scheduleOnce(
      "blinked", [] { guide::cue(guide::bond, 1, "GUANLIANJI:1", guide::Hole::on); }, 2.1f);
}

// --- The buttons

void HeroCardView::returnClikCallback() {
  // The delegate is told while the page is still in place; the page then removes itself, so the
  // button works without a delegate too.
  if (Delegate) Delegate->closeHeroCardView(this);
  removeFromParent();
}

void HeroCardView::strongMenuHandler() {
  if (Delegate) Delegate->gotoStrengthenHero(this, getHeroCard());
  removeFromParent();
}

void HeroCardView::changeMenuHandler() {
  // Unlike strengthening, this leaves the page open, and closing it is up to the delegate. The
  // same holds for taking down and selecting.
  if (Delegate) Delegate->gotoChangeHero(this, getHeroCard());
}

void HeroCardView::downMenuHandler() {
  if (Delegate) Delegate->gotoDownHero(this, getHeroCard());
}

void HeroCardView::selectMenuHandler() {
  if (Delegate) Delegate->gotoSelectHero(this, getHeroCard());
}

void HeroCardView::cancelAppendMenuHandler() {
  if (Delegate) Delegate->gotoCancelAppend(this);
  removeFromParent();
}

// Only the picture changes: what he would be like with one star more, and from the beginning after the last.
void HeroCardView::upGradePreView() {
  if (nextPreviewStar == 0) return;
  // The form with four arguments replaces heroData only; baseStar and previewCardTypeId stay as
  // the first call set them.
  initData(previewCardTypeId, 1, nextPreviewStar, 0);
  nextPreviewStar = std::max(baseStar, nextPreviewStar < 8 ? nextPreviewStar + 1 : lowestPreview);
  addTile();
}
