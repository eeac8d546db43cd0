/*
 * Keeps two separate lists: the tasks that the journal shows, filtered by two tab indices, and the
 * records that wait for a pop-up. The getters hand out pointers into these vectors, which hold
 * only until the next change, so callers must copy what they want to keep. setTaskStatus and
 * removeTask write an outcome to both lists, so that an accepted or removed task is not offered
 * again.
 */
#include "guide/TaskGuideLogic.h"

#include <algorithm>

#include "data/Player.h"
#include "data/Rewards.h"
#include "protos/User.pb.h"
#include "shop/ShopLogic.h"

namespace {

// TaskTypeIdx indexes this and the view's tabs alike, so both keep the same order; epicTask, 5, is
// at 2.
constexpr int typeTabs[] = {mainTask, branchTask, epicTask};

bool isUnder(int statusTab, const Task& task) {
  if (statusTab == TaskGuideLogic::acceptedTab) return task.status() == taskAccepted || task.status() == taskDone;
  return statusTab == TaskGuideLogic::allTab || task.status() == taskOpen;
}

bool isListed(const Task& task) {
  // allTab would let any status pass, so the other two are asked; a given-up task, 4, is under
  // neither.
  return std::ranges::count(typeTabs, task.tasktype()) &&
         (isUnder(TaskGuideLogic::acceptedTab, task) || isUnder(TaskGuideLogic::openTab, task));
}

auto isPush(int64_t id, int status) {
  return [=](const Task& push) { return push.taskid() == id && push.status() == status; };
}

}  // namespace

// ---- The journal

void TaskGuideLogic::initTaskGuideVector(const TaskResponse& list) {
  tasks.clear();
  std::ranges::copy_if(list.tasks(), std::back_inserter(tasks), isListed);
  TaskTypeIdx = TaskStatusIdx = 0;
}

// The limit stops only additions: with 100 tasks listed, a known one is still updated or removed.
void TaskGuideLogic::noteNews(const Task& news) {
  const auto known = std::ranges::find(tasks, news.taskid(), &Task::taskid);
  if (!isListed(news))
    std::erase_if(tasks, [id = news.taskid()](const Task& task) { return task.taskid() == id; });
  else if (known != tasks.end())
    *known = news;
  else if (tasks.size() < mostPushes)
    tasks.push_back(news);
}

std::vector<const Task*> TaskGuideLogic::getCurTaskGuideList() const {
  std::vector<const Task*> list;
  for (const Task& task : tasks)
    if (task.tasktype() == typeTabs[TaskTypeIdx] && isUnder(TaskStatusIdx, task)) list.push_back(&task);
  return list;
}

const Task* TaskGuideLogic::setIndexOfTask(int64_t id) {
  const auto task = std::ranges::find(tasks, id, &Task::taskid);
  if (task == tasks.end()) return nullptr;
  // The search can't run past the end, as tasks of other types never get into the list.
  TaskTypeIdx = static_cast<int>(std::ranges::find(typeTabs, task->tasktype()) - typeTabs);
  TaskStatusIdx = allTab;
  return &*task;
}

// ---- The news

void TaskGuideLogic::initTaskPushVector(const UserResponse& login) {
  // A later login must not bring back records that have been dealt with.
  if (std::exchange(hasInitPushVector, true)) return;
  for (const Task& task : login.tasks()) addTaskPushRecord(task);
}

void TaskGuideLogic::addTaskPushRecord(const Task& task) {
  const bool hasPopUp = task.status() == taskOpen || task.status() == taskDone;
  if (!hasPopUp || pushes.size() >= mostPushes) return;
  if (std::ranges::none_of(pushes, isPush(task.taskid(), task.status()))) pushes.push_back(task);
}

const Task* TaskGuideLogic::getFirstPush(TaskStatus status) const {
  const auto first = std::ranges::find(pushes, status, &Task::status);
  return first == pushes.end() ? nullptr : &*first;
}

void TaskGuideLogic::deleteOneTaskRecord(int64_t id, TaskStatus status) { std::erase_if(pushes, isPush(id, status)); }

// ---- Outcomes

void TaskGuideLogic::setTaskStatus(int64_t id, int status) {
  deleteOneTaskRecord(id, taskOpen);
  const auto task = std::ranges::find(tasks, id, &Task::taskid);
  if (task != tasks.end()) task->set_status(status);
}

void TaskGuideLogic::removeTask(int64_t id) {
  for (auto* list : {&tasks, &pushes}) std::erase_if(*list, [id](const Task& task) { return task.taskid() == id; });
}

void TaskGuideLogic::calAcceptConsumes(const std::string& cost) {
  for (GIFTS_ITEM& item : rewardsIn(cost)) {
    // Negating -5 would give the player 5.
    if (item.count <= 0) continue;
    // A cost of 500 is booked as a gift of -500.
    item.count = -item.count;
    ShopLogic::getInstance()->addToPlayer(item);
  }
}
