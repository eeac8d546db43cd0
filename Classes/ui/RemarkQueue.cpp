/*
 * Keeps functions that make remarks and runs them from a timer. Adding one starts the updates;
 * they show the front one when it is due and stop once the queue is empty.
 */
#include "ui/RemarkQueue.h"

#include "app/SceneGlobals.h"
#include "engine/Clock.h"
#include "ui/UnaskedPopUp.h"

constexpr size_t mostThatWait = 10;

void RemarkQueue::add(float delay, std::function<Node*()> make) {
  if (isClosed_ || waiting_.size() >= mostThatWait) return;
  waiting_.push_back({engine::clock::now() + delay, std::move(make)});
  scheduleUpdate();
}

void RemarkQueue::addLast(float delay, std::function<Node*()> make) {
  if (!isClosed_ && waiting_.size() >= mostThatWait) waiting_.pop_back();
  add(delay, std::move(make));
  // Set after add, which refuses everything once this is true.
  isClosed_ = true;
}

// They also come while the game is still loading.
void RemarkQueue::update(float) {
  constexpr int aboveEveryScreen = 20001;
  if (waiting_.empty()) return unscheduleUpdate();
  // The front remark holds up those behind it, even ones due sooner.
  if (shown_ || waiting_.front().due > engine::clock::now() || !g_gameMidBg || !g_gameMidBg->isRunning()) return;
  Node* remark = waiting_.front().make();
  waiting_.pop_front();
  g_gameLayer->addChild(remark, aboveEveryScreen);
  holdPopUps(remark);  // two boxes there would cut each other in half
  shown_ = remark;
}
