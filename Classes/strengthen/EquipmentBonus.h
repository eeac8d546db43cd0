// What a piece of equipment adds to its general.
#pragma once

#include <string>

class CardEquipment;

struct EquipmentBonus {
  int type = 0;               // 1 force, 2 intelligence, 3 command, 9 speed
  std::string name;           // "武力"
  std::string value;          // "12" or "+5%"; empty when it adds nothing
  const char* title() const;  // beside what a star changes: "装备武力加成："
};
EquipmentBonus bonusOf(const CardEquipment& card);
EquipmentBonus bonusOf(const CardEquipment& card, int star);  // if it had so many
