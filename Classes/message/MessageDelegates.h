// What notices, chat and the message box tell their owners. Every operation may be left out.
#pragma once

#include <string>

#include "engine/Object.h"

class Msg;

struct ProtocalPbNoticeView {
  virtual ~ProtocalPbNoticeView() = default;
  virtual void gotoLookFromPbNotice(int feature) {}
  virtual void pbNoticeViewDismiss() {}
};

struct ProtocolNoticeBar {
  virtual ~ProtocolNoticeBar() = default;
  virtual void noticeBarDismiss(engine::Object* sender) {}
};

struct ProtocolNoticeLogic {
  virtual ~ProtocolNoticeLogic() = default;
  // 0: no new notices, 1: the list was started afresh, 2: notices were added to it
  virtual void noticeInfoUpdate(int kind) {}
};

struct ProtocolChatLogic {
  virtual ~ProtocolChatLogic() = default;
  virtual void chatInfoUpdate(int added) {}   // the last so many of the lines are new
  virtual void chatAfterUpdate(int added) {}  // the same, after the player's own line has arrived
};

struct ProtocalChatView {
  virtual ~ProtocalChatView() = default;
  virtual void chatSend(const std::string& text) {}
  virtual void chatChannel(int channel) {}  // the player wants the other one
  virtual void exitChatView() {}
  virtual void chatViewDismiss() {}  // it is gone, in whatever way
};

struct ProtocolMessageLayer {
  virtual ~ProtocolMessageLayer() = default;
  virtual void tabButtonAction(int tab) {}
  virtual void fightBackClikCallback(int attackId) {}  // answer this entry of the plunder log
  virtual void receiveClikCallback(const Msg& award) {}
  virtual void messageLayerDismiss() {}
};

struct ProtocolEChipLayer {
  virtual ~ProtocolEChipLayer() = default;
  virtual void getMoneyClikCallback() {}         // fight for silver
  virtual void chipsClikCallback(int chipId) {}  // fight for this
};
