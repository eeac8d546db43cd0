// Promotion of generals.
#pragma once

#include "app/Singleton.h"
#include "engine/Object.h"

class CardGeneral;

class StrengthenCtr : public engine::Object, public Singleton<StrengthenCtr> {
 public:
  void initStrengthenLogicNull();
  void initStrengthenLogicGeneral(const CardGeneral& general);  // at its end: CardCtr::starUpSeccessReturn()
};
