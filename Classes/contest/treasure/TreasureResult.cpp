/*
 * Turns a treasure's row into something that a screen can show, with the result type choosing the
 * table to look in. An id that the table lacks still gives a kind and an id, but empty strings,
 * and makePicture answers those with null.
 */
#include "contest/treasure/TreasureResult.h"

#include "contest/ReadPatternConfig.h"
#include "data/tables/ReadCardConfig.h"
#include "data/tables/ReadShopConfig.h"
#include "ui/CardsUpdateLoad.h"

TreasureResult resultOf(const PatternConfig& treasure) {
  const int type = treasure.getResultType(), id = treasure.getResultTypeId();
  // Generic, because the general's and the equipment's rows are passed through the same code.
  const auto ofCard = [id](TreasureResult::Kind kind, const auto* card) {
    return card ? TreasureResult{kind, id, card->getCardName(), card->getCardBodyImg()} : TreasureResult{kind, id};
  };
  const auto* cards = ReadCardConfig::getInstance();
  if (type == rewardGeneral) return ofCard(TreasureResult::general, cards->getGeneralConfigById(id));
  // Relies on the equipment types lying side by side in the enum, from rewardWeapon to
  // rewardTreasure. Whatever falls outside, generals excepted, is looked up as a shop item.
  if (type >= rewardWeapon && type <= rewardTreasure)
    return ofCard(TreasureResult::equipment, cards->getEquipmentConfigById(id));
  const ItemConfig* item = ReadShopConfig::getInstance()->getItemConfigById(id);
  if (!item) return {TreasureResult::prop, id};
  return {TreasureResult::prop, id, item->getName(), item->getBodyImg()};
}

engine::Sprite* TreasureResult::makePicture() const {
  // Indexed by Kind, so the order must follow that enum: equipment is 1 and reads "equipments".
  constexpr const char* folders[] = {"generals", "equipments", "props"};
  if (bodyImg.empty()) return nullptr;
  return CardsUpdateLoad::getInstance()->getSpriteFromWriteablePath(bodyImg, folders[kind]);
}

engine::Sprite* TreasureResult::makeThumbnail() const {
  engine::Sprite* picture = makePicture();
  if (picture && kind != prop) picture->setScale(0.4f);  // props are small as they are
  return picture;
}
