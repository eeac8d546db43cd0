// What the team model and the bottom bar tell their listeners. Every operation may be left out.
#pragma once

#include "engine/Object.h"

struct BtmButtonsAction {
  virtual ~BtmButtonsAction() = default;
  virtual void btmAction(int index, engine::Object* sender) {}
  virtual void btmDismiss(engine::Object* sender) {}
};

// The team model has one listener: whoever shows team data last.
struct ProtocolTeamLocig {
  virtual ~ProtocolTeamLocig() = default;
  virtual void curTeamUpdate(int team) {}
  virtual void curTeamChanged(int team) {}
  virtual void newTeamOpened(int team) {}
  virtual void useHero(int position) {}
  virtual void changeHero(int position) {}
  virtual void downHero(int position) {}
  virtual void useWps(int position, int slot) {}
  virtual void unuseWps(int position, int slot) {}
  virtual void useFj(int position, int slot) {}
  virtual void changeFj(int position, int slot) {}
};
