// What the battle and the screens around it tell the feature that fights. Every operation may be left out.
#pragma once

#include "engine/Object.h"

struct ProtocolFightLogicCtr {
  virtual ~ProtocolFightLogicCtr() = default;
  virtual void receiveTeamInfoResponse() {}  // the line-up has come: show the formation screen
  virtual void noTeamInfo() {}               // it hasn't come
  virtual void saveTeamInfoResponse() {}     // it is saved: ask for the fight
};

struct ProtocolFightAssignLayer {
  virtual ~ProtocolFightAssignLayer() = default;
  virtual void closeFightAssignLayer() {}                    // its close button: remove it
  virtual void fightClikCallback(engine::Object* sender) {}  // its fight button: save the line-up
  virtual void fightAssignLayerDismiss(engine::Object* screen) {}
};

struct ProtocolFightLayer {
  virtual ~ProtocolFightLayer() = default;
  virtual void skipFightLayer() {}                          // the player doesn't want to see the rest
  virtual void fightLayerDismiss(engine::Object* scene) {}  // the battle has left the stage, played or skipped
};

struct ProtocolgrabFailDialogLayer {
  virtual ~ProtocolgrabFailDialogLayer() = default;
  virtual void grabAgainCallback(engine::Object* sender) {}   // fight the same opponent again
  virtual void changeTeamCallback(engine::Object* sender) {}  // choose another team
  virtual void playFightCallback(engine::Object* sender) {}   // show the battle again
  virtual void closeClikCallback() {}                         // remove the dialog
  virtual void grabFailDialogLayerDismiss(engine::Object* dialog) {}
};

struct ProtocolgrabSucccessDialogLayer {
  virtual ~ProtocolgrabSucccessDialogLayer() = default;
  virtual void grabSucccessDialogLayerDismiss(engine::Object* dialog) {}
  virtual void grabSucccessRePlayFight(engine::Object* dialog) {}  // show the battle again
};
