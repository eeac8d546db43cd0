/*
 * Fetches the lines of the current channel, by poll or on demand, and sends the player's own. Both
 * kinds of reply pass through addChatInfo, which keeps only what is newer than maxMsgId; the owner
 * then hears how many lines were added, and markAsRead notes the newest in the settings.
 * setChatType starts a channel over: it raises visits, so that replies to earlier requests add no
 * lines.
 */
#include "message/ChatLogic.h"

#include "engine/Settings.h"
#include "net/Request.h"

using namespace engine;

namespace {

constexpr float pollSeconds = 15, coolDownSeconds = 8;

constexpr const char* systemLines = "SYS_MSG_READ_FLAG";
constexpr const char* channelLines[] = {"WORD_MSG_READ_FLAG", "BANG_MSG_READ_FLAG"};
constexpr size_t longest = 200;  // bytes of a list; a longer one starts anew

// The stars on both sides keep ids apart: a search for *12* hits neither *112* nor *123*.
std::string entry(int id) { return "*" + std::to_string(id) + "*"; }

bool isRead(const char* list, int id) { return settings::getText(list).find(entry(id)) != std::string::npos; }

void markRead(const char* list, int id) {
  const std::string read = settings::getText(list);
  // A list of 200 bytes still grows; one of 201 is dropped, and the ids that it held count as
  // unread again.
  settings::setText(list, (read.size() > longest ? "" : read) + entry(id));
  settings::flush();
}

}  // namespace

// --- The channel

void ChatLogic::setChatType(int channel) {
  chatType = channel;
  ++visits;
  maxMsgId = 0;
  lines.clear();
}

void ChatLogic::startGetChatInfo() { schedule(&ChatLogic::poll, pollSeconds, forever, 0.1f); }
void ChatLogic::stopGetChatInfo() { unschedule(&ChatLogic::poll); }
// coolDown does nothing itself: its being scheduled is what marks the 8 seconds after a reply.
bool ChatLogic::isCoolingDown() const { return isSending || isScheduled(&ChatLogic::coolDown); }

MsgRequest ChatLogic::ask() const {
  MsgRequest message;
  message.set_chattype(chatType);
  message.set_maxmsgid(maxMsgId);
  return message;
}

void ChatLogic::requesetChatInfo(bool spinner) {
  const auto done = [this, visit = visits](const MsgResponse& reply) {
    if (visit != visits) return;
    const int added = addChatInfo(reply);
    if (Delegate) Delegate->chatInfoUpdate(added);
    // Marked after the owner has been told, as ChatView::showSysMsg passes over a system message
    // that is already marked.
    markAsRead();
  };
  spinner ? request(cmd::pollChat, ask(), this, done) : requestQuietly(cmd::pollChat, ask(), this, done);
}

void ChatLogic::requesetChat(const std::string& text) {
  MsgRequest message = ask();
  message.set_content(text);
  const auto done = [this, visit = visits](const MsgResponse& reply) {
    // This comes before the look at visits: a change of channel must not leave the sending state
    // on.
    isSending = false;
    scheduleOnce(&ChatLogic::coolDown, coolDownSeconds);
    const int added = visit == visits ? addChatInfo(reply) : 0;
    if (Delegate) Delegate->chatAfterUpdate(added);
    markAsRead();
  };
  isSending = true;
  request(cmd::sendChat, message, this, done, onFailure([this] { isSending = false; }),
          chatType == worldChat ? asUsual : noSpinner);
}

// Two replies may bring the same lines: a poll's, and that to a line of the player's own which left before it came.
int ChatLogic::addChatInfo(const MsgResponse& reply) {
  if (reply.has_syschatinfo()) chatSysMsg = reply.syschatinfo();
  lines.clear();
  for (const Msg& line : reply.msgs())
    if (line.msgid() > maxMsgId) lines.push_back(line);
  if (!reply.msgs().empty()) {
    chatLastMsg = *reply.msgs().rbegin();
    chatLastMsgId = chatLastMsg->msgid();
  }
  if (!lines.empty()) maxMsgId = std::max(maxMsgId, reply.maxmsgid());
  return getChatCount();
}

void ChatLogic::markAsRead() {
  if (chatLastMsgId && !getChatMsgIsShowAlready(chatLastMsgId, worldChat)) setChatMsgIsShow(chatLastMsgId, worldChat);
  if (chatSysMsg && !getSysMsgIsShowAlready(chatSysMsg->msgid())) setSysMsgIsShow(chatSysMsg->msgid());
}

// --- What the player has seen

bool ChatLogic::getSysMsgIsShowAlready(int id) const { return isRead(systemLines, id); }
bool ChatLogic::getChatMsgIsShowAlready(int id, int channel) const { return isRead(channelLines[channel != 0], id); }
void ChatLogic::setSysMsgIsShow(int id) { markRead(systemLines, id); }
void ChatLogic::setChatMsgIsShow(int id, int channel) { markRead(channelLines[channel != 0], id); }
