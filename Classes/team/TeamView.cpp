/*
 * Shows one team: a row of five heads and, below it, the chosen general with his numbers and
 * buttons. initUi builds the lasting parts and must run before updateUi, which redraws what
 * depends on the team and on HeroIdx, the chosen position that nearly all methods share. A tap on
 * a head comes in through the MultiButtons callbacks and ends either in updataTeamView or, where
 * no general stands, in a tip or a wish to Delegate. Data is asked from DataSoruce at each redraw,
 * and changes are left to Delegate. OnlyShow turns the screen into a view of somebody's team,
 * without the buttons that change it.
 */
#include "team/TeamView.h"

#include "data/tables/ReadCardConfig.h"
#include "team/TeamHead.h"
#include "team/TeamItemView.h"
#include "team/TeamLogic.h"
#include "ui/ExpLine.h"
#include "ui/ui.h"

namespace {

// Matches the number of items in TEAM_STRUCT.
constexpr int positions = 5;

constexpr Picture backgrounds[] = {{"Team/ZR_BG_01.png", {0, 0}, {0, 0}},
                                   {"Team/ZR_BG_02.png", {0, 800}, {0, 1}},
                                   {"Team/ZR_BG_03.png", {240, 766}, {0.5f, 1}},
                                   {"Team/ZR_BG_02a.png", {240, 592}, {0.5f, 0}}};
// bodySpot places both the general's picture and the touch area over it, so the two move together.
constexpr Vec2 titleSpot{240, 736}, headsSpot{240, 672}, bodySpot{240, 352};
constexpr Size bodySize{266, 256};
// Indexed by team number minus 1. The place in the list counts, not the number in the file name:
// team 2 has the picture that ends in a03.
constexpr const char* titles[] = {"Team/ZR_ui_txt_a01.png", "Team/ZR_ui_txt_a03.png", "Team/ZR_ui_txt_a02.png",
                                  "Team/ZR_ui_txt_a04.png"};
constexpr const char* occupations[] = {"Team/ZR_ui_obj_02a.png", "Team/ZR_ui_obj_02b.png", "Team/ZR_ui_obj_02c.png"};

// The buttons around the general, each with the panel's side and section that it opens.
constexpr struct {
  const char* picture;
  Vec2 position;
  int direction, section;
} sections[] = {{"Team/ZR_ui_but_01.png", {70, 502}, 1, TeamItemView::deputies},
                {"Team/ZR_ui_but_02.png", {410, 502}, 0, TeamItemView::equipment},
                {"Team/ZR_ui_but_03.png", {70, 284}, 1, TeamItemView::bonds},
                {"Team/ZR_ui_but_04.png", {410, 284}, 0, TeamItemView::skills}};

}  // namespace

// --- The screen

void TeamView::initUi() {
  // The screen is built from nothing on each call, so calling it again doesn't double the nodes.
  // HeroIdx is kept.
  removeAllChildren();
  placeAll(this, backgrounds);
  Speed = place(this, makeText("", 16, yellow), {18, 736}, {0, 0.5f});
  if (OnlyShow) {
    const std::string owner = TeamName.empty() ? "他" : TeamName;
    place(this, makeText(owner + "的阵型", 20, yellow), titleSpot);
    // Somebody else's team closes itself and needs no Delegate for it.
    place(this, Buttons::create(ButtonKind::green, Caption::back, {this, [this] { removeFromParent(); }}), {240, 92},
          {0.5f, 0});
  } else {
    const auto changeTeam = [this] {
      if (Delegate) Delegate->gotoChangeTeam();
    };
    place(this, Buttons::create(ButtonKind::crimson, Caption::switchTeam, {this, changeTeam}), {462, 710}, {1, 0});
  }
  HeadView = place(this, MultiButtons::createMultiButtons(positions, 0, 0, 1, {10, 0}, this), headsSpot, {0.5f, 0.5f});
  HeadView->setScale(0.9f);
  // Holds all that belongs to the chosen general, so that hiding this one node hides picture,
  // buttons and open panel together. Hero goes in before the buttons and is therefore drawn
  // beneath them.
  ContentBg = place(this, make<Node>(), {0, 0});
  Hero = place(ContentBg, make<Node>(), {0, 0});
  addButtons();

  // The wanted position may have no general. Then position 0 is shown and the wanted one is
  // treated as if it had been tapped: with 2 wanted and empty, the screen shows 0 and Delegate is
  // asked to choose a general for 2. While the teams are still to come, HeroIdx is left alone, so
  // the first real refresh shows the wanted position.
  const int wanted = HeroIdx;
  const bool isWaiting = !DataSoruce || !DataSoruce->getTeamData(this);  // for the teams to come
  const bool isFree = !isWaiting && !heroAt(wanted);
  if (isFree) HeroIdx = 0;
  updateUi();
  if (isFree) multiButtonsActionByCantSelect(wanted, HeadView);
}

