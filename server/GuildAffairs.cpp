// A guild's internal affairs, donations and upgrades. Its level and figures are set by the word "guild".
#include <algorithm>

#include "server/Guild.h"

namespace server {
namespace {

// Answers the guild commands for running affairs, donating and upgrading. Fixed tables say what an
// affair or donation costs and yields; a request names a row by id, and the message that shows the
// row to the player is also where his reward is read from. Level, fund and build value live in
// Guild, while uses left and the donation count live in Chores. The commands that change something
// check first, then alter the state, and build the reply last through describeAffairs, so that it
// shows the new figures.
constexpr int64_t firstId = 6'000'000'000;
constexpr int coolDown = 600, donationsADay = 2;

// A row's place is its identity: index i goes out as id i + 1, picks the picture, scales the
// rewards and finds the state in Chores. Inserting a row in the middle would shift all of these
// for the rows after it.
constexpr struct {
  const char* name;
  int level, uses, cooling;  // the guild level that opens it; how things stand at first
} affairs[] = {{"修筑城墙", 1, 3, 0}, {"屯田", 1, 1, 0},     {"操练兵马", 1, 2, 90}, {"兴办学堂", 1, 0, 0},
               {"牧养战马", 2, 3, 0}, {"打造兵器", 3, 3, 0}, {"疏通河道", 1, 2, 0},  {"开垦荒地", 2, 2, 0},
               {"巡视城防", 4, 2, 0}, {"编修方志", 1, 2, 0}, {"训练骑兵", 5, 1, 0}};

constexpr int inSilver = 1, inGold = 2;
// The type says which purse pays; gain is the single figure from which donationNumber derives all
// four rewards.
constexpr struct {
  int type, price, gain;
} donations[] = {{inSilver, 20000, 20}, {inGold, 100, 100}, {inGold, 2000, 2400}};

struct Chores {
  Chores() {
    for (const auto& affair : affairs) state.push_back({affair.uses, now() + affair.cooling});
  }
  struct State {
    int uses;
    // An absolute time, so nothing has to count down; affairNumber turns it into the seconds left.
    int64_t readyAt;
  };
  // Must stay as long as the affairs table and in its order, since affairNumber indexes it
  // directly.
  std::vector<State> state;  // by affair
  int donated = 0;
};

// Prices the step from the present level: at level 3 it offers level 4 for 3000 of the fund, shows
// a build value of 1500 and allows five more members.
ArmyGroupUpgrade nextLevelOf(Guild& guild) {
  ArmyGroupUpgrade next;
  next.set_level(guild.figures().levelvalue() + 1);
  next.set_membernums(guild.figures().totalnums() + 5);
  next.set_upgradebuildvalue(guild.figures().levelvalue() * 500);
  next.set_upgradearmypayvalue(guild.figures().levelvalue() * 1000);
  // The field holds one id, so the last matching row stands: for level 2 the rows with ids 5 and 8
  // match and 8 is sent. Without a match it stays unset.
  for (int i = 0; i < std::ssize(affairs); ++i)
    if (affairs[i].level == next.level()) next.set_openinternalid(i + 1);
  return next;
}

// Expects an index already checked. For i = 2 the id is 3, the picture ends in 03.png, and the
// rewards are 12 reputation, 70 pay and 30 build value.
ArmyGroupInternal affairNumber(Player& player, int i) {
  const auto& [uses, readyAt] = player.state<Chores>().state[i];
  ArmyGroupInternal affair;
  affair.set_id(i + 1);
  affair.set_name(affairs[i].name);
  affair.set_iconname("Army/NWG_ui_icon_" + std::string(i < 9 ? "0" : "") + std::to_string(i + 1) + ".png");
  affair.set_openlevel(affairs[i].level);
  affair.set_isopen(player.state<Guild>().figures().levelvalue() >= affairs[i].level);
  affair.set_limitcount(uses);
  affair.set_freezetime(std::max<int64_t>(readyAt - now(), 0));
  affair.set_addreputation(10 + i);
  affair.set_addpayvalue(50 + 10 * i);
  affair.set_addbuildvalue(20 + 5 * i);
  return affair;
}

// Gold donation i = 1 has a gain of 100, which makes 100 build value and 500 fund for the guild,
// 50 reputation and 200 pay for the player.
ArmyGroupDonate donationNumber(int i) {
  ArmyGroupDonate donation;
  donation.set_id(firstId + i);
  donation.set_donatetype(donations[i].type);
  donation.set_donatevalue(donations[i].price);
  donation.mutable_armygroupproperty()->set_armybuildvalue(donations[i].gain);
  donation.mutable_armygroupproperty()->set_armyfundvalue(donations[i].gain * 5);
  donation.mutable_personalproperty()->set_personalreputationvalue(donations[i].gain / 2);
  donation.mutable_personalproperty()->set_personalpayvalue(donations[i].gain * 2);
  return donation;
}

void describeAffairs(Player& player, Guild& guild, const ArmyGroupRequest&, ArmyGroupResponse& answer) {
  describeGuild(player, answer);
  for (int i = 0; i < std::ssize(affairs) && !guild.barren; ++i)
    *answer.add_armygroupinternals() = affairNumber(player, i);
  if (guild.figures().levelvalue() < guild.figures().maxlevel())
    *answer.mutable_armygroupupgrade() = nextLevelOf(guild);
  answer.set_donatelimitperday(donationsADay);
  answer.set_isbelimitfordonate(player.state<Chores>().donated >= donationsADay);
}
const GuildAnswer listing(cmd::guildAffairs, describeAffairs);

void enrich(Guild& guild, int buildValue, int fund) {
  guild.figures().set_armybuildvalue(guild.figures().armybuildvalue() + buildValue);
  guild.figures().set_armyfundvalue(guild.figures().armyfundvalue() + fund);
}

const GuildAnswer doing(cmd::doAffair, [](Player& player, Guild& guild, auto& asked, auto& answer) {
  // Ids start at 1, and the check has to precede affairNumber, which would read outside the table.
  if (asked.internalid() < 1 || asked.internalid() > std::ssize(affairs)) throw GuildRefusal{"没有这项内务"};
  const int i = static_cast<int>(asked.internalid()) - 1;
  // A copy taken before the state changes, so limitcount below is still the old number: 3 uses
  // become 2.
  const ArmyGroupInternal affair = affairNumber(player, i);
  if (!affair.isopen() || affair.limitcount() < 1) throw GuildRefusal{"现在不能进行这项内务"};
  player.state<Chores>().state[i] = {affair.limitcount() - 1, now() + coolDown};
  honour(player, affair.addreputation(), affair.addpayvalue());
  enrich(guild, affair.addbuildvalue(), 0);
  describeAffairs(player, guild, asked, answer);
});

const GuildAnswer offering(cmd::donations, [](Player&, Guild& guild, auto&, auto& answer) {
  for (int i = 0; i < std::ssize(donations) && !guild.barren; ++i) *answer.add_armygroupdonates() = donationNumber(i);
});

const GuildAnswer donating(cmd::donate, [](Player& player, Guild& guild, auto& asked, auto& answer) {
  // The ids are too large for an int, so the first one is subtracted before the cast.
  if (asked.donateid() < firstId || asked.donateid() >= firstId + std::ssize(donations))
    throw GuildRefusal{"没有这项捐献"};
  const ArmyGroupDonate donation = donationNumber(static_cast<int>(asked.donateid() - firstId));
  PlayerValue& value = belongingsOf(player).value;
  // Worked out before anything is touched: 1500 gold against a price of 2000 gives -500, and the
  // refusal costs the player nothing.
  const int left = (donation.donatetype() == inGold ? value.gold() : value.coin()) - donation.donatevalue();
  if (left < 0) throw GuildRefusal{"元宝或银币不足"};
  donation.donatetype() == inGold ? value.set_gold(left) : value.set_coin(left);
  ++player.state<Chores>().donated;
  honour(player, donation.personalproperty().personalreputationvalue(), donation.personalproperty().personalpayvalue());
  enrich(guild, donation.armygroupproperty().armybuildvalue(), donation.armygroupproperty().armyfundvalue());
  describeAffairs(player, guild, asked, answer);
});

const GuildAnswer upgrading(cmd::upgradeGuild, [](Player& player, Guild& guild, auto& asked, auto& answer) {
  // Held as a copy, so the price and the new level belong to the same step even as the figures
  // change. From level 2 with a fund of 2500, 2000 is taken and 500 remains.
  const ArmyGroupUpgrade next = nextLevelOf(guild);
  if (guild.post < deputyPost) throw GuildRefusal{"只有军团长和副军团长可以升级军团"};
  if (guild.figures().armyfundvalue() < next.upgradearmypayvalue()) throw GuildRefusal{"军费不足"};
  enrich(guild, 0, -next.upgradearmypayvalue());
  guild.figures().set_levelvalue(next.level());
  guild.figures().set_totalnums(next.membernums());
  describeAffairs(player, guild, asked, answer);
});

}  // namespace
}  // namespace server
