// The invasion: three campaigns a day and two for gold; every third wave is a boss, and two defeats end a campaign.
//   invasion lose 2   the next two battles are lost
//   invasion over     the running campaign has ended meanwhile
//   invasion used 3   so many campaigns are over today
//   invasion wave 6   the running campaign has come to that wave
#include <algorithm>
#include <stdexcept>

#include "protos/Activity.pb.h"
#include "server/Rewards.h"
#include "server/Rivals.h"
#include "server/Tables.h"

namespace server {
namespace {

constexpr int freeCampaigns = 3, campaignsForSale = 2, campaignPrice = 50;
constexpr int defeatsAllowed = 2, bossInterval = 3, silverAWave = 500;
constexpr int itemTable = 40, priceColumn = 9;
constexpr const char* bossReward = "6-1014-1|6-1072-2";

// The props that sweep can spend: each clears up to so many waves at once.
constexpr struct Tally {
  int id, waves;  // 0: up to the record
} tallies[] = {{1025, 1}, {1026, 3}, {1027, 0}};

// Indexed by wave % bossInterval, so the boss must stay first: waves 3, 6 and 9 give index 0.
constexpr struct {
  const char *name, *head, *troops;
} enemies[bossInterval] = {{"孟获", "f4007.png", "30006|4007|30006"},  // the boss
                           {"西凉铁骑", "f30006.png", "30006|30006"},
                           {"袁军弩手", "f30008.png", "30008|30006|30008"}};

// One player's state. Defeats add up over the whole campaign, since advance leaves them alone and
// only end clears them.
struct Invasion {
  int record = 4, used = 0, bought = 0;
  int wave = 0, defeats = 0;  // wave 0: no campaign runs
  int battlesToLose = 0;

