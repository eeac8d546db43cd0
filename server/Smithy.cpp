// Rock, scissors, paper at the smithy.
//   smithy win, smithy draw, smithy lose   how bouts end from now on; at first they are won
//   smithy refuse                          the next one is not played
//   smithy 19                              everybody has played so many today
#include <algorithm>
#include <map>

#include "protos/Guess.pb.h"
#include "server/Rewards.h"

namespace server {
namespace {

// Only a bout's choice is compared with sureWin; it is no tier. silverBouts also goes out as the
// limit in each row of the list.
constexpr int silverBouts = 20, sureWin = 4;
enum Coin { gold = 1, silver = 2 };
// The values run without a gap from -1, so that result - lost gives 0, 1 or 2 as the index into a
// tier's prizes.
enum Outcome { lost = -1, drawn = 0, won = 1 };
constexpr struct Tier {
  int id, vip, silver, gold, sureWinGold;
  int prizes[3];  // lost, drawn, won
} tiers[] = {
    {11, 0, 200, 2, 10, {15, 20, 40}}, {12, 0, 1000, 5, 20, {40, 60, 120}}, {13, 3, 5000, 12, 50, {120, 180, 360}}};

struct Bouts {
  int today = 0;
  // today counts the bouts already played: at 19 the twentieth still costs silver, at 20 the next
  // one costs gold.
  Coin coin() const { return today < silverBouts ? silver : gold; }
  int priceOf(const Tier& tier) const { return coin() == silver ? tier.silver : tier.gold; }
};
Outcome outcome = won;
bool refusesNext = false;

// Whatever is neither refuse nor an outcome is read as a number, and std::stoi throws if it isn't
// one.
const Word smithy("smithy", [](Server& server, std::istream& rest) {
  static const std::map<std::string, Outcome> outcomes{{"lose", lost}, {"draw", drawn}, {"win", won}};
  std::string word;
  rest >> word;
  if (word == "refuse")
    refusesNext = true;
  else if (outcomes.contains(word))
    outcome = outcomes.at(word);
  else
    for (Player& player : server.players()) player.state<Bouts>().today = std::stoi(word);
});

// Why not, if it can't be played.
const char* play(Player& player, const GuessRequest& asked, GuessResponse& answer) {
  const Tier* tier = std::ranges::find(tiers, asked.reqguessid(), &Tier::id);
  PlayerValue& value = belongingsOf(player).value;
  // The exchange stands first, so a refusal is used up even when the tier is unknown. After this
  // line tier can be dereferenced.
  if (std::exchange(refusesNext, false) || tier == std::end(tiers)) return "铁匠正忙，请稍后再来";

  Bouts& bouts = player.state<Bouts>();
  const bool isSure = asked.reqguesschoose() == sureWin;
  const int price = bouts.priceOf(*tier);
  // Both balances are worked out before anything is written, so a refusal costs nothing. A sure
  // win at tier 12 takes 1000 silver and 20 gold while silver is the coin, later 5 + 20 = 25 gold.
  const int silverLeft = value.coin() - (bouts.coin() == silver ? price : 0);
  const int goldLeft = value.gold() - (bouts.coin() == gold ? price : 0) - (isSure ? tier->sureWinGold : 0);
  if (silverLeft < 0 || goldLeft < 0) return "钱不够";

  const Outcome result = isSure ? won : outcome;
  answer.set_guessresult(std::to_string(result));
  answer.set_guesscostmoneytype(std::to_string(bouts.coin()));
  answer.set_guesscost(price);
  answer.set_guessprize(tier->prizes[result - lost]);
  value.set_coin(silverLeft);
  value.set_gold(goldLeft);
  value.set_refinevalue(value.refinevalue() + answer.guessprize());
  // Counted last, because coin() and priceOf() depend on it and the answer has to tell what this
  // bout cost.
  ++bouts.today;
  return nullptr;
}

const Answer guess(cmd::smithy, [](Player& player, const GuessRequest& asked, GuessResponse& answer) {
  answer.set_reqaction(asked.reqaction());
  answer.set_reqguessid(asked.reqguessid());
  answer.set_reqguesschoose(asked.reqguesschoose());
  // Action 0 only asks for the list; any other plays first, so the count and the prices below
  // already are those for the next bout.
  const char* refusal = asked.reqaction() == 0 ? nullptr : play(player, asked, answer);
  const Bouts& bouts = player.state<Bouts>();
  answer.set_errorcode(refusal ? "1" : "0");
  answer.set_guesstimes(std::to_string(bouts.today));
  if (refusal) return answer.set_errormsg(refusal);

  for (const Tier& tier : tiers) {
    GuessConf& row = *answer.add_guessconflist();
    row.set_guessid(tier.id);
    // The row is already in the list, so the types are 1, 2 and 3.
    row.set_guesstype(answer.guessconflist_size());
    row.set_guessvip(tier.vip);
    row.set_guesswincost(tier.sureWinGold);
    row.set_guesscostmoneytype(bouts.coin());
    row.set_guesscost(bouts.priceOf(tier));
    row.set_guessprize1(tier.prizes[0]);
    row.set_guessprize2(tier.prizes[1]);
    row.set_guessprize3(tier.prizes[2]);
    row.set_firstingot(0);
    row.set_guesslimit(silverBouts);
  }
});

}  // namespace
}  // namespace server
