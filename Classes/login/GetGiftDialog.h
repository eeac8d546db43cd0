// Asks for the code of a gift packet, which is typed in the device's own input box.
#pragma once

#include "login/SettingDelegates.h"
#include "ui/BaseLayer.h"

class GetGiftDialog : public CommonTouchLayer {
 public:
  explicit GetGiftDialog(Weak<ProtocalGetGiftDialog> delegate);
  void updataInputNameContent(const std::string& code);

 private:
  void inputNumClick();
  void confirmClick();
  const Weak<ProtocalGetGiftDialog> delegate_;
  Sprite* line_;  // shows the code
};