void TeamView::updataTeamView(int position) {
  // An index out of range, such as -1, keeps the present position and only refreshes.
  if (position >= 0 && position < positions) HeroIdx = position;
  updateUi();
}

void TeamView::updateUi() {
  if (HeroIdx < 0 || HeroIdx >= positions) HeroIdx = 0;
  const TEAM_STRUCT* team = DataSoruce ? DataSoruce->getTeamData(this) : nullptr;
  // Before the teams are known or initUi has run, the screen stays as it is.
  if (!team || !HeadView) return;
  HeadView->setSelecedIdx(-1);  // an empty position doesn't take the selection from the one before
  HeadView->reload();
  HeadView->setSelecedIdx(HeroIdx);
  Speed->setString("速度:" + std::to_string(team->speed));
  // The team number may have changed, so the title is replaced at each refresh. For somebody
  // else's team initUi has already written the owner's name there.
  if (Title) Title->removeFromParent();
  // The clamp keeps an unexpected number within the four titles; 0 shows the first.
  if (!OnlyShow) Title = place(this, makePicture(titles[std::clamp(DataSoruce->getTeamNo(this), 1, 4) - 1]), titleSpot);

  const Ref<HeroDataForView> hero = heroAt(HeroIdx);
  // Without a general the old content is hidden but not cleared; the next refresh that finds one
  // replaces it.
  ContentBg->setVisible(hero);
  if (!hero) return;
  // Only Hero is emptied. The buttons and the panel are its siblings and stay.
  Hero->removeAllChildren();
  addName(*hero);
  addPicture(*hero);
  addNumbers(*hero);
  // An open panel follows to the newly chosen position.
  if (ItemView) {
    ItemView->setHeroIdx(HeroIdx);
    ItemView->updataView();
  }
}

// Empty for a locked position, whatever the data holds there, and for a record without a real
// card, whose id is 0. Drawing, selecting and the plus sign all rest on this one answer.
Ref<HeroDataForView> TeamView::heroAt(int position) {
  if (!DataSoruce || lockLevel(position) > 0) return {};
  HeroDataForView* hero = DataSoruce->getTeamHeroDataForView(this, position);
  return hero && hero->cardId > 0 ? hero : nullptr;
}

// Above 0 the position is locked and the number is the level that opens it. Without a data source
// it counts as open, and heroAt tests for that source itself.
int TeamView::lockLevel(int position) { return DataSoruce ? DataSoruce->getTeamHeroIsLock(this, position) : 0; }

// --- The general

void TeamView::addName(const HeroDataForView& hero) {
  auto* name = place(Hero, makeText(hero.name, 20, yellow), {32, 610}, {0, 0.5f});
  // The stars start 10 after the end of the name, whatever its length: a name 80 wide puts them at
  // 122.
  place(Hero, CommonSprite::genStarsByCount(hero.star, {1, 0}), {42 + name->getContentSize().width, 610}, {0, 0.5f});
  if (hero.curClass >= 1 && hero.curClass <= 3)
    place(Hero, makeText(stageName(hero.curClass), 20, yellow), {454, 610}, {1, 0.5f});
}

