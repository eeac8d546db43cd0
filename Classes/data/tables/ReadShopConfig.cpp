/*
 * Loads the shop tables, then derives from the props an id for each kind and five lists sorted by
 * effect.
 */
#include "data/tables/ReadShopConfig.h"

#include <algorithm>

void ReadShopConfig::createShopConfig() {
  draws.load();
  boxes.load();
  if (!items.load()) return;

  // A later prop overwrites an earlier one of its kind, so the last id stays.
  for (ItemConfig& item : items) idsByKind[item.getType()] = item.getId();

  // The pairs hold references, so filling props below fills the public members themselves.
  const std::pair<const char*, std::vector<ItemConfig*>&> lists[] = {{"ENERGY", EnergyProps},
                                                                     {"COURAGE", CourageProps},
                                                                     {"SILVER", SilverProps},
                                                                     {"GENERAL_EXP", GeneralExpProps},
                                                                     {"EQUIPMENT_EXP", EquipmentExpProps}};
  for (const auto& [kind, props] : lists) {
    for (ItemConfig& item : items)
      if (item.getType() == kind) props.push_back(&item);
    // Stable, so props of equal effect keep the table's order.
    std::ranges::stable_sort(props, {}, &ItemConfig::getAffectValue);
  }
}

int ReadShopConfig::idOfKind(const std::string& kind) const {
  const auto id = idsByKind.find(kind);
  return id == idsByKind.end() ? 0 : id->second;
}
