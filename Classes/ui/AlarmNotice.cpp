/*
 * Shows queued notices one after another on the game layer. Adding one shows it at once if none is
 * running; closing one removes it and asks the queue for the next. The notice classes differ in
 * their frame and in what closes them, but all end in the same close().
 */
#include "ui/AlarmNotice.h"

#include "app/MusicManager.h"
#include "ui/Layout.h"

namespace {

Vec2 middle() { return {VarnelScreenWidth / 2.f, VarnelScreenHeight / 2.f}; }

void close(Node* notice) {
  notice->removeFromParent();
  AlarmNotice::getInstance()->AlarmNoticeNext();
}

}  // namespace

// --- The queue

void AlarmNotice::AddAlarmNotice(Node* notice) {
  waiting_.push_back(notice);
  if (!shown_ || !shown_->isRunning()) AlarmNoticeNext();  // the last one may have gone with its scene
}

void AlarmNotice::AlarmNoticeNext() {
  shown_ = nullptr;
  if (waiting_.empty()) return;
  // Keeps the notice alive between leaving the queue and joining the layer.
  const Ref<Node> next = waiting_.front();
  waiting_.pop_front();
  MusicManager::getInstance()->play(soundError, 1);
  if (!g_gameLayer) return;
  g_gameLayer->addChild(next, 100);
  MusicManager::getInstance()->play(soundError, 1);
  shown_ = next;
}

// --- In a light box

AlarmNoticeBase::AlarmNoticeBase(const std::string& text, Size size, float fontSize)
    : AlarmNoticeBase(makeText(text, fontSize, {20, 112, 150}, "Marker Felt"), size) {}

AlarmNoticeBase::AlarmNoticeBase(Node* content, Size size) {
  addBackdrop(this, 200);
  // The box is placed by its lower left corner: one of 300 by 180 starts 150 left of and 90 below
  // the middle.
  auto* box = place(this, make<NoticeLayer>(size.width, size.height), middle() - Vec2{size.width, size.height} * 0.5f);
  box->SetCallBack({this, &AlarmNoticeBase::callBackFun});
  place(this, content, middle());
}

void AlarmNoticeBase::callBackFun() { close(this); }

// --- In a framed panel

AlarmNoticeBase3::AlarmNoticeBase3(Node* content, Callback<> confirmed, bool hasExit)
    : confirmed_(std::move(confirmed)) {
  setHasTransparentBG(true);
  setHasExitBtn(hasExit);
  SetSize(420, 240);
  setTouchEnabled(true);
  setAnchorPoint(0.5f, 0.5f);
  setPosition(middle());
  place(this, content, {210, 120}, {0.5f, 0.5f});
}

void AlarmNoticeBase3::callBackFunOK() {
  // Called before closing, which may free this notice and the callback with it.
  confirmed_();
  close(this);
}

AlarmNoticeBase2::AlarmNoticeBase2(Node* content, Callback<> confirmed)
    : AlarmNoticeBase3(content, std::move(confirmed), true) {
  // The corner mark thus reaches exitMbasicLayer, which closes without calling confirmed_.
  setDelegate(this);
}

void AlarmNoticeBase2::exitMbasicLayer() { close(this); }
