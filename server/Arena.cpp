// The arena: the sign-up from 8 to 12, then a round each hour.
//   arena closed | signup | sixteen | eight | four | two | over    its day is laid so that this is the stage now
//   arena soon 20     the next stage begins in so many seconds
//   arena rank 3      the player holds the place that ends there, 1 to 16
//   arena empty       nobody takes part, today or on the days before
//   arena lose        the player loses the next challenge; otherwise he wins it
//   arena status 3    the next challenge, or skip of the cool-down, only answers this
#include <algorithm>
#include <ctime>
#include <optional>
#include <stdexcept>

#include "protos/Race.pb.h"
#include "server/Rewards.h"
#include "server/Rivals.h"

namespace server {
namespace {

// Plays an arena day that follows from the clock: stage() counts the ends that have passed, and
// finalRanks settles beforehand who wins each fight between places. During the sign-up a player
// can win a place by a duel, with a cool-down between tries that he can pay to end. Places,
// battles and rankings are worked out anew for each request from the stage and that table. The day
// is shared by all players, while each has his own Cooldown.
constexpr int hour = 3600, cooldown = 300, firstPrice = 10;
enum Stage { closed, signUp, sixteen, eight, four, two, over };
constexpr const char* stageNames[] = {"closed", "signup", "sixteen", "eight", "four", "two", "over"};
enum Status { fought = 1, tooLate, qualifiedLately, qualified, coolingDown, cooledDown };

// Where the holder of each place ends: the better of two wins.
constexpr std::array<int, 16> finalRanks{1, 16, 16, 8, 16, 4, 8, 16, 16, 8, 3, 16, 16, 8, 16, 2};
// All three end at 16 in finalRanks. They are shown as empty until the sign-up is over, unless the
// player has won one.
constexpr int freePlaces[] = {3, 8, 13};  // during the sign-up

int timeOfDay() {
  const time_t time = now();
  tm local;
  localtime_r(&time, &local);
  return local.tm_hour * hour + local.tm_min * 60 + local.tm_sec;
}

struct {
  // Entry i is the time of day when stage i ends and the next begins. The entries must rise, since
  // stage() only counts how many are past.
  std::array<int, over> ends{8 * hour, 12 * hour, 13 * hour, 14 * hour, 15 * hour, 16 * hour};  // of the stages
  int ownPlace = 0;  // of whoever asks; 0: none
  bool isEmpty = false, loses = false;
  // Answers one request in place of the usual course and is cleared by it.
  std::optional<int> status;
} day;

struct Cooldown {
  int64_t end = 0;
  int price = firstPrice;
};

// Earlier stages end on full hours already past, and the wanted one ends two hours after the
// current full hour, so more than one hour is left. For sixteen at 14:20 the ends are 12, 13, 16,
// 17, 18 and 19 o'clock; two are past, which gives stage 2.
void layOut(int stage) {
  const int thisHour = timeOfDay() / hour * hour;
  for (int i = 0; i < over; ++i) day.ends[i] = thisHour + hour * (i < stage ? i - stage : i - stage + 2);
}

// The comparison is strict, so in the very second of its end a stage still lasts.
int stage() {
  return static_cast<int>(std::ranges::count_if(day.ends, [now = timeOfDay()](int end) { return end < now; }));
}

// How many are still in.
int field() { return stage() <= sixteen ? 16 : 16 >> (stage() - sixteen); }

// A rank is turned into the first place that ends there: 3 gives place 11, 16 gives place 2. A
// rank that no place ends at, such as 5, falls through to the exception.
const Word arena("arena", [](Server&, std::istream& rest) {
  std::string word;
  int number = 0;
  rest >> word >> number;
  if (const auto* name = std::ranges::find(stageNames, word); name != std::end(stageNames))
    layOut(static_cast<int>(name - stageNames));
  else if (word == "soon" && stage() < over)
    day.ends[stage()] = timeOfDay() + number;
  else if (const auto* rank = std::ranges::find(finalRanks, number); word == "rank" && rank != finalRanks.end())
    day.ownPlace = static_cast<int>(rank - finalRanks.begin()) + 1;
  else if (word == "empty")
    day.isEmpty = true;
  else if (word == "lose")
    day.loses = true;
  else if (word == "status")
    day.status = number;
  else
    throw std::invalid_argument(word);
});

const Rival& rivalAt(int place) { return rivals().at(place - 1); }

RaceInfo recordOf(const Rival& rival, int ranking) {
  RaceInfo info;
  info.set_userid(rival.id);
  info.set_nickname(rival.name);
  info.set_headimg(rival.head);
  info.set_star(rival.leader.curstar());
  info.set_lv(rival.level);
  info.set_ranking(ranking);
  return info;
}

RaceInfo holderOf(Player& player, int place) {
  const int rank = finalRanks.at(place - 1);
  // Whoever is still in shows the size of the field: with eight left, the later winner shows 8 and
  // those already out keep 16. The third shows 4 until the day is over, because his fight is
  // settled only with the last round.
  RaceInfo info = recordOf(rivalAt(place), std::max(stage() < over && rank == 3 ? 4 : rank, field()));
  // The player takes over the fate of his place: id, name, picture and level become his, the
  // ranking stays that of the place.
  if (place == day.ownPlace) {
    const PlayerValue& value = belongingsOf(player).value;
    info.set_userid(player.id);
    info.set_nickname(value.nickname());
    info.set_headimg(value.image());
    info.set_lv(value.level());
  } else if (stage() <= signUp && std::ranges::count(freePlaces, place)) {
    info.Clear();
  }
  // Set after the Clear, so that an empty place still tells its number.
  info.set_positionno(place);
  return info;
}

void addTimes(RaceResponse& answer) {
  answer.set_curtime(timeOfDay());
  answer.set_starttime(day.ends[closed]);
  answer.set_endtime(day.ends[signUp]);
  // A stage starts when the one before it ends, so the start of the eight is the end of the
  // sixteen.
  answer.set_starttime8(day.ends[sixteen]);
  answer.set_starttime4(day.ends[eight]);
  answer.set_starttime2(day.ends[four]);
  answer.set_starttime1(day.ends[two]);
}

void addCooldown(Player& player, RaceResponse& answer) {
  const Cooldown& wait = player.state<Cooldown>();
  answer.set_cdtime(static_cast<int>(std::max<int64_t>(wait.end - now(), 0)));
  answer.set_goldforcd(wait.price);
}

void addPlaces(Player& player, RaceResponse& answer) {
  for (int place = 1; place <= 16 && !day.isEmpty; ++place) *answer.add_raceinfolist() = holderOf(player, place);
}

const Answer info(cmd::arena, [](Player& player, const RaceRequest&, RaceResponse& answer) {
  addTimes(answer);
  addCooldown(player, answer);
  addPlaces(player, answer);
  answer.set_awarddesclist(
      "元宝500、银币100000、称号“武状元”|元宝300、银币60000|元宝200、银币40000|元宝100、银币30000|"
      "元宝50、银币20000|元宝20、银币10000|银币5000");
});

// Tells the outcome as a Status; only fought brings a fight in the answer. A preset status goes
// before all other checks and leaves place and cool-down untouched.
int challenge(Player& player, int place, RaceResponse& answer) {
  Cooldown& wait = player.state<Cooldown>();
  if (day.status) return *std::exchange(day.status, {});
  if (stage() != signUp) return tooLate;
  if (day.ownPlace) return qualified;
  if (wait.end > now()) return coolingDown;
  *answer.mutable_fight() = duel(player, rivalAt(place), !std::exchange(day.loses, false));
  if (answer.fight().iswin()) day.ownPlace = place;
  // The wait begins after a win as well as after a loss.
  wait.end = now() + cooldown;
  return fought;
}

const Answer fight(cmd::arenaFight, [](Player& player, const RaceRequest& asked, RaceResponse& answer) {
  if (asked.positionno() < 1 || asked.positionno() > 16) throw Refusal{"没有这个位置"};
  answer.set_status(challenge(player, asked.positionno(), answer));
  addCooldown(player, answer);
  addPlaces(player, answer);
});

const Answer skip(cmd::endArenaCooldown, [](Player& player, const RaceRequest&, RaceResponse& answer) {
  Cooldown& wait = player.state<Cooldown>();
  if (day.status) return answer.set_status(*std::exchange(day.status, {}));
  if (wait.end <= now()) return answer.set_status(cooledDown);
  SimplePlayerValue changes;
  if (!pay(belongingsOf(player), wait.price, changes)) throw Refusal{"元宝不足"};
  // An end of 0 means no wait. Each skip makes the next dearer by 10: 10, 20, 30.
  wait = {0, wait.price + firstPrice};
  addCooldown(player, answer);
});

// --- The knock-out

struct Battle {
  int round, winner, loser;  // by place
};

// Gives the place, counted from 1, with the best final rank among count places; first counts from
// 0. bestOf(4, 4) sees 16, 4, 8 and 16 and gives place 6.
int bestOf(int first, int count) {
  const auto* from = finalRanks.begin() + first;
  return static_cast<int>(std::min_element(from, from + count) - finalRanks.begin()) + 1;
}

// Those that have been fought. A round is named after how many it leaves.
std::vector<Battle> battles() {
  std::vector<Battle> all;
  std::vector<int> semiFinalLosers;
  // Runs only through rounds already fought: with four left these are 8 and 4, with sixteen none.
  // The field is at least 1, so the loop ends when round becomes 0.
  for (int round = 8; round >= field() && !day.isEmpty; round /= 2) {
    const int side = 8 / round;  // places from which one fighter has come
    for (int first = 0; first < 16; first += 2 * side) {
      // In round 4 the first fight has side 2: place 1 comes from the first pair, place 4 from the
      // second, and place 1 wins.
      const int one = bestOf(first, side), other = bestOf(first + side, side), winner = bestOf(first, 2 * side);
      // The sum less the winner leaves the loser, whichever of the two he was.
      all.push_back({round, winner, one + other - winner});
      if (round == 2) semiFinalLosers.push_back(all.back().loser);
    }
    // The losers of round 2 are places 6 and 11, in that order, and finalRanks puts 11 third, so
    // the second one wins here. If the table changes, this order has to agree with it.
    if (round == 1) all.push_back({3, semiFinalLosers[1], semiFinalLosers[0]});
  }
  return all;
}

const Answer replays(cmd::arenaBattles, [](Player& player, const RaceRequest&, RaceResponse& answer) {
  addTimes(answer);
  for (const Battle& battle : battles()) {
    RaceInfo& entry = *answer.add_raceinfolist() = holderOf(player, battle.winner);
    const RaceInfo loser = holderOf(player, battle.loser);
    // Replaces the rank by the round; replay finds the battle again by this number and the
    // winner's id.
    entry.set_ranking(battle.round);
    entry.set_enemyuserid(loser.userid());
    entry.set_enemynickname(loser.nickname());
  }
});

const Answer replay(cmd::replayArenaBattle, [](Player& player, const RaceRequest& asked, RaceResponse& answer) {
  for (const Battle& battle : battles()) {
    // The round is needed besides the id, since one fighter can win in several rounds.
    if (battle.round != asked.ranking() || holderOf(player, battle.winner).userid() != asked.userid()) continue;
    *answer.mutable_fight() = battle.winner == day.ownPlace ? duel(player, rivalAt(battle.loser), true)
                              : battle.loser == day.ownPlace
                                  ? duel(player, rivalAt(battle.winner), false)
                                  : duel(rivalAt(battle.winner), rivalAt(battle.loser), true);
    return;
  }
  throw Refusal{"没有这场比赛的录像"};
});

const Answer rankings(cmd::arenaRankings, [](Player& player, const RaceRequest&, RaceResponse& answer) {
  if (day.isEmpty) return;
  for (int place = 1; place <= 16; ++place)
    if (stage() == over && finalRanks[place - 1] <= 3) *answer.add_todaylist() = holderOf(player, place);
  // Reads rivals up to index 23; with fewer than 24 of them at() throws.
  for (int rank = 1; rank <= 3; ++rank) {
    *answer.add_yesterdaylist() = recordOf(rivals().at(16 + rank), rank);
    *answer.add_beforeyesterdaylist() = recordOf(rivals().at(20 + rank), rank);
  }
});

}  // namespace
}  // namespace server
