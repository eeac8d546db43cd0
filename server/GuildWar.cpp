// The guild war. The player's guild attacks or defends the second city.
//   guildwar signup | signed | attack | defend   how things stand, from the beginning
//   guildwar time SECONDS                        what is left of the war, or of the ownership; then polls tell its end
//   guildwar result N                            what polls tell: 2 taken, 3 time over, 4 lost, 5 expired
//   guildwar lose                                the player loses his next battle
#include <algorithm>
#include <array>
#include <map>
#include <stdexcept>

#include "server/Guild.h"
#include "server/Rewards.h"
#include "server/Rivals.h"

namespace server {
namespace {

// Plays the war for one city through the phases of War: signing up, attacking and defending. begin
// sets up a phase from scratch, whether for the word, for atWar or for a player who comes back
// after a win; signing merely records a city. Commands on a running war fetch it through warFor,
// which refuses every city but the contested one. Those that change seats or inspirations do so
// before calling describeWar, since it builds the reply from the state as it stands. Victory is
// not stored but counted from the seats.
constexpr int64_t firstCityId = 8'000'000'000, firstSeatId = 9'000'000'000;
// contested is an index into cities, so the war is for the second row, whose id is 8000000001.
constexpr int contested = 1, seatCount = 11;  // the twelfth seat is missing
constexpr int tokenPrice = 50, inspirationPrice = 20, inspirationsAllowed = 3, seatsToWin = 6;

// The guild levels a city admits, and how many made-up guilds wait for it. queued must not exceed
// 9, the number of names in queuedGuild.
constexpr struct {
  const char *name, *lord;
  int lowest, highest, queued;
} cities[] = {{"新野", "", 1, 2, 0},
              {"许昌", "虎豹骑", 2, 4, 3},
              {"洛阳", "西凉铁骑之主将", 4, 5, 9},
              {"襄阳", "锦帆军", 1, 5, 1}};

// Has no constructor, so that begin can name the fields it sets and leave the rest to these
// defaults. A new field with a default is thereby reset along with the others.
struct War {
  enum Phase { signUp, attack, defend } phase = signUp;
  // An index into cities, or -1 for none. There is room for one city, so a later sign-up replaces
  // an earlier one.
  int signedFor = -1;
  int64_t endsAt = now() + 3725;
  // An outcome forced by the word; 0 leaves polling to work it out.
  int result = 0;
  // Lasts for one battle: attacking clears it when it is used.
  bool loses = false;
  // Uses so far of force, brains and command, in the order of the request's inspiretype 1 to 3.
  std::array<int, 3> inspired{};
  // Indexed by seat, with 0 for an empty one.
  std::array<int64_t, seatCount> holders{};  // the guild's members on the seats
  // Counts the seats that are not empty: with five zeros, 11 - 5 = 6 is just enough. Only an
  // attack can be won, so the phase has to be part of the test.
  bool isWon() const { return phase == attack && seatCount - std::ranges::count(holders, 0) >= seatsToWin; }
};

// Derives everything from the place in the queue: number 0 is the one attacking, with level 4 and
// 20 members, while number 4 has level 3 and 16 members.
ArmyGroup queuedGuild(int number) {
  constexpr const char* names[] = {"江东子弟", "白马义从", "陷阵营", "无当飞军", "青州兵",
                                   "丹阳兵",   "先登死士", "白毦兵", "解烦军"};
  ArmyGroup guild;
  guild.set_id(number + 1);
  guild.set_name(names[number]);
  guild.set_isattcking(number == 0);
  guild.mutable_armygroupproperty()->set_levelvalue(4 - number % 3);
  guild.mutable_armygroupproperty()->set_currentnums(20 - number);
  return guild;
}

void describeCities(Player& player, ArmyGroupResponse& answer) {
  const Guild& guild = player.state<Guild>();
  answer.set_attackcostnum(tokenPrice);
  for (int i = 0; i < std::ssize(cities) && !guild.barren; ++i) {
    ManorInfo& city = *answer.add_manorinfos();
    const std::string number = std::to_string(i + 1);
    city.set_id(firstCityId + i);
    city.set_name(cities[i].name);
    city.set_iconname("JTZ_city_0" + number + ".png");
    city.set_titlepicname("JTZ_city_TXT0" + number + ".png");
    city.set_fightpicname("JTZ_ui_TXTA_04.png");
    city.set_level(i + 1);
    city.set_fightlevelmin(cities[i].lowest);
    city.set_fightlevelmax(cities[i].highest);
    city.set_desplayleconomy(1200 * (i + 1));
    city.set_strongholdnums(seatCount);
    city.set_manorowner(cities[i].lord);
    city.set_remainingtime(30000 * (i + 1));
    for (int queued = 0; queued < cities[i].queued; ++queued) *city.add_armygroups() = queuedGuild(queued);
    // What follows is only for the city he signed up for: his guild joins the end of its queue.
    if (player.state<War>().signedFor != i) continue;
    city.set_issignup(1);
    // The message gets a copy, so marking it as his own leaves the stored guild unmarked.
    ArmyGroup& own = *city.add_armygroups() = guild.group;
    own.set_isown(true);
  }
}

// Joins the seats with the member list. A seat whose holder is 0 or no longer among the members
// finds nobody and is shown as vacant.
void describeSeats(Player& player, ArmyWarView& view) {
  enum { manned = 0, vacant = 1, captured = 2 };
  const War& war = player.state<War>();
  const std::vector<MemberInfo> members = membersOf(player);
  for (int i = 0; i < seatCount; ++i) {
    Stronghold& seat = *view.add_strongholds();
    seat.set_id(firstSeatId + i);
    seat.set_positionindex(i);
    seat.set_type(vacant);
    const auto holder = std::ranges::find(members, war.holders[i], &MemberInfo::id);
    if (holder == members.end()) continue;
    // The same holder is shown differently by phase: as a conquest in an attack, as a garrison in
    // a defence.
    seat.set_type(war.phase == War::attack ? captured : manned);
    seat.set_defendid(holder->id());
    seat.set_usernickname(holder->name());
    seat.set_userheadimg(holder->userheadimg());
    seat.set_userheadstar(holder->userheadstar());
    seat.set_userlevel(holder->personalproperty().level());
    // Counts the occupied seats in either phase, starting from the unset field's 0.
    view.set_capturedstrongholdnums(view.capturedstrongholdnums() + 1);
  }
}

// The first of each kind is free.
void describeInspirations(const War& war, ArmyWarView& view) {
  // Copies the three counts in array order, so the names here must follow the order of
  // inspiretype.
  const auto [force, brains, command] = war.inspired;
  view.set_inspireforcecount(force);
  view.set_inspireforcefree(force == 0);
  view.set_inspireforcetotal(inspirationsAllowed);
  view.set_inspireforcecost(inspirationPrice);
  view.set_inspireforceadvance(5);
  view.set_inspirebrainscount(brains);
  view.set_inspirebrainsfree(brains == 0);
  view.set_inspirebrainstotal(inspirationsAllowed);
  view.set_inspirebrainsecost(inspirationPrice);
  view.set_inspirecommandercount(command);
  view.set_inspirecommanderfree(command == 0);
  view.set_inspirecommandertotal(inspirationsAllowed);
  view.set_inspirecommandercost(inspirationPrice);
}

// The cities are described in every phase, the seats only once there is a war. An attack then ends
// with its time left, while a defence adds the income and the members who can be posted.
void describeWar(Player& player, ArmyGroupResponse& answer) {
  const War& war = player.state<War>();
  describeCities(player, answer);
  // Sends 2 during an attack; otherwise 1 if a city is signed for and 0 if not, from the bool.
  answer.set_fighttype(war.phase == War::attack ? 2 : war.signedFor >= 0);
  if (war.phase == War::signUp) return;
  ArmyWarView& view = *answer.mutable_armywarview();
  // Shared by both phases: the time left of the attack, or of the ownership in a defence. It stops
  // at 0 once the end has passed.
  const int64_t left = std::max<int64_t>(war.endsAt - now(), 0);
  view.set_id(firstCityId + contested);
  view.set_manorname(cities[contested].name);
  view.set_requirestrongholdnums(seatsToWin);
  describeSeats(player, view);
  describeInspirations(war, view);
  if (war.phase == War::attack) return view.set_timeremaining(left);
  view.set_isdefend(true);
  Income& income = *view.mutable_income();
  income.set_ownertime(left);
  income.set_armypayminutenums(10);
  income.set_armypay(120);
  income.set_personalpayminutenums(10);
  income.set_personalpay(15);
  for (const MemberInfo& member : membersOf(player)) *answer.add_memberinfos() = member;
}

// Returns a reference, so callers change the player's stored war itself. Before a war begins it
// refuses even the contested city.
War& warFor(Player& player, const ArmyGroupRequest& asked) {
  War& war = player.state<War>();
  if (war.phase == War::signUp || asked.manorid() != firstCityId + contested) throw GuildRefusal{"该城池没有战事"};
  return war;
}

// Turns an id into an index for holders, refusing what lies outside the 11 seats. The subtraction
// comes before the cast because the ids do not fit an int.
int seatOf(int64_t id) {
  if (id < firstSeatId || id >= firstSeatId + seatCount) throw GuildRefusal{"没有这个据点"};
  return static_cast<int>(id - firstSeatId);
}

// Throws when the gold is not there, so call it before making the change that is being paid for.
void charge(Player& player, int gold, ArmyGroupResponse& answer) {
  if (!pay(belongingsOf(player), gold, *answer.mutable_simpleplayvalue())) throw GuildRefusal{"元宝不足"};
}

// How things stand between the player's guild and the city, from the beginning.
void begin(Player& player, War::Phase phase, int signedFor = -1) {
  War& war = player.state<War>();
  // Fields not named here return to their defaults: the clock starts anew, and a forced result,
  // inspirations and seats are cleared.
  war = {.phase = phase, .signedFor = signedFor};
  const std::vector<MemberInfo>& members = player.state<Guild>().members;
  // Puts two members on seats 1 and 5, which leaves four more to take for a win. With fewer than
  // two members all seats stay empty.
  if (members.size() >= 2) war.holders = {0, members[0].id(), 0, 0, 0, members[1].id()};
}

// A city that was taken is his when he comes back.
const GuildAnswer entering(cmd::guildWar, [](Player& player, Guild&, auto&, auto& answer) {
  // Happens once for each win, as the phase is no longer attack afterwards. The captured seats are
  // cleared and the defence starts with the usual two.
  if (player.state<War>().isWon()) begin(player, War::defend);
  describeWar(player, answer);
});

const GuildAnswer signing(cmd::signUpForCity, [](Player& player, Guild& guild, auto& asked, auto& answer) {
  if (asked.manorid() < firstCityId || asked.manorid() >= firstCityId + std::ssize(cities))
    throw GuildRefusal{"没有这座城池"};
  const int tokens = guild.figures().attackvalue();
  // Tokens go first, and gold is asked for only when none are left. A failed charge throws before
  // the city is recorded.
  tokens > 0 ? guild.figures().set_attackvalue(tokens - 1) : charge(player, tokenPrice, answer);
  player.state<War>().signedFor = static_cast<int>(asked.manorid() - firstCityId);
  describeGuild(player, answer);
  describeCities(player, answer);
});

const GuildAnswer polling(cmd::cityWarResult, [](Player& player, Guild&, auto& asked, auto& answer) {
  enum { taken = 2, timeOver, lost, expired };
  const War& war = warFor(player, asked);
  describeWar(player, answer);
  // Victory is looked at before the clock, so a city taken in time still counts as taken when the
  // poll comes after the end.
  if (war.isWon())
    answer.set_fightresulttype(taken);
  else if (war.endsAt <= now())
    answer.set_fightresulttype(war.phase == War::attack ? timeOver : expired);
  // Comes last so that a result set by the word overrides the one worked out above; it is also the
  // way to get lost.
  if (war.result) answer.set_fightresulttype(war.result);
});

const GuildAnswer inspiring(cmd::inspireGuild, [](Player& player, Guild&, auto& asked, auto& answer) {
  if (asked.inspiretype() < 1 || asked.inspiretype() > 3) throw GuildRefusal{"没有这种鼓舞"};
  // The type was checked above because it becomes an index here: types 1 to 3 use entries 0 to 2.
  int& count = warFor(player, asked).inspired[asked.inspiretype() - 1];
  if (count == inspirationsAllowed) throw GuildRefusal{"鼓舞次数已用完"};
  // All three uses of one kind cost 40 gold: nothing, then 20 and 20. The count rises only after
  // the charge has gone through.
  if (count > 0) charge(player, inspirationPrice, answer);
  ++count;
  describeWar(player, answer);
});

// The last row of seats has no defenders.
const GuildAnswer attacking(cmd::attackStronghold, [](Player& player, Guild&, auto& asked, auto& answer) {
  constexpr int defended = 9;
  War& war = warFor(player, asked);
  const int seat = seatOf(asked.strongholdid());
  PlayerValue& value = belongingsOf(player).value;
  if (value.courage() < 1) throw GuildRefusal{"勇气不足"};
  // The order matters: for seats 9 and 10 the right side is not evaluated, so an undefended seat
  // does not use up the arranged defeat.
  const bool wins = seat >= defended || !std::exchange(war.loses, false);
  ArmyFightResult& result = *answer.mutable_armyfightresult();
  // Seats take rivals from the end of the list, seat 0 the last one and seat 8 the ninth from the
  // end, so there must be at least nine.
  if (seat < defended) *result.mutable_fight() = duel(player, rivals()[rivals().size() - 1 - seat], wins);
  value.set_courage(value.courage() - 1);
  result.set_winpersonalreputationvalue(30);
  result.set_winpersonalpayvalue(200);
  result.set_losepersonalreputationvalue(5);
  result.set_losepersonalpayvalue(40);
  // Has to precede describeWar, which then shows the seat as captured. After a defeat the seat
  // keeps the holder it had.
  if (wins) war.holders[seat] = player.id;
  wins ? honour(player, result.winpersonalreputationvalue(), result.winpersonalpayvalue())
       : honour(player, result.losepersonalreputationvalue(), result.losepersonalpayvalue());
  SimplePlayerValue& changes = *answer.mutable_simpleplayvalue();
  // The reply carries the new totals, so these lines must follow both the loss of courage and
  // honour.
  tellStrength(value, changes);
  changes.set_reputionvalue(value.reputionvalue());
  changes.set_armyfeevalue(value.armyfeevalue());
  describeWar(player, answer);
});

const GuildAnswer saving(cmd::saveDefence, [](Player& player, Guild&, auto& asked, auto& answer) {
  War& war = warFor(player, asked);
  for (const Stronghold& seat : asked.strongholds())
    if (seat.id() != 0) war.holders[seatOf(seat.id())] = seat.defendid();
  describeWar(player, answer);
});

const GuildAnswer givingUp(cmd::giveUpCity,
                           [](Player& player, Guild&, auto& asked, auto&) { warFor(player, asked) = {}; });

// --- Words

void obey(Player& player, const std::string& word, int number) {
  // signup and signed share a phase and differ only in the city that is passed to begin below.
  static const std::map<std::string, War::Phase> phases = {
      {"signup", War::signUp}, {"signed", War::signUp}, {"attack", War::attack}, {"defend", War::defend}};
  War& war = player.state<War>();
  if (phases.contains(word)) {
    begin(player, phases.at(word), word == "signed" ? contested : -1);
  } else if (word == "time") {
    // Counts from now, so 0 ends the war at once and the next poll tells time over or expired.
    war.endsAt = now() + number;
  } else if (word == "result") {
    war.result = number;
  } else if (word == "lose") {
    war.loses = true;
  } else {
    throw std::invalid_argument("guildwar");
  }
}

// These players start in the middle of an attack, with the two seats that begin fills.
const ForVeterans atWar([](Player& player) { begin(player, War::attack); });

const Word words("guildwar", [](Server& server, std::istream& rest) {
  std::string word;
  int number = 0;
  // A missing number leaves 0, so result without one takes back a forced outcome.
  rest >> word >> number;
  for (Player& player : server.players()) obey(player, word, number);
});

}  // namespace
}  // namespace server
