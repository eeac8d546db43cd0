// The strip at the top of the game scene through which the server's notices scroll, one after another, again and again.
// Listens to the notice logic. Yellow pieces of a notice blink if it asks for that.
#pragma once

#include "app/Property.h"
#include "app/SceneGlobals.h"
#include "message/MessageDelegates.h"

class NoticeBar : public Layer, public ProtocolNoticeLogic {
 public:
  NoticeBar();
  PROPERTY(Weak<ProtocolNoticeBar>, Delegate)

  void noticeInfoUpdate(int kind) override;
  void onExit() override;

 private:
  // A notice that is in sight, or will be next.
  struct Line {
    Layer* layer = nullptr;
    float width = 0;
    std::vector<Label*> blinking;
  };
  void start();
  void prepareNoticeData();
  void fill(Line& line, int notice, float x);
  void moveNoticeStep(float);
  static void move(Line& line, Color blink);

  Line leading_, following_;
  int startIdx_ = 0;  // of the leading notice
  int blinkPhase_ = 0;
};
