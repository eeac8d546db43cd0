/*
 * Turns plain functions into calls of static Java methods, found by class and method name at run
 * time. Questions return their answer at once, while dialogs answer later through the registered
 * listeners. The video manager does more: it registers itself for the end of a video, picks the
 * file to play, and sends a failed start down the same path as a normal end, so that its delegate
 * is told in both cases.
 */
#include "bridge/JavaBridge.h"

#include "bridge/Jni.h"

using namespace engine;

namespace {

// These must match the Java classes to the letter. The compiler can't check them, and a wrong name
// shows only in the log when a call is made.
constexpr const char* pay = "com/taldrune/pay/tqPay";
constexpr const char* channel = "com/taldrune/pay/ChanelConfig";
constexpr const char* client = "com/taldrune/pay/GetClientInfo";
constexpr const char* player = "com/taldrune/play/playvideoInterface";

}  // namespace

std::string tqPayGetOpenId() { return jni::call<std::string>(pay, "getOpenId"); }
std::string tqPayGetChanelId() { return jni::call<std::string>(pay, "getChanelId"); }
std::string tqPayGetSubChanelId() { return jni::call<std::string>(pay, "getSubChanelId"); }
// The signature comes from the C++ types: three ints and no result make "(III)V". Changing a
// parameter's type here therefore needs the same change in the Java method.
void startShowLogin(int a, int b, int c) { jni::call(pay, "taldruneShowLogin", a, b, c); }
void startLogOff(int kind) { jni::call(pay, "taldrunelogoff", kind); }
void startShowAccount() { jni::call(pay, "taldruneAccountManger"); }
void startRequestPay(int playerId, int fee, int gold) { jni::call(pay, "startPay", playerId, fee, gold); }

// Five ints and a text, so Java must offer "(IIIIILjava/lang/String;)V".
void startShowInput(int kind, int b, int c, int mostCharacters, int e, const std::string& text) {
  jni::call(pay, "taldruneShowInput", kind, b, c, mostCharacters, e, text);
}
void startShowBug() { jni::call(pay, "taldruneInputBug"); }

std::string tqGetDeviceNumb() { return jni::call<std::string>(client, "getIMEIinfo"); }
int tqGetNetInfoType() { return jni::call<int>(client, "getNetworkInfoType"); }
std::string tqGetVersionName() { return jni::call<std::string>(client, "getAPKver"); }
std::string tqGetOsVer() { return jni::call<std::string>(client, "getOSver"); }
int tqGetSettingSwitch() { return jni::call<int>(pay, "taldruneGetSettingSwitch"); }
int tqGetParamsById(int id) { return jni::call<int>(pay, "taldruneGetParamsById", id); }
void tqSetPushData(int type, int value) { jni::call(pay, "savePushSetData", type, value); }
void setDeviceLight() { jni::call(pay, "taldruneSetLight"); }
void setDeviecUnLight() { jni::call(pay, "taldruneSetUnLight"); }

void tqExtraEntry(int event, int a, int b) { jni::call(pay, "taldruneExtraEntryById", event, a, b); }
void tqEntryGameModeNotify(int mode) { jni::call(pay, "taldruneEntryGameModeNotifyById", mode); }
void tqExitGameModeNotify(int mode) { jni::call(pay, "taldruneExitGameModeNotifyById", mode); }
void tqJumpUrl(const std::string& url) { jni::call(pay, "callAppointUrl", url); }
void tqSetRolerId(const std::string& id) { jni::call(channel, "setRolerId", id); }
void tqSetRolerName(const std::string& name) { jni::call(channel, "setRolerName", name); }
void tqSetRolerLevel(int level) { jni::call(channel, "setRolerLevel", level); }
void tqSetServerId(const std::string& id) { jni::call(channel, "setServerID", id); }
void tqSetServerName(const std::string& name) { jni::call(channel, "setServerName", name); }
void tqSetServerUrl(const std::string& url) { jni::call(channel, "setServerUrl", url); }
void tqSetPayRequestUrl(const std::string& url) { jni::call(channel, "setPayRequestUrl", url); }
void tqSetPayNofifyUrl(const std::string& url) { jni::call(channel, "setPayNotifyUrl", url); }

playVideoManager::playVideoManager() { regPlayNotify(this); }
playVideoManager::~playVideoManager() { resetPlayNotify(); }

void playVideoManager::playVideo(const std::string& file) {
  // A downloaded copy goes before the bare name: "a.mp4" is played from Resources/ under the
  // writable path if it exists there, otherwise Java gets just "a.mp4".
  const std::string downloaded = files::writablePath() + "Resources/" + file;
  // The name is checked first, and && stops at a refusal, so a refused name reaches neither the
  // file system nor Java.
  const bool plays =
      files::isSafeName(file) && jni::call(player, "playVideo", files::exists(downloaded) ? downloaded : file);
  // Posted instead of called directly, so the delegate hears of a failure after playVideo has
  // returned, as it does with a video that ran.
  if (!plays) postToMain([this] { notifyPlayRst(1); }, 0, this);
}

void playVideoManager::notifyPlayRst(int) {
  // The result is dropped: the delegate learns that the video is over, not how it went.
  if (delegate_) delegate_->playVideoOver();
}
