/*
 * Looks up which attribute a piece of equipment raises and by how much, ready to be shown, for the
 * star it has or for another.
 */
#include "strengthen/EquipmentBonus.h"

#include "data/tables/ReadCardConfig.h"
#include "team/CardShowView.h"
#include "team/TeamLogic.h"

const char* EquipmentBonus::title() const {
  return type == 2 ? "装备智力加成：" : type == 3 ? "装备统率加成：" : type == 9 ? "装备速度加成：" : "装备武力加成：";
}

EquipmentBonus bonusOf(const CardEquipment& card) {
  const EquipmentConfig* row = ReadCardConfig::getInstance()->getEquipmentConfigById(card.cardtypeid());
  // Type 0, for a card that the table lacks, gets the force title.
  const int type = row ? row->getCardAddType() : 0;
  EquipmentBonus bonus{type, WpsShowView::genEquipmentAddTypeStrint(type)};
  const Ref<WpsDataForView> view = TeamLogic::getWpsDataForView(card);
  if (view->addValue > 0) bonus.value = WpsShowView::genEquipmentAddValueStr(type, view->increceType, view->addValue);
  return bonus;
}

EquipmentBonus bonusOf(const CardEquipment& card, int star) {
  // A copy is raised, so the caller's card keeps its star.
  CardEquipment raised = card;
  raised.set_curstar(star);
  return bonusOf(raised);
}
