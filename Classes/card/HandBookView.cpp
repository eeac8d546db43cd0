/*
 * Shows the compendium as a list with four entries to a row, under main tabs and a strip of sub
 * tabs. The pair mainIndex and subIndex decides everything: the strip's titles, the number of
 * entries, and the table that entryAt reads. updateTab changes the first and resets the second,
 * while showSubTab changes the second and reloads the list. The list then calls back for its size,
 * its row count and each row, and addCell turns entries into tappable items. Each entry carries
 * the delegate method that a tap will call, so addCell needn't know what kind it shows.
 */
#include "card/HandBookView.h"

#include "card/CardCell.h"
#include "card/CardLogic.h"
#include "data/tables/ReadHandBookConfig.h"
#include "data/tables/ReadSkillConfig.h"
#include "ui/Notices.h"
#include "ui/ui.h"

namespace {

// Used as indices: the order must match the main tabs in the constructor and the counts in
// getSubTabCount.
enum { generals, equipment, skills };        // main tabs
// The order must match skillKinds and the counts in getCellItemCount.
enum { normalSkills, goldSkills, passive };  // sub tabs of skills
// Added to the sub tab to get the class: the four sub tabs 0 to 3 ask for classes 2 to 5.
constexpr int firstClass = 2;                // of equipment, on the first of its sub tabs
constexpr int columns = 4;
// A card row of 111 less the 19 for the name leaves 92 for the picture; a skill row leaves 81.
constexpr float cardRow = 111, skillRow = 100, nameHeight = 19;
constexpr Color brown{79, 44, 21};

constexpr const char* kinds[] = {"Card/C_UI_txt_05a.png", "Card/C_UI_txt_05b.png", "Card/C_UI_txt_05c.png",
                                 "Card/C_UI_txt_05d.png"};
constexpr const char* skillKinds[] = {"Card/C_UI_txt_06b.png", "Card/C_UI_txt_06c.png", "Card/C_UI_txt_06a.png"};
// Searched by country id, not by position. The order of the sub tabs comes from the handbook
// table, so the order here doesn't matter.
constexpr struct {
  int id;
  const char* title;
} countries[] = {{1, "Card/C_UI_txt_04a.png"},  {0, "Card/C_UI_txt_04b.png"},  {2, "Card/C_UI_txt_04c.png"},
                 {3, "Card/C_UI_txt_04d.png"},  {4, "Card/C_UI_txt_04e.png"},  {5, "Card/C_UI_txt_04f.png"},
                 {6, "Card/C_UI_txt_04g.png"},  {9, "Card/C_UI_txt_04h.png"},  {10, "Card/C_UI_txt_04i.png"},
                 {11, "Card/C_UI_txt_04k.png"}, {14, "Card/C_UI_txt_04l.png"}, {13, "Card/C_UI_txt_04m.png"},
                 {15, "Card/C_UI_txt_04n.png"}};

ReadHandBookConfig* book() { return ReadHandBookConfig::getInstance(); }

}  // namespace

HandBookView::HandBookView() {
  showNotices(this);
  static constexpr Picture pictures[] = {{"Card/MJLN_bg_01.png", {240, 620}, {0.5f, 0}},
                                         {"Card/MJLN_bg_logo01.png", {240, 692}},
                                         {"Shop/JSN_UI_abg_00.png", {5, 590}, {0, 1}}};
  placeAll(this, pictures);
  auto* tabs = make<CommonTabLayer>();
  tabs->initUi({{"Card/C_UI_txt_01.png", "Card/C_UI_txt_01a.png"},
                {"Card/C_UI_txt_02.png", "Card/C_UI_txt_02a.png"},
                {"Card/C_UI_txt_03.png", "Card/C_UI_txt_03a.png"}},
               {this, &HandBookView::updateTab});
  place(this, tabs, {4, 589});

  static constexpr Picture strip[] = {{"Card/C_UI_ban_03.png", {240, 527}, {1, 0}},
                                      {"Card/C_UI_ban_03.png", {240, 527}, {0, 0}, 1, true}};
  placeAll(this, strip);
  subTabButton = place(this, TabButton::createTab(0, 0, {350, 62}, this), {64, 534});
  subTabButton->setActionTp(1);
  place(this, Buttons::create(ButtonKind::arrowLeft, Caption::none, {this, [this] { skip(&TabButton::skipToPre); }}),
        {65, 534}, {1, 0});
  place(this, Buttons::create(ButtonKind::arrowRight, Caption::none, {this, [this] { skip(&TabButton::skipToNext); }}),
        {415, 534}, {0, 0});

  bookList = make<ShopList>();
  bookList->SetListBoxClip({0, 0}, {446, 444});
  bookList->setDelegate(this);
  place(this, bookList, {17, 81});
  // Comes last, because it uses both the strip and the list, which must exist and have their
  // delegates by now.
  updateTab(generals);
}

