// The campaign over its tables: steps, fights, rewards, copies, sweeps.
//   campaign 1 4 6   how far those have come who log in from now on and have played before: city, case, step
//   cooldown 60      seconds that a copy rests after a run
//   defeat           the next campaign fight is lost
#include <algorithm>
#include <map>
#include <sstream>
#include <stdexcept>

#include "protos/Mission.pb.h"
#include "protos/Msg.pb.h"
#include "server/Battle.h"
#include "server/Rewards.h"
#include "server/Tables.h"

namespace server {
namespace {

// Answers the requests for walking through cases and copies, fighting in them and sweeping them. A
// step in a case pays its energy in walk() and then has an event that follows from its number; if
// it meets an enemy, the status stays 0 until a fight is won, and until then no further step is
// paid. finish() moves the furthest case on, and openCase() reads it to decide what may be played.
// Copies have their own Mission with a count of runs and a cooldown, and pay energy after a
// victory instead of before. The handlers share the player's Campaign, which campaignOf() fills on
// first use.
constexpr int caseTable = 54, copyTable = 56, boxTable = 57;
// Columns: of the cities, the cases, the copies, the boxes
namespace city {
enum { needLevel = 8, cases = 10 };
}
namespace cases {
// Names without a number follow the one before them: no is 3, energy 8, exp 9, silver 10. A new
// name in between would shift them.
enum { city = 2, no, steps = 7, energy, exp, silver, bossTeam = 16, enemies = 22, drops = 27 };
}
namespace copies {
// Here energy is 9, exp 10 and team 14.
enum { needLevel = 5, runs = 8, energy, exp, steps = 13, team, drops = 19 };
}
namespace boxes {
enum { name = 2, imageType = 7, image = 9, about, rewards = 13 };
}
// The client gets these as numbers, so the order counts: nothing is 0, boss 5.
enum Event { nothing, experience, silver, drop, monster, boss };  // MissionResult.EventType
enum { energyShort = 1, runOut = 100 };                           // MissionResponse.Errorcode

struct Place {
  // Step 0 means that this case itself isn't begun: 2, 2, 0 leaves everything up to case 1 of city
  // 2 as played.
  int city = 2, no = 2, step = 0;
} start;
int rest = 600;
// Holds for one fight; fights() sets it back.
bool loses = false;

const Word campaign("campaign", [](Server&, std::istream& words) {
  if (!(words >> start.city >> start.no >> start.step)) throw std::invalid_argument("campaign");
});
const Word cooldown("cooldown", [](Server&, std::istream& words) {
  if (!(words >> rest)) throw std::invalid_argument("cooldown");
});
const Word defeat("defeat", [](Server&, std::istream&) { loses = true; });

// The pairs of city and case compare by city first, so {1, 9} comes before {2, 1}. The checks for
// what is played and what is open rest on that.
struct Campaign {
  using Case = std::pair<int, int>;
  Case last{0, 0};  // played; {0, 0}: none
  std::map<Case, Mission> cases;
  std::map<Case, int> reached;  // the furthest step: a new walk through a case takes nothing back
  std::vector<Mission> copies;
  bool mayOpenBox = false;  // one of those that were offered last
};

// The table is keyed by row id, so city and case have to be searched for. The result is null if
// there is no such case.
const Cells* rowOf(const Campaign::Case& place) {
  for (const auto& [id, row] : rowsOf(caseTable))
    if (number(row, cases::city) == place.first && number(row, cases::no) == place.second) return &row;
  return nullptr;
}

// An unknown id, which may come straight from a request, ends in a refusal.
const Cells& rowOf(int table, int id) {
  const auto row = rowsOf(table).find(id);
  if (row == rowsOf(table).end()) throw Refusal{"没有这个关卡", 3};
  return row->second;
}

// An empty list gives no parts, and a bar at the end adds none; "a||b" gives an empty part in the
// middle.
std::vector<std::string> parts(const std::string& list) {
  std::vector<std::string> found;
  std::istringstream in(list);
  for (std::string part; std::getline(in, part, '|');) found.push_back(part);
  return found;
}

// ---- What he has reached

// Some copies take an item, once for each run.
void askEntry(Mission& copy) {
  // By the last digit of the id: copies 2, 12 and 22 would ask for two of item 1001, copy 13 for
  // nothing.
  if (copy.caseid() % 10 != 2) return;
  copy.mutable_enterobjname()->set_icid(1001);
  copy.mutable_enterobjname()->set_amount(2);
}

// The filled list of copies marks the state as prepared, so the start values are read once for a
// player, at his first campaign request. Later changes of `start` don't reach him.
Campaign& campaignOf(Player& player) {
  auto& campaign = player.state<Campaign>();
  if (!campaign.copies.empty()) return campaign;
  for (const auto& [id, row] : rowsOf(copyTable)) {
    Mission& copy = campaign.copies.emplace_back();
    copy.set_caseid(id);
    askEntry(copy);
    copy.mutable_coolobjname()->set_icid(1002);
    copy.mutable_coolobjname()->set_amount(1);
  }
  // A new player gets the copies, but no played cases.
  if (player.isNew) return campaign;
  for (const auto& [id, row] : rowsOf(caseTable)) {
    const Campaign::Case place{number(row, cases::city), number(row, cases::no)}, reached{start.city, start.no};
    // With "campaign 1 4 6", cases 1 to 3 of city 1 get all their steps, case 4 stands at step 6,
    // and what comes after is left out.
    if (place > reached || (place == reached && start.step == 0)) continue;
    Mission& mission = campaign.cases[place];
    mission.set_caseid(place.second);
    mission.set_step(place == reached ? start.step : number(row, cases::steps));
    // 1 means that no enemy waits, so the next request walks on.
    mission.set_status(1);
    campaign.last = std::max(campaign.last, place);
  }
  return campaign;
}

// He has met the enemy of his step, and hasn't beaten him yet.
bool waitsForFight(const Mission& mission) { return mission.has_status() && !mission.status(); }

void tellLast(Campaign& campaign, MissionResponse& answer) {
  // For somebody who has played nothing, the field stays unset.
  if (campaign.last.first == 0) return;
  LastMission& last = *answer.mutable_lastmission();
  last.set_packageid(campaign.last.first);
  last.set_caseid(campaign.last.second);
  const Mission& mission = campaign.cases[campaign.last];
  int& reached = campaign.reached[campaign.last];
  // A step whose enemy still stands doesn't count: at step 7 with the fight open, 6 is told. If an
  // earlier walk came to step 12, it stays 12.
  last.set_step(reached = std::max(reached, mission.step() - waitsForFight(mission)));
}

const Answer progress(cmd::listCases, [](Player& player, const MissionRequest& asked, MissionResponse& answer) {
  Campaign& campaign = campaignOf(player);
  tellLast(campaign, answer);
  for (const auto& [place, mission] : campaign.cases)
    if (place.first == asked.packageid()) *answer.add_usermissions() = mission;
  answer.set_tasksdswitch(1);
  answer.set_copysdswitch(1);
});

// ---- What happens on the way

// What a step costs and brings; false without the energy for it.
bool walk(Player& player, int energy, int exp, int coins, MissionResponse& answer) {
  Belongings& belongings = belongingsOf(player);
  // Checked before anything changes, so a false leaves the player as he was, with just the error
  // code set.
  if (belongings.value.energy() < energy) {
    answer.set_errorcode(energyShort);
    return false;
  }
  SimplePlayerValue& changes = *answer.mutable_simpleplayervalue();
  belongings.value.set_energy(belongings.value.energy() - energy);
  tellStrength(belongings.value, changes);
  // A sweep passes 0 coins, which makes this "8-0-0".
  grant(belongings, "8-0-" + std::to_string(coins), changes);
  answer.mutable_missionresult()->set_upclass(gainExperience(belongings, exp, changes));
  return true;
}

void drops(Player& player, const std::string& rewards, MissionResponse& answer) {
  answer.mutable_missionresult()->set_eventtype(drop);
  // The client is shown the same string that is granted, so the two can't differ.
  answer.mutable_missionresult()->mutable_dropboxinfo()->set_awardlist(rewards);
  grant(belongingsOf(player), rewards, *answer.mutable_simpleplayervalue());
}

void offerBoxes(MissionResponse& answer) {
  answer.mutable_missionresult()->set_eventtype(drop);
  DropBoxInfo& choice = *answer.mutable_missionresult()->mutable_dropboxinfo();
  choice.set_bctype(1);
  // Id and price of the three boxes. buyBox() has the same prices of 10 and 30 in its own line;
  // change both together.
  for (const auto& [id, gold] : {std::pair(501, 0), {502, 10}, {503, 30}}) {
    const Cells& row = rowOf(boxTable, id);
    BoxInfo& box = *choice.add_boxlist();
    box.set_id(id);
    box.set_name(row.at(boxes::name));
    box.set_desc(row.at(boxes::about));
    box.set_headimgtype(102);
    box.set_headimg(row.at(boxes::image));
    box.set_isfree(gold == 0);
    box.set_gold(gold);
  }
}

const Answer buyBox(cmd::buyDropBox, [](Player& player, const MsgRequest& asked, MsgResponse& answer) {
  // A reference, so that clearing it below changes the player's state.
  bool& mayOpenBox = campaignOf(player).mayOpenBox;
  if (!mayOpenBox) throw Refusal{"战利品已经领取"};
  const int price = asked.bcid() == 503 ? 30 : asked.bcid() == 502 ? 10 : 0;
  // If he can't pay, the choice stays open and he may take another box.
  if (!pay(belongingsOf(player), price, *answer.mutable_simpleplayervalue())) return answer.set_getboxstatus(1);
  // One box for each offer: the next request is refused until a step offers boxes again.
  mayOpenBox = false;
  answer.set_awardlist(rowOf(boxTable, asked.bcid()).at(boxes::rewards));
  grant(belongingsOf(player), answer.awardlist(), *answer.mutable_simpleplayervalue());
});

// The enemies of a fight and whether it is won.
bool fights(Player& player, const std::string& enemies, int level, MissionResponse& answer) {
  const Belongings& belongings = belongingsOf(player);
  // The level of the enemies when a defeat is ordered. The exchange in the call clears the order
  // as it reads it, so the following fight has its usual level.
  constexpr int giant = 400;
  *answer.mutable_fight() = battle(armyOf(belongings, belongings.teams.curteam()),
                                   armyOf(enemies, std::exchange(loses, false) ? giant : level));
  return answer.fight().iswin();
}

// ---- Cases

// A case can be played up to the one after the last.
const Cells& openCase(Campaign& campaign, const Campaign::Case& place) {
  const Cells* row = rowOf(place);
  const bool isNextCase = place == Campaign::Case(campaign.last.first, campaign.last.second + 1);
  // With {0, 0} as the last case this is {1, 1}, which opens the campaign for a new player.
  const bool isNextCity = place == Campaign::Case(campaign.last.first + 1, 1);
  // A case that isn't in the table is refused too. Callers therefore ask here before they touch
  // campaign.cases, where [] would create an entry for any place.
  if (!row || (place > campaign.last && !isNextCase && !isNextCity)) throw Refusal{"请先完成之前的关卡"};
  return *row;
}

// The column lists pairs of step and enemy. For "3_1012|7_1015", step 7 gives 1015 and step 4
// gives 0, which stands for no enemy; atoi stops at the underscore.
int enemyAt(const Cells& row, int step) {
  for (const std::string& enemy : parts(row.at(cases::enemies)))
    if (std::atoi(enemy.c_str()) == step) return std::atoi(enemy.substr(enemy.find('_') + 1).c_str());
  return 0;
}

void finish(Campaign& campaign, const Campaign::Case& place, MissionResponse& answer) {
  // Must come before tellLast(), which reads it. Playing an old case again doesn't move it back.
  campaign.last = std::max(campaign.last, place);
  tellLast(campaign, answer);
  *answer.add_usermissions() = campaign.cases[place];
}

const Answer step(cmd::caseStep, [](Player& player, const MissionRequest& asked, MissionResponse& answer) {
  Campaign& campaign = campaignOf(player);
  const Campaign::Case place{asked.packageid(), asked.caseid()};
  const Cells& row = openCase(campaign, place);
  const int steps = number(row, cases::steps);
  // References into a std::map outlast new entries, so this one holds while finish() looks up
  // others.
  Mission& mission = campaign.cases[place];
  MissionResult& result = *answer.mutable_missionresult();
  // With an open fight, asking again is free and shows the same enemy: that is how a player comes
  // back after a defeat.
  if (!waitsForFight(mission)) {
    // Without the energy he stays on his step, and finish() isn't reached.
    if (!walk(player, number(row, cases::energy), number(row, cases::exp), number(row, cases::silver), answer)) return;
    mission.set_caseid(place.second);
    // After the last step the walk starts over: of 10 steps, 9 leads to 10 and 10 to 1. A fresh
    // case goes from 0 to 1.
    mission.set_step(mission.step() >= steps ? 1 : mission.step() + 1);
  }
  const int reached = mission.step();
  // An enemy goes before the other events. Without one the step's number decides, by its remainder
  // of 5: step 6 brings experience, 7 nothing, 8 a drop, 9 silver and 10 the choice of boxes.
  const bool meetsEnemy = enemyAt(row, reached);
  // Status 0 is what waitsForFight() looks for.
  mission.set_status(!meetsEnemy);
  if (meetsEnemy) {
    result.set_needfight(1);
    result.set_eventtype(reached == steps ? boss : monster);
  } else if (reached % 5 == 1) {
    result.set_eventtype(experience);
    result.set_exp(20);
    // Set just when true: walk() may have noted a rise for the experience of the step itself, and
    // a false here would wipe it out.
    if (gainExperience(belongingsOf(player), 20, *answer.mutable_simpleplayervalue())) result.set_upclass(true);
  } else if (reached % 5 == 4) {
    result.set_eventtype(silver);
    result.set_silver(200);
    grant(belongingsOf(player), "8-0-200", *answer.mutable_simpleplayervalue());
  } else if (reached % 5 == 3) {
    drops(player, "6-1001-1", answer);
  } else if (reached % 5 == 0) {
    offerBoxes(answer);
    // Two offers without a purchase between them still allow one box.
    campaign.mayOpenBox = true;
  }
  finish(campaign, place, answer);
});

// A victory brings `spoils`; without any, what the case drops at its end.
void fightInCase(Player& player, const MissionRequest& asked, MissionResponse& answer, const char* spoils = nullptr) {
  Campaign& campaign = campaignOf(player);
  const Campaign::Case place{asked.packageid(), asked.caseid()};
  const Cells& row = openCase(campaign, place);
  Mission& mission = campaign.cases[place];
  // The last step has the team of the boss; before it, the enemy of the step stands there twice,
  // as in "1012|1012".
  const bool isLast = mission.step() == number(row, cases::steps);
  const std::string soldier = std::to_string(enemyAt(row, mission.step()));
  // The city's number is the level of the enemies, so city 3 has enemies of level 3.
  if (fights(player, isLast ? row.at(cases::bossTeam) : soldier + "|" + soldier, place.first, answer)) {
    // Lets step() walk on. After a defeat the status stays 0 and the fight can be repeated.
    mission.set_status(1);
    if (spoils || isLast) drops(player, spoils ? spoils : row.at(cases::drops), answer);
  }
  // Makes the result present in the answer after a defeat or without spoils as well, even if it is
  // empty.
  answer.mutable_missionresult();
  finish(campaign, place, answer);
}

const Answer fight(cmd::caseFight,
                   [](Player& player, const auto& asked, auto& answer) { fightInCase(player, asked, answer); });

// The guide quests count on what happens: the first step meets an enemy, and the fights bring the cards that the next
// quests use.
constexpr const char *spareGeneral = "1-1049-1-1-2", *firstEquipment = "2-201-1-1|3-301-1-1|4-401-1-1";

const Answer guidedStep(cmd::caseStepQuest1, [](Player& player, const MissionRequest& asked, MissionResponse& answer) {
  Campaign& campaign = campaignOf(player);
  const Campaign::Case place{asked.packageid(), asked.caseid()};
  const Cells& row = openCase(campaign, place);
  Mission& mission = campaign.cases[place];
  mission.set_caseid(place.second);
  // Goes straight to the first enemy: atoi reads the 3 of "3_1012|7_1015". No energy is paid for
  // it.
  mission.set_step(std::atoi(row.at(cases::enemies).c_str()));
  mission.set_status(0);
  answer.mutable_missionresult()->set_needfight(1);
  answer.mutable_missionresult()->set_eventtype(monster);
  finish(campaign, place, answer);
});

const Answer firstFight(cmd::caseFightQuest1, [](Player& player, const auto& asked, auto& answer) {
  fightInCase(player, asked, answer, spareGeneral);
});

const Answer fightForEquipment(cmd::caseFightQuest5, [](Player& player, const auto& asked, auto& answer) {
  fightInCase(player, asked, answer, firstEquipment);
});

const Answer lostFight(cmd::caseFightQuest9, [](Player& player, const auto& asked, auto& answer) {
  // Must be set before the fight, which uses it up.
  loses = true;
  fightInCase(player, asked, answer);
  // Given in spite of the defeat, and after the fight.
  grant(belongingsOf(player), spareGeneral, *answer.mutable_simpleplayervalue());
});

// For a whole sweep, however many steps it has.
constexpr int sweepGold = 5;

const Answer casePrice(cmd::sweepCasePrice, [](Player& player, const MissionRequest& asked, MissionResponse& answer) {
  const Cells& row = openCase(campaignOf(player), {asked.packageid(), asked.caseid()});
  // The same product that the sweep takes: 10 steps of 2 energy need 20.
  answer.set_needenergy(number(row, cases::steps) * number(row, cases::energy));
  answer.set_needgold(sweepGold);
});

void sweep(Player& player, int energy, int exp, const std::string& rewards, MissionResponse& answer) {
  Belongings& belongings = belongingsOf(player);
  SimplePlayerValue& changes = *answer.mutable_simpleplayervalue();
  // Energy is checked first, so that no gold is paid for a sweep that walk() would then turn down.
  if (belongings.value.energy() < energy || !pay(belongings, sweepGold, changes)) {
    answer.set_errorcode(energyShort);
    answer.set_errormsg("体力或元宝不足");
    return;
  }
  walk(player, energy, exp, 0, answer);
  answer.set_awardlist(rewards);
  grant(belongings, rewards, changes);
}

const Answer sweepCase(cmd::sweepCase, [](Player& player, const MissionRequest& asked, MissionResponse& answer) {
  const Cells& row = openCase(campaignOf(player), {asked.packageid(), asked.caseid()});
  const int steps = number(row, cases::steps);
  // Energy and experience count for all steps, the drops once.
  sweep(player, steps * number(row, cases::energy), steps * number(row, cases::exp), row.at(cases::drops), answer);
});

// ---- Copies

Mission& copyOf(Player& player, int id) {
  auto& all = campaignOf(player).copies;
  const auto copy = std::ranges::find(all, id, &Mission::caseid);
  if (copy == all.end()) throw Refusal{"没有这个副本", 3};
  // The commands for a single copy come through here, so the level is checked for prices and
  // sweeps too, and not just for entering.
  if (belongingsOf(player).value.level() < number(rowOf(copyTable, id), copies::needLevel)) throw Refusal{"等级不足"};
  return *copy;
}

void take(Belongings& belongings, const Item& price) {
  const auto item = std::ranges::find(belongings.bag, price.icid(), &Item::icid);
  // Refuses before changing anything, so callers may take first and then update the copy.
  if (item == belongings.bag.end() || item->amount() < price.amount()) throw Refusal{"道具数量不足"};
  item->set_amount(item->amount() - price.amount());
  // An item that is used up leaves the bag instead of staying with amount 0.
  if (item->amount() == 0) belongings.bag.erase(item);
}

const Answer listCopies(cmd::listCopies, [](Player& player, const MissionRequest&, MissionResponse& answer) {
  // Without copyOf(), so copies above his level are listed too.
  for (const Mission& copy : campaignOf(player).copies) *answer.add_usercounterparts() = copy;
  answer.set_copysdswitch(1);
});

const Answer enter(cmd::enterCopy, [](Player& player, const MissionRequest& asked, MissionResponse& answer) {
  Mission& copy = copyOf(player, asked.caseid());
  take(belongingsOf(player), copy.enterobjname());
  // Shows that entry is paid. askEntry() sets the price again when the run ends or is reset.
  copy.clear_enterobjname();
  *answer.add_usercounterparts() = copy;
});

const Answer cool(cmd::endCopyCooldown, [](Player& player, const MissionRequest& asked, MissionResponse&) {
  Mission& copy = copyOf(player, asked.caseid());
  take(belongingsOf(player), copy.coolobjname());
  // An unset time reads as 0, which copyStep() takes for long past.
  copy.clear_cooltime();
});

const Answer reset(cmd::resetCopy, [](Player& player, const MissionRequest& asked, MissionResponse& answer) {
  Mission& copy = copyOf(player, asked.caseid());
  copy.set_step(0);
  // No longer running, so the next step begins and counts a new run.
  copy.set_counterstatus(0);
  askEntry(copy);
  *answer.add_usercounterparts() = copy;
});

// Every step of a copy is a fight.
const Answer copyStep(cmd::copyStep, [](Player& player, const MissionRequest& asked, MissionResponse& answer) {
  Mission& copy = copyOf(player, asked.caseid());
  const Cells& row = rowOf(copyTable, asked.caseid());
  constexpr int running = 2;
  if (copy.cooltime() > now()) throw Refusal{"副本冷却中"};
  if (copy.counterstatus() != running) {
    // With 3 runs allowed, counts 0, 1 and 2 may start another. A run under way isn't stopped,
    // since this is asked at its start.
    if (copy.amount() >= number(row, copies::runs)) return answer.set_errorcode(runOut);
    copy.set_amount(copy.amount() + 1);
    copy.set_counterstatus(running);
    copy.set_step(0);
  }
  answer.mutable_missionresult()->set_needfight(1);
  answer.mutable_missionresult()->set_eventtype(monster);
  *answer.add_usercounterparts() = copy;
});

const Answer copyFight(cmd::copyFight, [](Player& player, const MissionRequest& asked, MissionResponse& answer) {
  Mission& copy = copyOf(player, asked.caseid());
  const Cells& row = rowOf(copyTable, asked.caseid());
  const auto enemies = parts(row.at(copies::team));
  answer.mutable_missionresult();
  // The step is also the index of its enemy. It is checked first, so that a step past the end of
  // the list isn't read; that counts as no victory. After a defeat the step stays as it is.
  if (copy.step() < static_cast<int>(enemies.size()) && fights(player, enemies[copy.step()], 5, answer)) {
    walk(player, number(row, copies::energy), number(row, copies::exp), 0, answer);
    copy.set_step(copy.step() + 1);
    if (copy.step() == number(row, copies::steps)) {
      // Ends the run: the next copyStep() has to count a new one, once the cooldown is over.
      copy.set_counterstatus(1);
      copy.set_ispass(1);
      askEntry(copy);
      copy.set_cooltime(now() + rest);
      drops(player, row.at(copies::drops), answer);
    }
  }
  *answer.add_usercounterparts() = copy;
});

const Answer copyPrice(cmd::sweepCopyPrice, [](Player& player, const MissionRequest& asked, MissionResponse& answer) {
  // Called for its refusals: an unknown copy or too low a level.
  copyOf(player, asked.caseid());
  const Cells& row = rowOf(copyTable, asked.caseid());
  answer.set_needenergy(number(row, copies::steps) * number(row, copies::energy));
  answer.set_needgold(sweepGold);
});

const Answer sweepCopy(cmd::sweepCopy, [](Player& player, const MissionRequest& asked, MissionResponse& answer) {
  Mission& copy = copyOf(player, asked.caseid());
  const Cells& row = rowOf(copyTable, asked.caseid());
  const int steps = number(row, copies::steps);
  sweep(player, steps * number(row, copies::energy), steps * number(row, copies::exp), row.at(copies::drops), answer);
  // A sweep uses up one run, like playing, but not if energy or gold were short.
  if (!answer.has_errorcode()) copy.set_amount(copy.amount() + 1);
  *answer.add_usercounterparts() = copy;
});

}  // namespace
}  // namespace server
