/*
 * Books what players win, pay and regain. Rewards and prices are lists such as
 * "6-1001-2|8-0-5000", whose entries go to the bag, the chips, the cards or one of the purses.
 * Functions that get a SimplePlayerValue write the new totals into it for the reply. Experience
 * may raise the level, which sets new limits and grants gifts by the same lists. Energy and
 * courage are not counted by a timer but worked out from the time passed whenever recover is
 * called.
 */
#include "server/Rewards.h"

#include <algorithm>
#include <cstdio>
#include <sstream>

#include "app/Split.h"
#include "server/Cards.h"
#include "server/Tables.h"

namespace server {
namespace {

constexpr int levelTable = 10;
// Columns of the level table. An entry without a number is one more than that before it: energyMax
// is 3, goldGift 9 and energyGift 13.
enum {
  totalExperience = 2,
  energyMax,
  courageMax,
  warTimes,
  silverGift = 8,
  goldGift,
  energyInterval = 12,
  energyGift
};
// Kinds of rewards
enum { general = 1, treasure = 5, prop, chip, silver, gold, salary, refining, knowledge, armyPay };

void addProp(Belongings& belongings, int id, int amount) {
  const auto known = std::ranges::find(belongings.bag, id, &Item::icid);
  // A new item starts with an amount of 0, so both cases can add below.
  Item& item = known == belongings.bag.end() ? belongings.bag.emplace_back() : *known;
  item.set_icid(id);
  item.set_amount(item.amount() + amount);
}

// Each kind of money: where the player keeps it, and how a reply tells it.
struct Purse {
  int type;
  int (PlayerValue::*get)() const;
  void (PlayerValue::*set)(int);
  void (SimplePlayerValue::*tell)(int);
};
// A kind of money listed here is handled by both grant and payAll, without a case of its own in
// either.
constexpr Purse purses[] = {
    {silver, &PlayerValue::coin, &PlayerValue::set_coin, &SimplePlayerValue::set_coin},
    {gold, &PlayerValue::gold, &PlayerValue::set_gold, &SimplePlayerValue::set_gold},
    {salary, &PlayerValue::salaryvalue, &PlayerValue::set_salaryvalue, &SimplePlayerValue::set_salary},
    {refining, &PlayerValue::refinevalue, &PlayerValue::set_refinevalue, &SimplePlayerValue::set_refinevalue},
    {knowledge, &PlayerValue::knowledgevalue, &PlayerValue::set_knowledgevalue, &SimplePlayerValue::set_knowledgevalue},
    {armyPay, &PlayerValue::armyfeevalue, &PlayerValue::set_armyfeevalue, &SimplePlayerValue::set_armyfeevalue}};

}  // namespace

// The fields of an entry are type, id, count, level and star. An empty list grants nothing.
void grant(Belongings& belongings, const std::string& rewards, SimplePlayerValue& changes) {
  PlayerValue& value = belongings.value;
  std::istringstream list(rewards);
  for (std::string entry; std::getline(list, entry, '|');) {
    int type = 0, id = 0, count = 0, level = 0, star = 0;
    // Fields that are missing stay 0: "8-0-8000" is type 8, silver, with a count of 8000. Generals
    // and equipment therefore get a level of at least 1 below.
    std::sscanf(entry.c_str(), "%d-%d-%d-%d-%d", &type, &id, &count, &level, &star);
    if (type == general)
      addGeneral(belongings, id, star, std::max(level, 1));
    else if (type > general && type <= treasure)
      addEquipment(belongings, id, std::max(level, 1));
    else if (type == prop)
      addProp(belongings, id, count);
    else if (type == chip && count > 0)
      belongings.chips[id] += count;
    // The reply tells the new total and not the gain: 500 silver and 8000 more are told as 8500.
    for (const Purse& purse : purses) {
      if (purse.type != type) continue;
      (value.*purse.set)((value.*purse.get)() + count);
      (changes.*purse.tell)((value.*purse.get)());
    }
  }
}

bool pay(Belongings& belongings, int price, SimplePlayerValue& changes) {
  PlayerValue& value = belongings.value;
  // Too little gold changes nothing, and the caller has to answer the false.
  if (value.gold() < price) return false;
  value.set_gold(value.gold() - price);
  changes.set_gold(value.gold());
  return true;
}

void payItems(Belongings& belongings, int id, int amount) {
  const auto item = std::ranges::find(belongings.bag, id, &Item::icid);
  // Paying nothing needs no item, so this stands before the check that would refuse a player
  // without one.
  if (amount <= 0) return;
  if (item == belongings.bag.end() || item->amount() < amount) throw Refusal{"道具不足", 3};
  item->set_amount(item->amount() - amount);
  // An item that is used up leaves the bag, so others needn't look out for amounts of 0.
  if (item->amount() == 0) belongings.bag.erase(item);
}

void payChips(Belongings& belongings, int id, int amount) {
  const auto held = belongings.chips.find(id);
  if (amount <= 0) return;
  if (held == belongings.chips.end() || held->second < amount) throw Refusal{"碎片不足"};
  if ((held->second -= amount) == 0) belongings.chips.erase(held);
}

// The example takes two of item 1072 and 1000 silver. Each entry needs its first three fields, or
// at() throws. New totals aren't told here, as there is no SimplePlayerValue to take them.
void payAll(Belongings& belongings, const std::string& materials) {  // "6-1072-2|8-0-1000"
  PlayerValue& value = belongings.value;
  for (const std::string& entry : split(materials, '|')) {
    const auto fields = split(entry, '-');
    const int type = std::stoi(fields.at(0)), amount = std::stoi(fields.at(2));
    if (type == prop) payItems(belongings, std::stoi(fields.at(1)), amount);
    if (type == chip) payChips(belongings, std::stoi(fields.at(1)), amount);
    for (const Purse& purse : purses) {
      if (purse.type != type) continue;
      if ((value.*purse.get)() < amount) throw Refusal{"材料不足", 3};
      (value.*purse.set)((value.*purse.get)() - amount);
    }
  }
}

void setLevel(PlayerValue& value, int level) {
  const auto& levels = rowsOf(levelTable);
  const auto now = levels.find(level), next = levels.find(level + 1);
  // A level that the table doesn't have leaves the player as he was.
  if (now == levels.end()) return;
  value.set_level(level);
  value.set_expmaxprelevel(number(now->second, totalExperience));
  // Raises experience to the start of the level if it is below, but takes none away.
  value.set_exp(std::max(value.exp(), value.expmaxprelevel()));
  // On the last level both limits are equal, by which gainExperience knows that there is nothing
  // more to reach.
  value.set_expmax(next == levels.end() ? value.expmaxprelevel() : number(next->second, totalExperience));
  value.set_energymax(number(now->second, energyMax));
  value.set_couragemax(number(now->second, courageMax));
  value.mutable_warinfo()->set_maxwartimes(number(now->second, warTimes));
}

bool gainExperience(Belongings& belongings, int amount, SimplePlayerValue& changes) {
  PlayerValue& value = belongings.value;
  value.set_exp(value.exp() + amount);
  changes.set_exp(value.exp());
  const int before = value.level();
  // The limits are totals since the start, so one gain can pass several levels: if they stand at
  // 100 and 250, a total of 260 passes both, each with its gifts.
  while (value.exp() >= value.expmax() && value.expmax() > value.expmaxprelevel()) {
    setLevel(value, value.level() + 1);
    const Cells& level = rowsOf(levelTable).at(value.level());
    grant(belongings, "8-0-" + level.at(silverGift) + "|9-0-" + level.at(goldGift), changes);
    // May go beyond the maximum. recover leaves such a surplus alone and only stops the interval.
    value.set_energy(value.energy() + number(level, energyGift));
    tellStrength(value, changes);
  }
  return value.level() > before;
}

// Has to run before energy or courage is shown, since the stored values are those of the last
// call. nextenergytime and nextcouragetime hold the start of the running interval between calls.
void recover(PlayerValue& value) {
  const int64_t now = server::now();
  // `since` is when the running interval began; 0: none runs.
  const auto regained = [now](int have, int maximum, int interval, int64_t& since) {
    // A full value or an interval of 0 ends here, before the division below.
    if (have >= maximum || interval <= 0)
      since = 0;
    else if (since == 0)
      since = now;
    if (since == 0) return have;
    // Only whole intervals count, and the rest is kept: begun at 1000 with an interval of 300, the
    // time 1700 gives 700 / 300 = 2 points and moves the start to 1600, so 100 seconds are already
    // served.
    const int64_t points = (now - since) / interval;
    since += points * interval;
    return static_cast<int>(std::min<int64_t>(have + points, maximum));
  };
  int64_t since = value.nextenergytime();
  value.set_energy(
      regained(value.energy(), value.energymax(), number(rowsOf(levelTable).at(value.level()), energyInterval), since));
  value.set_nextenergytime(since);
  since = value.nextcouragetime();
  value.set_courage(regained(value.courage(), value.couragemax(), value.revertinterval(), since));
  value.set_nextcouragetime(since);
}

// Recovers first, so that the values and times in the reply belong to the same moment.
void tellStrength(PlayerValue& value, SimplePlayerValue& changes) {
  recover(value);
  changes.set_energy(value.energy());
  changes.set_nextenergytime(value.nextenergytime());
  changes.set_courage(value.courage());
  changes.set_nextcouragetime(value.nextcouragetime());
}

}  // namespace server
