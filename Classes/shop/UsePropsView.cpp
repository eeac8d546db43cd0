/*
 * Builds the dialogs for using props. They change neither the bag nor the player themselves: a
 * press calls the callback given to the constructor, and the two lists are drawn again when
 * BAG_CHANGE arrives. The first two dialogs take a Shortage and share waysFrom() and addWays(),
 * which offer other features to turn to. The lists of props share makeUseButton() and makeTile(),
 * which read the current count from ShopLogic.
 */
#include "shop/UsePropsView.h"

#include "data/hub/CCDataCenter.h"
#include "data/Player.h"
#include "data/tables/ReadPlayerConfig.h"
#include "data/tables/ReadShopConfig.h"
#include "shop/GoodsRow.h"
#include "shop/ShopLogic.h"
#include "ui/PlayerNumbers.h"

namespace {

constexpr Color brown{135, 81, 48};
constexpr const char* useCaption = "MainLayer/ZHU_UI_txt_a03.png";

// Features that the player can turn to instead, as far as his level has opened them. The dialog goes when he does.
struct Way {
  ButtonKind buttonKind;
  const char* feature;
  void (CCDataCenter::*open)();
};
// The order is that of the buttons from left to right. Explore has no feature key, because
// waysFrom() decides on it by showFind and not by level.
constexpr Way ways[] = {{ButtonKind::treasures, "PATTERN", &CCDataCenter::goToPattern},
                        {ButtonKind::war, "WAR", &CCDataCenter::goToWar},
                        {ButtonKind::exploreBadge, "", &CCDataCenter::goToFind}};

std::vector<Way> waysFrom(const Shortage& shortage) {
  std::vector<Way> open;
  for (const Way& way : ways)
    if (way.buttonKind == ButtonKind::exploreBadge ? shortage.showFind : hasOpened(way.feature)) open.push_back(way);
  // showWays rules over the rest: without it the result is empty, even if showFind is set.
  return shortage.showWays ? open : std::vector<Way>();
}

void addWays(CommonTipBox* dialog, Node* content, const std::vector<Way>& open, Vec2 position, float fontSize) {
  if (open.empty()) return;
  constexpr float gap = 12;
  // Three buttons need more room than two, so the whole row starts 56 further left.
  if (open.size() == std::size(ways)) position.x -= 56;
  place(content, makeText("您还可以去", fontSize, yellow, bold), position, {1, 0.5f});
  // The words end at the given position and the buttons go on to the right. From x = 152 the first
  // button starts at 164; if it is 60 wide, the next starts at 164 + 60 + 12 = 236.
  position.x += gap;
  for (const Way& way : open) {
    // Holds its own copy of the way, since the vector is gone when the button is pressed.
    const auto go = [dialog, way] {
      dialog->removeFromParent();
      (CCDataCenter::getInstance()->*way.open)();
    };
    auto* button = place(content, Buttons::create(way.buttonKind, Caption::none, {dialog, go}), position, {0, 0.5f});
    position.x += button->getContentSize().width + gap;
  }
}

MenuItemSprite* makeUseButton(const GoodsButton& look, const ItemConfig* prop, const Callback<int>& use) {
  // With none left the button is still shown, but gets no action, so use is never called from here
  // for a prop that the bag showed as missing.
  if (ShopLogic::getInstance()->getBagItemCountById(prop->getId()) < 1)
    return makeGoodsButton(look, useCaption, nullptr);
  // Keeps the id rather than the pointer, as the id is all that the callback needs.
  return makeGoodsButton(look, useCaption, [use, id = prop->getId()] { use(id); });
}

Sprite* makeTile(const ItemConfig* prop) {
  return makePropTile(prop->getHeadImg(), ShopLogic::getInstance()->getBagItemCountById(prop->getId()));
}

}  // namespace

bool hasOpened(const std::string& feature) {
  // The level in the table is enough by itself: a feature that opens at 20 is open at 20.
  return Player::getInstance()->getLevel() >= ReadPlayerConfig::getInstance()->getOpenLevelByKey(feature);
}

// --- Props in the bag

UsePropsView::UsePropsView(const Shortage& shortage, std::vector<ItemConfig*> theProps, Callback<int> useIt)
    : props(std::move(theProps)), use(std::move(useIt)) {
  const std::vector<Way> open = waysFrom(shortage);
  Node* content = makeGround({400, 600});
  place(content, makeText(shortage.tip, 18, yellow, bold), {200, 558}, {0.5f, 0});
  addWays(this, content, open, {152, 510}, 18);
  list = place(content, make<ShopList>(), {0, 0});
  // The row of ways is centred at a height of 510, so with ways the list ends at 480; without them
  // it reaches up to 542, just below the tip.
  list->SetListBoxClip({0, 0}, {400, open.empty() ? 542.f : 480.f});
  list->setDelegate(this);
  // A use changes the bag, and the rows are then built again with new counts. The props stay the
  // same, so one that has run out keeps its row, with a button that does nothing.
  keepCurrent(this, {"BAG_CHANGE"}, [this] { list->UpdataMoreInf(); });

  setTitle(shortage.title);
  setType(3);
  setMidLayer(content);
  setNotUseList(true);
  setHasExitBtn(true);
  stayOpen();
  initUI();
}

