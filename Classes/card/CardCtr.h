// The card collection, its selling and the compendium.
#pragma once

#include "app/Singleton.h"
#include "engine/Object.h"

class CardCtr : public engine::Object, public Singleton<CardCtr> {
 public:
  void initCardLogic(int tab);
  void mainHandBookRequest();
  void EnterEquipmengExchangeRequest();
};
