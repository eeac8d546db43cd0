/*
 * Draws one section of a position's details on a sliding panel. updataView discards the Content
 * node and rebuilds it from the data source, with the attributes on top and the section chosen by
 * ItemType below. Deputies and bonds go through a ShopList, which calls back for sizes, counts and
 * cells, while equipment and skills are placed directly as fixed rows. Taps change no data here:
 * tell turns them into calls on ItemDelegate that carry the panel and the slot. ItemType and the
 * direction have to be set before initUi, which derives the title and the closing swipe from them.
 */
#include "team/TeamItemView.h"

#include <optional>

#include "app/Split.h"
#include "card/CardCell.h"
#include "data/tables/ReadCardConfig.h"
#include "data/tables/ReadSkillConfig.h"
#include "data/tables/ReadStrenglenConfig.h"
#include "team/CardShowView.h"
#include "team/SkillIntroduceView.h"
#include "team/TeamHead.h"
#include "team/TeamLogic.h"
#include "ui/ui.h"

namespace {

constexpr Color grey{196, 196, 196}, brown{52, 27, 0}, darkBrown{41, 21, 0}, red{194, 0, 0}, darkRed{149, 0, 0};
// Indexed by ItemType, which starts at 1, so the first entry merely fills place 0.
constexpr const char* titles[] = {"", "Team/ZR_ui_txt_c02c.png", "Team/ZR_ui_txt_c02a.png", "Team/ZR_ui_txt_c02d.png",
                                  "Team/ZR_ui_txt_c02b.png"};
constexpr int toTheLeft = 2, toTheRight = 1;  // swipes that close it

// Seven slots in rows of three: 0 to 2, 3 to 5, and 6 alone in the last.
constexpr int rowsOfDeputies = 3, deputiesInRow = 3, deputySlots = 7;
constexpr float deputyX = 174, deputyPitch = 102;

std::string levelOf(int level, int star, int stage) {
  const int cap = ReadStrenglenConfig::getInstance()->getCardMaxLevelByStarStage(star, stage);
  return fraction(level, cap);
}

// The plate at the right end of a row: red while what it says counts.
void addPlate(Node* parent, Vec2 position, bool isActive, const std::vector<std::string>& lines) {
  auto* plate = place(parent, makePicture(isActive ? "Team/ZR_ui_but_06a.png" : "Team/ZR_ui_but_06b.png"), position);
  const Size size = plate->getContentSize();
  // Centres the lines, which stand 16 apart: three of them lie at 16 above the middle, on it, and
  // 16 below.
  float y = size.height / 2 + (lines.size() - 1) * 8.f;
  for (const std::string& line : lines) {
    place(plate, makeText(line, 14, isActive ? yellow : grey), {size.width / 2, y});
    y -= 16;
  }
}

// A row of a section whose rows all have to be in view: its frame is made as low as that takes.
Node* addRow(Node* section, const char* frame, float y, float height) {
  // Only the frame is stretched; what callers put on the row keeps its proportions.
  Node* row = place(section, make<Node>(), {14, y});
  Sprite* picture = place(row, makePicture(frame), {0, 0}, {0, 0});
  picture->setScaleY(height / picture->getContentSize().height);
  return row;
}

// The attributes that a deputy raises, as signs with a plus between them.
Node* makeBonusTitle(int attributes) {
  constexpr const char* signs[] = {"", "Team/ZR_ui_obj_04a.png", "Team/ZR_ui_obj_04b.png", "Team/ZR_ui_obj_04c.png"};
  auto* title = make<Node>();
  float x = 0;
  const auto add = [&](const char* picture, float scale) {
    auto* sign = place(title, makePicture(picture), {x, 10}, {0, 0.5f});
    sign->setScale(scale);
    // The content size doesn't include the scale, so it is multiplied in before stepping on.
    x += sign->getContentSize().width * scale + 1;
  };
  // Each digit names an attribute: 13 gives sign 1, a plus and sign 3. Digits without a sign, such
  // as the 0 of a missing bonus, are skipped.
  for (const char digit : std::to_string(attributes)) {
    if (digit < '1' || digit > '3') continue;
    if (x > 0) add("Team/ZR_ui_obj_04d.png", 0.4f);
    add(signs[digit - '0'], 0.55f);
  }
  // A plain node doesn't take its size from its children, and addDeputyRow centres the title by
  // its width.
  title->setContentSize({x, 20});
  return title;
}

}  // namespace

