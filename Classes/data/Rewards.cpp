/*
 * Parses reward strings by splitting the list at '|' and each entry at '-', filling fields in
 * order.
 */
#include "data/Rewards.h"

#include "app/Split.h"
#include "data/tables/ConfigTable.h"

GIFTS_ITEM rewardOf(const std::string& text) {
  GIFTS_ITEM item;
  int* const fields[] = {&item.type, &item.id, &item.count, &item.level, &item.star};
  int* const* field = fields;
  for (const std::string& number : split(text, '-')) {
    // Numbers after the fifth are ignored; "6-12-3" gives type 6, id 12, count 3.
    if (field == std::end(fields)) break;
    **field++ = GetContentInt(number);
  }
  return item;
}

std::vector<GIFTS_ITEM> rewardsIn(const std::string& list) {
  std::vector<GIFTS_ITEM> items;
  for (const std::string& text : split(list, '|')) items.push_back(rewardOf(text));
  return items;
}
