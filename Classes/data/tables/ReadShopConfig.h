// The props, the prices of recruiting draws and the treasure boxes.
#pragma once

#include "app/Singleton.h"
#include "data/Records.h"
#include "data/tables/ConfigTable.h"

class ItemConfig : public ConfigRow<ItemConfig, 40> {
  COLUMN(1, int, Id)
  COLUMN(2, std::string, Name)
  COLUMN(3, std::string, Type)  // its kind, "ENERGY" for example, decides what using it does
  COLUMN(4, int, AffectValue)   // what one of them adds
  COLUMN(5, std::string, Info)
  COLUMN(6, std::string, BodyImg)  // pictures lie in "props"
  COLUMN(7, std::string, HeadImg)
  COLUMN(8, int, PriceKind)  // a RewardType; getCoinType() is the coin
  COLUMN(9, int, CoinValue)
  COLUMN(10, int, NeedInit)  // not 0: has a button in the bag
  COLUMN(12, int, CanUse)    // 1: can be used there

  int getCoinType() const { return convertCommonTypeToCoinType(PriceKind); }
  int key() const { return Id; }
};

// A draw of several generals at once.
class JXLConfig : public ConfigRow<JXLConfig, 45> {
  COLUMN(1, int, Id)
  COLUMN(2, int, Times)
  COLUMN(3, int, Gold)
  COLUMN(4, int, Props)  // or so many letters of recommendation

  int key() const { return Times; }
};

class BoxConfig : public ConfigRow<BoxConfig, 57> {
  COLUMN(1, int, Id)
  COLUMN(2, std::string, Name)
  COLUMN(7, int, ImgType)
  COLUMN(8, std::string, BodyImg)
  COLUMN(9, std::string, HeadImg)
  COLUMN(10, std::string, BoxDesc)
  COLUMN(13, std::string, BoxAwardList)  // a reward string

  int key() const { return Id; }
};

// The shop's offers. The client gets them from the server instead.
class ShopItemConfig : public ConfigRow<ShopItemConfig, 43> {
  COLUMN(1, int, Id)
  COLUMN(2, int, IsCut)
  COLUMN(3, int, IsHot)
  COLUMN(4, int, IsNew)
  COLUMN(5, std::string, Type)  // 1 sale, 2 ordinary, 3 guild, 4 VIP
  COLUMN(6, std::string, Name)
  COLUMN(7, std::string, HeadImg)
  COLUMN(8, std::string, Info)
  COLUMN(9, std::string, List)  // a reward string
  COLUMN(10, int, InitType)
  COLUMN(11, int, InitPrice)
  COLUMN(12, int, SaleType)
  COLUMN(13, int, SalePrice)
  COLUMN(14, std::string, EndTimeStr)
  COLUMN(15, int, TimesPerDay)
  COLUMN(16, int, TimesLimits)
  COLUMN(17, int, VipLimits)
  COLUMN(18, int, IsValid)
  COLUMN(19, int, LvLimits)
  COLUMN(20, int, GradeLimits)

  int key() const { return Id; }
};

class ReadShopConfig : public Singleton<ReadShopConfig> {
 public:
  void createShopConfig();

  ItemConfig* getItemConfigById(int id) const { return items.find(id); }
  ItemConfig* getItemConfigByKey(const std::string& id) const { return getItemConfigById(GetContentInt(id)); }
  JXLConfig* getShopItemConfigByTimes(int times) const { return draws.find(times); }
  BoxConfig* getBoxItemConfigById(int id) const { return boxes.find(id); }

  // Props of one kind, the weakest first. The prop screens sort them anew.
  std::vector<ItemConfig*> EnergyProps, CourageProps, SilverProps, GeneralExpProps, EquipmentExpProps;

  // Props that the program itself asks for; 0 when there is none.
  int getWAR_TIME_PROP_ID() const { return idOfKind("WARTIME"); }
  int getWAR_REFRESH_PROP_ID() const { return idOfKind("REFRESH"); }
  int getJXL_PROP_ID() const { return idOfKind("RECOMMENDATION"); }
  int getCARD_EXTENDS_PROP_ID() const { return idOfKind("UPSTEPPACKAGE"); }
  int getOPEN_TEAM3_PROP_ID() const { return idOfKind("TEAM3"); }
  int getOPEN_TEAM4_PROP_ID() const { return idOfKind("TEAM4"); }
  int getBUY_ENERGY_PROP_ID() const { return idOfKind("BUY_ENERGY"); }
  int getBUY_COURAGE_PROP_ID() const { return idOfKind("BUY_COURAGE"); }
  int getBUY_WARTIME_PROP_ID() const { return idOfKind("BUY_WARTIME"); }
  int getUP_STAR_ID() const { return idOfKind("UP_STAR"); }

 private:
  int idOfKind(const std::string& kind) const;

  ConfigTable<ItemConfig> items;
  ConfigTable<JXLConfig> draws;
  ConfigTable<BoxConfig> boxes;
  std::unordered_map<std::string, int> idsByKind;  // the last prop of each kind
};