// --- The panel

void TeamItemView::initUi() {
  // The check keeps the index inside titles; with another type the title is left as it is.
  if (ItemType >= deputies && ItemType <= skills) setTitlePath(titles[ItemType]);
  CommonMoveView::initUi();
  setIsCommonMoveViewTouchRemove(true);
  // It closes towards the side it came from: a direction other than 0 means from the left.
  setTouchRemoveCommonMoveViewDirection(getDirection() ? toTheLeft : toTheRight);
}

void TeamItemView::updataView() {
  // Makes repeated calls possible; without it the new section would be drawn over the old.
  if (Content) Content->removeFromParent();
  Content = place(getBg(), make<Node>(), {0, 0});
  // A position outside 0 to 4 falls back to the first.
  if (HeroIdx < 0 || HeroIdx >= 5) HeroIdx = 0;
  hero = DataSoruce ? DataSoruce->getTeamHeroDataForView(this, HeroIdx) : nullptr;
  // Leaves the panel empty below its title. Past this line the data source and hero are present,
  // which addAttributes, addSkills and addEquipment rely on.
  if (!hero || !DataSoruce->getTeamData(this)) return;
  addAttributes();
  if (ItemType == deputies || ItemType == bonds) addList();
  if (ItemType == skills) addSkills();
  for (int slot = 0; ItemType == equipment && slot < 4; ++slot) addEquipment(slot);
}

void TeamItemView::addAttributes() {
  const std::pair<const char*, int> attributes[] = {
      {"武力:", hero->teamForce}, {"智力:", hero->teamIntelligence}, {"统帅:", hero->teamCommand}};
  float x = getDirection() ? 112 : 74;  // beside the tab
  for (const auto& [name, value] : attributes) {
    place(Content.get(), makeText(name, 16, brown), {x, 426}, {0, 0});
    // Shown in whole tens, rounded down: 1239 appears as 123.
    place(Content.get(), makeText(std::to_string(value / 10), 16, red), {x + 40, 426}, {0, 0});
    x += 102;
  }
}

void TeamItemView::addList() {
  auto* list = make<ShopList>();
  list->SetListBoxClip({0, 0}, {428, 404});
  list->setPlayCartoon(false);
  list->setDelegate(this);
  list->UpdataInf();
  list->setIsTouchRemove(true);
  list->setTouchRemoveDirection(toTheLeft);
  list->setListBoxClassDelegate(this);
  place(Content.get(), list, {14, 10});
}

// Three deputy rows of 145 make 435, more than the list's clip of 404, so they don't all fit at
// once.
Size TeamItemView::getCellSize(ShopList*) { return ItemType == deputies ? Size{428, 145} : Size{428, 116}; }

// Unused places have id 0 and are left out. getCellCount and addCell both go through here, so that
// a row number means the same bond in both.
static std::vector<BondForView> bondsOf(const HeroDataForView& hero) {
  std::vector<BondForView> bonds;
  std::ranges::copy_if(hero.us, std::back_inserter(bonds), [](const BondForView& bond) { return bond.id > 0; });
  return bonds;
}

// Deputies have their three rows even when no slot is filled, since empty and locked slots are
// shown as well.
int TeamItemView::getCellCount(ShopList*) {
  if (!hero) return 0;
  return ItemType == deputies ? rowsOfDeputies : static_cast<int>(bondsOf(*hero).size());
}

void TeamItemView::addCell(int row, Layer* cell, ShopList* list) {
  if (ItemType == deputies) return addDeputyRow(row, cell, list);
  const auto all = bondsOf(*hero);
  if (row < std::ssize(all)) addBondRow(all[row], cell);
}

// The delegate is looked at when the player taps, not when the item is built, as it is held weakly
// and may be gone by then.
Callback<> TeamItemView::tell(Wish wish, int slot) {
  return {this, [this, wish, slot] {
            if (ItemDelegate) (ItemDelegate.get()->*wish)(this, slot);
          }};
}

