/*
 * Lays out a task's card from three panels, one above the other, and chooses its buttons by the
 * task's status. The card keeps its own copy of the task and hands it to a delegate when an action
 * is tapped; it changes nothing itself, and the delegate decides when the card goes. The delegate
 * is held weakly, so each tap first checks that it still exists.
 */
#include "guide/TaskGuideDetailView.h"

#include "guide/TaskGuideLogic.h"
#include "guide/TaskGuideParts.h"
#include "ui/Buttons.h"
#include "ui/Layout.h"

namespace {

constexpr float width = 298, buttonY = -64;
constexpr int mayGiveUp = 2;

}  // namespace

TaskGuideDetailView::TaskGuideDetailView(Weak<ProtocalTaskGuideDetailView> delegate, const Task& task)
    : delegate_(std::move(delegate)), task_(task) {
  // 92 for the rewards, 8 free, 156 for the texts, 9 free and 68 for the heading make 333.
  setContentSize({width, 333});
  addTaskHeading(place(this, makeTaskPanel(width, 68), {0, 265}, {0, 0}), task);

  Node* texts = place(this, makeTaskPanel(width, 156), {0, 100}, {0, 0});
  place(texts, makeTaskDescription("任务介绍：" + task.taskdesc(), {260, 86}), {12, 134}, {0, 1});
  place(texts, makeTaskGoal(task, width - 24), {12, 25}, {0, 0});

  Node* rewards = place(this, makeTaskPanel(width, 92), {0, 0}, {0, 0});
  place(rewards, makeText("任务奖励：", 16, yellow, taskFont), {12, 46}, {0, 0.5f});
  if (Node* row = place(rewards, createTaskRewardRow(task), {100, 11})) row->setScale(0.86f);  // inside the border
  addButtons();
}

void TaskGuideDetailView::addButtons() {
  using Owner = ProtocalTaskGuideDetailView;
  const auto addAction = [this](Caption caption, void (Owner::*click)(const Task&)) {
    const auto tell = [this, click] {
      if (delegate_) (delegate_.get()->*click)(task_);
    };
    place(this, Buttons::create(ButtonKind::amber, caption, {this, tell}), {0, buttonY}, {0, 0});
  };
  const auto cancel = [this] {
    if (delegate_) delegate_->cancelDetailClick();
  };
  auto* close = Buttons::create(ButtonKind::red, Caption::back, {this, cancel});

  // Nothing to do but go back, so that button stands alone in the middle, at 149.
  if (task_.status() == taskAccepted && task_.isgiveup() != mayGiveUp) {
    place(this, close, {width / 2, buttonY}, {0.5f, 0});
    return;
  }
  place(this, close, {width, buttonY}, {1, 0});
  if (task_.status() == taskDone)
    addAction(Caption::taskDone, &Owner::finishTaskClick);
  else if (task_.status() == taskAccepted)
    addAction(Caption::taskGiveUp, &Owner::giveUpTaskClick);
  else
    addAction(Caption::taskAccept, &Owner::acceptTaskClick);
}
