/*
 * Settles a battle between two armies and records it blow by blow. The armyOf functions turn a
 * player's team or a list of cards into fighters with a place, life and strengths, and battle
 * hands both armies to a Simulation. Its run lets the places act in turn; act picks skill and
 * targets through choose, and strike works out each effect and changes the target's life. Side 1
 * is the attackers and side 0 the defenders throughout. A simulation is meant for one run, since
 * life, buffs and the record stay in it.
 */
#include "server/Battle.h"

#include <algorithm>
#include <cmath>
#include <numeric>
#include <sstream>

#include "server/Tables.h"

namespace server {
namespace {

constexpr int generalTable = 21, skillTable = 23, npcTable = 50;
constexpr int lastRound = 30, skipAfter = 5;  // seconds
constexpr double backLineCover = 0.75, buffStrength = 0.2;

// Columns of the skill table
enum {
  // Names without a number count on from the one before: side is 6, targetNum 8, coefficient 16. A
  // name inserted in between would shift those after it.
  triggerRound = 5,
  side,
  targetPosition,
  targetNum,
  attribute = 13,
  base,
  parameter,
  coefficient,
  buffType,
  lasts = 19
};
enum { wit = 2, healing = 5 };                                                   // the attribute of a skill
// The skill table's number is cast straight to this. A value with no rule in choose acts like
// anybody: a random pick.
enum Position { frontLine = 1, backLine, everybody, weakest, anybody, column };  // whom it is aimed at
enum { evaded = 1, critical = 2 };                                               // Member.CurSatus

// life is what is left, while member.life() stays at the full life, which healing needs as its
// limit. buff is 1, 0 or -1, so strength gives 120, 100 or 80 percent of a value.
struct Unit : Fighter {
  int life;
  int buff = 0, buffUntil = 0;  // below 0: weakened
  bool lives() const { return life > 0; }
  double strength(double value) const { return value * (1 + buffStrength * buff); }
};

class Simulation {
 public:
  Simulation(const Army& attackers, const Army& defenders, unsigned seed) : dice(seed) {
    add(attackers, 1);
    add(defenders, 0);
    fight.set_isattacker(1);
    fight.set_attackerspeed(attackers.speed);
    fight.set_defenderspeed(defenders.speed);
    fight.set_skiptime(skipAfter);
    if (attackers.dancer) *fight.mutable_attackerdancer() = *attackers.dancer;
    if (defenders.dancer) *fight.mutable_defenderdancer() = *defenders.dancer;
  }

  Fight run() {
    // Doubles as the number of the side that begins: 1 when the attackers are at least as fast, so
    // a tie goes to them.
    const int first = fight.attackerspeed() >= fight.defenderspeed();
    // Both sides act at one place before the next place comes. Life and isOver are tested before
    // every act, because an earlier blow of the same round may have killed the unit or ended the
    // fight.
    for (round = 1; round <= lastRound && !isOver(); ++round)
      for (int place = 0; place < 6; ++place)
        for (int side : {first, 1 - first})
          if (Unit* unit = at(side, place); unit && unit->lives() && !isOver()) act(*unit);
    // Attackers win only by leaving no defender alive; if defenders still stand after round 30,
    // they have lost. An empty defending army is beaten without a round.
    fight.set_iswin(!anyLives(0));
    return fight;
  }

 private:
  void add(const Army& army, int side) {
    for (const Fighter& fighter : army.fighters) {
      Unit& unit = units.emplace_back(Unit{fighter, fighter.member.life()});
      unit.member.set_isattacker(side);
      *fight.add_memberlist() = unit.member;
    }
  }
  static int placeOf(const Unit& unit) { return (unit.member.x() - 1) * 3 + unit.member.y() - 1; }
  Unit* at(int side, int place) {
    // Takes the first match, dead or alive, so two units of one side must not share a place: the
    // second would never act.
    const auto unit = std::ranges::find_if(
        units, [&](const Unit& unit) { return unit.member.isattacker() == side && placeOf(unit) == place; });
    return unit == units.end() ? nullptr : &*unit;
  }
  bool anyLives(int side) const {
    return std::ranges::any_of(units, [&](const Unit& u) { return u.member.isattacker() == side && u.lives(); });
  }
  bool isOver() const { return !anyLives(0) || !anyLives(1); }
  double chance(double from, double to) { return std::uniform_real_distribution(from, to)(dice); }

  std::vector<Unit*> living(int side) {
    std::vector<Unit*> found;
    for (Unit& unit : units)
      if (unit.member.isattacker() == side && unit.lives()) found.push_back(&unit);
    return found;
  }