// --- Deputies

static void addDeputyName(const CardGeneral& deputy, Vec2 position, Node* cell) {
  auto* plate = place(cell, makePicture("Team/ZR_ui_obj_03.png"), position, {0.5f, 0}, 1);
  const float middle = plate->getContentSize().width / 2;
  // A card type that the table doesn't know gets an empty name.
  const GeneralConfig* row = ReadCardConfig::getInstance()->getGeneralConfigById(deputy.cardtypeid());
  place(plate, makeText(row ? row->getCardName() : "", 14, white), {middle, 17}, {0.5f, 0});
  place(plate, makeText("LV." + levelOf(deputy.cardlevel(), deputy.curstar(), deputy.curclass()), 12, white),
        {middle, 3}, {0.5f, 0});
}

void TeamItemView::addDeputyRow(int row, Layer* cell, ShopList* list) {
  place(cell, makePicture("Team/ZR_ui_ban_05.png"), {0, 0}, {0, 0});
  const TEAM_STRUCT* team = DataSoruce ? DataSoruce->getTeamData(this) : nullptr;
  // For the last row, first is 6 and count is min(3, 7 - 6) = 1.
  const int first = row * deputiesInRow, count = std::min(deputiesInRow, deputySlots - first);
  auto* menu = OwnCCMenu::menuWithItems({});
  bool isActive = false;
  for (int slot = first; slot < first + count; ++slot) {
    // Centres the row's slots around deputyX: three stand at 72, 174 and 276, a single one at 174.
    const float x = deputyX + (slot - first - (count - 1) / 2.f) * deputyPitch;
    const CardGeneral* deputy = team ? team->getCurFjByIdx(HeroIdx, slot) : nullptr;
    // One filled slot is enough to turn the row's plate red.
    isActive |= deputy != nullptr;
    place(menu, makeDeputy(slot, deputy), {x, 78});
    if (deputy) addDeputyName(*deputy, {x, 12}, cell);
    place(cell, makeBonusTitle(TeamLogic::getFjAddInfo(slot).attributes), {x, 110}, {0.5f, 0});
  }
  // The percentage is read from the row's first slot and stands for the whole row, so slots of one
  // row should share it.
  addPlate(cell, {378, 70}, isActive, {"提升", std::to_string(TeamLogic::getFjAddInfo(first).percent) + "%", "属性"});
  list->addMenuChild(menu, row);
}

// A filled slot opens the deputy's page, and an open empty one asks for a deputy. A locked slot,
// or an empty one of another player, keeps an empty callback.
MenuItem* TeamItemView::makeDeputy(int slot, const CardGeneral* deputy) {
  constexpr float scale = 0.7f;
  Sprite* frame;
  Callback<> tapped;
  if (deputy) {
    const GeneralConfig* row = ReadCardConfig::getInstance()->getGeneralConfigById(deputy->cardtypeid());
    frame = makeCardHead(deputy->curstar(), row ? row->getCardHeadImg() : "", "generals");
    tapped = tell(&ProtocalTeamItemView::teamItemShowFj, slot);
  } else {
    frame = makePicture("SH_UI_05b.png");
    if (const int level = TeamLogic::getInstance()->getFjLockLv(slot); level > 0) {
      // The font size is chosen before scaling: 22 times 0.7 comes out at about 15.
      addOpenLevel(frame, level, 22);
    } else if (!OnlyShow) {
      addPlus(frame);
      tapped = tell(&ProtocalTeamItemView::teamItemUpFj, slot);
    }
  }
  auto* item = make<MenuItemSprite>(frame, nullptr, nullptr, Callback<MenuItem*>(tapped));
  item->setScale(scale);
  return item;
}

// --- Equipment