void TeamView::addPicture(const HeroDataForView& hero) {
  // The picture may be missing; the rest of the general is still shown.
  if (auto* body = CardsUpdateLoad::getInstance()->getSpriteFromWriteablePath(hero.bodyImg, "generals"))
    place(Hero, body, bodySpot)->setScale(1.2f);
  if (hero.occupation >= 1 && hero.occupation <= 3)
    place(Hero, makePicture(occupations[hero.occupation - 1]), {340, 248});

  // Without a war soul the id finds no row, and the plate is left out.
  const GeneralConfig* soul = ReadCardConfig::getInstance()->getGeneralConfigById(hero.possessedGcid);
  if (!soul) return;
  auto* plate = place(Hero, makePicture("append/ZHUN_ui_hun_01a.png"), {424, 424}, {0.5f, 1});
  plate->setScale(0.85f);
  const Size size = plate->getContentSize();
  // Positions are in the plate's own unscaled size. Its scale then shrinks the children along with
  // it.
  place(plate, makePicture("append/ZHUN_ui_hun_01.png"), {size.width / 2, size.height + 16});
  auto* soulName = CCLabelSTF::labelWithString(soul->getCardName(), {24, 2}, {0.5f, 0}, bold, 18, 0, 0, 1);
  place(plate, soulName, {size.width / 2, size.height / 2}, {0.5f, 0.5f});
}

void TeamView::addNumbers(const HeroDataForView& hero) {
  place(Hero, makePicture("Team/ZR_ui_obj_01.png"), {90, 143}, {0, 0});
  place(Hero, makeText("LV." + std::to_string(hero.level), 20, yellow), {104, 202}, {0, 0.5f});
  place(Hero, ExpLine::create(hero.expNow, hero.expNeed), {188, 202}, {0, 0.5f});
  // These are the values from the team, not the general's own attributes from the tables.
  const struct {
    const char* icon;
    int value;
    float x;
  } attributes[] = {{"SH_zz_txt_03a.png", hero.teamForce, 120},
                    {"SH_zz_txt_03b.png", hero.teamIntelligence, 232},
                    {"SH_zz_txt_03c.png", hero.teamCommand, 344}};
  for (const auto& [icon, value, x] : attributes) {
    place(Hero, makePicture(icon), {x, 168});
    // The team holds ten times the shown value, so 1234 appears as 123.
    place(Hero, makeText(std::to_string(value / 10), 18, white), {x + 21, 168}, {0, 0.5f});
  }
}

// They stay while the general changes: what a refresh makes anew would be asked for touches before a pop-up above it.
void TeamView::addButtons() {
  // Turns a method of the delegate into a button's callback. Delegate and HeroIdx are read at the
  // press and not here, so a button made once speaks for whichever general is shown then.
  const auto tell = [this](void (ProtocalTeamView::*wish)(Object*, int)) {
    return Callback<>{this, [this, wish] {
                        if (Delegate) (Delegate.get()->*wish)(this, HeroIdx);
                      }};
  };
  // An empty node with a size: an invisible touch area over the picture, which can be redrawn
  // beneath it.
  auto* body = make<Node>();
  body->setContentSize(bodySize);
  auto* item =
      make<MenuItemSprite>(body, nullptr, nullptr, Callback<MenuItem*>(tell(&ProtocalTeamView::gotoShowHeroCard)));
  item->setPosition(bodySpot);
  place(ContentBg, OwnCCMenu::menuWithItems({item}), {0, 0});
  for (const auto& [picture, position, direction, section] : sections)
    place(ContentBg,
          Buttons::create(picture, "", {this, [this, direction, section] { showTeamItemView(direction, section); }}),
          position);
  place(ContentBg, Buttons::create("Team/ZR_ui_obj_06.png", "", {this, &TeamView::dataClick}), {52, 175});
  // What follows changes the team, so somebody else's team ends with the buttons that only show.
  if (OnlyShow) return;

  const struct {
    ButtonKind kind;
    Caption caption;
    float x;
    void (ProtocalTeamView::*wish)(Object*, int);
  } wishes[] = {{ButtonKind::green, Caption::teamStrengthen, 88, &ProtocalTeamView::gotoStrengthHero},
                {ButtonKind::green, Caption::changeGeneral, 240, &ProtocalTeamView::gotoChangeHeroCard},
                {ButtonKind::orange, Caption::warSouls, 392, &ProtocalTeamView::gotoShowGhost}};
  for (const auto& [kind, caption, x, wish] : wishes)
    place(ContentBg, Buttons::create(kind, caption, tell(wish)), {x, 92}, {0.5f, 0});
}

