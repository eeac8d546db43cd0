// The campaign's controller: opens its screens, walks the player through cases and copies, and shows what each step
// brings. Other features enter by the first two operations.
#pragma once

#include "app/Singleton.h"
#include "fight/FightDelegates.h"
#include "main/MainDelegates.h"
#include "shop/ShopDelegates.h"
#include "task/DropDelegate.h"
#include "task/TaskDelegates.h"
#include "ui/ButtonNames.h"
#include "ui/OpenScreen.h"

class AfStoryView;
class CommonTipBox;
class CopyListView;
class DoCopyView;
class DoTaskView;
class FightAssignLayer;
class FightLayer;
class StoryView;
class TaskListView;
class TaskLogic;
class TaskResultView;
class TaskView;
class grabFailDialogLayer;

class TaskCtr : public engine::Object,
                public Singleton<TaskCtr>,
                public ProtocalTaskLogic,
                public ProtocalTaskView,
                public ProtocalTaskListView,
                public ProtocalStoryView,
                public ProtocalAfStoryView,
                public ProtocalDoTaskView,
                public ProtocalCopyListView,
                public ProtocalDoCopyView,
                public ProtocalSdTipView,
                public ProtocalLvUpView,
                public ProtocalTaskResultView,
                public ProtocalShopInfoView,
                public ProtocolFightLogicCtr,
                public ProtocolFightAssignLayer,
                public ProtocolFightLayer,
                public ProtocolgrabFailDialogLayer {
 public:
  TaskCtr();
  void gotoTaskView();      // the map
  bool gotoCopyListView();  // the copies; below their level a tip, and false

  // From the map to a case and back
  void taskCurUpdate() override { initTaskView(); }
  void gotoHomeFormTask() override;
  void gotoTaskListView(int slot) override;
  void gotoTipLock(int slot) override;
  void taskStepUpdate() override { initTaskListView(); }
  void gotoBack() override;
  void gotoDoTaskView(int index) override;
  void endStory() override { initDoTaskView(); }
  void gotoBackFromTask() override { initTaskListView(); }
  void errorUpdata(int code) override;

  // Copies and sweeps (TaskCtrCopies.cpp)
  void copyStepUpdate() override { initCopyListView(); }
  void gotoDoCopyView(int copy, int index) override;
  void gotoDoEnterView(int copy, int index) override;
  void gotoCoolTimeView(int copy, int index) override;
  void enterCopyFinish() override { initDoCopyView(); }
  void coolCopyFinish() override;
  void showCopyReward(const std::string& rewards) override;
  void gotoBackFromCopyWalk() override { initCopyListView(); }
  void doResetCopyStep() override;
  void doResetCopyFinish() override;
  void doTaskSdStart() override;
  void doCopySdStart() override;
  void doSdInfoResult(int entryType) override;
  void sdTipMiddleClick() override;
  bool errorShow(int code, const std::string& text) override;

  // A step, its fight, and what follows from it (TaskCtrResult.cpp)
  void doTaskStart() override;
  void doCopyStart() override { gotoDoTask(); }
  void animiStepToNet() override { gotoDoTask(); }
  void animiEndToFight() override { gotoPrepareWar(); }
  void receiveTeamInfoResponse() override;
  void noTeamInfo() override { endStep(); }
  void closeFightAssignLayer() override;
  void fightClikCallback(engine::Object*) override;
  void saveTeamInfoResponse() override;
  void skipFightLayer() override;
  void fightLayerDismiss(engine::Object*) override;
  void grabAgainCallback(engine::Object*) override;
  void playFightCallback(engine::Object*) override;
  void closeClikCallback() override;
  void grabFailDialogLayerDismiss(engine::Object*) override;
  void doTaskResult(int event, int value) override;
  void lateStepStored() override { refreshWalk(); }
  void doSdResult(int entryType) override;
  void animiEnd() override;
  void animiEndToTaskResultStep() override { processTaskResult(); }
  void dropShowFinish();
  void initTaskResultView();  // reveals the card that the step's result names
  bool getShowInfo(engine::Object*, TASK_RESULT_SHOW_INFO* reward) override;
  void gotoCardList(engine::Object*, const TASK_RESULT_SHOW_INFO& reward) override;
  void closeTaskResultView(engine::Object*) override { processTaskResult(); }
  void closeShopInfoView() override { processTaskResult(); }
  void closeLvUpView() override;
  void endAfStory() override;

 private:
  TaskLogic* logic() const;
  static void tell(const std::string& text, engine::Callback<CommonTipBox*> then = {},
                   Caption caption = Caption::goOn);  // a box
  static void tellLevelLock(int level);
  bool isInCase() const;
  bool isWalking() const override;
  bool isOnTheWay() const;
  void refreshWalk();
  void refreshPlayer();

  void initTaskView();
  void initTaskListView();
  void initStoryView();
  void initDoTaskView();
  void initCopyListView(int index = -1);  // -1: where the player was last
  void initDoCopyView();
  void chooseCopy(int copy, int index);
  void gotoDoEnter();
  void gotoDoCoolTime();

  // A step lasts from the player's tap until he has seen the last of its result. No pop-up comes meanwhile.
  void beginStep();
  void endStep() { step.close(); }
  bool checkBeforeDoTask();
  void gotoDoTask();
  void gotoPrepareWar();
  void initShowWarResult();

  // The parts of a result, in their order. Each tells whether it shows something; then its end leads on to the next.
  using Part = bool (TaskCtr::*)();
  static const Part parts[];
  void processTaskResult();
  void startResult(Part first);
  bool endResult();
  bool showFight();
  bool showFind();
  bool showSweepAwards();
  bool showDrops();
  bool gotoShowUpLevel();
  bool initAfStoryView();
  bool showCityFinish();
  bool showCaseFinish();
  bool goOn();

  OpenScreen<TaskView> taskView;
  OpenScreen<TaskListView> taskListView;
  OpenScreen<StoryView> storyView;
  OpenScreen<AfStoryView> afStoryView;
  OpenScreen<DoTaskView> doTaskView;
  OpenScreen<CopyListView> copyListView;
  OpenScreen<DoCopyView> doCopyView;
  OpenScreen<FightAssignLayer> fightAssView;
  OpenScreen<FightLayer> fightLayer;
  OpenScreen<grabFailDialogLayer> failDialog;
  OpenScreen<TaskResultView> taskResultView;
  OpenScreen<engine::Node> step;   // a part of the walk
  const Part* nextPart = nullptr;  // null: no result is shown
};
