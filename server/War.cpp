// The war between players. The player's standing is part of his belongings.
//   war lose     he loses the next fight; otherwise he wins it
//   war empty    nobody has attacked him, and nobody is ranked
//   war spent    his attempts are gone
//   war tired    his courage is gone
#include <algorithm>
#include <ranges>
#include <set>
#include <stdexcept>

#include "protos/War.pb.h"
#include "server/Rewards.h"
#include "server/Rivals.h"
#include "server/Tables.h"

namespace server {
namespace {

// Runs the fights between players: it draws opponents for three chests, settles fights and acts of
// revenge, and pays salary and chest drops. Opponents are made from the shared list of rivals and
// kept in each player's `War`, while fame, grade and attempts are in the standing within his
// belongings. Both `grab` and `revenge` settle through `fight`, which changes the standing and the
// purse. `addStanding` then works out the chest counts and the grade from the new state, so it has
// to come after whatever changes them.
constexpr int minute = 60, hour = 60 * minute, day = 24 * hour;
constexpr int gradeTable = 60, gradeNameColumn = 2, fameColumn = 5, salaryColumn = 6;
constexpr int refreshProp = 1008, refreshPrice = 10;
constexpr int silver = 8;  // as a type of reward
enum Status { fought, noAttempts, noCourage };

// By box type, from 1.
constexpr struct {
  // The opponents add up to 10, and `draw` relies on this to move on by ten rivals each time. Half
  // is taken in whole numbers: a defeat by a guard of the first chest costs 15 fame and 1000
  // silver. setAmount is the setter for this chest's count in the standing.
  int opponents, fame, silver;  // of each victory; a defeat costs half
  const char* drops;
  void (WarInfo::*setAmount)(int);
} chests[] = {{5, 30, 2000, "9-0-50|6-1001-2|8-0-20000", &WarInfo::set_goldamount},
              {3, 20, 1200, "6-1002-1|8-0-10000", &WarInfo::set_silveramount},
              {2, 10, 600, "6-1001-1|8-0-5000", &WarInfo::set_copperamount}};

// The first number is an index into the rivals, the age is in seconds, and fame is the change that
// the attack brought. The position in this array gives a record its id, from 1, so reordering the
// rows would change what `avenged` refers to. Records 1, 3 and 6 can be avenged.
constexpr struct {
  int rival, boxType, fame, age;
  bool wasRepelled, canBeAvenged;
} attacks[] = {{4, 1, -15, 12 * minute, false, true}, {9, 2, 8, 2 * hour, true, false},
               {14, 3, 0, 9 * hour, false, true},     {21, 1, 0, day, true, false},
               {27, 2, -6, 3 * day, false, false},    {30, 3, -4, 5 * day, false, true}};

// Shared by all players. The next fight to take place lowers loses, whoever fights it; isEmpty
// stays raised until the server ends.
bool loses = false, isEmpty = false;

// The index counts from 0 and must be within the rivals, or `at` throws; boxType counts from 1.
// Rank and fame follow from the index: index 0 is rank 1 with 36000, index 4 is rank 5 with 7200.
Enemy enemyOf(int index, int boxType) {
  const Rival& rival = rivals().at(index);
  const auto& chest = chests[boxType - 1];
  Enemy enemy;
  enemy.set_boxtype(boxType);
  enemy.set_userid(rival.id);
  enemy.set_nickname(rival.name);
  enemy.set_lv(rival.level);
  enemy.set_headimg(rival.head);
  enemy.set_maingeneralid(rival.leader.cardtypeid());
  enemy.set_orderno(index + 1);
  enemy.set_couragevalue(36000 / (index + 1));
  enemy.set_gradename("校尉");
  enemy.set_succaddym(chest.fame);
  enemy.set_succaddcointype(silver);
  enemy.set_succaddcoinvalue(chest.silver);
  enemy.set_failaddym(-chest.fame / 2);
  enemy.set_failaddcointype(silver);
  enemy.set_failaddcoinvalue(-chest.silver / 2);
  return enemy;
}

// An empty opponents list means that nothing has been drawn yet. Beaten opponents stay in it,
// marked as such, because the chest counts are taken from it.
struct War {
  std::vector<Enemy> opponents;
  int draws = 0;
  std::set<int> avenged;  // attacks, by id
};

WarInfo& standingOf(Player& player) { return *belongingsOf(player).value.mutable_warinfo(); }

// Counts those not yet beaten. Before the first draw this is 0 for each chest, just as when all
// are beaten.
int leftOf(const War& war, int boxType) {
  return static_cast<int>(
      std::ranges::count_if(war.opponents, [=](const Enemy& one) { return one.boxtype() == boxType && !one.iswin(); }));
}

void addStanding(Player& player, WarResponse& answer) {
  WarInfo& standing = standingOf(player);
  for (int boxType = 1; boxType <= 3; ++boxType) {
    // A chest with nobody left is told as -1 rather than 0. After the first draw the three counts
    // are 4, 3 and 2.
    const int left = leftOf(player.state<War>(), boxType);
    (standing.*chests[boxType - 1].setAmount)(left ? left : -1);
  }
  // The rows must rise in fame: each one reached overwrites the one before, and the first one out
  // of reach ends the search. Starting from the lowest row lets a grade fall as well as rise.
  // Below the first row the old grade stays.
  for (const auto& [grade, row] : rowsOf(gradeTable)) {
    if (standing.couragevalue() < number(row, fameColumn)) break;
    standing.set_grade(grade);
    standing.set_gradename(row.at(gradeNameColumn));
  }
  *answer.mutable_warinfo() = standing;
}

// One of them is unranked; of the first draw one is beaten already.
void draw(War& war) {
  // Emptied first, because the size of the growing list is part of each index. The first draw
  // takes rivals 0 to 9, the second 10 to 19, starting over at the end of the list.
  war.opponents.clear();
  for (int boxType = 1; boxType <= 3; ++boxType)
    for (int i = 0; i < chests[boxType - 1].opponents; ++i)
      war.opponents.push_back(enemyOf((10 * war.draws + war.opponents.size()) % rivals().size(), boxType));
  // Both positions belong to the first chest, which has five opponents. draws must still be 0 when
  // the first draw is marked, so it is raised afterwards.
  war.opponents[4].set_orderno(0);
  war.opponents[1].set_iswin(war.draws == 0);
  ++war.draws;
}

void addOpponents(Player& player, WarResponse& answer) {
  War& war = player.state<War>();
  // Beaten opponents keep the list from being empty, so a cleared list is shown again until
  // `refresh` draws another.
  if (war.opponents.empty()) draw(war);
  answer.mutable_enemys()->Add(war.opponents.begin(), war.opponents.end());
  addStanding(player, answer);
}

const Word word("war", [](Server& server, std::istream& rest) {
  std::string what;
  rest >> what;
  if (what == "lose")
    loses = true;
  else if (what == "empty")
    isEmpty = true;
  else if (what == "spent")
    for (Player& player : server.players()) standingOf(player).set_remainwartime(0);
  else if (what == "tired")
    for (Player& player : server.players()) belongingsOf(player).value.set_courage(0);
  else
    throw std::invalid_argument(what);
});

// Once a day.
void paySalary(Player& player, WarResponse& answer) {
  // The amount depends on the stored grade, so callers run `addStanding` first. The flag is raised
  // before the grant, and a second call on the same flag does nothing.
  WarInfo& standing = standingOf(player);
  if (standing.doneaward()) return;
  standing.set_doneaward(1);
  answer.set_gradevalue(number(rowsOf(gradeTable).at(standing.grade()), salaryColumn));
  grant(belongingsOf(player), "10-0-" + std::to_string(answer.gradevalue()), *answer.mutable_simpleplayervalue());
}

void list(Player& player, const WarRequest&, WarResponse& answer) {
  addOpponents(player, answer);
  paySalary(player, answer);
}
const Answer opponents(cmd::warOpponents, list), guidedOpponents(cmd::warOpponentsQuest13, list);

const Answer refresh(cmd::refreshOpponents, [](Player& player, const WarRequest&, WarResponse& answer) {
  SimplePlayerValue changes;
  Belongings& belongings = belongingsOf(player);
  // The prop is tried first, and gold is charged only when there is none. If both fail, the old
  // opponents remain.
  if (!takeProp(belongings, refreshProp, 1) && !pay(belongings, refreshPrice, changes)) throw Refusal{"元宝不足"};
  // Needed here, since `addOpponents` doesn't replace a list that already has entries.
  draw(player.state<War>());
  addOpponents(player, answer);
});

const Answer standing(cmd::warStanding,
                      [](Player& player, const WarRequest&, WarResponse& answer) { addStanding(player, answer); });

// --- Rewards on request. The salary comes with the day's first list, and a chest's drops with its last fight.

const Answer salary(cmd::warSalary, [](Player& player, const WarRequest&, WarResponse& answer) {
  // Refused aloud, whereas the list of opponents passes over a salary already paid in silence.
  if (standingOf(player).doneaward()) throw Refusal{"今日俸禄已经领取"};
  addStanding(player, answer);
  paySalary(player, answer);
});

// Has nothing to give, because `grab` grants the drops together with the last victory. The count
// only picks the reason: opponents left, or chest already opened.
const Answer chestReward(cmd::warBoxReward, [](Player& player, const WarRequest& asked, WarResponse&) {
  throw Refusal{leftOf(player.state<War>(), asked.boxtype()) ? "还有敌将没有击败" : "宝箱已经打开"};
});

// --- Fights

// Whether he has won. The client lowers neither attempts nor courage itself.
bool fight(Player& player, const Enemy& enemy, WarResponse& answer) {
  PlayerValue& value = belongingsOf(player).value;
  WarInfo& standing = standingOf(player);
  // Lack of courage is reported before lack of attempts when both are gone. Either way he gets
  // false and loses nothing.
  answer.set_status(value.courage() < 1 ? noCourage : standing.remainwartime() < 1 ? noAttempts : fought);
  if (answer.status() != fought) return false;

  // Taken after the checks, so a fight that couldn't begin doesn't use up `war lose`.
  const bool wins = !std::exchange(loses, false);
  *answer.mutable_fight() = duel(player, rivalOf(enemy.userid()), wins);
  answer.set_couragevalue(wins ? enemy.succaddym() : enemy.failaddym());
  answer.set_addcointype(silver);
  answer.set_addcoinvalue(wins ? enemy.succaddcoinvalue() : enemy.failaddcoinvalue());
  standing.set_remainwartime(standing.remainwartime() - 1);
  // Fame and silver stop at 0, but the answer tells the full change. With 10 fame, a defeat worth
  // -15 leaves 0 while the answer says -15.
  standing.set_couragevalue(std::max(standing.couragevalue() + answer.couragevalue(), 0));
  value.set_courage(value.courage() - 1);
  value.set_coin(std::max(value.coin() + answer.addcoinvalue(), 0));
  tellStrength(value, *answer.mutable_simpleplayervalue());
  answer.mutable_simpleplayervalue()->set_coin(value.coin());
  return wins;
}

const Answer grab(cmd::warFight, [](Player& player, const WarRequest& asked, WarResponse& answer) {
  War& war = player.state<War>();
  const auto enemy = std::ranges::find(war.opponents, asked.userid(), &Enemy::userid);
  // Turning away opponents already beaten also keeps a chest from being opened twice.
  if (enemy == war.opponents.end() || enemy->boxtype() != asked.boxtype() || enemy->iswin())
    throw Refusal{"对手已经不在了"};
  enemy->set_iswin(fight(player, *enemy, answer));
  // After a defeat or a fight that didn't begin, this opponent still counts as left. So 0 is
  // reached just by the victory over the last one, and the drops are granted once per draw.
  if (leftOf(war, enemy->boxtype()) == 0) {
    answer.mutable_dropboxinfo()->set_awardlist(chests[enemy->boxtype() - 1].drops);
    grant(belongingsOf(player), answer.dropboxinfo().awardlist(), *answer.mutable_simpleplayervalue());
  }
  addStanding(player, answer);
});

// Built anew for each request, so the ages stay the same relative to now. What lasts between
// requests is the set of avenged ids.
std::vector<Enemy> recordsOf(Player& player) {
  std::vector<Enemy> records;
  for (const auto& attack : attacks) {
    Enemy& record = records.emplace_back(enemyOf(attack.rival, attack.boxType));
    // The record is already in the vector, so its size is the id: the first gets 1.
    record.set_uwdid(static_cast<int>(records.size()));
    record.set_iswin(attack.wasRepelled);
    record.set_lostcouragevalue(attack.fame);
    record.set_fighttime(now() - attack.age);
    record.set_isbeatback(attack.canBeAvenged && !player.state<War>().avenged.contains(record.uwdid()));
  }
  return records;
}

const Answer revenge(cmd::warRevenge, [](Player& player, const WarRequest& asked, WarResponse& answer) {
  const std::vector<Enemy> records = recordsOf(player);
  const auto record = std::ranges::find(records, asked.uwdid(), &Enemy::uwdid);
  if (record == records.end() || !record->isbeatback()) throw Refusal{"已经反击过了"};
  // A defeat leaves the record open for another try. Attempts and courage are spent as in any
  // fight, but the drawn opponents and their chests are not touched.
  if (fight(player, *record, answer)) player.state<War>().avenged.insert(record->uwdid());
  addStanding(player, answer);
});

// --- Lists

const Answer records(cmd::warRecord, [](Player& player, const WarRequest&, WarResponse& answer) {
  if (isEmpty) return;
  for (const Enemy& record : recordsOf(player)) *answer.add_enemys() = record;
});

// The first 20 rivals in their own order, the same for everybody; the player himself is not among
// them. The box type merely fills the fields that a ranking shares with opponents.
const Answer ranking(cmd::warRanking, [](Player&, const WarRequest&, WarResponse& answer) {
  for (int index = 0; index < 20 && !isEmpty; ++index) *answer.add_enemys() = enemyOf(index, 1);
});

}  // namespace
}  // namespace server
