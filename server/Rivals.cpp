/*
 * Derives a fixed list of opponents from one table of names and leaders, looks them up by id and
 * stages battles whose winner the caller has chosen. Each duel turns its two sides into armies and
 * leaves the rest to one loop, which fights again and again while it weakens the side that must
 * lose. The list is made at its first use and then stays, so references into it remain good.
 */
#include "server/Rivals.h"

#include <algorithm>

#include "server/Tables.h"
#include "server/Team.h"

namespace server {
namespace {

constexpr int generalTable = 21, headColumn = 9;
constexpr int firstId = 201, highestLevel = 45;

constexpr struct {
  const char* name;
  int leader;  // a row of the table of generals
} roster[] = {{"人中吕布", 6001}, {"魏武挥鞭", 2001},   {"江东小霸王", 3004}, {"卧龙先生", 1026}, {"美髯公", 1002},
              {"赤壁周郎", 3012}, {"冢虎", 2009},       {"西凉锦马超", 1004}, {"一身是胆", 1005}, {"威震逍遥津", 2003},
              {"闭月", 6002},     {"锦帆游侠", 3005},   {"古之恶来", 2002},   {"凤雏", 1008},     {"百步穿杨", 1006},
              {"火烧连营", 3009}, {"长坂一声吼", 1003}, {"鬼才奉孝", 2008},   {"碧眼儿", 3001},   {"虎痴", 2004},
              {"天水麒麟", 1009}, {"弓腰姬", 3013},     {"四世三公", 4001},   {"独目苍狼", 2005}, {"吴下阿蒙", 3008},
              {"白马义从", 4004}, {"南中蛮王", 4007},   {"陷阵之志", 6004},   {"子午奇谋", 1007}, {"苦肉老将", 3006},
              {"铜雀春深", 3042}, {"黄天当立", 20001}};
constexpr int rosterSize = std::size(roster);

// His team is his leader and some of the others' leaders; the stronger he is, the more.
Rival makeRival(int index) {
  Rival rival{firstId + index, roster[index].name, highestLevel - index};
  std::vector<int> generals;
  // Five leaders for the first twelve places, four for the next twelve, three for the last eight.
  // Steps of 7 through 32 entries don't meet the same one twice: index 30 takes 30, 5 and 12.
  for (int i = 0; i < 5 - index / 12; ++i) generals.push_back(roster[(index + 7 * i) % rosterSize].leader);
  addRivalsTeam(rival.belongings, generals, roster[(index + 3) % rosterSize].leader, rival.level);
  rival.leader = rival.belongings.teams.teams(0).general();
  rival.head = rowsOf(generalTable).at(rival.leader.cardtypeid()).at(headColumn);
  return rival;
}

// The loser is weakened until he does lose.
Fight decide(Army first, Army second, bool wins) {
  // The armies are copies, so the weakening is gone after the duel.
  for (int tries = 0; tries < 50; ++tries) {
    const Fight fight = battle(first, second);
    if (fight.iswin() == wins) return fight;
    for (Fighter& fighter : (wins ? second : first).fighters) {
      for (double* value : {&fighter.force, &fighter.wit, &fighter.command}) *value *= 0.7;
      // The added 1 keeps life above zero in whole numbers: 100 becomes 71, then 50, and 1 stays
      // 1.
      fighter.member.set_life(fighter.member.life() * 7 / 10 + 1);
    }
  }
  throw Refusal{"阵中没有武将"};
}

Army troopsOf(const Rival& rival) { return armyOf(rival.belongings, 1); }

}  // namespace

const std::vector<Rival>& rivals() {
  static const std::vector<Rival> all = [] {
    std::vector<Rival> made;
    for (int index = 0; index < rosterSize; ++index) made.push_back(makeRival(index));
    return made;
  }();
  return all;
}

const Rival& rivalOf(int id) {
  const auto found = std::ranges::find(rivals(), id, &Rival::id);
  if (found == rivals().end()) throw Refusal{"没有这个玩家"};
  return *found;
}

Fight duel(Player& player, const Rival& rival, bool wins) {
  const Belongings& own = belongingsOf(player);
  return decide(armyOf(own, own.teams.curteam()), troopsOf(rival), wins);
}

Fight duel(const Rival& first, const Rival& second, bool wins) {
  return decide(troopsOf(first), troopsOf(second), wins);
}

}  // namespace server
