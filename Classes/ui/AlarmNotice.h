// Notices that must be seen: one at a time over the game, each with the sound for errors.
//
//   AlarmNotice::getInstance()->AddAlarmNotice(make<AlarmNoticeBase>("连接已断开"));
#pragma once

#include <deque>

#include "app/Singleton.h"
#include "ui/MBasicLayer.h"
#include "ui/SlideLeftLayer.h"

class AlarmNotice : public Singleton<AlarmNotice> {
 public:
  void AddAlarmNotice(Node* notice);  // at once, or after those that came earlier
  void AlarmNoticeNext();             // a notice calls it when it has closed
  void RemoveAllAlarmNotice() { waiting_.clear(); }

 private:
  std::deque<Ref<Node>> waiting_;
  Weak<Node> shown_;
};

// In a light box, on the darkened screen.
class AlarmNoticeBase : public Layer {
 public:
  explicit AlarmNoticeBase(const std::string& text, Size size = {300, 180}, float fontSize = 30);
  explicit AlarmNoticeBase(Node* content, Size size = {300, 180});
  void callBackFun();  // closes it
};

// In a framed panel. The contents' own button calls callBackFunOK, which tells the owner and closes the notice; one of
// the first kind may also be closed by its mark in the corner.
class AlarmNoticeBase3 : public MBasicLayer {
 public:
  explicit AlarmNoticeBase3(Node* content, Callback<> confirmed = {}) : AlarmNoticeBase3(content, confirmed, false) {}
  void callBackFunOK();

 protected:
  AlarmNoticeBase3(Node* content, Callback<> confirmed, bool hasExit);

 private:
  Callback<> confirmed_;
};
class AlarmNoticeBase2 : public AlarmNoticeBase3, public ProtocalMBasicLayer {
 public:
  explicit AlarmNoticeBase2(Node* content, Callback<> confirmed = {});
  void exitMbasicLayer() override;
};
