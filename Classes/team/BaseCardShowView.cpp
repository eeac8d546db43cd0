/*
 * Draws one tile for a general, a piece of equipment or a thing such as a prop, a chip or money.
 * createByBaseInfo() reads a reward text, and its type decides which data is looked up and which
 * method fills the tile. Both setInfo() methods go through showCard(), which clears the tile and
 * draws what cards have in common; then they add their own rows. Everything hangs on bgSprite, and
 * its children are drawn in the order in which they were added.
 */
#include "team/BaseCardShowView.h"

#include "data/Records.h"
#include "shop/ShopLogic.h"
#include "team/CardShowView.h"
#include "team/TeamLogic.h"
#include "team/Thing.h"
#include "ui/CardsUpdateLoad.h"
#include "ui/Layout.h"

namespace {

constexpr Size tileSize{299, 347};
constexpr Vec2 upperLeft{0, 1}, lowerLeft{0, 0};
constexpr Vec2 pictureSpot{35, 320}, flagSpot{10, 340}, plateSpot{14, 110}, starSpot{275, 84}, levelSpot{20, 40},
    expSpot{80, 44}, stageSpot{8, 74};
constexpr float attributesRow = 6, attributeColumns[] = {10, 104, 196};
constexpr Color brown{93, 51, 34};

}  // namespace

BaseCardShowView* BaseCardShowView::createByBaseInfo(const std::string& rewards, float scale) {
  GIFTS_ITEM item;
  // Only entry 0 of the text is used. The caller gets null if it can't be read, and also for a
  // type that is neither listed below nor has a currency name.
  if (!ShopLogic::genGiftItemByStr(rewards, 0, &item)) return nullptr;
  auto* tile = make<BaseCardShowView>();
  switch (item.type) {
    case rewardGeneral:
      tile->setInfo(TeamLogic::getHeroDataForView(item.id, item.level, 0, 0));
      return tile;
    case rewardWeapon:
    case rewardArmour:
    case rewardHorse:
    case rewardTreasure:
      tile->setInfo(TeamLogic::getWpsDataForView(item.id, item.level, 0));
      return tile;
    case rewardProp:
      // Without a description the tile is still returned, but empty, so a tile that isn't null
      // doesn't prove that something is shown.
      if (const auto prop = describeProp(item.id, item.count)) tile->showThing(*prop, scale);
      return tile;
    case rewardChip:
      if (const auto chip = describeChip(item.id, item.count)) tile->showThing(*chip, scale);
      return tile;
    default:
      if (ShopLogic::getCurrencyName(item.type).empty()) return nullptr;
      tile->showThing(describeCurrency(item.type, item.count), scale);
      return tile;
  }
}

BaseCardShowView::BaseCardShowView() {
  setContentSize(tileSize);
  setAnchorIgnored(false);
  // A node of its own for the contents lets showCard() clear them without touching other children
  // of the tile.
  bgSprite = place(this, make<Node>(), {0, 0});
  bgSprite->setContentSize(tileSize);
}

void BaseCardShowView::showCard(Sprite* picture, Sprite* flag, const std::string& name, int star, int level) {
  bgSprite->removeAllChildren();
  // The picture comes first, so that plate, flag, stars and level lie over it.
  place(bgSprite, picture, pictureSpot, upperLeft);
  addName(place(bgSprite, makePicture("SH_UI_obj_11o.png"), plateSpot, lowerLeft), name);
  place(bgSprite, flag, flagSpot, upperLeft);
  addStar(star, starSpot);
  place(bgSprite, makeText("Lv." + std::to_string(level), 24, brown), levelSpot, lowerLeft);
}

void BaseCardShowView::addName(Node* plate, const std::string& name) {
  const Size size = plate->getContentSize();
  constexpr float margin = 16;
  Node* column = place(plate, makeColumn(name, 24), {size.width / 2, size.height - margin}, {0.5f, 1});
  // Long names shrink, short ones aren't enlarged. A plate 200 high leaves 168, so a column of 210
  // is scaled to 0.8. The inner max() keeps an empty name from dividing by zero.
  column->setScale(std::min(1.f, (size.height - 2 * margin) / std::max(1.f, column->getContentSize().height)));
}

