/*
 * Sends the player's decisions about tasks to the server, and books the answers in the shared
 * TaskGuideLogic before the journal redraws from it. Pushed tasks take another way: they wait a
 * second in news, become records in the logic, and are then offered to one of two pop-ups, whose
 * makers fetch the oldest record. Journal and pop-ups meet in TaskGuideAcceptResponse and
 * TaskGuideFinishResponse, so an outcome is booked in the same way from both. Replies come later
 * than the tap, so the callbacks keep copies of the task or its id, not references into a view.
 */
#include "guide/TaskGuideCtr.h"

#include "data/PlayerLogic.h"
#include "guide/TaskGuideLogic.h"
#include "guide/TaskGuidePushViews.h"
#include "guide/TaskGuideView.h"
#include "net/Push.h"
#include "net/Request.h"
#include "protos/ProtocolPacket.pb.h"
#include "shop/ShopLogic.h"
#include "task/DropCtr.h"
#include "ui/Layout.h"

namespace {

constexpr int acceptedAndOver = 1;  // the returnstatus of a task that needs nothing more
constexpr float pushDelay = 1;      // so that a push doesn't overtake the reply that has caused it

TaskGuideLogic& logic() { return *TaskGuideLogic::getInstance(); }

TaskRequest about(const Task& task) {
  TaskRequest message;
  message.set_taskid(task.taskid());
  return message;
}

// Only the things are booked; new amounts of money come by push.
void showRewards(const TaskResponse& reply) {
  if (!reply.has_dropboxinfo()) return;
  DropCtr::getInstance()->setDropInfo(reply.dropboxinfo());
  DropCtr::getInstance()->gotoShowDropInfo();
  ShopLogic::getInstance()->updatePlayerInfoByDropBoxInfo(reply.dropboxinfo(), true);
}

}  // namespace

// ---- The journal

void TaskGuideCtr::initTaskGuideLogic() {
  request(cmd::tasks, {}, this, [this](const TaskResponse& list) { initTaskGuideView(list); });
}

// The order matters: loading the list resets both tabs, setIndexOfTask then turns them, and the
// view reads them while it is built. An id that is not in the list opens the journal without a
// card.
void TaskGuideCtr::initTaskGuideView(const TaskResponse& list, std::optional<int64_t> taskToShow) {
  logic().initTaskGuideVector(list);
  const Task* shown = taskToShow ? logic().setIndexOfTask(*taskToShow) : nullptr;
  removeCurrentScreen();
  journal = place(g_gameMidBg, make<TaskGuideView>(this), {0, 0});
  if (shown) journal->showDetail(*shown);
}

void TaskGuideCtr::cancelDetailClick() {
  if (journal) journal->closeDetail();
}

void TaskGuideCtr::acceptTaskClick(const Task& task) {
  request(cmd::acceptTask, about(task), this, [this, task](const TaskResponse& reply) {
    // Under the open tab the task would vanish from the list as soon as it is accepted.
    logic().setTaskStatusIdx(TaskGuideLogic::allTab);
    TaskGuideAcceptResponse(task, reply);
  });
}

void TaskGuideCtr::TaskGuideAcceptResponse(const Task& task, const TaskResponse& reply) {
  // The cost is read from the task that was tapped, not from the reply.
  logic().calAcceptConsumes(task.expends());
  if (reply.returnstatus() == acceptedAndOver)
    logic().removeTask(task.taskid());
  else
    logic().setTaskStatus(task.taskid(), taskAccepted);
  if (journal) journal->taskChanged(task.taskid());
  showRewards(reply);
}

void TaskGuideCtr::giveUpTaskClick(const Task& task) {
  request(cmd::giveUpTask, about(task), this, [this, id = task.taskid()](const TaskResponse& reply) {
    if (reply.returnstatus() == taskGivenUp)
      logic().removeTask(id);
    else
      logic().setTaskStatus(id, reply.returnstatus());
    if (journal) journal->taskChanged(id);
  });
}

void TaskGuideCtr::finishTaskClick(const Task& task) {
  request(cmd::finishTask, about(task), this,
          [this, id = task.taskid()](const TaskResponse& reply) { TaskGuideFinishResponse(id, reply); });
}

