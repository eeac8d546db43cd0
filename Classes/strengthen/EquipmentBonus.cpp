#include "strengthen/EquipmentBonus.h"

#include "data/tables/ReadCardConfig.h"
#include "team/CardShowView.h"
#include "team/TeamLogic.h"

EquipmentBonus bonusOf(const CardEquipment& card) {
  const EquipmentConfig* row = ReadCardConfig::getInstance()->getEquipmentConfigById(card.cardtypeid());
  const int type = row ? row->getCardAddType() : 0;
  EquipmentBonus bonus{type, WpsShowView::genEquipmentAddTypeStrint(type)};
  const Ref<WpsDataForView> view = TeamLogic::getWpsDataForView(card);
  if (view->addValue > 0) bonus.value = WpsShowView::genEquipmentAddValueStr(type, view->increceType, view->addValue);
  return bonus;
}

EquipmentBonus bonusOf(const CardEquipment& card, int star) {
  CardEquipment raised = card;
  raised.set_curstar(star);
  return bonusOf(raised);
}
