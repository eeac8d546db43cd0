// The ranking ladder: a win against a better place exchanges the two. Its words, for players who are logged in:
//   ladder unranked   he has no place yet
//   ladder empty      nobody has
//   ladder spent      he has made all of today's challenges
//   ladder award      the day's reward is waiting
//   ladder lose       he loses the next battle; otherwise he wins it
#include <stdexcept>

#include "protos/Rank.pb.h"
#include "server/Rewards.h"
#include "server/Rivals.h"

namespace server {
namespace {

constexpr int challengesADay = 10;
// Rivals stand in places under their own ids, which rivalOf looks up; self and bandits aren't
// rivals and must be told apart before that call.
constexpr int self = -1, bandits = 0, attacker = 212, banditChief = 30004;  // who holds a place, beside the rivals
constexpr const char* reward = "8-0-20000|9-0-20";

// Maps a place to its holder, best place first. Only places in the map can be challenged; the gaps
// are simply not there. challenges counts those already made today.
struct Ladder {
  std::map<int, int> places{{1, 201},       {2, 202},  {3, 203},   {20, bandits},
                            {24, attacker}, {27, 220}, {28, self}, {29, 230}};
  int challenges = 3;
  bool hasAward = false, loses = false;

  int ownPlace() const {
    for (const auto& [place, holder] : places)
      if (holder == self) return place;
    // 0 stands for unranked, which is unambiguous because places start at 1.
    return 0;
  }
};

const Word word("ladder", [](Server& server, std::istream& rest) {
  static const std::map<std::string, void (*)(Ladder&)> effects{
      {"unranked", [](Ladder& ladder) { ladder.places.erase(ladder.ownPlace()); }},
      {"empty", [](Ladder& ladder) { ladder.places.clear(); }},
      {"spent", [](Ladder& ladder) { ladder.challenges = challengesADay; }},
      {"award", [](Ladder& ladder) { ladder.hasAward = true; }},
      {"lose", [](Ladder& ladder) { ladder.loses = true; }}};
  std::string what;
  rest >> what;
  // Checked ahead of the loop, so a wrong word is reported even when nobody is logged in.
  if (!effects.contains(what)) throw std::invalid_argument(what);
  for (Player& player : server.players()) effects.at(what)(player.state<Ladder>());
});

void describe(RankInfo& entry, int id, const std::string& name, int level, const CardGeneral& leader) {
  enum { npc = 1, player };
  entry.set_userid(id);
  entry.set_nickname(name);
  entry.set_lv(level);
  entry.set_type(id == bandits ? npc : player);
  *entry.add_generallist() = leader;
}

const Answer list(cmd::ladder, [](Player& player, const RankRequest&, RankResponse& answer) {
  enum { challenge, fightBack, outOfReach };
  const Ladder& ladder = player.state<Ladder>();
  const Belongings& own = belongingsOf(player);
  answer.set_rankvalue(ladder.ownPlace());
  answer.set_curtime(ladder.challenges);
  answer.set_maxtime(challengesADay);
  answer.set_candoaward(ladder.hasAward);
  for (const auto& [place, holder] : ladder.places) {
    RankInfo& entry = *answer.add_ranklist();
    entry.set_rankvalue(place);
    // The first place wins over the other cases. At the start, place 24 gets fightBack and the
    // rest below the first get challenge.
    entry.set_fighttype(place == 1 ? outOfReach : holder == attacker ? fightBack : challenge);
    CardGeneral leader;
    if (holder == self) {
      // Without a team the leader remains an empty card.
      if (own.teams.teams_size()) leader = own.teams.teams(0).general();
      describe(entry, player.id, own.value.nickname(), own.value.level(), leader);
    } else if (holder == bandits) {
      leader.set_cardtypeid(banditChief);
      describe(entry, bandits, "黑风寨", 15, leader);
    } else {
      const Rival& rival = rivalOf(holder);
      describe(entry, rival.id, rival.name, rival.level, rival.leader);
    }
  }
});

const Answer fight(cmd::ladderFight, [](Player& player, const RankRequest& asked, RankResponse& answer) {
  Ladder& ladder = player.state<Ladder>();
  const int place = asked.rankvalue(), ownPlace = ladder.ownPlace();
  // Tested before places[place] is read, since operator[] would add a missing place to the map.
  // Both refusals come before the battle, so they use up neither a challenge nor a loss asked for
  // by "ladder lose".
  if (!ladder.places.contains(place) || place == ownPlace) throw Refusal{"对手的排名已经变化"};
  if (ladder.challenges >= challengesADay) throw Refusal{"今日挑战次数已用完"};
  const int holder = ladder.places[place];
  // The exchange clears the wish at once, so it holds for one battle.
  const bool wins = !std::exchange(ladder.loses, false);
  const Belongings& own = belongingsOf(player);
  *answer.mutable_fight() = holder == bandits
                                ? battle(armyOf(own, own.teams.curteam()), armyOf("30004|30004|30001", wins ? 1 : 200))
                                : duel(player, rivalOf(holder), wins);
  // Defeats count as well. From the initial 3 it takes seven battles to reach 10, and that last
  // one makes the reward available.
  if (++ladder.challenges == challengesADay) ladder.hasAward = true;
  // A lower number is a better place. From 28, beating place 20 puts the player there and the
  // bandits at 28; beating 29 moves nobody. An unranked player has no place to give in exchange,
  // so the beaten holder drops out of the map.
  if (answer.fight().iswin() && (!ownPlace || place < ownPlace)) {
    ladder.places[place] = self;
    if (ownPlace) ladder.places[ownPlace] = holder;
  }
  answer.set_rankvalue(ladder.ownPlace());
});

const Answer award(cmd::ladderAward, [](Player& player, const RankRequest&, RankResponse& answer) {
  // Reading and clearing the flag in one step makes a second request fail until the reward is
  // earned again.
  if (!std::exchange(player.state<Ladder>().hasAward, false)) throw Refusal{"奖励已经领取", 2};
  answer.mutable_dropboxinfo()->set_awardlist(reward);
  grant(belongingsOf(player), reward, *answer.mutable_simpleplayervalue());
});

}  // namespace
}  // namespace server
