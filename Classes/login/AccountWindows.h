// The windows of an account that is the game's own: a panel with a title, and buttons that go back and close them all.
// GameSettingController opens them and sends what they ask for.
#pragma once

#include "login/FormLayer.h"

class AccountWindow : public FormLayer {
 protected:
  explicit AccountWindow(const char* title);
  virtual void goBack() { removeFromParent(); }
  Node* makeLine(const char* caption, const std::string& text) const;
  const float middle_;  // of the panel
};

// The menu that leads to the others.
class AccCenterLayer : public AccountWindow {
 public:
  AccCenterLayer();

 private:
  void goBack() override;
};

class mdfPwdLayer : public AccountWindow {
 public:
  mdfPwdLayer();

 private:
  void mdfPwdClick();
  DTCursorTextField *oldPwd_, *newPwd_, *newPwdCfm_;
};

// Binds a mail address, or shows the one that is bound.
class setMailLayer : public AccountWindow {
 public:
  setMailLayer();

 private:
  void setMailClick();
  DTCursorTextField* mail_ = nullptr;
};

// How to reach the customer service.
class kfInfoLayer : public AccountWindow {
 public:
  kfInfoLayer();
};

class AboutLayer : public AccountWindow {
 public:
  AboutLayer();
};
