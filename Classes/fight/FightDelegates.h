// What the battle and the screens around it tell the feature that fights. Every operation may be left out.
#pragma once

#include "engine/Object.h"

struct ProtocolFightLogicCtr {
  virtual ~ProtocolFightLogicCtr() = default;
  virtual void receiveTeamInfoResponse() {}  // the line-up has come: show the formation screen
  virtual void saveTeamInfoResponse() {}     // it is saved: ask for the fight
};

struct ProtocolFightLayer {
  virtual ~ProtocolFightLayer() = default;
  virtual void skipFightLayer() {}                          // the player doesn't want to see the rest
  virtual void fightLayerDismiss(engine::Object* scene) {}  // the battle has left the stage, played or skipped
};
