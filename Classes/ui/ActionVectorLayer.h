// A timeline: each entry shows a node at its time, for a while or with an action that says what becomes of it. Battles
// queue all their pictures here.
//
//   auto* timeline = actionVectorLayer::InitActionVectorLayer();
//   place(scene, timeline, {0, 0});
//   timeline->SetFrames(flash, 1, nullptr, 0.4f, 0.8f);                              // shown from 0.4 to 0.8 s
//   timeline->SetFrames(sword, 1, flash, 0.4f, 0, act::moveBy(0.3f, {90, 0}));       // once the flash is through
//   timeline->SetFrames(mark, 0, nullptr, 2, 0, act::call({this, &Fight::nextRound}));
//   timeline->Play();
//
// Actions may remove their node, stop the timeline, queue the next entries, or close the whole screen.
#pragma once

#include "app/SceneGlobals.h"

class actionVectorLayer;

struct ProtocalActionVectorLayer {
  virtual ~ProtocalActionVectorLayer() = default;
  virtual void actionVectorDismiss(actionVectorLayer* sender) {}  // it has left the stage
};

class actionVectorLayer : public Layer {
 public:
  // Where new nodes go, from bottom to top. The middle ones are meant for the pictures of one battle sheet each, so
  // that those are drawn in one go. Any other number is the top.
  enum Level { low = 0, mid = 1, mid2 = 3, mid3 = 4, up = 5 };

  static actionVectorLayer* InitActionVectorLayer() { return make<actionVectorLayer>(); }
  actionVectorLayer();
  void setDelegate(Weak<ProtocalActionVectorLayer> delegate) { delegate_ = std::move(delegate); }

  // Queues a node, hidden until its time. One without a parent is added with `z` to the level and leaves with Stop().
  // With `after`, the entry also waits until that node's last entry so far has started and runs no more actions. With
  // an action, `end` doesn't count. A node may have several entries. Returns how many entries there are.
  int SetFrames(Node* node, int z, Node* after, float start, float end, Action* action = nullptr, int level = low);
  void Play() { playing_ = true; }  // times count from here
  void Stop();                      // empties the timeline
  Layer* getLevel(int level) const;

  void update(float dt) override;
  void onExit() override;

 private:
  struct actionVectorFrames {
    Ref<Node> node;
    float start, end;
    Ref<Action> action;
    int waitIndex;  // -1: waits for nobody
    bool started, addedByLayer;
  };
  int getIdxOfNode(const Node* node) const;
  bool isReady(const actionVectorFrames& frame) const;
  std::vector<actionVectorFrames> frames_;
  std::array<Layer*, 5> levels_;
  Weak<ProtocalActionVectorLayer> delegate_;
  float elapsed_ = 0;
  bool playing_ = false;
};