  bool isBoss() const { return wave % bossInterval == 0; }
  // Paid for beaten waves only, and the current one isn't beaten yet: at wave 4 it is 3 * 500 =
  // 1500. Needs a running campaign, as wave 0 would give a negative sum.
  int silver() const { return (wave - 1) * silverAWave; }
  void advance(int waves) {
    wave += waves;
    // The record is the last wave beaten, hence one less than the wave now faced. A negative step,
    // as from the word "wave", never lowers it.
    record = std::max(record, wave - 1);
  }
  void end() {
    // A campaign counts when it ends, not when it starts, so one that is still running isn't in
    // used.
    ++used;
    wave = defeats = 0;
  }
};

const Word word("invasion", [](Server& server, std::istream& rest) {
  std::string what;
  // Stays 1 when the word comes without a number, so "invasion lose" loses one battle.
  int number = 1;
  rest >> what >> number;
  for (Player& player : server.players()) {
    Invasion& invasion = player.state<Invasion>();
    if (what == "lose")
      invasion.battlesToLose = number;
    else if (what == "over")
      invasion.end();
    else if (what == "used")
      invasion.used = number;
    else if (what == "wave")
      invasion.advance(number - invasion.wave);
    else
      throw std::invalid_argument("invasion");
  }
});

void tellDay(Player& player, Tower& tower) {
  const Invasion& invasion = player.state<Invasion>();
  tower.set_maxwintimes(invasion.record);
  tower.set_curbattletimes(invasion.used);
  // The most a day can have, bought or not; start checks against what has really been bought.
  tower.set_maxbattletimes(freeCampaigns + campaignsForSale);
  tower.set_maxlosetimes(defeatsAllowed);
  tower.set_isbattle(invasion.wave > 0);
  tower.set_canbuynum(campaignsForSale - invasion.bought);
  tower.set_canbuycost(campaignPrice);
  const auto& bag = belongingsOf(player).bag;
  for (const Tally& tally : tallies) {
    // A prop that the player doesn't own is still listed, with amount 0.
    const auto owned = std::ranges::find(bag, tally.id, &Item::icid);
    Item& item = *tower.add_itemlist();
    item.set_icid(tally.id);
    item.set_amount(owned == bag.end() ? 0 : owned->amount());
    item.set_costvalue(number(rowsOf(itemTable).at(tally.id), priceColumn));
    item.set_affectvalue(tally.waves);
  }
}

void tellWave(const Invasion& invasion, Tower& tower) {
  const auto& enemy = enemies[invasion.wave % bossInterval];
  tower.set_npcnum(invasion.wave);
  tower.set_npctype(invasion.isBoss() ? 2 : 1);
  tower.set_npcnickname(enemy.name);
  tower.set_npcheadimg(enemy.head);
  tower.set_bossinvervaltimes(bossInterval);
  tower.set_losetimes(invasion.defeats);
  tower.set_silver(invasion.silver());
  tower.set_silverforlose(invasion.silver() / 2);
  tower.set_needfight(1);
  // Wave 3 names three rivals, wave 6 two, wave 9 one; from wave 12 on the number is 0 or less and
  // the loop adds nobody.
  const int killers = invasion.isBoss() ? 4 - invasion.wave / bossInterval : 0;  // the later the boss, the fewer
  for (int i = 0; i < killers; ++i) tower.add_killerlist(rivals()[i].name);
}

// Null when none runs, which the answer then says.
Invasion* campaignOf(Player& player, ActivityResponse& answer) {
  Invasion& invasion = player.state<Invasion>();
  answer.set_needrefresh(invasion.wave == 0);
  return invasion.wave ? &invasion : nullptr;
}

// The caller works out the silver beforehand, because end resets the wave it depends on: half
// after the last defeat, all of it after a withdrawal.
void finish(Player& player, int silver, ActivityResponse& answer) {
  grant(belongingsOf(player), "8-0-" + std::to_string(silver), *answer.mutable_simpleplayervalue());
  player.state<Invasion>().end();
}

const Answer day(cmd::invasion, [](Player& player, const ActivityRequest&, ActivityResponse& answer) {
  tellDay(player, *answer.mutable_tower());
});

const Answer buy(cmd::buyInvasion, [](Player& player, const ActivityRequest&, ActivityResponse& answer) {
  Invasion& invasion = player.state<Invasion>();
  if (invasion.bought == campaignsForSale) throw Refusal{"今日购买次数已用完"};
  // Paying comes after the limit check and before the count, so a refusal for the limit costs
  // nothing and an unpaid campaign isn't counted.
  if (!pay(belongingsOf(player), campaignPrice, *answer.mutable_simpleplayervalue())) throw Refusal{"元宝不足"};
  ++invasion.bought;
});

const Answer start(cmd::startInvasion, [](Player& player, const ActivityRequest&, ActivityResponse& answer) {
  Invasion& invasion = player.state<Invasion>();
  // With nothing bought, used 2 still allows the third campaign; at 3 it takes a purchase, which
  // raises the limit to 4.
  if (invasion.used >= freeCampaigns + invasion.bought) throw Refusal{"今日出征次数已用完"};
  // A campaign that already runs is resumed at its wave instead of started anew.
  if (invasion.wave == 0) invasion.advance(1);
  tellWave(invasion, *answer.mutable_tower());
});

const Answer wave(cmd::currentWave, [](Player& player, const ActivityRequest&, ActivityResponse& answer) {
  if (const Invasion* invasion = campaignOf(player, answer)) tellWave(*invasion, *answer.mutable_tower());
});

const Answer fight(cmd::fightWave, [](Player& player, const ActivityRequest&, ActivityResponse& answer) {
  Invasion* invasion = campaignOf(player, answer);
  if (!invasion) return;
  Belongings& belongings = belongingsOf(player);
  const bool isHopeless = invasion->battlesToLose > 0;
  // Takes off 1 or 0, so the count stops at zero. The result itself isn't set here: the enemy's
  // army is made with 400 instead of 1, and the code below goes by iswin().
  invasion->battlesToLose -= isHopeless;
  *answer.mutable_fight() = battle(armyOf(belongings, belongings.teams.curteam()),
                                   armyOf(enemies[invasion->wave % bossInterval].troops, isHopeless ? 400 : 1));
  if (!answer.fight().iswin()) {
    // After the first defeat the wave stays the same and can be fought again; the second ends the
    // campaign.
    if (++invasion->defeats == defeatsAllowed) finish(player, invasion->silver() / 2, answer);
    return;
  }
  // Must come before advance, which moves on to the next wave and so changes what isBoss says.
  if (invasion->isBoss()) answer.set_awardlist(bossReward);
  grant(belongings, answer.awardlist(), *answer.mutable_simpleplayervalue());
  invasion->advance(1);
});

const Answer sweep(cmd::sweepWaves, [](Player& player, const ActivityRequest& asked, ActivityResponse& answer) {
  Invasion& invasion = player.state<Invasion>();
  // Counts the current wave and those up to the record: record 4 at wave 1 leaves 4. Sweeping thus
  // ends at wave 5 at most and can't raise the record.
  const int open = invasion.record + 1 - invasion.wave;
  if (invasion.wave == 0 || open <= 0) throw Refusal{"没有可以扫荡的叛军"};
  const Tally* tally = std::ranges::find(tallies, asked.itemid(), &Tally::id);
  // The prop is taken only once there is something to sweep and the id is known.
  if (tally == std::end(tallies) || !takeProp(belongingsOf(player), tally->id, 1)) throw Refusal{"虎符不足"};
  // A prop for 3 waves with only 1 open clears that one and is used up all the same. Four waves
  // earn "6-1013-4|11-0-40"; bosses among them bring no bossReward.
  const int waves = tally->waves ? std::min(tally->waves, open) : open;
  invasion.advance(waves);
  answer.mutable_tower()->set_awardlist("6-1013-" + std::to_string(waves) + "|11-0-" + std::to_string(10 * waves));
  grant(belongingsOf(player), answer.tower().awardlist(), *answer.mutable_simpleplayervalue());
});

const Answer withdraw(cmd::endInvasion, [](Player& player, const ActivityRequest&, ActivityResponse& answer) {
  if (const Invasion* invasion = campaignOf(player, answer)) finish(player, invasion->silver(), answer);
  // Told after finish, so that the answer already counts the ended campaign and shows none
  // running.
  tellDay(player, *answer.mutable_tower());
});

}  // namespace
}  // namespace server
