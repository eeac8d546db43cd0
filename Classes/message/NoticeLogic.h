// Asks the server for notices while the player is in the game: the lines of the notice bar, and the newest ids of the
// message box, which tell whether it holds something unseen. Also keeps what the notice board shows, which comes with
// the player's data.
#pragma once

#include <vector>

#include "app/Property.h"
#include "app/Singleton.h"
#include "engine/Node.h"
#include "message/MessageDelegates.h"
#include "protos/Msg.pb.h"

class LoadDataResponse;

// A picture of the board's banner.
struct PB_NOTICE_PIC_ITEM {
  std::string img, downurl;
  int noticeIndex = -1;  // of the notice that it belongs to
};

class NoticeLogic : public engine::Node, public Singleton<NoticeLogic> {
 public:
  NoticeLogic();

  // Asking
  void setNoticeSeconds(int seconds);  // between two questions; not less than 30
  int getNoticeSeconds() const { return noticeSeconds; }
  void requestNoticeBySchedule();  // from now on
  void pauseNoticeRequest() { unscheduleAll(); }
  void resumeNoticeRequest();
  bool requesetNoticeInfo();  // once; false when the request has to wait

  // The notice bar, which is told of each reply
  PROPERTY(engine::Weak<ProtocolNoticeLogic>, Delegate)
  bool hasAnswer() const { return known; }  // of the server, be it empty
  int getNoticeCount() const { return noticeMsg.msgs_size(); }
  const Msg* getNoticeInfo(int index) const;  // null where there is none

  // The message box. Types: 1 plunder log, 2 system messages, 3 and 4 awards for everyone and for the player, 5 mail.
  bool isMessageNew(int type) const;
  bool isMessageBlink() const;            // any of them
  void setMessageSeen(int type, int id);  // with all before it
  void setAnnouncedSeen(int type);        // all that the server has told of

  // The notice board
  void setBNoticeInfo(const LoadDataResponse& load);
  void setBNoticeInfo(const Notice& board);
  void requesetBNoticeInfo();  // renews it
  int getBNoticeCount() const { return static_cast<int>(bNotice.size()); }
  const std::vector<NoticeDetail>& getBNotice() const { return bNotice; }
  const std::vector<PB_NOTICE_PIC_ITEM>& getBNoticeAd() const { return bNoticeAd; }  // ten at most

 private:
  void askFirst(float);
  void ask(float) { requesetNoticeInfo(); }
  void responseNoticeInfo(const MsgResponse& reply);
  int addNotices(const MsgResponse& reply);

  int noticeSeconds = 60;
  bool known = false;
  MsgResponse noticeMsg;  // the notices so far, and the newest ids
  std::vector<NoticeDetail> bNotice;
  std::vector<PB_NOTICE_PIC_ITEM> bNoticeAd;
};
