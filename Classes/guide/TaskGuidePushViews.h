// The pop-ups that announce a task: a scroll unrolls over whatever is on the screen, and takes every touch while it is
// visible.
#pragma once

#include "guide/GuideDelegates.h"
#include "protos/Task.pb.h"
#include "ui/BaseLayer.h"

class TaskGuidePushView : public CommonTouchLayer {
 protected:
  TaskGuidePushView(const Task& task, const char* ribbonWords, float pictureY);
  Node* addButton(Node* button, float x, float anchorX);
  void unroll(float delay);

  const Task task_;
  Sprite* pushBg_;  // the scroll, with everything on it
  Node* panel_;
};

// A task can be accepted. Whoever gave it may have some lines to say then.
class TaskGuideActivePushView : public TaskGuidePushView {
 public:
  TaskGuideActivePushView(Weak<ProtocalTaskGuideActivePushView> delegate, const Task& task);
  void taskPushUpdateNextBtn();  // it has been accepted: begins the dialogue

 private:
  void taskPushAcceptClick();
  void taskPushDetailClick();
  void taskPushNextClick();

  Weak<ProtocalTaskGuideActivePushView> delegate_;
  Node *texts_, *acceptButton_;
  int dialogStep_ = 0;  // lines shown so far
};

// A task is done, and its rewards can be collected.
class TaskGuideFinishPushView : public TaskGuidePushView {
 public:
  TaskGuideFinishPushView(Weak<ProtocalTaskGuideFinishPushView> delegate, const Task& task);

 private:
  void taskPushFinishClick();
  Weak<ProtocalTaskGuideFinishPushView> delegate_;
};
