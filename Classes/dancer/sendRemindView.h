// Reminds the player that the flowers which he lacks will cost gold. Only its buttons close it.
#pragma once

#include "ui/CommonTipBox.h"

class sendRemindView : public CommonTipBox {
 public:
  explicit sendRemindView(Callback<> confirmed);

 private:
  void confirmClick();
  void closeClick() { removeFromParent(); }
  Callback<> confirmed;
};
