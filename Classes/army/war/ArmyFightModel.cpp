/*
 * Copies the server's replies into the records that the panels draw from, and writes an arranged
 * defence back into a request. Attack and defence replies share readWar and seatsOf, but read a
 * seat's type and the end time differently. During an edit the seats exist twice:
 * strongPoint.seats holds the player's arrangement, savedSeats what the server last sent. So
 * beginEdit has to come before the first dispatch, or dropEdit has nothing to go back to.
 */
#include "army/war/ArmyFightModel.h"

#include <algorithm>

#include "army/ArmyClock.h"
#include "protos/ArmyGroup.pb.h"

namespace {

using Seats = ArmyFight_StrongPointInfo::Seats;

// An empty name stays empty instead of becoming the bare folder, because the drawing code tests
// for an empty path.
std::string picturePath(const std::string& name) { return name.empty() ? "" : "Army/" + name; }

// Turns a remaining span into a point in time. A negative span means that there is no end; 0 still
// gives one, which is reached at once.
std::optional<int64_t> endOf(int64_t seconds) { return seconds < 0 ? std::nullopt : std::optional(timeAfter(seconds)); }

ArmyFight_CityInfo cityOf(const ManorInfo& manor) {
  ArmyFight_CityInfo city{.cityId = manor.id(),
                          .cityName = manor.name(),
                          .iconPath = picturePath(manor.iconname()),
                          .titlePicPath = picturePath(manor.titlepicname()),
                          .ownerName = manor.manorowner(),
                          .cityLevel = manor.level(),
                          .fightLevelMin = manor.fightlevelmin(),
                          .fightLevelMax = manor.fightlevelmax(),
                          .economy = manor.desplayleconomy(),
                          .strongholdNums = manor.strongholdnums(),
                          .warStartsAt = endOf(manor.remainingtime())};
  for (const ArmyGroup& guild : manor.armygroups())
    city.queueList.push_back({.armyId = guild.id(),
                              .armyName = guild.name(),
                              .armyLevel = guild.armygroupproperty().levelvalue(),
                              .memberNums = guild.armygroupproperty().currentnums(),
                              .isAttacking = guild.isattcking(),
                              .isOwn = guild.isown()});
  return city;
}

// What attackers and defenders see alike.
void readWar(const ArmyGroupResponse& reply, ArmyFight_StrongPointInfo& war) {
  // Percent, taken when the reply leaves the advance out. An advance that is sent as 0 stays 0.
  constexpr int usualAdvance = 3;
  const ArmyWarView& view = reply.armywarview();
  war.warId = view.id();
  war.manorName = view.manorname();
  war.requireStrongholdNums = view.requirestrongholdnums();
  war.capturedStrongholdNums = view.capturedstrongholdnums();
  // The order must be that of Inspiration, since inspiration() uses the kind as index. Within an
  // entry it is count, total, advance, free, cost.
  war.inspired = {{{view.inspireforcecount(), view.inspireforcetotal(),
                    view.has_inspireforceadvance() ? view.inspireforceadvance() : usualAdvance, view.inspireforcefree(),
                    view.inspireforcecost()},
                   {view.inspirebrainscount(), view.inspirebrainstotal(),
                    view.has_inspirebrainsadvance() ? view.inspirebrainsadvance() : usualAdvance,
                    view.inspirebrainsfree(), view.inspirebrainsecost()},
                   {view.inspirecommandercount(), view.inspirecommandertotal(),
                    view.has_inspirecommanderadvance() ? view.inspirecommanderadvance() : usualAdvance,
                    view.inspirecommanderfree(), view.inspirecommandercost()}}};
  // The war's id is its city's id, so the pictures come from the manor with that id. If the reply
  // lacks it, the earlier paths stay.
  const auto city = std::ranges::find(reply.manorinfos(), war.warId, &ManorInfo::id);
  if (city == reply.manorinfos().end()) return;
  war.titlePicPath = picturePath(city->titlepicname());
  war.fightPicPath = picturePath(city->fightpicname());
}

// Types 0 and 1 can both be attacked, 2 has been taken, and an unknown type counts as closed.
SeatState attackedSeat(int type) {
  if (type == 0 || type == 1) return SeatState::open;
  return type == 2 ? SeatState::captured : SeatState::closed;
}
// Type 1 means something else here than for attackers: the seat has no occupant. Everything but 1
// counts as manned, 0 included.
SeatState defendedSeat(int type) { return type == 1 ? SeatState::free : SeatState::manned; }

// A stronghold goes to the seat that its positionindex names, not to its place in the reply. With
// the positions 0, 4 and 12, seats 0 and 4 are filled and 12 is skipped, as the last index is 11.
// Seats that aren't named stay closed with id 0. If a position comes twice, the later one counts.
Seats seatsOf(const ArmyWarView& view, SeatState (*stateOf)(int type)) {
  Seats seats;
  for (int i = 0; i < std::min<int>(view.strongholds_size(), seats.size()); ++i) {
    const Stronghold& stronghold = view.strongholds(i);
    if (stronghold.positionindex() < 0 || stronghold.positionindex() >= std::ssize(seats)) continue;
    seats[stronghold.positionindex()] = {.seatId = stronghold.id(),
                                         .seatState = stateOf(stronghold.type()),
                                         .defendId = stronghold.defendid(),
                                         .nickName = stronghold.usernickname(),
                                         .headImage = stronghold.userheadimg(),
                                         .headStar = stronghold.userheadstar(),
                                         .userLevel = stronghold.userlevel()};
  }
  return seats;
}

}  // namespace

