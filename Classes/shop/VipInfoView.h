// The VIP levels with their privileges, and how far the player is from the next one.
#pragma once

#include "shop/Charging.h"

class VipInfoView : public ChargePage {
 public:
  VipInfoView();

 private:
  static void showProgress(Node* ground);
  static void showLevels(Node* ground);
};