void BaseCardShowView::addStage(int stage) {
  if (stage < 1) return;
  constexpr const char* badges[] = {"Team/A_UI_obj_04a.png", "Team/A_UI_obj_04b.png", "Team/A_UI_obj_04c.png"};
  // Stages above 3 share the third badge, while the text beside it still names the real stage: 5
  // gives index 2.
  Sprite* badge = place(bgSprite, makePicture(badges[std::min(stage, 3) - 1]), stageSpot, lowerLeft);
  place(badge, makeText(stageName(stage), 24), {badge->getContentSize().width + 4, 4}, lowerLeft)->setOutline(brown, 2);
}

Label* BaseCardShowView::addAttribute(Sprite* icon, const std::string& value, float x) {
  place(bgSprite, icon, {x, attributesRow}, lowerLeft);
  // The value is a child of its icon, placed from the icon's lower left corner, and moves along
  // with it.
  return place(icon, makeText(value, 18, brown), {icon->getContentSize().width + 4, 2}, lowerLeft);
}

void BaseCardShowView::setInfo(const HeroDataForView* hero) {
  // With no data the tile stays as it was, which for a new one means empty.
  if (!hero) return;
  const auto* pictures = CardsUpdateLoad::getInstance();
  showCard(pictures->getSpriteFromWriteablePath(hero->bodyImg, "generals"), pictures->getFlagSp(hero->countryId),
           hero->name, hero->star, hero->level);
  addExpLine(*hero, expSpot);
  addStage(hero->curClass);
  // A positive teamForce switches all three values to those of the team; they are never mixed.
  const auto values = hero->teamForce > 0 ? std::array{hero->teamForce, hero->teamIntelligence, hero->teamCommand}
                                          : std::array{hero->force, hero->intelligence, hero->politics};
  // Icon types count from 1, columns from 0. The values are divided as integers, so 857 is shown
  // as 85.
  for (int i = 0; i < 3; ++i)
    attributes[i] = addAttribute(WpsShowView::genEquipmentAddTypeSprite(i + 1), std::to_string(values[i] / 10),
                                 attributeColumns[i]);
}

void BaseCardShowView::setInfo(const WpsDataForView* equipment) {
  if (!equipment) return;
  showCard(CardsUpdateLoad::getInstance()->getSpriteFromWriteablePath(equipment->bodyImg, "equipments"),
           WpsShowView::genEquipmentClassSprite(equipment->cardClass), equipment->name, equipment->star,
           equipment->level);
  // Equipment has a single bonus, which takes the first of the three columns.
  bonus = addAttribute(
      WpsShowView::genEquipmentAddTypeSprite(equipment->addType),
      WpsShowView::genEquipmentAddValueStr(equipment->addType, equipment->increceType, equipment->addValue),
      attributeColumns[0]);
}

void BaseCardShowView::showThing(const Thing& thing, float scale) {
  // A thing without a picture still gets its name and amount. Unlike showCard(), this method
  // clears nothing and expects an empty tile.
  if (Sprite* picture = place(bgSprite, thing.picture, {tileSize.width / 2, tileSize.height / 2}))
    picture->setScale(std::trunc(scale));
  addName(place(bgSprite, makePicture("SH_UI_obj_11o.png"), {13, 248}, upperLeft), thing.name);
  // The amount stands in the disc above the name: a column would write it one digit a line.
  if (thing.amount.empty()) return;
  Sprite* disc = place(bgSprite, makePicture("SH_UI_obj_11e.png"), {10, 300}, upperLeft);
  // A long amount is narrowed to leave 3 on either side of the disc.
  fitWidth(placeInMiddle(disc, makeText(thing.amount, 24, yellow)), disc->getContentSize().width - 6);
}
