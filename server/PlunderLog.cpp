// Attacks by other players, and the player's answers to them.
//   plunder none     nobody has attacked
//   plunder poor     the next opponents have no chips
//   plunder truce    the next fight is refused, for the opponent's truce
//   plunder often    this opponent was attacked too often today
//   plunder lose     the player loses the next fight; otherwise he wins it
#include "server/PlunderLog.h"

#include <algorithm>
#include <set>
#include <stdexcept>

#include "protos/pattern.pb.h"
#include "server/Battle.h"
#include "server/Rewards.h"
#include "server/Tables.h"

namespace server {
namespace {

constexpr int minute = 60, hour = 60 * minute, day = 24 * hour;
struct Attack {
  const char *name, *picture;
  // The age is in seconds and taken from the time of each request, so the attacks seem equally old
  // whenever the log is opened.
  int level, chip, type, status, age;
  bool canBeAnswered;
};
constexpr Attack attacks[] = {
    {"曹孟德", "f2001.png", 18, 1021, 1, 1, 12 * minute, true}, {"夏侯惇", "f2005.png", 15, 1011, 1, 2, 2 * hour, true},
    {"孙仲谋", "f3001.png", 21, 1031, 1, 3, 9 * hour, false},   {"曹孟德", "f2001.png", 18, 1022, 2, 1, 1 * day, false},
    {"许仲康", "f2004.png", 13, 1012, 2, 2, 3 * day, false},
};
struct Answers {
  std::set<int> given;  // to attacks, by id
};
// Shared by all players. "none" is only looked up and stays; the other words are used up by the
// first request that takes them.
std::set<std::string> words;  // what holds

// True once for each time the word was given, since the test removes it.
bool take(const char* word) { return words.erase(word) > 0; }

const Word plunder("plunder", [](Server&, std::istream& rest) {
  static const std::set<std::string> known{"none", "poor", "truce", "often", "lose"};
  std::string word;
  rest >> word;
  // An unknown word is refused here, as in the set it would wait without any effect.
  if (!known.contains(word)) throw std::invalid_argument(word);
  words.insert(word);
});

const Answer log(cmd::plunderLog, [](Player& player, const PatternRequest&, PatternResponse& answer) {
  if (words.contains("none")) return;
  for (const Attack& attack : attacks) {
    PlunderLog& entry = *answer.add_plunderlog();
    // Counts from 1 in the order of the table. The ids in Answers rely on this order being the
    // same for each request.
    entry.set_plogid(answer.plunderlog_size());
    // Made from the level, so both attacks by the same name at level 18 come from user 318.
    entry.set_userid(300 + attack.level);
    entry.set_playername(attack.name);
    entry.set_headimg(attack.picture);
    entry.set_lv(attack.level);
    entry.set_chipid(attack.chip);
    entry.set_type(attack.type);
    entry.set_status(attack.status);
    entry.set_optime(now() - attack.age);
    // An attack can be answered while the table allows it and the player has not yet won against
    // it.
    entry.set_isbeatback(attack.canBeAnswered && !player.state<Answers>().given.contains(entry.plogid()));
  }
});

const Answer chips(cmd::chips, [](Player& player, const PatternRequest&, PatternResponse& answer) {
  if (take("poor")) return;
  for (const auto& [id, amount] : belongingsOf(player).chips) {
    Chip& chip = *answer.add_chips();
    chip.set_chipid(id);
    chip.set_amount(amount);
  }
});

const Answer canGrab(cmd::canGrab, [](Player&, const PatternRequest&, PatternResponse& answer) {
  answer.set_isinlimit(!take("often"));
});

// What winning back a chip and silver have in common. raid decides whether a fight happens at all;
// the opponent's army differs only in its second argument, 1 for a win and 200 for a defeat.
void fight(Player& player, const PatternRequest& asked, PatternResponse& answer) {
  const Belongings& own = belongingsOf(player);
  raid(player, answer, [&](bool wins) {
    return battle(armyOf(own, own.value.curteam()), armyOf("30004|30004|30001", wins ? 1 : 200));
  });
  // Refused for a truce or lack of courage: raid has already put the reason into the answer.
  if (!answer.has_fight()) return;
  // After a defeat the attack may be answered again; only a win is noted as given.
  answer.set_isbeatback(!answer.fight().iswin());
  if (answer.fight().iswin()) player.state<Answers>().given.insert(asked.plogid());
}

const Answer winBackChip(cmd::winBackChip, [](Player& player, const PatternRequest& asked, PatternResponse& answer) {
  fight(player, asked, answer);
  // The callers can ask for iswin even if there was no fight, because protobuf then reads a
  // default message. A chip not held before starts at 0 and becomes 1.
  if (answer.fight().iswin()) ++belongingsOf(player).chips[asked.chipid()];
});

const Answer winBackSilver(cmd::winBackSilver,
                           [](Player& player, const PatternRequest& asked, PatternResponse& answer) {
                             fight(player, asked, answer);
                             if (!answer.fight().iswin()) return;
                             // This amount and the one granted below have to agree; `changes` is
                             // thrown away, so the answer tells the gain by this field alone.
                             answer.set_backsilver(1200);
                             SimplePlayerValue changes;
                             grant(belongingsOf(player), "8-0-1200", changes);
                           });

}  // namespace

// The order matters: a truce is checked first and costs no courage, and "lose" is taken only when
// a fight really begins, so after a refusal it still waits for the next one.
void raid(Player& player, PatternResponse& answer, const std::function<Fight(bool wins)>& fight) {
  constexpr int opponentsTruce = 2;
  PlayerValue& value = belongingsOf(player).value;
  if (take("truce")) return answer.set_voidwarstatus(opponentsTruce);
  if (value.courage() < 1) return answer.set_status(1);
  *answer.mutable_fight() = fight(!take("lose"));
  value.set_courage(value.courage() - 1);
  // Comes after the payment: if courage was full before, this starts the interval in which it
  // grows back.
  recover(value);
  answer.set_rettype(answer.fight().iswin() ? raidWon : raidFailed);
}

}  // namespace server
