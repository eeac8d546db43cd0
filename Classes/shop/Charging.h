// What the screens that invite to a payment have in common.
#pragma once

#include "ui/CommonBaseLayer.h"

// The shining button that starts one, unless it is given something else to do.
void addChargeButton(Layer* screen, Vec2 position, Callback<> pressed = {});

// A full screen with that button and a way back, and without the bottom bar.
class ChargePage : public CommonBaseLayer {
 public:
  explicit ChargePage(const char* title);
};

// What the first payment brings: up to four pictures in a row, with captions.
class ChargeGiftsBox : public Node {
 public:
  explicit ChargeGiftsBox(Color captions);
};

// The privileges of a VIP level; empty for one that no table knows.
std::string vipPrivileges(int level);
