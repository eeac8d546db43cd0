// Battles: the scripted one, one with every skill of the table, and how they end.
#include "server/Battle.h"

#include "app/flow/StateManager.h"
#include "data/tables/ReadSkillConfig.h"
#include "fight/FightCtr.h"
#include "fight/FightLayer.h"
#include "fight/FightLogic.h"
#include "Gallery.h"
#include "support/Fights.h"

namespace {

// The layer is handed only its background, so the fight must be in the shared FightLogic before
// the layer is made.
void play(Layer* page, const Fight& fight, int background) {
  stateManager::getInstance()->loadFightAnimiUI();
  FightLogic::getInstance()->InitDataByTask(fight);
  place(page, make<FightLayer>(background), {0, 0});
}

// Every skill of the table, by the lower or the upper side.
void playSkills(Layer* page, bool isLower, int firstSkill = 1) {
  ReadSkillConfig* skills = ReadSkillConfig::getInstance();
  skills->createSkillConfig();
  Fight fight = makeFight(3);
  // Places 0 to 5 are the lower side and 6 to 11 the upper one, so 6 - own is the first place of
  // the opponents.
  const int own = isLower ? 0 : 6, other = 6 - own;
  for (int id = firstSkill; id < 200; ++id) {
    const SkillAConfig* skill = skills->getSkillAConfigById(id);
    if (!skill) continue;
    // Skills of side 2 help their own side with 300 life, the others take 300 from the opponents.
    // For the lower side, place 4 acts on 0, 1, 2 when it helps and on 6, 7, 8 when it harms.
    const bool isHelp = skill->getSide() == 2;
    const int first = isHelp ? own : other;
    Round* round = addRound(fight, own + 4, id, isHelp ? 300 : -300, {first, first + 1, first + 2});
    // The round bears the skill's id as its number, so that it can be traced back to the table;
    // ids without a skill leave gaps.
    round->set_roundno(id);
    for (Member& target : *round->mutable_defenderlist()) target.set_buffstatus(isHelp ? 1 : 2);
  }
  play(page, fight, isLower ? 2 : 5);
}

const Page story("story battle", [](Layer* page) {
  stateManager::getInstance()->loadFightAnimiUI();
  FightLogic::getInstance()->InitStoryFightData();
  FightCtr::getInstance()->initFightLogic();
});
// Three blows: a critical one, one that is evaded, one that kills. Dancers on both sides.
void playShort(Layer* page, int isWin) {
  Fight fight = makeFight(isWin);
  fight.set_skiptime(1000);
  addRound(fight, 4, 0, -250, {7})->mutable_defenderlist(0)->set_cursatus(2);
  addRound(fight, 7, 0, 0, {1})->mutable_defenderlist(0)->set_cursatus(1);
  // Index 1 counts within the list of those hit, so it is the one at place 7 who dies, while 6 and
  // 8 live on.
  addRound(fight, 3, 3, -1000, {6, 7, 8})->mutable_defenderlist(1)->set_isdead(-1);
  addDancers(fight);
  play(page, fight, 7);
}

const Page computed("computed battle", [](Layer* page) {
  const auto army = [](const char* cards) { return server::armyOf(cards, 20); };
  // Nothing is scripted here: the rounds come from server::battle, fought by two armies of five
  // cards each.
  play(page, server::battle(army("1003|2003|1005|1008|3012"), army("30002|30011|30003|4005|30016"), 7), 3);
});
const Page victory("victory", [](Layer* page) { playShort(page, 1); });
const Page defeat("defeat", [](Layer* page) { playShort(page, 0); });
const Page lowerSkills("skills of the lower side", [](Layer* page) { playSkills(page, true); });
// Starts at id 101. The pages that give no first skill begin at 1 and run through these as well.
const Page lowerGreatSkills("great skills of the lower side", [](Layer* page) { playSkills(page, true, 101); });
const Page upperGreatSkills("great skills of the upper side", [](Layer* page) { playSkills(page, false, 101); });
const Page upperSkills("skills of the upper side", [](Layer* page) { playSkills(page, false); });

}  // namespace