  // Needs somebody alive on that side, as the code below reads the first element. act keeps to
  // this, since run calls it only while both sides live.
  std::vector<Unit*> choose(const Unit& actor, int side, Position position, size_t count) {
    std::vector<Unit*> all = living(side);
    const auto line = [](const Unit* unit) { return unit->member.x(); };
    const auto distance = [&](const Unit* unit) { return std::abs(unit->member.y() - actor.member.y()); };
    // Shuffling first and sorting stably afterwards leaves ties in random order, so equally near
    // or equally weak targets are chosen by chance.
    std::ranges::shuffle(all, dice);
    if (position == weakest) std::ranges::stable_sort(all, {}, &Unit::life);
    if (position == frontLine || position == backLine || position == column)
      std::ranges::stable_sort(all, {}, distance);
    if (position == frontLine || position == backLine) {
      const int wanted = line(*std::ranges::min_element(
          all, {}, [&](const Unit* unit) { return position == frontLine ? line(unit) : -line(unit); }));
      std::erase_if(all, [&](const Unit* unit) { return line(unit) != wanted; });
    }
    // After the sort, the first unit stands in the nearest column. Its y is copied before erase_if
    // starts to move the elements.
    if (position == column)
      std::erase_if(all, [&, y = all[0]->member.y()](const Unit* u) { return u->member.y() != y; });
    // A count of 0 still leaves one target; everybody ignores the count.
    if (position != everybody && all.size() > count) all.resize(std::max<size_t>(count, 1));
    return all;
  }

  void act(Unit& actor) {
    // Buffs end on the unit's own turn. One given in round 4 for 2 rounds still holds in round 6
    // and is cleared when the unit acts in round 7.
    if (actor.buffUntil < round) actor.buff = 0;
    const auto row = rowsOf(skillTable).find(actor.skill);
    const Cells* skill = row == rowsOf(skillTable).end() ? nullptr : &row->second;
    constexpr int rest = 3;  // rounds from one use of a skill to the next
    // A skill that starts in round 2 is used in rounds 2, 5, 8 and so on. In between, or if the
    // table lacks it, the unit makes its ordinary move.
    if (skill && (round < number(*skill, triggerRound) || (round - number(*skill, triggerRound)) % rest))
      skill = nullptr;

    Round& entry = *fight.add_roundlist();
    entry.set_roundno(round);
    const bool heals = skill ? number(*skill, attribute) == healing : actor.member.gtype() == 3;
    const bool helps = skill ? number(*skill, side) == 2 : heals;
    // Without a skill, type 3 heals the weakest of its own side and the others strike the nearest
    // in the enemy's front line.
    const auto position = skill ? static_cast<Position>(number(*skill, targetPosition)) : helps ? weakest : frontLine;
    const int own = actor.member.isattacker();
    for (Unit* target : choose(actor, helps ? own : 1 - own, position, skill ? number(*skill, targetNum) : 1))
      strike(actor, *target, skill, heals, *entry.add_defenderlist());
    // Written after the blows, because a healer may have healed himself and the entry shows the
    // life he has now.
    Member& self = *entry.mutable_attacker();
    self = actor.member;
    self.set_life(actor.life);
    self.set_skillid(skill ? actor.skill : 0);
  }

  void strike(const Unit& actor, Unit& target, const Cells* skill, bool heals, Member& result) {
    const bool isMagic = skill ? number(*skill, attribute) == wit : actor.member.gtype() == 2;
    // Picks the strength to use: 2 is wit, 3 is command, anything else force.
    const int by = skill ? number(*skill, parameter) : isMagic ? 2 : 1;
    const double value = actor.strength(by == 2 ? actor.wit : by == 3 ? actor.command : actor.force);
    double effect = value * (skill ? std::stod(skill->at(coefficient)) : 1) + (skill ? number(*skill, base) : 0);

    result = target.member;
    if (heals) {
      // Heals no more than the target has lost.
      effect = std::min<double>(effect, target.member.life() - target.life);
    } else if (effect > 0) {
      effect -= 0.4 * target.strength(target.command);
      if (target.member.x() == 2 && std::ranges::any_of(living(target.member.isattacker()),
                                                        [](const Unit* other) { return other->member.x() == 1; }))
        effect *= backLineCover;
      // One draw decides both, so a blow is never evaded and critical at once: 8 percent evaded,
      // 12 percent critical.
      const double luck = chance(0, 1);
      if (luck < 0.08) result.set_cursatus(evaded), effect = 0;
      if (luck > 0.88) result.set_cursatus(critical), effect *= 1.5;
      // Damage is negative from here on. The 390 becomes 351 to 429, and a blow that defence
      // swallows still takes 1.
      effect = result.cursatus() == evaded ? 0 : -std::max(effect * chance(0.9, 1.1), 1.0);
      if (isMagic) result.set_damagetype(2);
    }
    const int change = static_cast<int>(effect);
    target.life = std::max(target.life + change, 0);
    result.set_life(target.life);
    // The full change, which can be more than the life the target had left.
    result.set_damage(change);
    if (!target.lives()) result.set_isdead(-1);

    if (skill && number(*skill, buffType) && target.lives() && result.cursatus() != evaded) {
      const bool helps = number(*skill, side) == 2;
      // Replaces an earlier buff instead of adding to it, so it never passes one step up or down.
      target.buff = helps ? 1 : -1;
      target.buffUntil = round + number(*skill, lasts);
      result.set_buffstatus(helps ? 1 : 2);
    }
  }

