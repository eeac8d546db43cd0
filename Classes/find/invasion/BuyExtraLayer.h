// Offers one more campaign of the invasion for gold. `buy` is called when the player wants it and can pay; the box
// stays until its owner closes it, or the player does.
#pragma once

#include "find/FindLogic.h"
#include "ui/CommonTipBox.h"

class BuyExtraLayer : public CommonTipBox {
 public:
  BuyExtraLayer(const XNRQ_STRUCT& day, Callback<> buy);
};