void TaskGuideCtr::TaskGuideFinishResponse(int64_t id, const TaskResponse& reply) {
  // Takes the waiting record along, so that no pop-up announces the task again.
  logic().removeTask(id);
  if (journal) journal->taskChanged(id);
  showRewards(reply);
}

// ---- The pop-ups

void TaskGuideCtr::taskPushRequest() {
  listenForPush(push::guideTask, {this, [this](const ServerNoticeResponse& push) {
                                    // Booked even when the queue is full and the task itself is
                                    // dropped.
                                    PlayerLogic::getInstance()->bookPush(push);
                                    if (news.size() >= TaskGuideLogic::mostPushes) return;
                                    news.push_back(push.task());
                                    // One call for each queued task, so taskPushResponse finds the
                                    // queue filled.
                                    postToMain([this] { taskPushResponse(); }, pushDelay, this);
                                  }});
}

void TaskGuideCtr::taskPushResponse() {
  const Task task = std::move(news.front());
  news.pop_front();
  logic().addTaskPushRecord(task);
  if (journal) {
    // Model before view: taskChanged redraws from what noteNews has stored.
    logic().noteNews(task);
    journal->taskChanged(task.taskid());
  }
  if (task.status() == taskOpen) openTask.offer();
  if (task.status() == taskDone) doneTask.offer();
}

void TaskGuideCtr::initTaskGuideByUserResponse(const UserResponse& login) {
  logic().initTaskPushVector(login);
  openTask.offer();
  doneTask.offer();
}

Node* TaskGuideCtr::makeOpenTask() {
  // An accepted task has lost its record, so toldTask is all that can bring its dialogue back,
  // from the first line.
  const Task* task = toldTask ? &*toldTask : logic().getFirstPush(taskOpen);
  if (!task) return nullptr;
  auto* popUp = make<TaskGuideActivePushView>(this, *task);
  if (toldTask) popUp->taskPushUpdateNextBtn();
  openTaskView = popUp;
  return popUp;
}

Node* TaskGuideCtr::makeDoneTask() {
  const Task* task = logic().getFirstPush(taskDone);
  return task ? make<TaskGuideFinishPushView>(this, *task) : nullptr;
}

// ---- Their buttons. A pop-up has no other way out, so it goes also when its request fails; the task stays in the
// journal.

void TaskGuideCtr::closeOpenTask(int64_t id) {
  // The id is passed by value, for the caller's task may belong to the pop-up that closes here.
  logic().deleteOneTaskRecord(id, taskOpen);
  toldTask.reset();
  openTask.close();
}

void TaskGuideCtr::taskPushAcceptClick(const Task& task) {
  request(
      cmd::acceptTask, about(task), this,
      [this, task](const TaskResponse& reply) {
        if (task.dialogues().empty()) {
          closeOpenTask(task.taskid());
        } else {
          // With lines to tell, the pop-up stays, and taskPushDialogueOver closes it later.
          toldTask = task;
          if (openTaskView) openTaskView->taskPushUpdateNextBtn();
        }
        TaskGuideAcceptResponse(task, reply);
      },
      onFailure([this, id = task.taskid()] { closeOpenTask(id); }));
}

void TaskGuideCtr::taskPushDialogueOver(const Task& task) {
  closeOpenTask(task.taskid());
  openTask.offer();
}

void TaskGuideCtr::taskPushDetailClick(const Task& task) {
  request(cmd::tasks, {}, this, [this, id = task.taskid()](const TaskResponse& list) {
    selectBottomButton(-1);
    closeOpenTask(id);
    initTaskGuideView(list, id);
  });
}

void TaskGuideCtr::taskPushFinishClick(const Task& task) {
  const int64_t id = task.taskid();
  const auto showNext = [this, id] {
    // Without this, offer would fetch the same record again, after a failure too.
    logic().deleteOneTaskRecord(id, taskDone);
    doneTask.close();
    doneTask.offer();
  };
  request(
      cmd::finishTask, about(task), this,
      [this, id, showNext](const TaskResponse& reply) {
        showNext();
        TaskGuideFinishResponse(id, reply);
      },
      onFailure(showNext));
}
