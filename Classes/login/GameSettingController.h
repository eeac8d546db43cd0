// The settings menu with all that it opens, and the two sound switches of the whole game.
#pragma once

#include "app/MusicManager.h"
#include "app/SceneGlobals.h"
#include "app/Singleton.h"
#include "bridge/BridgeDelegates.h"
#include "login/SettingDelegates.h"

class ActivityGiftResponse;
class GetGiftDialog;

class GameSettingController : public Object,
                              public Singleton<GameSettingController>,
                              public protocolOtherView,
                              public protocolMusicSettingView,
                              public ProtocalGetGiftDialog,
                              public ProrocalBufInfoResultNotify,
                              public ProrocalInputInfoNotify {
 public:
  GameSettingController();
  void initOtherView();  // opens the menu

  // The sound switches; they are stored and heard at once.
  bool getBgMusicIsOpen() const override { return musicSwitch.isOn(); }
  bool getEffectMusicIsOpen() const override { return effectsSwitch.isOn(); }
  void setBgMusicSwitch(bool on);
  void setEffectMusicSwitch(bool on);
  void setBgMusicReverse() override { setBgMusicSwitch(!musicSwitch.isOn()); }
  void setEffectMusicReverse() override { setEffectMusicSwitch(!effectsSwitch.isOn()); }

  // The menu's entries
  void gotoSetting() override;
  void gotoHelp() override;
  void gotoLogOff() override;  // asks first
  void gotoSubmitView() override;
  void gotoAccount() override;
  void gotoShequ() override;
  void gotoLuntan() override;
  void gotoTieBa() override;
  void gotoGuide() override;
  void gotoGetGiftView() override;
  void gotoPbnotice();  // the notice board; no button yet, like the next
  void gotoFightMsg();  // battle reports

  // A gift code: typed in the device's input box, sent, answered.
  void inputGiftNumClick(const std::string& code) override;
  void notifyInputRst(int kind, const std::string& code) override;
  void GetGiftConfirmClick(const std::string& code) override;

  // A bug report: the device has asked for the text.
  void bugInfoNotify(const std::string& text) override;

  // The windows of accounts that are the game's own (GameSettingControllerAccount.cpp): 1 their menu, 2 password, 3
  // mail address, 4 customer service, 5 about. No button opens the menu yet.
  void gotoAccViewById(int window);
  void closeAccView();  // all of them
  void mdfPwd(const std::string& oldPassword, const std::string& newPassword);
  void setmail(const std::string& mail);

 private:
  void logOff();
  void getGiftResponse(const ActivityGiftResponse& reply);
  void finishAccView(int window, const std::string& result);

  Weak<Node> otherView_, musicSettingView_;
  Weak<GetGiftDialog> getGiftDialog_;
  Weak<Node> accountWindows_[5];
};
