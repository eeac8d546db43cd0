// Rewards of achievements.
#include <algorithm>

#include "protos/Activity.pb.h"
#include "server/Belongings.h"

namespace server {
namespace {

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

const Answer collect(cmd::collectAchievement, [](Player& player, const ActivityRequest& asked, ActivityResponse&) {
  UserAchieve& achieve = achievementsOf(player);
  if (std::ranges::count(achieve.acidlist(), asked.acid())) throw Refusal{"奖励已经领取"};
  achieve.add_acidlist(asked.acid());
});

}  // namespace
}  // namespace server
