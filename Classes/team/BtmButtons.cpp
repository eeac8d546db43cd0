#include "team/BtmButtons.h"

#include "app/NotBuiltYet.h"

BtmButtons::BtmButtons(int selected) : selectIdx(selected) { notBuiltYet("BtmButtons"); }
