// The task journal's controller: opens the journal, accepts, gives up and finishes tasks, and announces in pop-ups
// those that the server has opened or found done. The pop-ups wait while a battle or the tutorial is on the screen.
#pragma once

#include <optional>

#include "app/Singleton.h"
#include "guide/GuideDelegates.h"
#include "ui/OpenScreen.h"

class ServerNoticeResponse;
class TaskGuideActivePushView;
class TaskGuideFinishPushView;
class TaskGuideView;
class TaskResponse;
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
  void delayShowTaskPush();                                     // a battle or the tutorial has gone
  void taskPushAcceptClick(const Task& task) override;
  void taskPushDetailClick(const Task& task) override;
  void taskPushDialogueOver() override;
  void taskPushFinishClick(const Task& task) override;

 private:
  void initTaskGuideView(const TaskResponse& list, std::optional<int64_t> taskToShow = {});
  void TaskGuideAcceptResponse(const Task& task, const TaskResponse& reply);
  void TaskGuideFinishResponse(int64_t id, const TaskResponse& reply);
  void taskPushResponse(const ServerNoticeResponse& push);
  bool mustWait();
  void showOpenTask();
  void showDoneTask();
  void closeOpenTask();

  OpenScreen<TaskGuideView> journal;
  OpenScreen<TaskGuideActivePushView> openTask;
  OpenScreen<TaskGuideFinishPushView> doneTask;  // unseen while the other is there
  bool isHeldBack = false;
};