void UsePropsView::addCell(int index, Layer* cell, ShopList*) {
  // The index is below getCellCount(), which is the size of the same vector; that vector is const,
  // so rows and props can't drift apart.
  const ItemConfig* prop = props[index];
  Sprite* ground = place(cell, makePicture("SH_UI_aban_04d.png"), {200, 0}, {0.5f, 0});
  place(ground, makeTile(prop), {65, 90});
  place(ground, makeText(prop->getName(), 18, yellow), {120, 120}, {0, 0.5f});
  fitWidth(place(ground, makeText(prop->getInfo(), 16, white), {120, 46}, {0, 0.5f}), 250);
  auto* menu = OwnCCMenu::menuWithItems({});
  place(menu, makeUseButton(plainButton, prop, use), {318, 92});
  // The button goes into a menu of its own, which is handed to the list under the row's index as
  // well as being part of the row.
  list->addMenuChild(menu, index);
}

// --- None

UseGoldPropsView::UseGoldPropsView(const Shortage& shortage, Callback<> use) {
  const std::vector<Way> open = waysFrom(shortage);
  // Without ways the box shrinks from 312 to 160, and the tip and the button move down with it.
  // The three choices on open.empty() belong together.
  Node* content = makeGround({400, open.empty() ? 160.f : 312.f});
  auto* tip = CCLabelSTF::labelWithString(shortage.tip, {360, 4}, {0.5f, 0}, "Arial", 20);
  tip->setColor(yellow);
  place(content, tip, {200, open.empty() ? 85.f : 204.f}, {0.5f, 0});
  addWays(this, content, open, {148, 145}, 20);
  // Uses first and closes afterwards, whatever came of the use. The callback is copied, because
  // the constructor's parameter is gone by then.
  const auto useAndClose = [this, use] {
    use();
    removeFromParent();
  };
  place(content, Buttons::create(ButtonKind::green, Caption::boxUse, {this, useAndClose}),
        {200, open.empty() ? 10.f : 16.f}, {0.5f, 0});

  setTitle(shortage.title);
  setMidLayer(content);
  setHasExitBtn(true);
  stayOpen();
  initUI();
}

// --- Experience

static const std::vector<ItemConfig*>& experienceProps() { return ReadShopConfig::getInstance()->GeneralExpProps; }

UsePropsExpView::UsePropsExpView(Callback<int> useIt) : use(std::move(useIt)) {
  // The list is 434 wide, which leaves (466 - 434) / 2 = 16 on either side of it.
  constexpr float width = 466, height = 624, top = 570;
  auto* panel = make<MBasicLayer>(FrameStyle::window);
  panel->setHasExitBtn(true);
  panel->setHasTransparentBG(true);
  panel->SetSize(width, height);
  panel->setDelegate(this);
  place(this, panel, {240, 400}, {0.5f, 0.5f});
  placePicture(panel, {"SH_UI_11c.png", {148, top}, {0, 0}});
  // The same picture again, mirrored and anchored on its right, so the title has an ornament at
  // 148 from both edges.
  placePicture(panel, {"SH_UI_11c.png", {width - 148, top}, {1, 0}, 1, true});
  place(panel, makePicture("Card/JY_UI_TXT_17.png"), {width / 2, top}, {0.5f, 0});
  place(panel, makeText("主公，使用特训能更快速升级您的将领。", 14, brown), {width / 2, 528}, {0.5f, 0});
  list = place(panel, make<ShopList>(), {(width - 434) / 2, 30});
  list->SetListBoxClip({0, 0}, {434, 490});
  list->setDelegate(this);
  keepCurrent(this, {"BAG_CHANGE"}, [this] { list->UpdataMoreInf(); });
}

// Counts the props in the shop's table, not those in the bag. A player who has none still sees the
// rows, with a count of 0 and buttons without an action.
int UsePropsExpView::getCellCount(ShopList*) { return static_cast<int>(experienceProps().size()); }

void UsePropsExpView::addCell(int index, Layer* cell, ShopList*) {
  const ItemConfig* prop = experienceProps()[index];
  auto* ground = place(cell, MBasicLayer::create(FrameStyle::copper, 434, 148), {0, 0}, {0, 0});
  place(ground, makeTile(prop), {20, 30}, {0, 0});
  place(ground, makeText(prop->getName(), 20, brown), {130, 100}, {0, 0});
  place(ground, makeText(prop->getInfo(), 16, brown), {130, 74}, {0, 0});
  auto* menu = OwnCCMenu::menuWithItems({});
  place(menu, makeUseButton(paperButton, prop, use), {305, 13}, {0, 0});
  list->addMenuChild(menu, index);
}

// --- The kind of equipment

SelectWpsView::SelectWpsView(Callback<int> chosen) {
  auto* panel = make<MBasicLayer>(FrameStyle::window);
  panel->setHasExitBtn(true);
  panel->setHasTransparentBG(true);
  panel->SetSize(340, 400);
  panel->setDelegate(this);
  place(this, panel, {240, 400}, {0.5f, 0.5f});
  place(panel, makeText("选择装备类型", 22, brown, bold), {170, 336});
  constexpr struct {
    int cardClass;
    const char* caption;
    float y;
  } kinds[] = {{2, "Card/C_UI_obj_06.png", 262}, {3, "Card/C_UI_obj_07.png", 182}, {4, "Card/C_UI_obj_08.png", 102}};
  // The number in the table is what the callback gets; the caption and height only serve the
  // button. A new kind needs just another entry and room on the panel.
  for (const auto& [cardClass, caption, y] : kinds) {
    // Copies the number and the callback, since both the table and the parameter end with the
    // constructor.
    const auto choose = [this, chosen, kind = cardClass] {
      // The owner hears of the choice before the dialog goes. Leaving by the exit button removes
      // it without calling chosen.
      chosen(kind);
      removeFromParent();
    };
    auto* button = Buttons::create("SH_UI_27.png", "SH_UI_27a.png", {this, choose});
    button->addCaption(caption);
    place(panel, button, {170, y});
  }
}
