// What the reward flow's views tell it. Every operation may be left out.
#pragma once

#include "engine/Object.h"

struct TASK_RESULT_SHOW_INFO;

// The panel that reveals one reward.
struct ProtocalTaskResultView {
  virtual ~ProtocalTaskResultView() = default;
  virtual bool getShowInfo(engine::Object* panel, TASK_RESULT_SHOW_INFO* reward) { return false; }  // true: filled
  virtual void gotoCardList(engine::Object* panel, const TASK_RESULT_SHOW_INFO& reward) {}  // the panel goes after this
  virtual void closeTaskResultView(engine::Object* panel) {}                                // … and after this
};

// The choice among treasure boxes.
struct ProtocalBoxView {
  virtual ~ProtocalBoxView() = default;
  virtual void boxViewSelectedId(engine::Object* view, int box) {}
};