// --- Before the war

void ArmyFightModel::setCityData(const ArmyGroupResponse& reply) {
  cities.clear();
  for (const ManorInfo& manor : reply.manorinfos()) {
    cities.push_back(cityOf(manor));
    // The flag is only raised here. setEntryData has set it from the fight type just before, and
    // manors without the mark must not clear it.
    if (manor.issignup()) isSignedUp = true;
  }
  attackCostNum = reply.attackcostnum();
}

// The pointer leads into cities and is good only until setCityData fills that list again.
const ArmyFight_CityInfo* ArmyFightModel::findCity(int64_t id) const {
  const auto city = std::ranges::find(cities, id, &ArmyFight_CityInfo::cityId);
  return city == cities.end() ? nullptr : &*city;
}

bool ArmyFightModel::canSignUp(const ArmyFight_CityInfo& city, int guildLevel) const {
  // Both bounds belong to the range: a city for levels 3 to 5 takes guilds of 3, 4 and 5. One
  // sign-up rules out further ones, whatever the city.
  return !isSignedUp && guildLevel >= city.fightLevelMin && guildLevel <= city.fightLevelMax;
}

// --- At war

void ArmyFightModel::setFightData(const ArmyGroupResponse& reply) {
  if (!reply.has_armywarview()) return;
  readWar(reply, strongPoint);
  strongPoint.warEndsAt = endOf(reply.armywarview().timeremaining());
  strongPoint.seats = seatsOf(reply.armywarview(), attackedSeat);
}

// While an edit is going on, the reply's seats go to savedSeats. The player's arrangement stays
// untouched, and dropEdit then returns to the newest state of the server.
void ArmyFightModel::setDefentData(const ArmyGroupResponse& reply) {
  if (!reply.has_armywarview()) return;
  readWar(reply, strongPoint);
  const Income& income = reply.armywarview().income();
  strongPoint.ownedUntil = endOf(income.ownertime());
  strongPoint.armyPay = {income.armypayminutenums(), income.armypay()};
  strongPoint.personalPay = {income.personalpayminutenums(), income.personalpay()};
  (savedSeats ? *savedSeats : strongPoint.seats) = seatsOf(reply.armywarview(), defendedSeat);
  setMembers(reply);
}

void ArmyFightModel::setMembers(const ArmyGroupResponse& reply) {
  // The list is replaced, not merged, so a reply without members leaves it empty.
  members.clear();
  for (const MemberInfo& member : reply.memberinfos())
    members.push_back({.memberId = member.id(),
                       .memberLevel = member.personalproperty().level(),
                       .reputation = member.personalproperty().personalreputationvalue(),
                       .postName = member.postname(),
                       .memberName = member.name(),
                       .headImage = member.userheadimg(),
                       .headStar = member.userheadstar()});
}

// --- Arranging the defence

void ArmyFightModel::dispatch(const ArmyFight_MemberInfo& member, int seat) {
  // at() throws for a seat outside 0 to 11.
  ArmyFight_StrongPointSeatInfo& manned = strongPoint.seats.at(seat);
  // The new record is complete before it is assigned, so manned.seatId still reads the old id. The
  // seat keeps that id, and only the occupant changes.
  manned = {.seatId = manned.seatId,
            .seatState = SeatState::manned,
            .defendId = member.memberId,
            .nickName = member.memberName,
            .headImage = member.headImage,
            .headStar = member.headStar,
            .userLevel = member.memberLevel};
}

void ArmyFightModel::dropEdit() {
  if (savedSeats) strongPoint.seats = *savedSeats;
  endEdit();
}

std::vector<ArmyFight_MemberInfo> ArmyFightModel::getUnFightMemberlist() const {
  std::vector<ArmyFight_MemberInfo> idle = members;
  // Looks at the arrangement under edit: a member who has just been sent to a seat drops out, and
  // the one he replaced is idle again. The defendId of a seat that isn't manned doesn't count.
  std::erase_if(idle, [&](const ArmyFight_MemberInfo& member) {
    return std::ranges::any_of(strongPoint.seats, [&](const ArmyFight_StrongPointSeatInfo& seat) {
      return seat.seatState == SeatState::manned && seat.defendId == member.memberId;
    });
  });
  return idle;
}

// Closed seats go along, with id 0.
void ArmyFightModel::writeDefence(ArmyGroupRequest& message) const {
  for (int position = 0; position < std::ssize(strongPoint.seats); ++position) {
    Stronghold& stronghold = *message.add_strongholds();
    stronghold.set_id(strongPoint.seats[position].seatId);
    stronghold.set_defendid(strongPoint.seats[position].defendId);
    // The index in the array is the position, the same one by which seatsOf sorts the seats in
    // again.
    stronghold.set_positionindex(position);
  }
}
