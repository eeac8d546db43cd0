/*
 * Polls the server on timers and merges each reply into noticeMsg, from which the notice bar reads
 * its lines. A message type counts as new while its newest id in noticeMsg is above the id kept in
 * the settings, so seen marks outlive the session. After each reply the hub, the chat and the
 * Delegate are told. The notice board is stored apart from this and has its own request.
 */
#include "message/NoticeLogic.h"

#include "data/hub/CCDataCenter.h"
#include "engine/Settings.h"
#include "guide/GuideQuests.h"
#include "message/ChatLogic.h"
#include "net/Request.h"

namespace {

constexpr int leastSeconds = 30, mostNotices = 50;
constexpr size_t mostBanners = 10;  // all are in memory at once
constexpr float firstDelay = 5, retrySeconds = 30;

// The newest ids that the player has seen are settings.
struct MessageList {
  const char* seen;
  int (MsgResponse::*newest)() const;
};
// The position is the type less one, so the order must match the types 1 to 5 that MessageLogic
// passes.
constexpr MessageList messageLists[] = {{"PlunderLogMax", &MsgResponse::maxplunderlogid},
                                        {"SystemMessageMax", &MsgResponse::maxsysnoticeid},
                                        {"ReceiveEveryoneMax", &MsgResponse::maxidforawardeveryone},
                                        {"ReceivePersonalMax", &MsgResponse::maxidforawardpersonal},
                                        {"MailMessageMax", &MsgResponse::maxidforemail}};

const MessageList* listOf(int type) {  // null for messages that are never new
  return type >= 1 && type <= static_cast<int>(std::size(messageLists)) ? &messageLists[type - 1] : nullptr;
}

}  // namespace

NoticeLogic::NoticeLogic() {
  onEnter();  // it is in no scene, but has timers
}

// --- Asking

void NoticeLogic::setNoticeSeconds(int seconds) { noticeSeconds = std::max(seconds, leastSeconds); }

void NoticeLogic::requestNoticeBySchedule() { schedule(&NoticeLogic::askFirst, retrySeconds, forever, firstDelay); }

void NoticeLogic::askFirst(float) {
  // While the guide is at its first fights, or when the request can't go out, this timer stays and
  // tries again after 30 seconds. Once a request is out, the regular timer takes over.
  if (guide::currentQuest() == guide::firstFights || !requesetNoticeInfo()) return;
  unschedule(&NoticeLogic::askFirst);
  schedule(&NoticeLogic::ask, noticeSeconds, forever, firstDelay);
}

void NoticeLogic::resumeNoticeRequest() {
  // Clears askFirst as well, so that two timers never ask side by side.
  unscheduleAll();
  schedule(&NoticeLogic::ask, noticeSeconds);
}

bool NoticeLogic::requesetNoticeInfo() {
  MsgRequest message;
  message.set_maxmsgid(noticeMsg.maxmsgid());
  return requestQuietly(cmd::pollNotices, message, this, &NoticeLogic::responseNoticeInfo) > 0;
}

void NoticeLogic::responseNoticeInfo(const MsgResponse& reply) {
  // The bar's change is worked out now but reported last, when known and the newest ids are in
  // place. isMessageBlink below reads those ids, so they must be copied before the hub is updated.
  const int change = addNotices(reply);
  known = true;
  noticeMsg.set_maxplunderlogid(reply.maxplunderlogid());
  noticeMsg.set_maxsysnoticeid(reply.maxsysnoticeid());
  noticeMsg.set_maxidforawardeveryone(reply.maxidforawardeveryone());
  noticeMsg.set_maxidforawardpersonal(reply.maxidforawardpersonal());
  noticeMsg.set_maxidforemail(reply.maxidforemail());

  auto* hub = CCDataCenter::getInstance();
  hub->updateMessageSign(isMessageBlink());
  if (reply.has_syschatinfo()) ChatLogic::getInstance()->setChatSysMsg(reply.syschatinfo());
  if (reply.has_lastchatinfo()) ChatLogic::getInstance()->setChatLastMsg(reply.lastchatinfo());
  if (reply.has_syschatinfo() || reply.has_lastchatinfo())
    hub->updateChatOrSysMsgPos(reply.has_syschatinfo(), reply.has_lastchatinfo());
  if (Delegate) Delegate->noticeInfoUpdate(change);
}

// Only a reply that carries notices moves on what is asked for next.
int NoticeLogic::addNotices(const MsgResponse& reply) {
  enum { nothingNew, startedAfresh, appended };
  if (reply.msgs().empty()) return nothingNew;
  // The limit is checked before adding: 50 notices and 5 new ones make 55, and the next reply with
  // notices drops them all and starts afresh with its own. The highest id stays, so the next
  // question still goes on from there.
  if (getNoticeCount() > mostNotices) noticeMsg.clear_msgs();
  // Has to be decided before the merge, after which the count is no longer 0.
  const int change = getNoticeCount() == 0 ? startedAfresh : appended;
  noticeMsg.mutable_msgs()->MergeFrom(reply.msgs());
  noticeMsg.set_maxmsgid(reply.maxmsgid());
  return change;
}

// An index outside the list gives null; the bar asks for notice 0 even when there are none.
const Msg* NoticeLogic::getNoticeInfo(int index) const {
  return index >= 0 && index < getNoticeCount() ? &noticeMsg.msgs(index) : nullptr;
}

// --- The message box

bool NoticeLogic::isMessageNew(int type) const {
  const MessageList* list = listOf(type);
  // With 12 in the settings and 15 as the newest id the type is new; with 15 in both it is not.
  return list && engine::settings::getInt(list->seen) < (noticeMsg.*list->newest)();
}

bool NoticeLogic::isMessageBlink() const {
  for (int type = 1; type <= static_cast<int>(std::size(messageLists)); ++type)
    if (isMessageNew(type)) return true;
  return false;
}

void NoticeLogic::setMessageSeen(int type, int id) {
  const MessageList* list = listOf(type);
  // The mark only moves forward, so an older list can't make seen messages new again, and an
  // unchanged id costs no write.
  if (!list || id <= engine::settings::getInt(list->seen)) return;
  engine::settings::setInt(list->seen, id);
  engine::settings::flush();
}

void NoticeLogic::setAnnouncedSeen(int type) {
  if (const MessageList* list = listOf(type)) setMessageSeen(type, (noticeMsg.*list->newest)());
}

// --- The notice board

void NoticeLogic::setBNoticeInfo(const LoadDataResponse& load) {
  // Data without notices leaves the board as it is.
  if (load.has_notices()) setBNoticeInfo(load.notices());
}

void NoticeLogic::setBNoticeInfo(const Notice& board) {
  // Renewed before the pictures, whose indices count into it. With notices 5, 8 and 9, a picture
  // for 8 gets index 1; one without a notice gets -1.
  bNotice.assign(board.ndlist().begin(), board.ndlist().end());
  bNoticeAd.clear();
  for (const MsgImgToID& picture : board.milist()) {
    if (bNoticeAd.size() == mostBanners) break;
    const auto notice = std::find_if(bNotice.begin(), bNotice.end(),
                                     [&](const NoticeDetail& detail) { return detail.msgid() == picture.msgid(); });
    const int index = notice == bNotice.end() ? -1 : static_cast<int>(notice - bNotice.begin());
    bNoticeAd.push_back({picture.msgimg(), picture.downurl(), index});
  }
}

void NoticeLogic::requesetBNoticeInfo() {
  request(
      cmd::noticeBoard, {}, this, [this](const MsgResponse& reply) { setBNoticeInfo(reply.notice()); }, noTip);
}
