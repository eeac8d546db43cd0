// Tells what the player gets for signing in on enough days of a month. A touch closes it.
#pragma once

#include "ui/BaseLayer.h"

class SignBigAwardTip;

class SignBigAwardView : public CommonTouchLayer {
 public:
  explicit SignBigAwardView(const SignBigAwardTip& award);
  void touchEnded(const Touch&) override;

 private:
  static std::string dayCount(int days);
  bool mayClose_ = false;  // not at once, so that it isn't touched away unseen
};
