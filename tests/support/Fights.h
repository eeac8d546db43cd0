// Battles for tests and for the gallery.
#pragma once

#include <algorithm>

#include "protos/Fight.pb.h"

// Six against six, each with 1000 life: members 0 to 5 are the lower side.
inline Fight makeFight(int isWin) {
  constexpr int generals[] = {1003, 2003, 1005, 1008, 3012, 1002, 20002, 6001, 20003, 20001, 6002, 2002};
  Fight fight;
  fight.set_iswin(isWin);
  fight.set_attackerspeed(820);
  fight.set_defenderspeed(1040);
  for (int i = 0; i < 12; ++i) {
    Member* member = fight.add_memberlist();
    member->set_isattacker(i < 6);
    member->set_x(i % 6 / 3 + 1);
    member->set_y(i % 3 + 1);
    member->set_gcid(generals[i]);
    member->set_life(1000);
  }
  return fight;
}

// One of them strikes others of them. Skill 0 is a plain attack.
inline Round* addRound(Fight& fight, int attacker, int skill, int damage, std::initializer_list<int> targets) {
  Round* round = fight.add_roundlist();
  round->set_roundno(fight.roundlist_size());
  *round->mutable_attacker() = fight.memberlist(attacker);
  round->mutable_attacker()->set_skillid(skill);
  for (int target : targets) {
    Member* member = round->add_defenderlist();
    *member = fight.memberlist(target);
    member->set_damage(damage);
    member->set_life(1000 + std::min(damage, 0));
  }
  return round;
}

// Both sides bring a dancer.
inline void addDancers(Fight& fight) {
  DancerInfo* dancer = fight.mutable_attackerdancer();
  dancer->set_clothes("WJ_ren_01a.png|WJ_ren_01b.png");
  dancer->set_clothesno(2);
  dancer->set_level(12);
  dancer->set_feelingmaxlimit(10);
  dancer->set_dancermoodnums(6);
  dancer->set_nowattributevalue("武力+120");
  *fight.mutable_defenderdancer() = *dancer;
}
