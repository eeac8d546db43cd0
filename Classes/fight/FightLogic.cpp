/*
 * Keeps the battle to be shown and the line-up of the current team, and exchanges the latter with
 * the server. A reply to teamRequest() replaces the line-up, which part() sorts out before the
 * delegate hears of it; swapGenerals() then changes it only locally until saveTeamInfoRequest()
 * sends it whole.
 */
#include "fight/FightLogic.h"

#include <algorithm>
#include <array>
#include <utility>

#include "net/Request.h"
#include "protos/pattern.pb.h"
#include "team/TeamLogic.h"

// ---- The battle

void FightLogic::InitData(const PatternResponse& reply) { setFight(reply.fight(), reply.rettype()); }

void FightLogic::InitDataByRace(Fight fight) {
  fight.set_iswin(withoutBanner);
  setFight(std::move(fight));
}

void FightLogic::setFight(Fight fight, int result) {
  // A new object each time instead of a change to the old one, so that a scene still playing keeps
  // its own battle.
  fightInfo = std::make_shared<Fight>(std::move(fight));
  retType = result;
}

// ---- The line-up

void FightLogic::teamRequest() {
  TeamRequest message;
  message.set_teamno(TeamLogic::getInstance()->getCurTeam());
  const auto failed = [this] {
    if (DelegateCtr) DelegateCtr->noTeamInfo();
  };
  request(cmd::team, message, this, &FightLogic::teamResponse, onFailure(failed));
}

static void stand(Team& team, int index) {
  team.set_x(index / gridPlaces + 1);
  team.set_y(index % gridPlaces + 1);
}

// No two share a place. An empty position has one, too: it will be filled some day. Generals choose first.
static void part(std::vector<Team>& lineup) {
  std::array<bool, gridSize> isTaken{};
  std::vector<Team*> displaced;
  for (const bool isEmpty : {false, true})
    for (Team& team : lineup) {
      const int index = gridIndexOf(team);
      if (index < 0 || isEmpty != (team.general().cardid() == 0)) continue;
      // The first to come keeps the place and later ones are moved: if two generals stand on 1 and
      // 0 is free, the second goes to 0. Positions off the grid are left alone.
      if (std::exchange(isTaken[index], true)) displaced.push_back(&team);
    }
  for (Team* team : displaced) {
    const auto place = std::ranges::find(isTaken, false);
    // With more positions than places the rest stay where they are.
    if (place == isTaken.end()) return;
    *place = true;
    stand(*team, static_cast<int>(place - isTaken.begin()));
  }
}

void FightLogic::teamResponse(const TeamResponse& reply) {
  lineup.assign(reply.teams().begin(), reply.teams().end());
  part(lineup);
  dancerInfo = reply.has_dancerinfo() ? std::make_unique<DancerInfo>(reply.dancerinfo()) : nullptr;
  if (DelegateCtr) DelegateCtr->receiveTeamInfoResponse();
}

void FightLogic::saveTeamInfoRequest() {
  TeamRequest message;
  message.set_teamno(TeamLogic::getInstance()->getCurTeam());
  message.mutable_teams()->Assign(lineup.begin(), lineup.end());
  request(cmd::saveLineup, message, this, [this](const TeamResponse&) {
    if (DelegateCtr) DelegateCtr->saveTeamInfoResponse();
  });
}

Team* FightLogic::at(int index) {
  const auto found = std::find_if(lineup.rbegin(), lineup.rend(), [index](const Team& team) {
    // Without the test for a negative index, -1 would match a general who is off the grid.
    return index >= 0 && team.general().cardid() != 0 && gridIndexOf(team) == index;
  });
  return found == lineup.rend() ? nullptr : &*found;
}

const CardGeneral* FightLogic::getGeneral(int index) const {
  const Team* team = const_cast<FightLogic*>(this)->at(index);
  return team ? &team->general() : nullptr;
}

void FightLogic::swapGenerals(int from, int to) {
  // Empty positions move too, so the places stay distinct when a general goes to a free one.
  for (Team& team : lineup)
    if (const int index = gridIndexOf(team); index == from || index == to) stand(team, index == from ? to : from);
}
