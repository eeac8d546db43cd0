// The launcher's first screen: brings the downloadable resources up to date and then opens the choice of servers. A
// carousel of generals with their jokes shortens the wait; once only optional packages are left, the player may enter
// directly, and the rest comes while he plays.
#pragma once

#include "app/SceneGlobals.h"
#include "login/HostQuery.h"
#include "login/PackageInstaller.h"
#include "login/UpdateResDialogView.h"

class Buttons;
class CCLabelSTF;

class CheckUpdateRes : public Layer, public ProtocalUpdateResDialogView {
 public:
  CheckUpdateRes();
  bool touchBegan(const Touch&) override { return true; }

  // The dialog's answers
  void LeftClick(int) override {}  // he waits
  void RightClick(int) override;   // he enters

 private:
  void addProgressBar(Node* background);
  Buttons* addButton(const char* caption, void (CheckUpdateRes::*click)());

  void downLogic();
  bool httpData(const std::string& page);
  void queryFailed();
  void downUpdate(float);
  void showProgress();
  void fillTo(int percent);
  void turnHint();
  void successDown();
  void skipClick();
  void reStartClick();

  void playCartoon();
  void showTips();

  HostQuery query_;
  UpdateResJson record_;
  Ref<PackageInstaller> installer_;  // null while it is not known what to install
  CCLabelSTF *statusLabel_, *hintLabel_, *tipLabel_;
  Sprite* progressFill_;
  std::vector<ParticleSystem*> sparks_;  // at the front of the bar
  Buttons *skipItem_, *retryItem_;
  Weak<UpdateResDialogView> dialog_;
  Weak<Sprite> heroSprite_;
  int startPoint_ = 0, heroIndex_ = 0, hintTicks_ = 0;
};
