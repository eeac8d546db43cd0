// The task journal's model: the player's tasks under their tabs, and the news of tasks that wait for their pop-up.
#pragma once

#include <vector>

#include "app/Property.h"
#include "app/Singleton.h"
#include "protos/Task.pb.h"

class UserResponse;

enum TaskType { mainTask = 1, branchTask = 2, epicTask = 5 };
enum TaskStatus { taskOpen = 2, taskAccepted = 3, taskGivenUp = 4, taskDone = 5 };

class TaskGuideLogic : public Singleton<TaskGuideLogic> {
 public:
  // The journal
  void initTaskGuideVector(const TaskResponse& list);  // keeps those of the types above that are not given up
  enum StatusTab { allTab, acceptedTab, openTab };
  PROPERTY(int, TaskTypeIdx)  // main, branch, epic
  PROPERTY(int, TaskStatusIdx)
  std::vector<const Task*> getCurTaskGuideList() const;
  void noteNews(const Task& task);         // while it is open
  const Task* setIndexOfTask(int64_t id);  // turns to tabs that list it; null when none does

  // The news, oldest first: of tasks that are open, and of those that are done. What is too much stays in the journal.
  static constexpr size_t mostPushes = 100;
  void initTaskPushVector(const UserResponse& login);  // once
  void addTaskPushRecord(const Task& task);            // unless the same waits already
  const Task* getFirstPush(TaskStatus status) const;
  void deleteOneTaskRecord(int64_t id, TaskStatus status);

  // What has become of a task, in the journal and in the news
  void setTaskStatus(int64_t id, int status);
  void removeTask(int64_t id);
  static void calAcceptConsumes(const std::string& cost);  // takes a reward string from the player

 private:
  std::vector<Task> tasks, pushes;
  bool hasInitPushVector = false;
};
