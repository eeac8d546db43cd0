// A battle without a feature behind it: shows what FightLogic holds, and the bottom bar again when it is over.
#pragma once

#include "app/Singleton.h"
#include "engine/Object.h"
#include "fight/FightDelegates.h"

class FightLayer;

class FightCtr : public engine::Object, public Singleton<FightCtr>, public ProtocolFightLayer {
 public:
  void initFightLogic();  // the battle takes the place of the current screen
  void initFightLayer();  // over it; one at a time
  void skipFightLayer() override;
  void fightLayerDismiss(engine::Object* scene) override;

 private:
  engine::Weak<FightLayer> battle;
};
