/*
 * Stacks nodes as children of one layer and shows one at a time by switching visibility. SetFrames
 * fills the list, Play lets update run, and update calls advance whenever the current frame has
 * had its time. index_ names the current frame and passes_ counts finished rounds, which decides
 * whether frames of the first pass still appear.
 */
#include "ui/AnimationLayer.h"

#include <cstdio>

#include "ui/Layout.h"

AnimationLayer* AnimationLayer::create(const std::vector<std::string>& pictures, float seconds, Vec2 position,
                                       Vec2 anchor) {
  auto* layer = InitAnimationLayer();
  for (const std::string& name : pictures) {
    Sprite* picture = makePicture(name);
    picture->setPosition(position);
    picture->setAnchorPoint(anchor);
    layer->SetFrames(picture, seconds);
  }
  layer->Play();
  return layer;
}

std::vector<std::string> AnimationLayer::numbered(const char* format, int first, int last) {
  std::vector<std::string> names;
  for (int i = first; i <= last; ++i) {
    char name[100];
    std::snprintf(name, sizeof name, format, i);
    names.push_back(name);
  }
  return names;
}

// Visible straight away just for the first entry, because the list is still empty then; update
// shows the later ones in their turn.
int AnimationLayer::SetFrames(Node* node, float seconds, bool firstPassOnly) {
  if (node) {
    node->setVisible(frames_.empty());
    addChild(node);
  }
  frames_.push_back({node, seconds, firstPassOnly});
  return static_cast<int>(frames_.size());
}

void AnimationLayer::Stop() {
  playing_ = false;
  // Frames meant for the first pass are shown again after this.
  passes_ = 0;
  if (frames_.empty()) return;
  if (Node* node = frames_[index_].node) node->setVisible(false);
  index_ = 0;
  if (Node* node = frames_[0].node) node->setVisible(true);
}

bool AnimationLayer::isSkipped(const AnimationFrames& frame) const {
  return !frame.node || (frame.firstPassOnly && passes_ > 0);
}

// On to the next one that is shown. False at the end of what plays once.
bool AnimationLayer::advance() {
  elapsed_ = 0;
  if (Node* node = frames_[index_].node) node->setVisible(false);
  const auto skip = [this] {
    while (index_ < frames_.size() && isSkipped(frames_[index_])) ++index_;
  };
  // With A for the first pass only and then B, leaving B gives index 2, so index 0 and pass 1;
  // skip passes over A and B is shown again.
  ++index_;
  skip();
  if (index_ < frames_.size()) return true;
  index_ = 0;
  if (!circle_) return playing_ = false;
  ++passes_;
  skip();
  // Every frame is skipped now, so the index must return into the list; update leaves such a frame
  // hidden.
  if (index_ == frames_.size()) index_ = 0;
  return true;
}

void AnimationLayer::update(float dt) {
  if (frames_.empty() || !playing_) return;
  // Times that are no times would turn it round for ever: one round a frame is enough.
  for (size_t left = frames_.size(); elapsed_ >= frames_[index_].seconds && left > 0; --left)
    if (!advance()) return;
  const AnimationFrames& frame = frames_[index_];
  if (!isSkipped(frame)) frame.node->setVisible(true);
  // Added after the check, so a frame of 0.08 s at 60 updates a second stays for five updates and
  // goes at the sixth.
  elapsed_ += dt;
}