void TeamItemView::addEquipment(int slot) {
  constexpr float scale = 0.8f, pitch = 101;
  const Vec2 headSpot{26, 15}, buttonSpot{296, 28};
  // The four rows start at 315, 214, 113 and 12; each is 100 high, which leaves a gap of 1.
  Node* row = addRow(Content.get(), "Team/ZR_ui_ban_02.png", 315 - pitch * slot, pitch - 1);
  const Ref<WpsDataForView> equipment = DataSoruce->getTeamWpsDataForView(this, HeroIdx, slot);
  const auto addChange = [&](Caption caption, Wish wish) {
    // Another player's equipment gets no button, though its head can still be tapped for the
    // details.
    if (!OnlyShow) place(row, Buttons::create(ButtonKind::crimson, caption, tell(wish, slot)), buttonSpot, {0, 0});
  };
  if (!equipment) {
    constexpr const char* empty[] = {"Team/ZR_ui_but_05a.png", "Team/ZR_ui_but_05b.png", "Team/ZR_ui_but_05c.png",
                                     "Team/ZR_ui_but_05d.png"};
    place(row, makePicture(empty[slot]), headSpot, {0, 0})->setScale(scale);
    return addChange(Caption::teamEquip, &ProtocalTeamItemView::teamItemUpWp);
  }
  auto* head = make<MenuItemSprite>(makeCardHead(equipment->star, equipment->headImg, "equipments"), nullptr, nullptr,
                                    Callback<MenuItem*>(tell(&ProtocalTeamItemView::teamItemShowWpDetail, slot)));
  head->setScale(scale);
  place(place(row, OwnCCMenu::menuWithItems({}), {0, 0}), head, headSpot, {0, 0});

  auto* upper = place(row, makePicture("Team/ZR_ui_ban_03b.png"), {106, 53}, {0, 0});
  auto* lower = place(row, makePicture("Team/ZR_ui_ban_03a.png"), {106, 19}, {0, 0});
  const float line = upper->getContentSize().height / 2;
  place(upper, makeText(equipment->name, 16, yellow), {6, line}, {0, 0.5f});
  // Equipment is looked up with stage 0; its cap depends on the star.
  place(lower, makeText("LV." + levelOf(equipment->level, equipment->star, 0), 14, white), {6, line}, {0, 0.5f});
  const std::string bonus =
      WpsShowView::genEquipmentAddTypeStrint(equipment->addType) +
      (":" + WpsShowView::genEquipmentAddValueStr(equipment->addType, equipment->increceType, equipment->addValue));
  place(lower, makeText(bonus, 14, white), {lower->getContentSize().width - 6, line}, {1, 0.5f});
  addChange(Caption::teamTakeOff, &ProtocalTeamItemView::teamItemGetOffWp);
}

// --- Bonds

// The members beside the general himself, as cards that the tables know.
struct BondMember {
  std::string name, head;
  int star;
};
static std::vector<std::optional<BondMember>> membersOf(const SkillRelatedConfig& bond, int generalId) {
  const auto* cards = ReadCardConfig::getInstance();
  std::vector<std::optional<BondMember>> members;
  // Generic because generals and equipment have different row types with the same three getters.
  const auto add = [&](const auto* row) {
    // The place is added before the row is checked, so an id missing from the tables stays as an
    // empty entry and addBondRow leaves a gap for it.
    members.emplace_back();
    if (row) members.back() = {row->getCardName(), row->getCardHeadImg(), row->getCardStar()};
  };
  for (const std::string& piece : split(bond.getSkillRelatedCards(), '|')) {
    const int id = GetContentInt(piece);
    // Type 0 lists equipment; otherwise the ids are generals, and the one whose panel this is gets
    // left out.
    if (bond.getSkillRelatedType() == 0)
      add(cards->getEquipmentConfigById(id));
    else if (id != generalId)
      add(cards->getGeneralConfigById(id));
  }
  return members;
}

// Of a member of a bond that isn't active: whom or what the player has to look for.
static void veil(Sprite* head, const std::string& name) {
  placeInMiddle(head, makePicture("SH_ZUI_Zm_01.png"));
  Sprite* plate = place(head, makePicture("Team/ZR_ui_ban_03c.png"), {head->getContentSize().width / 2, 0}, {0.5f, 0});
  // A long name is fitted to the plate, less a margin of 2 on either side.
  fitWidth(placeInMiddle(plate, makeText(name, 20, grey)), plate->getContentSize().width - 4);
}

