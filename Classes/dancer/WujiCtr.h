// Dancers that raise the lineup's attributes.
#pragma once

#include "app/Singleton.h"
#include "engine/Object.h"

class WujiCtr : public engine::Object, public Singleton<WujiCtr> {
 public:
  void initWujiLogic();
};
