// The player has reached a new level: what it brings, and the feature that it opens, with the way there.
#pragma once

#include "app/Property.h"
#include "main/MainDelegates.h"
#include "ui/BaseLayer.h"

class Player;

class LvUpView : public CommonTouchLayer {
 public:
  // `opened` is 0 for nothing, 5 to 13 a feature as Player::getPlayerNewOpenFunc names it, 100 + n the lineup's
  // position n, counted from 1.
  LvUpView(int opened, const Player& before, const Player& now);
  PROPERTY(Weak<ProtocalLvUpView>, Delegate)

  void touchEnded(const Touch&) override;
  void onExit() override;

 private:
  void addPanel(const Player& before, const Player& now);
  void addRewards(Node* frame, const Player& now);
  void addLimits(Node* frame, const Player& before, const Player& now);
  void addOpened();
  void addLights();
  void playLights();
  void showPanel();
  void circleLogo();
  void lookBtnClick();
  void knowBtnClick();

  const int opened_;
  Node* panel_ = nullptr;
  Sprite *logo_ = nullptr, *largeLogo_ = nullptr;
  Sprite *leftBeam_ = nullptr, *rightBeam_ = nullptr;
  Sprite *burst_ = nullptr, *flash_ = nullptr, *rays_ = nullptr;  // behind the logo, one after the other
  Sprite* streaks_[3] = {};                                       // below it, longer and longer
  bool canClose_ = false;
};
