/*
 * Plays queued nodes against a clock that runs only between Play() and Stop(). SetFrames stores
 * the entries, and update starts each one once its time has come and the entry it waits for is
 * through. Entries refer to each other by index, which holds because the queue only grows until
 * Stop() empties it.
 */
#include "ui/ActionVectorLayer.h"

actionVectorLayer::actionVectorLayer() {
  for (Layer*& level : levels_) addChild(level = make<Layer>());
  scheduleUpdate();
}

// The level numbers skip 2, so mid2, which is 3, means levels_[2], while a 2 lands on top.
Layer* actionVectorLayer::getLevel(int level) const {
  switch (level) {
    case low:
      return levels_[0];
    case mid:
      return levels_[1];
    case mid2:
      return levels_[2];
    case mid3:
      return levels_[3];
    default:
      return levels_[4];
  }
}

int actionVectorLayer::SetFrames(Node* node, int z, Node* after, float start, float end, Action* action, int level) {
  const bool isNew = node && !node->getParent();
  if (node) node->setVisible(false);
  if (isNew) getLevel(level)->addChild(node, z);
  // `after` is looked up before this entry joins the queue, so a node may wait for its own
  // previous entry.
  frames_.push_back({node, start, end, action, getIdxOfNode(after), false, isNew});
  return static_cast<int>(frames_.size());
}

int actionVectorLayer::getIdxOfNode(const Node* node) const {
  int index = node ? static_cast<int>(frames_.size()) - 1 : -1;
  while (index >= 0 && frames_[index].node != node) --index;
  return index;
}

void actionVectorLayer::Stop() {
  playing_ = false;
  elapsed_ = 0;
  for (const actionVectorFrames& frame : std::exchange(frames_, {}))
    if (frame.addedByLayer) frame.node->removeFromParent();
}

bool actionVectorLayer::isReady(const actionVectorFrames& frame) const {
  if (!frame.node || frame.started || frame.start > elapsed_) return false;
  if (frame.waitIndex < 0) return true;
  const actionVectorFrames& before = frames_[frame.waitIndex];
  return before.started && before.node->runningActions() == 0;
}

void actionVectorLayer::update(float dt) {
  if (frames_.empty() || !playing_) return;
  for (actionVectorFrames& frame : frames_) {
    if (!isReady(frame)) continue;
    frame.started = true;
    frame.node->setVisible(true);
    // A burst of particles would have burnt out unseen.
    if (auto* particles = dynamic_cast<ParticleSystem*>(frame.node.get())) particles->resetSystem();
    frame.node->run(frame.action ? frame.action.get()
                                 : act::sequence(act::delay(frame.end - frame.start), act::hide()));
    frame.action = nullptr;
  }
  // Advanced after the pass, so the first update still sees time 0.
  elapsed_ += dt;
}

void actionVectorLayer::onExit() {
  Layer::onExit();
  if (delegate_) delegate_->actionVectorDismiss(this);
}
