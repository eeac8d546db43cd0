// The guild.
#pragma once

#include "app/Singleton.h"
#include "engine/Object.h"

class ArmyCtr : public engine::Object, public Singleton<ArmyCtr> {
 public:
  void gotoArmyView();
  void gotoArmyShopView();
  void startArmyFightRequest();
  void commonServerNoticeRequest();
};
