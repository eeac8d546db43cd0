// Tells what the player gets for signing in on enough days of a month. A touch closes it.
#pragma once

#include "engine/engine.h"

class SignBigAwardTip;

class SignBigAwardView : public engine::Layer {
 public:
  explicit SignBigAwardView(const SignBigAwardTip& award);
};