// --- The heads

int TeamView::firstLocked() {
  // The first position that isn't open yet, or 5 if all are, which equals no position. Levels 0,
  // 0, 0, 20, 30 give 3.
  int position = 0;
  while (position < positions && lockLevel(position) == 0) ++position;
  return position;
}

Sprite* TeamView::getMultiButtonsSprites(int position, MultiButtons*) {
  const Ref<HeroDataForView> hero = heroAt(position);
  Sprite* head = makeTeamHead(hero, lockLevel(position), position == firstLocked());
  // The plus invites the player to fill a position, so it appears only on one that is open, empty
  // and in a team that may be changed.
  if (!hero && lockLevel(position) == 0 && !OnlyShow) addPlus(head);
  return head;
}

Sprite* TeamView::getMultiButtonsHiSprite(MultiButtons*) { return makePicture("SH_UI_06.png"); }
bool TeamView::getMultiButtonsCanSelect(int position, MultiButtons*) { return heroAt(position); }
// The exact opposite of the answer above, so a position gives yes to one of the two and no to the
// other.
bool TeamView::getMultiButtonsCanReSelect(int position, MultiButtons*) { return !heroAt(position); }

void TeamView::multiButtonsAction(int position, MultiButtons*) { updataTeamView(position); }

void TeamView::multiButtonsActionByCantSelect(int position, MultiButtons*) {
  // The lock comes first: no general can be chosen for a position that isn't open. initUi also
  // calls this for a wanted position without a general.
  if (const int level = lockLevel(position); level > 0) return showLockTip(level);
  if (Delegate) Delegate->gotoSelectHero(position);
}

void TeamView::showLockTip(int level) {
  CommonTipBox::showCommonTipBox(std::to_string(level) + "级开启", ButtonKind::green, Caption::boxClose);
}

// --- The details of a position

void TeamView::showTeamItemView(int direction, int itemType) {
  // At most one panel is open; a new section replaces the one before.
  if (ItemView) ItemView->removeFromParent();
  auto* panel = make<TeamItemView>();
  // All settings go in before initUi builds the panel.
  panel->setDataSoruce(DataSoruce);
  panel->setItemDelegate(this);
  panel->setHeroIdx(HeroIdx);
  panel->setItemType(itemType);
  panel->setOnlyShow(OnlyShow);
  panel->setDirection(direction);
  panel->initUi();
  // The order 2 keeps the panel above the buttons, which have the default order.
  ItemView = place(ContentBg, panel, {0, 0}, 2);
}

