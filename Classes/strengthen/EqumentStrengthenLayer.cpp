/*
 * Shows a piece of equipment with its level, its bonus and the price of the next level, and gives
 * the button one of four answers. init picks refining or knowledge as the cost, and price, icon,
 * message and balance all follow from that choice. The button spends nothing itself: it asks the
 * Delegate, and reflushView then redraws everything from the same card and adds sparks.
 */
#include "strengthen/EqumentStrengthenLayer.h"

#include "data/Player.h"
#include "data/tables/ReadStrenglenConfig.h"
#include "net/Payment.h"
#include "strengthen/EquipmentBonus.h"
#include "team/TeamLogic.h"
#include "ui/BottomBar.h"
#include "ui/ui.h"

// Ties a cost to its column in the table, the player's balance and its looks, so these need no
// further test of the type.
struct EqumentStrengthenLayer::Cost {
  int type;
  const int& (StrengthenConfig::*ofLevel)() const;
  int (Player::*owned)() const;
  const char *icon, *missing;
};

namespace {

constexpr Picture pictures[] = {{"forging/ZBQH_UI_BG01.png", {240, 490}},
                                {"forging/ZBQH_UI_BG02.png", {240, 270}},
                                {"forging/ZBQH_UI_BG02.png", {240, 170}}};
constexpr Vec2 figure{240, 510}, banner{240, 360};
// Shown as the price and compared like any other, so the button refuses unless the player owns
// that much.
constexpr int unknownPrice = 99999;  // of a level that the table lacks
constexpr const char* strongest = "已强化到最高等级";

}  // namespace

bool EqumentStrengthenLayer::init(CardEquipment* card, int type) {
  static constexpr Cost costs[] = {
      {byRefining, &StrengthenConfig::getUpRefine, &Player::getRefineCount, "SH_UI_obj_04b.png", "精炼值不足"},
      {byKnowledge, &StrengthenConfig::getUpKnowledge, &Player::getKnowledgeCount, "SH_UI_obj_04c.png", "学识不足"}};
  if (!card) return false;
  equipment = card;
  // Anything but byRefining counts as knowledge. The costs are static, so the pointer stays good
  // after init; the card is kept as a pointer too and must outlive the screen.
  cost = &costs[type == byRefining ? 0 : 1];
  initStrenthenLayer();
  return true;
}

void EqumentStrengthenLayer::reflushView() {
  constexpr float sparksFly = 0.8f;
  initStrenthenLayer();
  for (const char* effect : {"01", "02", "03"})
    playParticles(this, std::string("forging/strengpl/lz_zbqh_") + effect + ".plist", figure, 4);
  keepPaying(this, cmd::strengthenEquipment, sparksFly);
}

void EqumentStrengthenLayer::onExit() {
  StrengthenPage::onExit();
  if (Delegate) Delegate->equmentStrengthenDismiss();
}

// --- What it shows

bool EqumentStrengthenLayer::isAtCap() const { return ReadStrenglenConfig::getInstance()->isAtLevelCap(*equipment); }

int EqumentStrengthenLayer::price() const {
  // Looked up by the present level and star: at level 5 the row of level 5 gives the price of
  // reaching 6.
  const auto* row = ReadStrenglenConfig::getInstance()->getStrenglenConfigByKey(
      configKey(equipment->cardlevel(), equipment->curstar()));
  return row ? (row->*cost->ofLevel)() : unknownPrice;
}

void EqumentStrengthenLayer::initStrenthenLayer() {
  Node* ground = initPage("forging/ZBQH_UI_logo_01.png");
  hideBottomBar(this);
  addReturn({this, &EqumentStrengthenLayer::closeStrengthenNewLayer});
  addHelp({});  // there is no text for it
  placeAll(ground, pictures);
  addEquipment();

  const int level = equipment->cardlevel();
  const std::string now = "Lv." + std::to_string(level);
  addText(ground, isAtCap() ? now : now + " -- Lv." + std::to_string(level + 1), {240, 288}, middle, yellow, 18);
  const EquipmentBonus bonus = bonusOf(*equipment);
  auto* title = addText(ground, bonus.name + "：", {240, 252}, {1, 0.5f}, yellow, 18);
  // A child of the title, whose right edge is at 240, so the value starts at 246 however long the
  // name is.
  addText(title, bonus.value, {title->getContentSize().width + 6, title->getContentSize().height / 2}, left, white, 18);
  if (isAtCap())
    addText(ground, strongest, {240, 170}, middle, straw, 18);
  else
    addPrice();

  // At the cap, equipment that costs refining can go on by gaining a star, so the button changes
  // its caption and its tap leads to forging. With knowledge the caption stays, and the tap just
  // says that the top is reached.
  const bool leadsToForging = isAtCap() && cost->type == byRefining;
  place(ground,
        Buttons::create(ButtonKind::crimson, leadsToForging ? Caption::starUp : Caption::strengthen,
                        {this, &EqumentStrengthenLayer::strengthenEqnment}),
        {240, 60});
}

void EqumentStrengthenLayer::addEquipment() {
  const Ref<WpsDataForView> view = TeamLogic::getWpsDataForView(*equipment);
  place(getGround(), CardsUpdateLoad::getInstance()->getSpriteFromWriteablePath(view->bodyImg, "equipments"), figure);
  auto* plate = place(getGround(), makePicture("SH_UI_aban_04a.png"), banner);
  const Size size = plate->getContentSize();
  placeInMiddle(plate, makeText(view->name, 26, yellow, bold));
  place(plate, makeStarBadge(view->star), {size.width - 20, size.height / 2 + 5});
}

void EqumentStrengthenLayer::addPrice() {
  addText(getGround(), "花费：", {220, 170}, {1, 0.5f}, straw, 18);
  place(getGround(), makePicture(cost->icon), {240, 170})->setScale(0.7f);
  addText(getGround(), std::to_string(price()), {260, 170}, left, white, 18);
}

// --- The buttons

void EqumentStrengthenLayer::strengthenEqnment() {
  // The cap is tested before the price, which may not exist there. Owning exactly the price is
  // enough.
  if (isAtCap() && cost->type != byRefining) {
    CommonTipBox::showCommonTipBox(strongest);
  } else if (isAtCap()) {
    if (Delegate) Delegate->equipToforgingClikCallback();
  } else if ((Player::getInstance()->*cost->owned)() < price()) {
    CommonTipBox::showCommonTipBox(cost->missing);
  } else if (Delegate) {
    Delegate->equmentStrengthen();
  }
}

void EqumentStrengthenLayer::closeStrengthenNewLayer() {
  if (Delegate) Delegate->closeEqumentStrengthenLayer(cost->type);
}
