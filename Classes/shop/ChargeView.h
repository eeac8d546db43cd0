// The way to a payment: what the first one brings, the rules, and the button that hands over to the channel.
#pragma once

#include "shop/Charging.h"

class ChargeView : public ChargePage {
 public:
  ChargeView();
};