  Fight fight;
  // Filled in the constructor and not resized later, so the pointers that at and living hand out
  // stay valid.
  std::vector<Unit> units;
  int round = 0;
  // With the same armies, seed and standard library, the fight comes out the same.
  std::mt19937 dice;
};

// How somebody fights without a skill: a table's occupation or what his name says.
void arm(Member& member, const std::string& name, int occupation) {
  const auto says = [&](std::initializer_list<const char*> words) {
    return std::ranges::any_of(words, [&](const char* word) { return name.find(word) != std::string::npos; });
  };
  member.set_gtype(says({"方士", "巫"}) ? 2 : occupation);
  if (says({"弓", "弩"})) member.set_showtype(1);
}

// Generals are looked up before opponents. A card in neither table keeps type 0 and skill 0, and
// then fights by force.
Fighter fighterOf(int card, int line, int place) {
  Fighter fighter;
  Member& member = fighter.member;
  member.set_x(line);
  member.set_y(place);
  member.set_gcid(card);
  const auto general = rowsOf(generalTable).find(card);
  const auto npc = rowsOf(npcTable).find(card);
  if (general != rowsOf(generalTable).end()) {
    const Cells& row = general->second;
    arm(member, row.at(2), number(row, 5));
    fighter.skill = number(row, 14);
  } else if (npc != rowsOf(npcTable).end()) {
    member.set_isnpc(1);
    arm(member, npc->second.at(2), 1);
  }
  return fighter;
}

void enlist(Army& army, Fighter fighter, double force, double wit, double command) {
  fighter.force = force, fighter.wit = wit, fighter.command = command;
  // Full life follows from command: 650 gives 2700.
  fighter.member.set_life(static_cast<int>(4 * command) + 100);
  army.fighters.push_back(std::move(fighter));
}

// The places of the battle formation, kept with the team.
const Answer saveLineup(cmd::saveLineup, [](Player& player, const TeamRequest& asked, TeamResponse&) {
  for (Team& own : *belongingsOf(player).teams.mutable_teams())
    for (const Team& moved : asked.teams()) {
      if (own.teamno() != asked.teamno() || own.cardindex() != moved.cardindex()) continue;
      // placeOf relies on these ranges: two lines of three places.
      if (moved.x() < 1 || moved.x() > 2 || moved.y() < 1 || moved.y() > 3) throw Refusal{"没有这个阵位", 3};
      own.set_x(moved.x());
      own.set_y(moved.y());
    }
});

}  // namespace

Army armyOf(const Belongings& belongings, int teamNo) {
  Army army{{}, belongings.teams.speed(), belongings.dancer};
  // Slots without a card are passed over, and a team with none is refused, so a player's army is
  // never empty.
  for (const Team& team : belongings.teams.teams())
    if (team.teamno() == teamNo && team.general().cardid())
      enlist(army, fighterOf(team.general().cardtypeid(), team.x(), team.y()), team.force(), team.intelligence(),
             team.command());
  if (army.fighters.empty()) throw Refusal{"还没有上阵武将"};
  return army;
}

Army armyOf(const std::string& cards, int level) {
  Army army{{}, 100 + 10 * level};
  const double strength = 400 + 25 * level;
  std::istringstream list(cards);
  for (std::string card; std::getline(list, card, '|') && army.fighters.size() < 6;) {
    const int place = static_cast<int>(army.fighters.size());
    enlist(army, fighterOf(std::atoi(card.c_str()), place / 3 + 1, place % 3 + 1), strength, strength, strength);
  }
  return army;
}

Fight battle(const Army& attackers, const Army& defenders, unsigned seed) {
  return Simulation(attackers, defenders, seed).run();
}

}  // namespace server
