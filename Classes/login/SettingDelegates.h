// What the screens of the settings menu ask of its controller. Every operation may be left out.
#pragma once

#include <string>

struct protocolOtherView {
  virtual ~protocolOtherView() = default;
  virtual void gotoSetting() {}  // sound and reminders
  virtual void gotoHelp() {}
  virtual void gotoLogOff() {}
  virtual void gotoSubmitView() {}  // a bug report
  virtual void gotoAccount() {}     // at the channel
  virtual void gotoShequ() {}       // the channel's community
  virtual void gotoLuntan() {}      // its forum
  virtual void gotoTieBa() {}       // the game's own
  virtual void gotoGuide() {}       // the tutorial once more
  virtual void gotoGetGiftView() {}
};

struct protocolMusicSettingView {
  virtual ~protocolMusicSettingView() = default;
  virtual bool getBgMusicIsOpen() const { return true; }
  virtual void setBgMusicReverse() {}
  virtual bool getEffectMusicIsOpen() const { return true; }
  virtual void setEffectMusicReverse() {}
};

struct ProtocalGetGiftDialog {
  virtual ~ProtocalGetGiftDialog() = default;
  virtual void GetGiftConfirmClick(const std::string& code) {}
  virtual void inputGiftNumClick(const std::string& code) {}  // the player wants to type one
};
