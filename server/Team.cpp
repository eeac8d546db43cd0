// Line-up, equipment and deputies of the player's teams. What a position is worth follows from the tables, roughly.
#include "server/Team.h"

#include <algorithm>
#include <array>

#include "server/Cards.h"
#include "server/Rivals.h"
#include "server/Tables.h"

namespace server {
namespace {

constexpr int generalTable = 21, bondTable = 22, forgingTable = 33, itemTable = 40, classTable = 102;
constexpr int positions = 5, mostTeams = 4;

// Returns the stored position, not a copy, so what callers change in it lasts.
Team& positionOf(Belongings& belongings, int teamNo, int cardIndex) {
  for (Team& entry : *belongings.teams.mutable_teams())
    if (entry.teamno() == teamNo && entry.cardindex() == cardIndex) return entry;
  throw Refusal{"没有这个阵位", 3};
}

void addTeam(Belongings& belongings) {
  AllTeam& teams = belongings.teams;
  // Raised first, because the new count is also the number of the new team; teams are thus
  // numbered from 1 without gaps. The player's value repeats the count and has to follow.
  teams.set_teamcount(teams.teamcount() + 1);
  belongings.value.set_teamnum(teams.teamcount());
  for (int i = 0; i < positions; ++i) {
    Team& entry = *teams.add_teams();
    entry.set_teamno(teams.teamcount());
    entry.set_cardindex(i + 1);
    // Gives (1,1), (2,1), (1,2), (2,2) and (1,3), so no two positions start on the same place.
    entry.set_x(i % 2 + 1);
    entry.set_y(i / 2 + 1);
  }
}

// --- What a position is worth

std::vector<int> idsIn(const std::string& list) {  // "1001|1002"
  // The last id grows digit by digit and a bar begins the next, so the text may hold nothing but
  // digits and bars. An empty text gives a single 0.
  std::vector<int> ids(1);
  for (const char c : list) c == '|' ? void(ids.emplace_back()) : void(ids.back() = ids.back() * 10 + (c - '0'));
  return ids;
}

// In the order of the equipment types 2 to 5, so that type - 2 is the index. These accessors
// create an empty card in a slot that has none.
std::array<CardEquipment* (Team::*)(), 4> slots{&Team::mutable_weapon, &Team::mutable_armor, &Team::mutable_horse,
                                                &Team::mutable_treasure};

// A bond needs everything in its list. Equipment has to be worn at this very position, while
// generals may stand anywhere in the same team. A bond without a row is never active.
bool isActive(Belongings& belongings, Team& entry, int bondId) {
  const auto bond = rowsOf(bondTable).find(bondId);
  if (bond == rowsOf(bondTable).end()) return false;
  // Column 3 tells the two kinds apart, and column 4 holds the ids of the types.
  const bool isOfEquipment = number(bond->second, 3) == 0;
  return std::ranges::all_of(idsIn(bond->second.at(4)), [&](int typeId) {
    if (isOfEquipment)
      return std::ranges::any_of(slots, [&](auto slot) { return (entry.*slot)()->cardtypeid() == typeId; });
    return std::ranges::any_of(belongings.teams.teams(), [&](const Team& other) {
      return other.teamno() == entry.teamno() && other.general().cardtypeid() == typeId;
    });
  });
}

// The table holds percentages, perhaps with fractions: 120 becomes 1.2. Without a row for this
// star and stage he counts as he is.
double ratioOf(const CardGeneral& general) {  // what his star and stage make of him
  for (const auto& [id, row] : rowsOf(classTable))
    if (number(row, 2) == general.curstar() && number(row, 3) == general.curclass()) return std::stod(row.at(4)) / 100;
  return 1;
}

void value(Belongings& belongings, Team& entry) {
  // An empty position keeps the numbers it has.
  if (!entry.has_general()) return;
  const CardGeneral& general = entry.general();
  const Cells& row = rowsOf(generalTable).at(general.cardtypeid());
  int bonds[6], opened = 0;
  // Taken before the new bonds are stored, so that only those that have just become active are
  // counted. A second call with nothing changed in between therefore sets the amount to 0.
  const int before[] = {entry.us1(), entry.us2(), entry.us3(), entry.us4(), entry.us5(), entry.us6()};
  for (int i = 0; i < 6; ++i) {
    // The six bonds of a general are in columns 17 to 22.
    bonds[i] = isActive(belongings, entry, number(row, 17 + i));
    opened += bonds[i] && !before[i];
  }
  entry.set_us1(bonds[0]), entry.set_us2(bonds[1]), entry.set_us3(bonds[2]);
  entry.set_us4(bonds[3]), entry.set_us5(bonds[4]), entry.set_us6(bonds[5]);
  entry.set_unlockskillamount(opened);

  // Each active bond adds 10 and each deputy 3: two bonds and one deputy make 123.
  const int percent = 100 + 10 * static_cast<int>(std::ranges::count(bonds, 1)) + 3 * entry.assilist_size();
  const double ratio = ratioOf(general);
  const DancerInfo dancer = belongings.dancer.value_or(DancerInfo());
  // With base 80, growth 2, level 11, ratio 1.2 and 123 percent his own part is (80 + 20) * 1.2 *
  // 1.23 = 147.6, cut to 147. Equipment of level 5 and a gift of 3 add 10 * 8, which makes 227.
  // Bonds and deputies don't raise this second part.
  const auto attribute = [&](int base, int growth, int equipment, int dancersGift) {
    const double own = (number(row, base) + number(row, growth) * (general.cardlevel() - 1)) * ratio;
    return static_cast<int>(own * percent / 100) + 10 * (equipment + dancersGift);
  };
  // Bases are in columns 23 to 25 and growths in 26 to 28, in the same order. An empty slot has
  // level 0 and adds nothing.
  entry.set_force(attribute(23, 26, entry.weapon().cardlevel(), dancer.force() + dancer.forceinc()));
  entry.set_intelligence(
      attribute(24, 27, entry.treasure().cardlevel(), dancer.intelligence() + dancer.intelligenceinc()));
  entry.set_command(attribute(25, 28, entry.armor().cardlevel(), dancer.commander() + dancer.commanderinc()));
  // These four follow from the attributes just set, so they have to come after them. The halves
  // are rounded down: 227 and 100 give 163.
  entry.set_normalattackvalue(entry.force());
  entry.set_normaldefensevalue((entry.force() + entry.command()) / 2);
  entry.set_skillattackvalue(entry.intelligence());
  entry.set_skilldefensevalue((entry.intelligence() + entry.command()) / 2);
}

int speedOf(const CardEquipment& horse) {
  // Columns of the table; the values without a number count on, so kind is 3, growth 9 and step
  // 10.
  enum { star = 2, kind, base = 8, growth, step };
  // Speed grows in whole steps only. With base 50, growth 4 and step 5 the levels 1 to 5 give 50,
  // and level 6 gives 54.
  for (const auto& [id, row] : rowsOf(forgingTable))
    if (number(row, star) == horse.curstar() && number(row, kind) == horse.cardclass())
      return number(row, base) + number(row, growth) * ((horse.cardlevel() - 1) / number(row, step));
  return 0;
}

// There is one speed for all teams together, so it is that of the team valued last; callers choose
// their order accordingly. Each team starts from 150 times its number, and every horse adds to it.
void valueTeam(Belongings& belongings, int teamNo) {
  int speed = 150 * teamNo;
  for (Team& entry : *belongings.teams.mutable_teams()) {
    if (entry.teamno() != teamNo) continue;
    value(belongings, entry);
    speed += speedOf(entry.horse());
  }
  belongings.teams.set_speed(speed);
}

void answerTeam(Belongings& belongings, int teamNo, TeamResponse& answer) {
  // Comes before the copying, since the positions and the speed told below are its results.
  valueTeam(belongings, teamNo);
  for (const Team& entry : belongings.teams.teams())
    if (entry.teamno() == teamNo) *answer.add_teams() = entry;
  answer.set_curteam(belongings.teams.curteam());
  answer.set_teamcount(belongings.teams.teamcount());
  answer.set_speed(belongings.teams.speed());
  if (belongings.dancer) *answer.mutable_dancerinfo() = *belongings.dancer;
}

// --- Changes

// Another general may have been moved to the place of the empty position.
void findFreePlace(const Belongings& belongings, Team& entry) {
  const auto isTaken = [&] {
    // Only positions with a general block a place, and this one is left out so that it doesn't
    // block itself.
    return std::ranges::any_of(belongings.teams.teams(), [&](const Team& other) {
      return &other != &entry && other.teamno() == entry.teamno() && other.has_general() && other.x() == entry.x() &&
             other.y() == entry.y();
    });
  };
  // A free place is kept. Otherwise (1,1), (1,2), (1,3), (2,1), (2,2) and (2,3) are tried in turn,
  // with isTaken looking at the new coordinates each time. The other four positions can't fill all
  // six, so one is found.
  for (int place = 0; isTaken() && place < 6; ++place) {
    entry.set_x(place / 3 + 1);
    entry.set_y(place % 3 + 1);
  }
}

void placeGeneral(Belongings& belongings, Team& entry, int cardId) {
  CardGeneral& card = generalOf(belongings, cardId);
  // This also keeps out deputies and generals of other teams, as the state belongs to the card.
  if (card.state() != unused) throw Refusal{"该武将已上阵", 3};
  // The position itself is left out, so a general can be replaced by another card of his own type.
  // All refusals come before the first change.
  for (const Team& other : belongings.teams.teams())
    if (&other != &entry && other.teamno() == entry.teamno() && other.general().cardtypeid() == card.cardtypeid())
      throw Refusal{"同名武将不能同时上阵", 3};
  // Must happen before the copy is overwritten, because the id of the previous general is read
  // from it.
  if (entry.has_general()) generalOf(belongings, entry.general().cardid()).set_state(unused);
  // Set before the copying, so that the copy in the team has the same state as the card.
  card.set_state(inTeam);
  *entry.mutable_general() = card;
  findFreePlace(belongings, entry);
}

void takeOff(Belongings& belongings, Team& entry, int equipmentType) {
  // at() throws for types other than 2 to 5.
  CardEquipment& worn = *(entry.*slots.at(equipmentType - 2))();
  // An id of 0 is an empty slot, with nothing to release. The id is needed here, so the slot is
  // cleared afterwards.
  if (worn.cardid() > 0) equipmentOf(belongings, worn.cardid()).set_state(unused);
  worn.Clear();
}

void equip(Belongings& belongings, Team& entry, int equipmentType, int cardId) {
  CardEquipment& card = equipmentOf(belongings, cardId);
  // Checked before takeOff, so a refusal leaves on what is worn now. The class has to be the type
  // of the slot.
  if (card.state() != unused || card.cardclass() != equipmentType) throw Refusal{"不能装备", 3};
  takeOff(belongings, entry, equipmentType);
  card.set_state(inTeam);
  *(entry.*slots.at(equipmentType - 2))() = card;
}

void removeDeputy(Belongings& belongings, Team& entry, int slot) {
  auto& deputies = *entry.mutable_assilist();
  const auto deputy = std::ranges::find(deputies, slot, &Assistant::cardindex2);
  // A free slot is no error, so placeDeputy can call this without asking first.
  if (deputy == deputies.end()) return;
  // The card is released through the entry, which is gone after the erase.
  generalOf(belongings, deputy->general().cardid()).set_state(unused);
  deputies.erase(deputy);
}

void placeDeputy(Belongings& belongings, Team& entry, int slot, int cardId) {
  CardGeneral& card = generalOf(belongings, cardId);
  if (card.state() != unused) throw Refusal{"该武将已上阵", 3};
  // Keeps at most one deputy in a slot, which the search by slot relies on.
  removeDeputy(belongings, entry, slot);
  card.set_state(asDeputy);
  Assistant& deputy = *entry.add_assilist();
  deputy.set_cardindex2(slot);
  *deputy.mutable_general() = card;
}

using Change = void (*)(Belongings& belongings, Team& entry, const TeamRequest& asked);
// The frame of all changes to a single position: find it, change it, then answer with the whole
// team valued anew, because one change can open or close the bonds of the others. A Refusal from
// the change skips the answer.
Answer change(TeamCommand command, Change apply) {
  return Answer(command, [apply](Player& player, const TeamRequest& asked, TeamResponse& answer) {
    Belongings& belongings = belongingsOf(player);
    apply(belongings, positionOf(belongings, asked.teamno(), asked.cardindex()), asked);
    answerTeam(belongings, asked.teamno(), answer);
  });
}

// Placing already releases whoever stood there, so placing and replacing share a function, for
// generals as for deputies.
constexpr Change put = [](Belongings& belongings, Team& entry, const TeamRequest& asked) {
  placeGeneral(belongings, entry, asked.cardid());
};
constexpr Change putDeputy = [](Belongings& belongings, Team& entry, const TeamRequest& asked) {
  placeDeputy(belongings, entry, asked.cardindex2(), asked.cardid());
};
const Answer changes[] = {
    change(cmd::placeGeneral, put),
    change(cmd::replaceGeneral, put),
    change(cmd::placeDeputy, putDeputy),
    change(cmd::replaceDeputy, putDeputy),
    change(cmd::removeDeputy, [](Belongings& belongings, Team& entry,
                                 const TeamRequest& asked) { removeDeputy(belongings, entry, asked.cardindex2()); }),
    change(cmd::equip,
           [](Belongings& belongings, Team& entry, const TeamRequest& asked) {
             equip(belongings, entry, asked.equipmenttype(), asked.cardid());
           }),
    change(cmd::unequip, [](Belongings& belongings, Team& entry,
                            const TeamRequest& asked) { takeOff(belongings, entry, asked.equipmenttype()); }),
    change(cmd::attachSoul,
           [](Belongings& belongings, Team& entry, const TeamRequest& asked) {
             // Only the type is stored. The card's state is neither asked nor changed, but the
             // lookup needs the card's id.
             entry.set_possessedgcid(generalOf(belongings, asked.cardid()).cardtypeid());
           }),
    change(cmd::removeSoul, [](Belongings&, Team& entry, const TeamRequest&) { entry.clear_possessedgcid(); }),
};

const Answer changeTeam(cmd::changeTeam, [](Player& player, const TeamRequest& asked, TeamResponse& answer) {
  Belongings& belongings = belongingsOf(player);
  if (asked.teamno() < 1 || asked.teamno() > belongings.teams.teamcount()) throw Refusal{"此阵尚未开启", 3};
  // The current team is kept in two places, which must agree.
  belongings.teams.set_curteam(asked.teamno());
  belongings.value.set_curteam(asked.teamno());
  answerTeam(belongings, asked.teamno(), answer);
});

const Answer openTeam(cmd::openTeam, [](Player& player, const TeamRequest&, TeamResponse& answer) {
  constexpr int thirdFlag = 1011, fourthFlag = 1012;  // items that stand for a further team
  Belongings& belongings = belongingsOf(player);
  const int count = belongings.teams.teamcount();
  // The limit and the gold are checked before either changes. The new team is answered but doesn't
  // become the current one.
  if (count >= mostTeams) throw Refusal{"没有更多的阵型", 3};
  const int price = number(rowsOf(itemTable).at(count == 2 ? thirdFlag : fourthFlag), 9);
  if (belongings.value.gold() < price) throw Refusal{"元宝不足", 3};
  belongings.value.set_gold(belongings.value.gold() - price);
  addTeam(belongings);
  answer.mutable_simpleplayervalue()->set_gold(belongings.value.gold());
  answerTeam(belongings, belongings.teams.teamcount(), answer);
});

const Answer team(cmd::team, [](Player& player, const TeamRequest& asked, TeamResponse& answer) {
  // Another player's teams are sent as they are stored, all of them and without valuing them anew.
  if (asked.has_userid() && asked.userid() != player.id) {
    const AllTeam& his = rivalOf(asked.userid()).belongings.teams;
    *answer.mutable_teams() = his.teams();
    return answer.set_speed(his.speed());
  }
  Belongings& belongings = belongingsOf(player);
  // Without a team number the current team is meant.
  answerTeam(belongings, asked.teamno() > 0 ? asked.teamno() : belongings.teams.curteam(), answer);
});

const Answer allTeams(cmd::allTeams, [](Player& player, const TeamRequest&, TeamResponse& answer) {
  Belongings& belongings = belongingsOf(player);
  const AllTeam& teams = belongings.teams;
  // Works on the same object that teams refers to, so the copies below have the new values.
  valueTeams(belongings);
  *answer.mutable_teams() = teams.teams();
  answer.set_curteam(teams.curteam());
  answer.set_teamcount(teams.teamcount());
  answer.set_speed(teams.speed());
});

}  // namespace

void valueTeams(Belongings& belongings) {
  for (int teamNo = 1; teamNo <= belongings.teams.teamcount(); ++teamNo) valueTeam(belongings, teamNo);
  valueTeam(belongings, belongings.teams.curteam());  // its speed is told
}

void addTeams(Belongings& belongings) {
  // Positions of the first two teams: rows of the tables of generals and equipment.
  constexpr struct {
    // A 0 as weapon or armour means none.
    int team, position, general, star, level, weapon, armour;
  } leaders[] = {{1, 1, 1001, 5, 12, 207, 304},
                 {1, 2, 1002, 6, 12, 204, 0},
                 {1, 3, 1003, 4, 10, 203, 305},
                 {2, 1, 3004, 6, 8, 0, 0}};
  // The teams must exist before positionOf can find the leaders' positions.
  belongings.teams.set_curteam(1);
  addTeam(belongings);
  addTeam(belongings);
  for (const auto& leader : leaders) {
    Team& entry = positionOf(belongings, leader.team, leader.position);
    placeGeneral(belongings, entry, addGeneral(belongings, leader.general, leader.star, leader.level).cardid());
    if (leader.weapon) equip(belongings, entry, 2, addEquipment(belongings, leader.weapon, 8).cardid());
    if (leader.armour) equip(belongings, entry, 3, addEquipment(belongings, leader.armour, 5).cardid());
  }
  // Team 1 comes last, so that the speed left behind is that of the current team.
  valueTeam(belongings, 2);
  valueTeam(belongings, 1);
}

// All positions are taken, and his first general waits for a promotion.
static const ForVeterans fullTeam([](Player& player) {
  Belongings& belongings = belongingsOf(player);
  // The leaders of the first team hold positions 1 to 3, so these two generals go to 4 and 5.
  // Without addTeams before it, positionOf would refuse.
  int position = 4;
  for (const int general : {3012, 1026}) {
    placeGeneral(belongings, positionOf(belongings, 1, position++), addGeneral(belongings, general, 5, 30).cardid());
  }
  // This is the general's card, not the copy in the position, whose level is brought up to date by
  // showInTeams.
  CardGeneral& first = generalOf(belongings, positionOf(belongings, 1, 1).general().cardid());
  // At the cap further experience raises no level until he is promoted.
  first.set_cardlevel(levelCap(first.curstar(), first.curclass()));
  showInTeams(belongings, first);
  valueTeam(belongings, 1);
});

// Takes at most five generals, as positionOf refuses a sixth, and at least one, whose position
// also gets the deputy.
void addRivalsTeam(Belongings& belongings, const std::vector<int>& generalIds, int deputyId, int level) {
  constexpr int starColumn = 7, weapon = 2, treasure = 5, ofEachClass = 10;
  const auto recruit = [&](int id) {
    const int star = number(rowsOf(generalTable).at(id), starColumn);
    // The level is limited by what the general's own star allows at stage 0.
    return addGeneral(belongings, id, star, std::min(level, levelCap(star, 0))).cardid();
  };
  belongings.teams.set_curteam(1);
  addTeam(belongings);
  for (int i = 0; i < std::ssize(generalIds); ++i) {
    Team& entry = positionOf(belongings, 1, i + 1);
    placeGeneral(belongings, entry, recruit(generalIds[i]));
    // The first position gets all types from 2 to 5, the others a weapon only. The ids run from 1
    // to 10 within a hundred: type 2, level 37 and i = 1 give 201 + 38 % 10 = 209.
    for (int type = weapon; type <= (i == 0 ? treasure : weapon); ++type)
      equip(belongings, entry, type, addEquipment(belongings, 100 * type + 1 + (level + i) % ofEachClass, 5).cardid());
  }
  placeDeputy(belongings, positionOf(belongings, 1, 1), 1, recruit(deputyId));
  valueTeam(belongings, 1);
  // Replaces the speed that valueTeam has just set, so it has to come after it: level 30 gives
  // 250.
  belongings.teams.set_speed(100 + 5 * level);
}

// Begins with a single team and one general of star 3 at level 1.
void startTeam(Belongings& belongings, int generalId) {
  belongings.teams.set_curteam(1);
  addTeam(belongings);
  placeGeneral(belongings, positionOf(belongings, 1, 1), addGeneral(belongings, generalId, 3, 1).cardid());
  valueTeam(belongings, 1);
}

}  // namespace server
