// The game's help text, as the text table has it for this channel and version.
#pragma once

#include "ui/CommonTipBox.h"

class HelpView : public CommonTipBox {
 public:
  HelpView();
};
