// The task journal's controller: opens the journal, accepts, gives up and finishes tasks, and announces in pop-ups
// those that the server has opened or found done.
#pragma once

#include <deque>
#include <optional>

#include "app/Singleton.h"
#include "guide/GuideDelegates.h"
#include "protos/Task.pb.h"
#include "ui/OpenScreen.h"
#include "ui/UnaskedPopUp.h"

class ServerNoticeResponse;
class TaskGuideActivePushView;
class TaskGuideView;
class UserResponse;

class TaskGuideCtr : public engine::Object,
                     public Singleton<TaskGuideCtr>,
                     public ProtocalTaskGuideDetailView,
                     public ProtocalTaskGuideActivePushView,
                     public ProtocalTaskGuideFinishPushView {
 public:
  // The journal
  void initTaskGuideLogic();  // it opens when the tasks have come
  void acceptTaskClick(const Task& task) override;
  void giveUpTaskClick(const Task& task) override;
  void finishTaskClick(const Task& task) override;
  void cancelDetailClick() override;

  // The pop-ups
  void taskPushRequest();                                       // listens for the server's news
  void initTaskGuideByUserResponse(const UserResponse& login);  // in the city: what the login brought, and what waits
  void taskPushAcceptClick(const Task& task) override;
  void taskPushDetailClick(const Task& task) override;
  void taskPushDialogueOver(const Task& task) override;
  void taskPushFinishClick(const Task& task) override;

 private:
  void initTaskGuideView(const TaskResponse& list, std::optional<int64_t> taskToShow = {});
  void TaskGuideAcceptResponse(const Task& task, const TaskResponse& reply);
  void TaskGuideFinishResponse(int64_t id, const TaskResponse& reply);
  void taskPushResponse();
  engine::Node* makeOpenTask();
  engine::Node* makeDoneTask();
  void closeOpenTask(int64_t id);

  std::deque<Task> news;  // pushed within the last second
  OpenScreen<TaskGuideView> journal;
  OpenScreen<TaskGuideActivePushView> openTaskView;
  std::optional<Task> toldTask;  // has been accepted, and its dialogue is not over
  UnaskedPopUp openTask{[this] { return makeOpenTask(); }}, doneTask{[this] { return makeDoneTask(); }};
};
