/*
 * Builds a full view of one piece of equipment from the card it is given: name, level against the
 * cap, stars, bonus and portrait, with particles around. All is read once in the constructor, so
 * the card must already have its new star.
 */
#include "strengthen/EqumentAnimationLayer.h"

#include "data/tables/ReadStrenglenConfig.h"
#include "strengthen/EquipmentBonus.h"
#include "strengthen/StrengthenPage.h"
#include "team/TeamLogic.h"
#include "ui/ui.h"

EqumentAnimationLayer::EqumentAnimationLayer(const CardEquipment& equipment) {
  constexpr const char* row = "forging/B_ZUI_Zde_bg03.png";
  constexpr Vec2 left{0, 0.5f}, right{1, 0.5f}, figure{240, 520};
  constexpr float first = 90, last = 390;  // what a row holds lies between them
  static constexpr Picture pictures[] = {{"forging/B_ZUI_Zde_bg01.png", {0, 0}, {0, 0}},
                                         {"forging/B_ZUI_Zde_bg02.png", {240, 550}},
                                         {row, {240, 300}},
                                         {row, {240, 250}},
                                         {row, {240, 200}}};
  placeAll(this, pictures);

  const Ref<WpsDataForView> view = TeamLogic::getWpsDataForView(equipment);
  // The cap belongs to the star that the card has now, so it shows how far the level can rise.
  const int cap = ReadStrenglenConfig::getInstance()->getCardMaxLevelByStarStage(view->star, 0);
  addText(this, view->name, {first, 300}, left, yellow, 22);
  addText(this, "LV:" + fraction(view->level, cap), {last, 300}, right, yellow, 22);
  // Stars stand 29 apart from 90 on: five of them begin at 90, 119, 148, 177 and 206.
  for (int i = 0; i < view->star; ++i)
    place(this, makePicture("SH_UI_obj_19.png"), {first + 29 * i, 250}, left)->setScale(0.8f);
  const EquipmentBonus bonus = bonusOf(equipment);
  addText(this, bonus.name, {first, 200}, left, yellow, 22);
  addText(this, bonus.value, {last, 200}, right, white, 22);

  for (const char* effect : {"13", "14", "15", "16"})
    playParticles(this, std::string("forging/staruppl/") + effect + ".plist", {240, 540}, 4);
  place(this, CardsUpdateLoad::getInstance()->getSpriteFromWriteablePath(view->bodyImg, "equipments"), figure, 5);
}

bool EqumentAnimationLayer::touchBegan(const Touch&) {
  // Removal may delete this layer, so nothing of it is used afterwards.
  removeFromParent();
  return true;
}
