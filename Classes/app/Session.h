// What the whole program knows about the player's session and about the channel that the app comes from.
#pragma once

#include <memory>

#include "engine/Geometry.h"

class LoadDataResponse;
class ServerNoticeResponse;
class UserResponse;

// The login's replies and the last notices. Whoever receives them replaces them; the reset drops them.
extern std::unique_ptr<UserResponse> g_pUserResponse;
extern std::unique_ptr<LoadDataResponse> g_pLoadDataResponse;
extern std::unique_ptr<ServerNoticeResponse> g_serverNoticeResponse;

extern int game_logoff_by_hand;           // not 0: the player has logged out himself; his next login starts anew
inline bool havePlayMusicInAnim = false;  // the opening cartoon has started the music

inline constexpr const char* g_clientVersion = "3.2.2";
extern "C" const char* taldruneGetClientVersion();

// What the channel wants to be seen; the Java part tells it at launch. Not 0: show the entry.
extern int g_settingSwitch;
inline int getSettingPushSwitch() { return g_settingSwitch & 0x01; }
inline int getSettingAccoutMngSwitch() { return g_settingSwitch & 0x02; }
inline int getSettingLogOutSwitch() { return g_settingSwitch & 0x04; }
inline int getSettingSheQuSwitch() { return g_settingSwitch & 0x08; }
inline int getSettingLunTanSwitch() { return g_settingSwitch & 0x10; }
inline int getFmAnimiSwitch() { return g_settingSwitch & 0x20; }  // the opening cartoon
inline int getSettingTieBaSwitch() { return g_settingSwitch & 0x40; }
int getSettingGiftSwitch();

extern int g_vernumbColor;  // of the version label, 0xRRGGBB
engine::Color getVernumbColor();
