// The daily worship, and retiring a general.
//   worship 4   everybody has worshipped so many days in a row, and not yet today; the fifth day brings a reward
#include <stdexcept>

#include "protos/Activity.pb.h"
#include "server/Cards.h"
#include "server/Rewards.h"

namespace server {
namespace {

// Counts days of worship and pays a reward on the fifth, and exchanges a general for parting
// gifts. Both rewards go through `give`, which puts the same string into the answer and into the
// grant, so what is shown matches what is received. The count and the mark for today are kept per
// player in `Worship`.
constexpr int daysToReward = 5;
constexpr const char* worshipReward = "1-1005-1-1-5|8-0-5000";
constexpr const char* partingGifts = "6-1071-2|9-0-10|10-0-50|8-0-8000";

struct Worship {
  int days = 1;
  bool isDone = false;
};

const Word worship("worship", [](Server& server, std::istream& rest) {
  int days;
  if (!(rest >> days)) throw std::invalid_argument("worship");
  // Replaces the whole state, so isDone becomes false and he can worship again.
  for (Player& player : server.players()) player.state<Worship>() = {days};
});

void tell(Player& player, const ActivityRequest&, ActivityResponse& answer) {
  answer.set_visittimes(player.state<Worship>().days);
  answer.set_maxvisittimes(daysToReward);
  answer.set_isdonevisit(player.state<Worship>().isDone);
}

void give(Player& player, const char* rewards, ActivityResponse& answer) {
  answer.set_awardlist(rewards);
  grant(belongingsOf(player), rewards, *answer.mutable_simpleplayervalue());
}

const Answer state(cmd::worship, tell);

const Answer today(cmd::worshipToday, [](Player& player, const ActivityRequest& asked, ActivityResponse& answer) {
  // Bound by reference, so the changes below reach the stored state.
  auto& [days, isDone] = player.state<Worship>();
  if (std::exchange(isDone, true)) throw Refusal{"今天已经祭拜过了"};
  // Compared after raising: 4 becomes 5 and brings the reward, while 5 becoming 6 brings none.
  if (++days == daysToReward) give(player, worshipReward, answer);
  // Told last, so the answer has the new count and today's mark.
  tell(player, asked, answer);
});

const Answer retire(cmd::retireGeneral, [](Player& player, const ActivityRequest& asked, ActivityResponse& answer) {
  Belongings& belongings = belongingsOf(player);
  const CardGeneral& general = generalOf(belongings, asked.ugid());
  // He must be unused and have at least four stars. Both are read before the card is consumed,
  // after which `general` should not be used.
  if (general.state() != unused || general.curstar() < 4) throw Refusal{"这位将领不能卸甲归田"};
  consumeCard(belongings, asked.ugid());
  give(player, partingGifts, answer);
});

}  // namespace
}  // namespace server
