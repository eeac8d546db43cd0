/*
 * Builds the compendium's lists on demand by joining the order tables with the rows of
 * ReadCardConfig, whose pointers the lists keep. The card tables must therefore be loaded before a
 * list is first asked for.
 */
#include "data/tables/ReadHandBookConfig.h"

void ReadHandBookConfig::createHandBookConfig() {
  countries.load();
  generalOrder.load();
  equipmentOrder.load();
}

const std::vector<GeneralConfig*>& ReadHandBookConfig::generals(int country) {
  // Static, because the caller receives a reference that must outlive the call.
  static const std::vector<GeneralConfig*> none;
  const HandBookCountryConfig* tab = countries.at(country);
  if (!tab || country >= static_cast<int>(generalLists.size())) return none;

  auto& list = generalLists[country];
  // Emptiness marks a list as not yet built, so one without matches is searched for again at each
  // call.
  if (list.empty())
    for (const GeneralOrderConfig& order : generalOrder)
      if (order.getGeneralOrderId() == tab->getCountryNumb())
        if (auto* general = ReadCardConfig::getInstance()->getGeneralConfigById(order.getGeneralTypeId()))
          list.push_back(general);
  return list;
}

const std::vector<EquipmentConfig*>& ReadHandBookConfig::equipments(int type) {
  static const std::vector<EquipmentConfig*> none;
  if (type < 2 || type > 5) return none;

  // Classes 2 to 5 map to places 0 to 3.
  auto& list = equipmentLists[type - 2];
  if (list.empty())
    for (const EquipmentOrderConfig& order : equipmentOrder) {
      auto* equipment = ReadCardConfig::getInstance()->getEquipmentConfigById(order.getEquipmentTypeId());
      if (equipment && equipment->getCardClass() == type) list.push_back(equipment);
    }
  return list;
}
