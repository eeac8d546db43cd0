// What the compendium shows, in its order: the generals of each country's tab, the equipment of each class.
#pragma once

#include <array>

#include "app/Singleton.h"
#include "data/tables/ReadCardConfig.h"

class HandBookCountryConfig : public ConfigRow<HandBookCountryConfig, 26> {
  COLUMN(1, int, CountryNumb)  // its number in the orders below
  COLUMN(2, std::string, CountryName)

  int key() const { return CountryNumb; }
  int getCountryId() const { return GeneralConfig::reserveCountry(CountryName); }
};

class GeneralOrderConfig : public ConfigRow<GeneralOrderConfig, 27> {
  COLUMN(1, int, GeneralOrderId)  // a CountryNumb
  COLUMN(2, int, GeneralTypeId)
};

class EquipmentOrderConfig : public ConfigRow<EquipmentOrderConfig, 28> {
  COLUMN(1, int, EquipmentOrderId)
  COLUMN(2, int, EquipmentTypeId)
};

// Needs the card tables.
class ReadHandBookConfig : public Singleton<ReadHandBookConfig> {
 public:
  void createHandBookConfig();

  int getHandBookCountryCount() const { return countries.size(); }
  HandBookCountryConfig* getHandBookCountryCfg(int index) { return countries.at(index); }
  HandBookCountryConfig* getHandBookCountryByKey(int countryNumb) const { return countries.find(countryNumb); }

  // Generals by the position of their country, which must be one of the first sixteen.
  int getHeroHandBookCount(int country) { return static_cast<int>(generals(country).size()); }
  GeneralConfig* getHeroHandBookInfo(int country, int index) { return rowAt(generals(country), index); }

  // Equipment by class, 2 to 5.
  int getWpsHandBookCount(int type) { return static_cast<int>(equipments(type).size()); }
  EquipmentConfig* getWpsHandBookInfo(int type, int index) { return rowAt(equipments(type), index); }

  // The orders go by position: nothing is found by key.
  GeneralOrderConfig* getGeneralOrderConfigByKey(int) const { return nullptr; }
  EquipmentOrderConfig* getEquipmentOrderConfigByKey(int) const { return nullptr; }

 private:
  const std::vector<GeneralConfig*>& generals(int country);
  const std::vector<EquipmentConfig*>& equipments(int type);

  ConfigTable<HandBookCountryConfig> countries;
  ConfigTable<GeneralOrderConfig> generalOrder;
  ConfigTable<EquipmentOrderConfig> equipmentOrder;
  std::array<std::vector<GeneralConfig*>, 16> generalLists;  // made on first demand
  std::array<std::vector<EquipmentConfig*>, 4> equipmentLists;
};
