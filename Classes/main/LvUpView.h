// The player has reached a new level: what it brings, and the feature that it opens.
#pragma once

#include "app/Property.h"
#include "engine/engine.h"
#include "main/MainDelegates.h"

class Player;

class LvUpView : public engine::Layer {
 public:
  // `opened` is 0 for nothing, 5 to 13 a feature as Player::getPlayerNewOpenFunc names it, 100 + n the lineup's position
  // n, counted from 1.
  LvUpView(int opened, const Player& before, const Player& now);
  PROPERTY(engine::Weak<ProtocalLvUpView>, Delegate)
};
