// The battle of the opening story: Zhang Fei, Zhang Liao, Zhao Yun, Pang Tong and Zhou Yu against Lü Bu and the Yellow
// Turbans. Nobody wins.
#include "fight/FightLogic.h"

namespace {

constexpr int fullLife = 100000;
constexpr int generalLook = 0, warriorLook = 1, wizardLook = 2, healerLook = 3;  // of plain attacks

// The rounds name these members by their index: 0 to 4 attack, 5 to 9 defend. Inserting or moving
// a row therefore changes who acts in every round. The attackers must stay in front, since
// FightField::build puts everybody from the first defender on in the upper side.
constexpr struct {
  int line, place, isAttacker, general, look;
} members[] = {
    {1, 1, 1, 1003, generalLook}, {1, 3, 1, 2003, generalLook}, {2, 1, 1, 1005, generalLook},
    {2, 2, 1, 1008, generalLook}, {2, 3, 1, 3012, generalLook}, {1, 1, 0, 20002, wizardLook},
    {1, 2, 0, 6001, warriorLook}, {2, 1, 0, 20003, wizardLook}, {2, 2, 0, 20001, wizardLook},
    {2, 3, 0, 6002, healerLook},
};

struct State {
  int member, life;
};
// Life is what is left after the action, and it isn't calculated from the damage, so a change to
// one needs a look at the other. Damage holds for all defenders of a row; below 0 it hurts, above
// 0 it heals. In the first row -10000 takes members 7, 8 and 9 from 100000 to 90000.
const struct {
  State attacker;
  int skill, damage;
  std::vector<State> defenders;
  int buff = 0;
} rounds[] = {
    {{0, 100000}, 28, -10000, {{7, 90000}, {8, 90000}, {9, 90000}}},
    {{5, 100000}, 29, 10000, {{5, 100000}, {6, 100000}, {7, 100000}, {8, 100000}, {9, 100000}}, 1},
    {{6, 100000}, 71, -12000, {{0, 92000}, {2, 92000}, {4, 88000}}},
    {{1, 10000}, 31, -11000, {{5, 89000}, {6, 89000}}},
    {{2, 92000}, 30, -12000, {{5, 77000}, {6, 77000}, {7, 78000}, {8, 78000}, {9, 78000}}},
    {{7, 78000}, 44, -9000, {{0, 83000}, {1, 83000}, {3, 83000}}},
    {{3, 100000}, 38, -11000, {{5, 66000}, {6, 66000}, {7, 67000}, {8, 67000}, {9, 67000}}},
    {{8, 67000}, 47, -15000, {{0, 68000}, {1, 68000}, {3, 68000}, {2, 77000}, {4, 73000}}},
    {{4, 65000}, 49, -10000, {{5, 67000}, {6, 57000}, {7, 57000}, {8, 57000}, {9, 57000}}},
    {{9, 57000}, 74, 10000, {{5, 77000}, {6, 77000}, {7, 67000}, {8, 67000}, {9, 67000}}},
};

void describe(Member* out, State state) {
  const auto& member = members[state.member];
  out->set_x(member.line);
  out->set_y(member.place);
  out->set_isattacker(member.isAttacker);
  out->set_life(state.life);
  out->set_gcid(member.general);
  out->set_gtype(member.look);
}

}  // namespace

void FightLogic::InitStoryFightData() {
  Fight fight;
  fight.set_isattacker(1);
  fight.set_iswin(withoutBanner);
  fight.set_attackerspeed(1053);
  fight.set_defenderspeed(996);
  fight.set_skiptime(1000000);  // never
  // Everyone enters with full life; the lives in the rounds take over from there.
  for (int i = 0; i < static_cast<int>(std::size(members)); ++i) describe(fight.add_memberlist(), {i, fullLife});
  for (const auto& row : rounds) {
    Round* round = fight.add_roundlist();
    round->set_roundno(1);
    describe(round->mutable_attacker(), row.attacker);
    // The skill goes only to the attacker, damage and buff only to the defenders, so describe
    // leaves them out.
    round->mutable_attacker()->set_skillid(row.skill);
    for (const State& state : row.defenders) {
      Member* defender = round->add_defenderlist();
      describe(defender, state);
      defender->set_damage(row.damage);
      defender->set_buffstatus(row.buff);
    }
  }
  setFight(std::move(fight), retType);
}
