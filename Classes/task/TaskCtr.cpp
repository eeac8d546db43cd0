// The way from the map to a case and back.
#include "task/TaskCtr.h"

#include "data/hub/CCDataCenter.h"
#include "data/Player.h"
#include "data/PlayerLogic.h"
#include "data/PlayerWarInfo.h"
#include "guide/GuideQuests.h"
#include "shop/ShopCtr.h"
#include "task/DoTaskView.h"
#include "task/StoryView.h"
#include "task/TaskListView.h"
#include "task/TaskView.h"
#include "ui/BottomBar.h"
#include "ui/ui.h"
#include "ui/UnaskedPopUp.h"

TaskCtr::TaskCtr() {
  logic()->init();
  logic()->setDelegate(this);
}

TaskLogic* TaskCtr::logic() const { return TaskLogic::getInstance(); }
bool TaskCtr::isInCase() const { return logic()->getCurEntryType() == TaskLogic::inCase; }

// His level may rise on the way, which shows only against numbers that are right.
void TaskCtr::refreshPlayer() { PlayerLogic::getInstance()->refreshNumbers({this, &TaskCtr::refreshWalk}); }

void TaskCtr::tell(const std::string& text, Callback<CommonTipBox*> then, Caption caption) {
  auto* box = make<CommonTipBox>();
  box->setTip(text);
  box->setMidBtn(ButtonKind::green, caption, std::move(then));
  box->setOpenAnimi(true);
  box->initUI();
  holdPopUps(box);
  g_gameMidBg->addChild(box);
}

void TaskCtr::tellLevelLock(int level) {
  const std::string own = std::to_string(Player::getInstance()->getLevel());
  CommonTipBox::showCommonTipBox("达到" + std::to_string(level) + "级解锁,目前" + own + "级");
}

// ---- The map

void TaskCtr::gotoTaskView() { logic()->requestTaskStep(0); }

// The map is built only if it isn't open, but initUi() runs either way, so an open map is brought
// up to date.
void TaskCtr::initTaskView() {
  if (!taskView) {
    removeCurrentScreen();
    taskView = place(g_gameMidBg, make<TaskView>(), {0, 0});
    taskView->setDelegate(this);
  }
  taskView->initUi();
}

void TaskCtr::gotoHomeFormTask() { CCDataCenter::getInstance()->goToMainLayer(); }

void TaskCtr::gotoTaskListView(int slot) {
  logic()->setCurEntryType(TaskLogic::inCase);
  logic()->gotoTasByIdx(slot);
}

void TaskCtr::gotoTipLock(int slot) {
  const auto city = logic()->getCurPageCityItem(slot);
  // A slot without a city is ignored.
  if (!city) return;
  // Only the first lock that applies is named, in the order level, grade, earlier cases. A city
  // locked by level and grade tells him the level alone.
  if (city->levelLock) return tellLevelLock(city->needLevel);
  const std::string grade = std::to_string(Player::getInstance()->getWarInfo()->getGrade());
  CommonTipBox::showCommonTipBox(city->gradeLock ? "达到" + std::to_string(city->needGrade) + "品官解锁,目前" + grade +
                                                       "品,争霸可以升官"
                                 : city->orderLock ? "完成之前任务后解锁"
                                                   : "未解锁,加油啊");
}

// ---- The cases of a city

void TaskCtr::initTaskListView() {
  if (taskListView) return;
  removeCurrentScreen();
  taskListView = place(g_gameMidBg, make<TaskListView>(), {0, 0});
  taskListView->setDelegate(this);
  const MISSION_ITEM* last = logic()->getLastStep();
  // Cases count from 1 and the list from 0, so after case 5 it skips to 4. This holds only if his
  // last step was in this very city.
  if (last && last->packageid == logic()->getCurTaskNo()) taskListView->skipToCase(last->caseid - 1);
}

// Without a known last step the map can't be opened directly, so the logic is asked for the step
// first.
void TaskCtr::gotoBack() { logic()->getLastStep() ? initTaskView() : gotoTaskView(); }

void TaskCtr::gotoDoTaskView(int index) {
  logic()->setCurEntryType(TaskLogic::inCase);
  // The list counts from 0, the cases from 1: index 0 is case 1. The number is set before
  // genCurPlotInfo(), and the story is read only after that.
  logic()->setCurCaseNo(index + 1);
  logic()->genCurPlotInfo();
  const bool hasStory = logic()->getCurStoryIsNeed() && logic()->getCurStory().line();
  // During the firstFights quest the story screen opens even if no story is needed, because
  // StoryView gives that quest its cues 6 to 8.
  hasStory || guide::currentQuest() == guide::firstFights ? initStoryView() : initDoTaskView();
  endResult();
  refreshPlayer();
}

void TaskCtr::initStoryView() {
  if (storyView) return;
  removeCurrentScreen();
  storyView = place(g_gameMidBg, make<StoryView>(), {0, 0});
  storyView->setDelegate(this);
  hideBottomBar(storyView);
}

// Reached straight from the choice of a case, or from endStory() once the story has been told.
void TaskCtr::initDoTaskView() {
  if (doTaskView) return;
  // Sweeping needs both the switch and a case he has passed before. The view is told once, as it
  // is made.
  const bool canSweep =
      logic()->getSdTaskSwitch() && logic()->getIsCasePassed(logic()->getCurTaskNo(), logic()->getCurCaseNo());
  removeCurrentScreen();
  doTaskView = place(g_gameMidBg, make<DoTaskView>(canSweep), {0, 0});
  doTaskView->setDelegate(this);
}

// ---- What goes wrong

void TaskCtr::errorUpdata(int code) {
  // Whatever the code, the step ends and the walk stops first. An open step keeps pop-ups away, so
  // leaving it open would hold them back after the error.
  endStep();
  // Errors come from the copies as well, where this screen isn't open.
  if (doTaskView) doTaskView->stopMove();
  constexpr const char* busy = "网络有点忙，请重试";
  switch (code) {
    case staminaShort:
      return ShopCtr::getInstance()->gotoAddEnergy();
    case copyRunOut:
      return tell("超过当日次数限制，请尝试其他副本", {this, [this] { initCopyListView(); }}, Caption::boxClose);
    case networkBusy:
      // He stays where he is and can try again, while the default case below shows the same words
      // but leads him back to the map.
      return (void)CommonTipBox::showCommonTipBox(busy);
    case stepIsLate:
      // A late step is no failure to tell him about: the general shows a waiting face, and no box
      // comes.
      if (doTaskView) doTaskView->playAnimiWaitingFace();
      return;
    default:
      return tell(busy, {this, &TaskCtr::gotoBack});
  }
}