// The panel knows only the slot, and the position is added here. Wishes that change the team stop
// at OnlyShow, while those that merely show a card pass.
void TeamView::teamItemUpFj(Object*, int deputySlot) {
  if (Delegate && !OnlyShow) Delegate->gotoSelectFuJiang(this, HeroIdx, deputySlot);
}
void TeamView::teamItemShowFj(Object*, int deputySlot) {
  if (Delegate) Delegate->gotoShowFuJiang(this, HeroIdx, deputySlot);
}
void TeamView::teamItemShowWpDetail(Object*, int slot) {
  if (Delegate) Delegate->gotoShowWps(this, HeroIdx, slot);
}
void TeamView::teamItemUpWp(Object*, int slot) {
  if (Delegate && !OnlyShow) Delegate->gotoSelectWps(this, HeroIdx, slot);
}
void TeamView::teamItemGetOffWp(Object*, int slot) {
  if (Delegate && !OnlyShow) Delegate->gotoGetOffWps(this, HeroIdx, slot);
}

// --- Tips

void TeamView::dataClick() {
  const TEAM_STRUCT* team = DataSoruce ? DataSoruce->getTeamData(this) : nullptr;
  const TEAM_ITEM_STRUCT* item = team ? team->getItem(HeroIdx) : nullptr;
  if (!item) return;
  std::vector<MultiLableData> texts;
  // Each value takes three pieces: the caption, the number and an empty one that carries the gap
  // to the next.
  const auto add = [&](const char* caption, int value, int gap) {
    texts.push_back({0, caption, 16, 0xffff00});
    texts.push_back({0, std::to_string(value), 16, 0x00ff00});
    texts.push_back({gap, "", 16});
  };
  // Only the three attributes are held tenfold. The attack and defence values below are shown as
  // they come.
  add("武力", item->force / 10, 10);
  add("智力", item->intelligence / 10, 10);
  add("统帅", item->command / 10, 10);
  texts.push_back({1});
  add("斗攻", item->normalAttackValue, 4);
  add("计攻", item->skillAttackValue, 4);
  add("斗防", item->normalDefenseValue, 4);
  add("计防", item->skillDefenseValue, 4);
  CommonTipBox::showCommonTipBox(CommonSprite::genMultiLabel(texts, {2, 16}), ButtonKind::green, Caption::boxClose);
}

// `own` counts the bonds opened at the changed position and `others` those at the rest. Both
// together give two lines, with the others first; with none there is no tip.
void TeamView::showNewUsOpenedTip(int own, int others) {
  if (own + others < 1) return;
  std::string text;
  if (others > 0) text = "点亮了" + std::to_string(others) + "个义";
  if (own > 0) text += (text.empty() ? "" : "\n") + ("被点亮" + std::to_string(own) + "个义");
  auto* plate = place(this, makePicture("generalSelect/XJ_ui_fban_05.png"), {240, 200}, {0.5f, 1}, 10);
  const Size size = plate->getContentSize();
  auto* label = CCLabelSTF::labelWithString(text, {200, 2}, {0.5f, 0}, "Arial", 20);
  label->setColor(yellow);
  // Shrinks a text that is too tall for the plate less a margin of 8, but never enlarges one. A
  // label 80 high on a plate of 48 gets 0.5.
  label->setScale(std::min(1.f, (size.height - 8) / label->getContentSize().height));
  place(plate, label, {size.width / 2, size.height / 2}, {0.5f, 0.5f});
  plate->setVisible(false);
  // The plate waits unseen for 0.1 s, rises while it fades in, stays for 1 s, fades out and
  // removes itself, so nobody needs to keep it. The fade of 0.5 s outlasts the rise of 0.2 s and
  // sets the length of that step; the whole takes 1.8 s.
  plate->run(act::sequence(act::delay(0.1f), act::show(),
                           act::spawn(act::easeSineIn(act::moveTo(0.2f, {240, 398})), act::fadeIn(0.5f)), act::delay(1),
                           act::fadeOut(0.2f), act::removeSelf()));
}

void TeamView::onEnter() {
  CommonTouchLayer::onEnter();
  // Paired with the reset in onExit, so the notice bar's state is changed only while this screen
  // is on stage.
  setNoticeBarState(this, true);
}

void TeamView::onExit() {
  CommonTouchLayer::onExit();
  resetNoticeBarState(this);
}
