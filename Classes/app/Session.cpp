/*
 * Defines the session's globals; the protocol headers are needed because a unique_ptr must know
 * the whole class to delete it.
 */
#include "app/Session.h"

#include "app/SceneGlobals.h"
#include "protos/ProtocolPacket.pb.h"
#include "protos/User.pb.h"

std::unique_ptr<UserResponse> g_pUserResponse;
std::unique_ptr<LoadDataResponse> g_pLoadDataResponse;
std::unique_ptr<ServerNoticeResponse> g_serverNoticeResponse;

int game_logoff_by_hand = 0;

int g_settingSwitch = 0xff;
int g_vernumbColor = 0xffffff;

int getSettingGiftSwitch() { return g_serversType == 1 ? 0 : 0x80; }

Color getVernumbColor() {
  // The cast keeps the lowest eight bits: 0xFF8000 gives 255, 128 and 0.
  const auto part = [](int shift) { return static_cast<uint8_t>(g_vernumbColor >> shift); };
  return {part(16), part(8), part(0)};
}

const char* taldruneGetClientVersion() { return g_clientVersion; }
