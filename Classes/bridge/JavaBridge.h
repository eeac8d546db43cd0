// Calls into the app's Java part, exported by their plain names. Where a method is missing, a call does nothing and a
// question gets 0 or "".
#pragma once

#include <string>

#include "app/Singleton.h"
#include "bridge/BridgeDelegates.h"
#include "engine/engine.h"

extern "C" {

// The channel's account
std::string tqPayGetOpenId();  // empty until the player has logged in during this run
std::string tqPayGetChanelId();
std::string tqPayGetSubChanelId();
void startShowLogin(int a, int b, int c);
void startLogOff(int kind);
void startShowAccount();
void startRequestPay(int playerId, int fee, int gold);

// Dialogs; the answers come to the listeners of BridgeDelegates.h
void startShowInput(int kind, int b, int c, int mostCharacters, int e, const std::string& text);  // 0: any length
void startShowBug();

// The device and the channel's configuration
std::string tqGetDeviceNumb();
int tqGetNetInfoType();
std::string tqGetVersionName();
std::string tqGetOsVer();
int tqGetSettingSwitch();
int tqGetParamsById(int id);
void tqSetPushData(int type, int value);
void setDeviceLight();
void setDeviecUnLight();

// Notices to the channel
void tqExtraEntry(int event, int a, int b);
void tqEntryGameModeNotify(int mode);
void tqExitGameModeNotify(int mode);
void tqJumpUrl(const std::string& url);
void tqSetRolerId(const std::string& id);
void tqSetRolerName(const std::string& name);
void tqSetRolerLevel(int level);
void tqSetServerId(const std::string& id);
void tqSetServerName(const std::string& name);
void tqSetServerUrl(const std::string& url);
void tqSetPayRequestUrl(const std::string& url);
void tqSetPayNofifyUrl(const std::string& url);

}  // extern "C"

// Videos run in a player of the device, above the game. The delegate hears when that has closed, also after a failure.
class playVideoManager : public engine::Node, public Singleton<playVideoManager>, public ProrocalPlayInfoNotify {
 public:
  playVideoManager();
  ~playVideoManager() override;
  void setDelegate(ProtocolplayVideoManager* delegate) { delegate_ = delegate; }
  void playVideo(const std::string& file);
  void notifyPlayRst(int result) override;

 private:
  engine::Weak<ProtocolplayVideoManager> delegate_;
};
