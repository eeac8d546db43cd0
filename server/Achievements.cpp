// Rewards of achievements.
#include <algorithm>

#include "protos/Activity.pb.h"
#include "server/Rewards.h"
#include "server/Tables.h"

namespace server {
namespace {

// Keeps each player's achievement record and pays a reward once. Both commands go through
// achievementsOf, which on each call takes the level from the belongings and sets the other
// figures to fixed values, while the ids of collected rewards stay in the state.
UserAchieve& achievementsOf(Player& player) {
  auto& achieve = player.state<UserAchieve>();
  achieve.set_lv(belongingsOf(player).value.level());
  achieve.set_donepackagenum(1);
  achieve.set_totalfee(1999);
  achieve.set_logindays(3);
  return achieve;
}

const Answer list(cmd::achievements, [](Player& player, const ActivityRequest&, ActivityResponse& answer) {
  *answer.mutable_userachieve() = achievementsOf(player);
});

const Answer collect(cmd::collectAchievement,
                     [](Player& player, const ActivityRequest& asked, ActivityResponse& answer) {
                       // The table searched by the achievement's id, and the column of its row
                       // that holds the rewards.
                       constexpr int rewardTable = 94, rewards = 4;
                       UserAchieve& achieve = achievementsOf(player);
                       if (std::ranges::count(achieve.acidlist(), asked.acid())) throw Refusal{"奖励已经领取"};
                       const auto row = rowsOf(rewardTable).find(asked.acid());
                       if (row == rowsOf(rewardTable).end()) throw Refusal{"没有这个成就"};
                       // Noted only after both checks, so an unknown id never enters the list.
                       achieve.add_acidlist(asked.acid());
                       grant(belongingsOf(player), row->second.at(rewards), *answer.mutable_simpleplayervalue());
                     });

}  // namespace
}  // namespace server
