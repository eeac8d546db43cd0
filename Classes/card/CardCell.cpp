/*
 * Builds card pictures as nodes: a frame chosen by stars, the portrait in its centre and, for
 * cards of the player's, marks on top. The cell functions take such a head, hang a plate with name
 * and level below it and wrap both in a menu item. A null head means that the tables lack the
 * card's type and leads to a disabled cell showing the number instead. Props get the same frame
 * and plate, but no level. Apart from the singletons it reads, the code keeps nothing between
 * calls.
 */
#include "card/CardCell.h"

#include "data/Records.h"
#include "data/tables/ReadCardConfig.h"
#include "data/tables/ReadShopConfig.h"
#include "data/tables/ReadStrenglenConfig.h"
#include "shop/ShopLogic.h"
#include "ui/CardsUpdateLoad.h"
#include "ui/Layout.h"

namespace {

constexpr Vec2 stateSpot{44, 1};  // over the name in the picture

// The result is in the node's own coordinates, so it suits children of that node wherever the node
// itself stands: a size of 100 by 120 gives (50, 60).
Vec2 middleOf(const Node* node) { return Rect({0, 0}, node->getContentSize()).center(); }

constexpr float nameHeight = 44;  // of the plate below the frame

// The frame with room for a name below it; a tap on either counts.
MenuItemSprite* makeCell(Sprite* frame, Callback<MenuItem*> tapped) {
  // The plate hangs at a negative height below the frame, outside the frame's own size. Raising
  // the frame by the same 44 brings it inside the cell: a frame of 100 by 120 gives a cell of 100
  // by 164, and the plate's bottom at -44 lands on 0.
  auto* cell = make<Node>();
  const Size size = frame->getContentSize();
  cell->setContentSize({size.width, size.height + nameHeight});
  place(cell, frame, {0, nameHeight}, {0, 0});
  return make<MenuItemSprite>(cell, nullptr, nullptr, std::move(tapped));
}

MenuItemSprite* makeUnknown(int typeId) {
  Sprite* frame = CardsUpdateLoad::getInstance()->getSpriteOfHeadByStar(1, 0);
  place(frame, makeText(std::to_string(typeId), 20, {255, 255, 255}, "Thonburi"), middleOf(frame));
  auto* cell = makeCell(frame, {});
  cell->setEnabled(false);
  return cell;
}

void addName(Node* frame, const std::string& name, int level, int levelCap) {
  auto* plate = place(frame, makePicture("Card/JY_UI_obj_02.png"), {middleOf(frame).x, -nameHeight}, {0.5f, 0});
  const float middle = plate->getContentSize().width / 2;
  fitWidth(place(plate, makeText(name, 17, {0, 0, 0}, bold), {middle, 29}), plate->getContentSize().width - 6);
  const std::string cap = "/" + std::to_string(levelCap);
  auto* now = makeText("LV." + std::to_string(level), 15, {200, 0, 0}, bold);
  auto* most = makeText(cap, 15, {81, 43, 17}, bold);
  // Both texts are centred as one. With a plate of 100, a level 30 wide and a cap 20 wide, the
  // pair runs from 25 to 75: one is anchored at its left end, the other at its right, and they
  // meet at 55.
  const float width = now->getContentSize().width + most->getContentSize().width;
  place(plate, now, {middle - width / 2, 10}, {0, 0.5f});
  place(plate, most, {middle + width / 2, 10}, {1, 0.5f});
}

}  // namespace

Sprite* makeCardHead(int star, const std::string& picture, const std::string& folder) {
  const auto* pictures = CardsUpdateLoad::getInstance();
  // Folders other than "generals" get the frame of kind 2.
  Sprite* frame = pictures->getSpriteOfHeadByStar(star, folder == "generals" ? 1 : 2);
  place(frame, pictures->getSpriteFromWriteablePath(picture, folder), middleOf(frame));
  return frame;
}

Sprite* makeCardHead(const CardGeneral& card) {
  const auto* row = ReadCardConfig::getInstance()->getGeneralConfigById(card.cardtypeid());
  if (!row) return nullptr;
  Sprite* head = makeCardHead(card.curstar(), row->getCardHeadImg(), "generals");
  place(head, CardsUpdateLoad::getInstance()->getOccupation(row->getCardOccupation()), {72, 74});
  if (card.state() == CardState::inTeam || card.state() == CardState::asDeputy || card.state() == CardState::asSoul)
    place(head, makePicture("Card/NJY_ui_obj_01.png"), stateSpot, {0.5f, 0});
  return head;
}

Sprite* makeCardHead(const CardEquipment& card) {
  const auto* row = ReadCardConfig::getInstance()->getEquipmentConfigById(card.cardtypeid());
  if (!row) return nullptr;
  Sprite* head = makeCardHead(card.curstar(), row->getCardHeadImg(), "equipments");
  if (card.state() == CardState::inTeam) place(head, makePicture("Card/NJY_ui_obj_03.png"), stateSpot, {0.5f, 0});
  return head;
}

MenuItemSprite* makeCardCell(const CardGeneral& card, Callback<MenuItem*> tapped) {
  Sprite* head = makeCardHead(card);
  if (!head) return makeUnknown(card.cardtypeid());
  // This second lookup needs no check for null: the head would have been null already.
  addName(head, ReadCardConfig::getInstance()->getGeneralConfigById(card.cardtypeid())->getCardName(), card.cardlevel(),
          ReadStrenglenConfig::getInstance()->getCardMaxLevelByStarStage(card.curstar(), card.curclass()));
  return makeCell(head, std::move(tapped));
}

MenuItemSprite* makeCardCell(const CardEquipment& card, Callback<MenuItem*> tapped) {
  Sprite* head = makeCardHead(card);
  if (!head) return makeUnknown(card.cardtypeid());
  // Equipment passes 0 as the stage, where a general passes his class.
  addName(head, ReadCardConfig::getInstance()->getEquipmentConfigById(card.cardtypeid())->getCardName(),
          card.cardlevel(), ReadStrenglenConfig::getInstance()->getCardMaxLevelByStarStage(card.curstar(), 0));
  return makeCell(head, std::move(tapped));
}

MenuItemSprite* makeMoreButton(bool hasCards, Callback<MenuItem*> tapped) {
  // The pressed picture has the same name with an "a" before the extension, such as SH_UI_22.png
  // and SH_UI_22a.png, so both must exist for either case.
  const std::string picture = hasCards ? "CardStrenglen/SH_UI_22" : "CardStrenglen/reload";
  return make<MenuItemSprite>(makePicture(picture + ".png"), makePicture(picture + "a.png"), nullptr,
                              std::move(tapped));
}

MenuItemSprite* makePropCell(const ItemConfig& prop, Callback<MenuItem*> tapped) {
  Sprite* frame = makePicture("SH_UI_23.png");
  place(frame, ShopLogic::genPropsPic(prop.getHeadImg()), middleOf(frame));
  auto* plate = place(frame, makePicture("Card/JY_UI_obj_02.png"), {middleOf(frame).x, -nameHeight}, {0.5f, 0});
  fitWidth(placeInMiddle(plate, makeText(prop.getName(), 17, {0, 0, 0}, bold)), plate->getContentSize().width - 6);
  return makeCell(frame, std::move(tapped));
}
