// The sample server's battles: they add up, end, and can be watched.
#include <gmock/gmock.h>

#include <cstdlib>
#include <map>

#include "engine/Files.h"
#include "server/Battle.h"

namespace {

using Place = std::array<int, 3>;  // side, line, place
// Rounds carry members of their own, so this key ties them to those in the member list.
Place placeOf(const Member& member) { return {member.isattacker(), member.x(), member.y()}; }

TEST(BattleTest, AddsUp) {
  engine::files::setPackagePath(std::getenv("GAME_PACKAGE"));
  const server::Army generals = server::armyOf("1003|2003|1005|1008|3012", 20),
                     others = server::armyOf("30002|30011|30003|4005|30016", 24);
  // Summed over all forty fights, since a single one needn't contain everything.
  int wins = 0, deaths = 0, skills = 0, evasions = 0, healings = 0, buffs = 0;
  for (unsigned seed = 0; seed < 40; ++seed) {
    const Fight fight = server::battle(generals, others, seed);
    std::map<Place, int> life;
    for (const Member& member : fight.memberlist()) life[placeOf(member)] = member.life();
    // Two armies of five make ten keys; fewer would mean that two members share a place.
    ASSERT_EQ(life.size(), 10u);
    for (const Round& round : fight.roundlist()) {
      ASSERT_GT(life[placeOf(round.attacker())], 0) << "the fallen don't strike";
      ASSERT_GT(round.defenderlist_size(), 0);
      skills += round.attacker().skillid() != 0;
      for (const Member& target : round.defenderlist()) {
        int& left = life[placeOf(target)];
        ASSERT_GT(left, 0) << "nobody strikes the fallen";
        // Damage is signed: -80 on a life of 50 leaves 0, and +30 leaves 80. Nothing caps it
        // above, so a healing has to report just what it added.
        left = std::max(left + target.damage(), 0);
        ASSERT_EQ(left, target.life());
        ASSERT_EQ(left == 0, target.isdead() == -1);
        deaths += left == 0;
        evasions += target.cursatus() == 1;
        healings += target.damage() > 0;
        buffs += target.buffstatus() != 0;
      }
    }
    const auto anyLives = [&](int side) {
      return std::ranges::any_of(life, [side](const auto& one) { return one.first[0] == side && one.second > 0; });
    };
    // Side 0 is the one that doesn't attack; the fight is won exactly when nobody there has life
    // left.
    EXPECT_EQ(fight.iswin(), !anyLives(0));
    wins += fight.iswin();
  }
  // A zero here would mean that a kind of event never came up, and that the checks above said
  // nothing about it.
  EXPECT_THAT((std::vector{wins, 40 - wins, deaths, skills, evasions, healings, buffs}), testing::Each(testing::Gt(0)));
}

TEST(BattleTest, AnArmyMayBeMissing) {
  EXPECT_EQ(server::battle({}, server::armyOf("30001", 1)).iswin(), 0);
  EXPECT_EQ(server::battle(server::armyOf("30001", 1), {}).iswin(), 1);
}

}  // namespace