// --- The tabs

int HandBookView::getSubTabCount() const {
  // The number of countries depends on the table; the other two follow the title arrays, so a new
  // kind needs a title there.
  const int counts[] = {book()->getHandBookCountryCount(), std::size(kinds), std::size(skillKinds)};
  return counts[mainIndex];
}

void HandBookView::updateTab(int tab) {
  // Set first, because the count and the titles that the strip asks for both depend on it.
  mainIndex = tab;
  subTabButton->setCount(getSubTabCount());
  subTabButton->reload();
  subTabButton->setSelecedIdx(0);
  // Called outright, so that the list is refilled even when the strip was already on its first sub
  // tab.
  showSubTab(0);
}

void HandBookView::showSubTab(int index) {
  // Must be set before the list is updated, since the list's questions are answered from it.
  subIndex = index;
  bookList->UpdataInf();
}

void HandBookView::tabButtonAction(int index, TabButton*) { showSubTab(index); }

void HandBookView::skip(bool (TabButton::*way)()) {
  // The strip tells whether it has moved; if it hasn't, the list is left as it is.
  if ((subTabButton->*way)()) showSubTab(subTabButton->getSelecedIdx());
}

const char* HandBookView::titleOf(int subTab) const {
  if (mainIndex == equipment) return kinds[subTab];
  if (mainIndex == skills) return skillKinds[subTab];
  const auto* country = book()->getHandBookCountryCfg(subTab);
  // A missing country row is looked up as -1, which no entry has, so it ends like an unknown
  // country, without a title picture.
  const auto* title =
      std::ranges::find(countries, country ? country->getCountryId() : -1, [](auto& c) { return c.id; });
  return title == std::end(countries) ? "" : title->title;
}

Node* HandBookView::getTabButtonTitle(int index, TabButton*) {
  Sprite* title = NetSprite::create(titleOf(index));
  // The title of a sub tab that isn't selected is slightly faded; the selected one below keeps its
  // full opacity.
  if (title) title->setOpacity(220);
  return title;
}

Node* HandBookView::getTabButtonHiliTitle(int index, TabButton*) { return NetSprite::create(titleOf(index)); }
Sprite* HandBookView::getTabButtonHiliItem(TabButton*) { return makePicture("Card/C_UI_ban_02.png"); }
Sprite* HandBookView::getTabButtonNormalItem(TabButton*) { return makePicture("Card/C_UI_ban_02a.png"); }

// --- The entries

int HandBookView::getCellItemCount() const {
  const auto* known = ReadSkillConfig::getInstance();
  if (mainIndex == generals) return book()->getHeroHandBookCount(subIndex);
  if (mainIndex == equipment) return book()->getWpsHandBookCount(subIndex + firstClass);
  // Indexed by the sub tab, in the order normal, gold, passive.
  const int counts[] = {known->getNormalSkillCount(), known->getGoldSkillCount(), known->getBSkillCount()};
  return counts[subIndex];
}

Size HandBookView::getCellSize(ShopList*) { return {446, mainIndex == skills ? skillRow : cardRow}; }
// Rounds up, so that a last row that isn't full is still shown: 9 entries give 12 / 4 = 3 rows, 8
// give 2, and none give 0.
int HandBookView::getCellCount(ShopList*) { return (getCellItemCount() + columns - 1) / columns; }

