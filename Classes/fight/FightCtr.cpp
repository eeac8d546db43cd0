/*
 * Shows the battle over g_gameMidBg as its delegate; fightLayerDismiss clears battle, which lets
 * initFightLayer open the next one.
 */
#include "fight/FightCtr.h"

#include "fight/FightLayer.h"
#include "ui/Layout.h"

void FightCtr::initFightLogic() {
  removeCurrentScreen();
  initFightLayer();
}

void FightCtr::initFightLayer() {
  if (battle) return;
  battle = place(g_gameMidBg, make<FightLayer>(), {0, 0});
  battle->setDelegate(this);
}

void FightCtr::skipFightLayer() { battle->removeFromParent(); }

void FightCtr::fightLayerDismiss(Object*) { battle = nullptr; }
