// Until battles can be played they end after a second.
#include "engine/Log.h"
#include "fight/FightLayer.h"
#include "fight/FightLogic.h"

void FightLogic::InitStoryFightData() { engine::log("not built yet: FightLogic::InitStoryFightData"); }

FightLayer::FightLayer() {
  engine::log("not built yet: FightLayer");
  scheduleOnce("end", [this] { removeFromParent(); }, 1);
}

void FightLayer::onExit() {
  Layer::onExit();
  if (Delegate) Delegate->fightLayerDismiss(this);
}