// Serves generals and equipment alike, as both table rows offer the same getters.
template <class Row>
HandBookView::Entry HandBookView::cardEntry(const Row* row, bool isRecorded, const char* folder,
                                            void (ProtocalHandBookView::*open)(int)) const {
  // Such a card gets a covered picture with neither name nor method, so it takes its place in the
  // row but can't be tapped.
  if (row->getCardDisableHandBook()) {
    Sprite* secret = makePicture("SH_UI_05b.png");
    placeInMiddle(secret, makePicture("C_UI_ban_01a.png"));
    return {.picture = secret};
  }
  Sprite* picture;
  if (isRecorded) {
    picture = makeCardHead(row->getCardStar(), row->getCardHeadImg(), folder);
  } else {
    // A card that he has never had shows a general frame for its kind, with the head at half
    // opacity if its picture can be loaded. It can still be opened.
    picture = makePicture(mainIndex == generals ? "SH_ZUI_Zm_01.png" : "SH_ZUI_Zm_02.png");
    Sprite* head = CardsUpdateLoad::getInstance()->getSpriteFromWriteablePath(row->getCardHeadImg(), folder);
    if (head) placeInMiddle(picture, head)->setOpacity(128);
  }
  return {row->getCardId(), row->getCardName(), picture, open};
}

HandBookView::Entry HandBookView::entryAt(int index) const {
  const auto* cards = CardLogic::getInstance();
  const auto skillEntry = [](const auto* row, void (ProtocalHandBookView::*open)(int)) -> Entry {
    // Without a row the entry has no picture, and addCell leaves its place empty.
    if (!row) return {};
    Sprite* icon = CardsUpdateLoad::getInstance()->getSpriteFromWriteablePath(row->getSkilImg(), "skills");
    return {row->getSkillId(), row->getSkilName(), icon, open};
  };
  if (mainIndex == generals) {
    // The index counts within the sub tab, so the row depends on both numbers.
    const GeneralConfig* row = book()->getHeroHandBookInfo(subIndex, index);
    if (!row) return {};
    return cardEntry(row, cards->isGeneralInHandBook(row->getCardId()), "generals",
                     &ProtocalHandBookView::gotoShowHeroCard);
  }
  if (mainIndex == equipment) {
    const EquipmentConfig* row = book()->getWpsHandBookInfo(subIndex + firstClass, index);
    if (!row) return {};
    return cardEntry(row, cards->isEquipmentInHandBook(row->getCardId()), "equipments",
                     &ProtocalHandBookView::gotoShowWpCard);
  }
  auto* known = ReadSkillConfig::getInstance();
  // Passive skills have a table and a page of their own; normal and gold ones share the row type
  // and the page.
  if (subIndex == passive) return skillEntry(known->getBSkillConfig(index), &ProtocalHandBookView::gotoShowBSkill);
  return skillEntry(subIndex == goldSkills ? known->getGoldSkillConfig(index) : known->getNormalSkillConfig(index),
                    &ProtocalHandBookView::gotoShowSkill);
}

void HandBookView::addCell(int row, Layer* cell, ShopList* list) {
  auto* menu = OwnCCMenu::menuWithItems({});
  // Four items of 102 after a margin of 19 end at 427, which leaves the same 19 on the right of
  // the 446 wide row.
  constexpr float left = 19, width = 102;
  // The last row may be short: with 9 entries, row 2 runs from 8 to 9 and shows a single one.
  const int first = row * columns, end = std::min(first + columns, getCellItemCount());
  for (int index = first; index < end; ++index) {
    const Entry entry = entryAt(index);
    // The place stays empty, and later entries don't move up, because each position is worked out
    // from the index.
    if (!entry.picture) continue;
    auto* content = make<Node>();
    // The name takes the lowest 19 units and the picture stands on top of it, so the item is as
    // high as both together.
    content->setContentSize({width, nameHeight + entry.picture->getContentSize().height});
    place(content, entry.picture, {width / 2, nameHeight}, {0.5f, 0});
    fitWidth(place(content, makeText(entry.name, 16, brown), {width / 2, 0}, {0.5f, 0}), width);
    // The entry is captured by value, since the tap comes long after this loop. The delegate is
    // held weakly and may be gone by then.
    auto* item =
        make<MenuItemSprite>(content, nullptr, nullptr, Callback<MenuItem*>{this, [this, entry] {
                                                                              if (Delegate)
                                                                                (Delegate.get()->*entry.open)(entry.id);
                                                                            }});
    // Without a method to call the item must be disabled, because the callback doesn't check for
    // one.
    item->setEnabled(entry.open);
    place(menu, item, {left + width * (index - first), 0}, {0, 0});
  }
  list->addMenuChild(menu, row);
}
