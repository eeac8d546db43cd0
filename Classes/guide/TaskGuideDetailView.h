// The card of a task in the journal: what it is about, what it brings, and the buttons that its status allows. Touches
// beside it reach the journal.
#pragma once

#include "guide/GuideDelegates.h"
#include "protos/Task.pb.h"
#include "ui/BaseLayer.h"

class TaskGuideDetailView : public CommonTouchLayer {
 public:
  TaskGuideDetailView(Weak<ProtocalTaskGuideDetailView> delegate, const Task& task);
  const Task& getTask() const { return task_; }
  bool touchBegan(const Touch& touch) override { return isShown() && contains(touch.position); }

 private:
  void addButtons();
  Weak<ProtocalTaskGuideDetailView> delegate_;
  const Task task_;
};
