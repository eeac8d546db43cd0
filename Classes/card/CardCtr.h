// The card collection, its selling and the compendium.
#pragma once

#include "app/Singleton.h"
#include "engine/Object.h"

class CardGeneral;

class CardCtr : public engine::Object, public Singleton<CardCtr> {
 public:
  void initCardLogic(int tab);
  // Feeds a general of the team; the team screen is hidden, and comes back by TeamCtr::setTeamViewFromStrengh(true).
  void consumeGeneralsRequestFromTeam(const CardGeneral& general);
  void mainHandBookRequest();
  void EnterEquipmengExchangeRequest();
};
