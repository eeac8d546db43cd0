// Charging: the offers, the VIP levels and the ranges with their first-charge gifts. Money is in hundredths.
#pragma once

#include "app/Singleton.h"
#include "data/tables/ConfigTable.h"

class ChargeInfoConfig : public ConfigRow<ChargeInfoConfig, 82> {
  COLUMN(2, int, Fee)
  COLUMN(3, int, Gold)
  COLUMN(4, int, FirstGold)  // instead of Gold on a first charge
  COLUMN(5, int, AddGold)
  COLUMN(6, std::string, FirstGifts)  // a reward string
  COLUMN(7, std::string, ChargeIntro)
};

class VipConfig : public ConfigRow<VipConfig, 80> {
  COLUMN(2, int, Level)
  COLUMN(9, int, TlAddLimit)  // energy refills a day
  COLUMN(12, int, NeedFee)    // total charge that reaches the level
  COLUMN(13, std::string, Intro)

  int key() const { return Level; }
};

class ChargeAreaConfig : public ConfigRow<ChargeAreaConfig, 81> {
  COLUMN(2, int, MinRmb)
  COLUMN(3, int, MaxRmb)
  COLUMN(4, int, AddPercent)
  COLUMN(5, std::string, FirstGifts)
};

class ReadChargeConfig : public Singleton<ReadChargeConfig> {
 public:
  void createChargeConfig();

  int getChargeInfoCount() const { return offers.size(); }
  ChargeInfoConfig* getChargeInfoConfigByIdx(int index) { return offers.at(index); }
  std::string getChargeIntro();       // the charge screen's text
  std::string getFirstChargeGifts();  // a reward string

  int getVipLevelCount() const { return levels.size(); }
  int getMaxVipLevel() const { return MaxVipLevel; }
  VipConfig* getVipConfigByLevel(int level) const { return levels.find(level); }
  int getVipNeedFeeByLevel(int level) const;  // these two: of the highest level beyond it; -1 without a row
  int getVipAddTlLimit(int level) const;

  int getChargeAreaCount() const { return areas.size(); }
  ChargeAreaConfig* getChargeAreaConfigByIdx(int index) { return areas.at(index); }

 private:
  ConfigTable<ChargeInfoConfig> offers;
  ConfigTable<VipConfig> levels;
  ConfigTable<ChargeAreaConfig> areas;
  int MaxVipLevel = 0;
};
