// The seven slots for deputies beside each general of a team.
#pragma once

#include "app/Singleton.h"
#include "data/tables/ConfigTable.h"

class FJConfig : public ConfigRow<FJConfig, 32> {
  COLUMN(1, int, Id)
  COLUMN(2, std::string, Name)
  COLUMN(3, int, Flag)    // the attributes raised, as digits: 1 force, 2 intelligence, 3 command
  COLUMN(4, int, OpenLv)  // the player's level
  COLUMN(5, int, WlAdd)   // percent
  COLUMN(6, int, ZlAdd)
  COLUMN(7, int, TsAdd)

  static constexpr bool lastOfKeyWins = true;
  int key() const { return Id; }
};

class ReadFJConfig : public Singleton<ReadFJConfig> {
 public:
  void createReadFJConfig() { slots.load(); }
  FJConfig* getReadFJConfigByIdx(int slot) const { return slots.find(slot + 1); }  // from 0

 private:
  ConfigTable<FJConfig> slots;
};
