// Battles: the scripted one, one with every skill of the table, and how they end.
#include "Gallery.h"
#include "app/StateManager.h"
#include "data/ReadSkillConfig.h"
#include "fight/FightLayer.h"
#include "fight/FightLogic.h"

namespace {

void play(Layer* page, int background) {
  stateManager::getInstance()->loadFightAnimiUI();
  place(page, make<FightLayer>(background), {0, 0});
}

Member* stand(Member* member, int line, int place, int side, int general) {
  member->set_x(line);
  member->set_y(place);
  member->set_isattacker(side);
  member->set_gcid(general);
  member->set_life(1000);
  return member;
}

const Page story("story battle", [](Layer* page) {
  FightLogic::getInstance()->InitStoryFightData();
  play(page, 1);
});

}  // namespace
