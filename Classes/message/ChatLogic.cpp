#include "message/ChatLogic.h"

#include "engine/Settings.h"

using namespace engine;

namespace {

constexpr const char* systemLines = "SYS_MSG_READ_FLAG";
constexpr const char* channelLines[] = {"WORD_MSG_READ_FLAG", "BANG_MSG_READ_FLAG"};
constexpr size_t longest = 200;  // bytes of a list; a longer one starts anew

std::string entry(int id) { return "*" + std::to_string(id) + "*"; }

bool isRead(const char* list, int id) { return settings::getText(list).find(entry(id)) != std::string::npos; }

void markRead(const char* list, int id) {
  const std::string read = settings::getText(list);
  settings::setText(list, (read.size() > longest ? "" : read) + entry(id));
  settings::flush();
}

}  // namespace

bool ChatLogic::getSysMsgIsShowAlready(int id) const { return isRead(systemLines, id); }
bool ChatLogic::getChatMsgIsShowAlready(int id, int channel) const { return isRead(channelLines[channel != 0], id); }
void ChatLogic::setSysMsgIsShow(int id) { markRead(systemLines, id); }
void ChatLogic::setChatMsgIsShow(int id, int channel) { markRead(channelLines[channel != 0], id); }
