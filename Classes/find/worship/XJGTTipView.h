// Asks whether this general really is to retire, and tells what that may bring. Both buttons close it.
#pragma once

#include "find/FindDelegates.h"
#include "ui/CommonTipBox.h"

class CardGeneral;

class XJGTTipView : public CommonTipBox {
 public:
  XJGTTipView(const CardGeneral& general, Weak<ProtocalXJGTTipView> delegate);
};
