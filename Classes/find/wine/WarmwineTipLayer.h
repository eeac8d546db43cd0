// Asks whether the wine is to be drunk from cups, for twice the energy. Either answer closes it.
#pragma once

#include "ui/CommonTipBox.h"

class WarmwineTipLayer : public CommonTipBox {
 public:
  WarmwineTipLayer(int ownedCups, int neededCups, Callback<int> drink);  // from so many cups, or 0
};