void TeamItemView::addBondRow(const BondForView& bond, Layer* cell) {
  const bool isActive = bond.state > 0;
  place(cell, makePicture("Team/ZR_ui_ban_02.png"), {0, 0}, {0, 0});
  // A bond that the table doesn't know still shows its name, but neither members nor plate.
  if (const auto* row = ReadCardConfig::getInstance()->getSkillRelatedConfigById(bond.id)) {
    const bool isOfGenerals = row->getSkillRelatedType() != 0;
    const auto members = membersOf(*row, hero->cardTypeId);
    float x = 106;
    for (const auto& member : members) {
      if (member) {
        auto* head = makeCardHead(member->star, member->head, isOfGenerals ? "generals" : "equipments");
        place(cell, head, {x, 56})->setScale(0.7f);
        if (!isActive) veil(head, member->name);
      }
      // Up to three members stand 84 apart, at 106, 190 and 274. Four move closer, to 106, 176,
      // 246 and 316, to end before the plate at 382.
      x += members.size() > 3 ? 70 : 84;
    }
    addPlate(cell, {382, 56}, isActive,
             {attributeName(row->getSkillImproveType()), "+" + std::to_string(row->getSkillImproveValue()) + "%"});
  }
  auto* name =
      place(cell, makePicture(isActive ? "Team/ZR_ui_but_07a.png" : "Team/ZR_ui_but_07b.png"), {12, 9}, {0, 0});
  const Size size = name->getContentSize();
  // A width of 16 at font size 14 leaves room for one character a line, so the name runs
  // downwards.
  auto* column = CCLabelSTF::labelWithString(bond.name, {16, 2}, {0.5f, 0}, "Arial", 14, 0, 0, 1);
  column->setColor(isActive ? yellow : grey);
  place(name, column, {size.width / 2, size.height / 2}, {0.5f, 0.5f});
  // Shrinks a column higher than 84, for example 112 to a scale of 0.75, and never enlarges one.
  // The inner max prevents a division by zero for an empty name.
  column->setScale(std::min(1.f, 84 / std::max(1.f, column->getContentSize().height)));
}

// --- Skills

void TeamItemView::addSkills() {
  const auto* tables = ReadSkillConfig::getInstance();
  // Rows stand at 282, 147 and 12. y moves on only when a row is drawn, so without a passive skill
  // the second active one moves up to 147.
  float y = 282;
  const auto add = [&](const SkillForView& skill, const std::string& intro, Color color, const std::string& formula,
                       bool isOpen) {
    constexpr float pitch = 135, width = 292;
    Node* row = addRow(Content.get(), "Team/ZR_ui_ban_05.png", y, pitch - 2);
    y -= pitch;
    auto* icon = place(row, makeSkillIcon(skill), {24, 44}, {0, 0});
    const Vec2 middle = Rect({0, 0}, icon->getContentSize()).center();
    // A skill that isn't open yet is greyed and covered, but its texts can still be read.
    if (!isOpen) {
      icon->setColor({200, 200, 200});
      place(icon, makePicture("Team/B_UI_ban_02.png"), middle);
    }
    place(icon, makePicture("Team/ZR_ui_ban_04a.png"), middle);
    place(row, makeText(skill.name, 14, darkBrown), {24 + middle.x, 38}, {0.5f, 1});
    auto* text = CCLabelSTF::labelWithString(intro, {width, 2}, {0, 0}, "Arial", 16);
    text->setColor(color);
    place(row, text, {118, 116}, {0, 1});
    auto* details = CCLabelSTF::labelWithString(formula, {width, 2}, {0, 0}, "Arial", 16);
    details->setColor(darkRed);
    // Hangs 6 below the introduction, however many lines that takes: with a height of 40 it starts
    // at 70.
    place(row, details, {118, 110 - text->getContentSize().height}, {0, 1});
  };
  const auto addActive = [&](const SkillForView& skill, bool isOpen) {
    if (const auto* row = tables->getSkillAConfigById(skill.id))
      add(skill, row->getSkilIntro(), darkBrown, row->genASkillIntro(), isOpen);
  };
  addActive(hero->skill1, true);
  // Passive skills have no formula, so that text stays empty.
  if (const auto* row = tables->getSkillBConfigById(hero->passiveSkill.id))
    add(hero->passiveSkill, row->getSkilIntro(), darkRed, "", true);
  addActive(hero->skill2, hero->skill2State > 0);
}
