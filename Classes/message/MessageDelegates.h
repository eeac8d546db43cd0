// What notices tell their owner. Every operation may be left out.
#pragma once

#include "engine/Object.h"

struct ProtocalPbNoticeView {
  virtual ~ProtocalPbNoticeView() = default;
  virtual void gotoLookFromPbNotice(int feature) {}
  virtual void closePbNoticeView() {}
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
