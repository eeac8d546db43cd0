// A step of a case or copy: the checks before it, its fight, and what is shown of its result, one thing after the
// other.
#include "app/MusicManager.h"
#include "data/hub/CCDataCenter.h"
#include "data/Player.h"
#include "data/PlayerLogic.h"
#include "fight/FightAssignLayer.h"
#include "fight/FightLayer.h"
#include "fight/FightLogic.h"
#include "fight/GrabDialogs.h"
#include "guide/GuideQuests.h"
#include "guide/NewGuideCtr.h"
#include "main/LvUpView.h"
#include "shop/ShopCtr.h"
#include "shop/ShopInfoView.h"
#include "task/DoCopyView.h"
#include "task/DoTaskView.h"
#include "task/DropCtr.h"
#include "task/StoryView.h"
#include "task/TaskCtr.h"
#include "task/TaskResultView.h"
#include "task/TaskView.h"
#include "team/TeamLogic.h"
#include "ui/BottomBar.h"
#include "ui/ui.h"
#include "ui/UnaskedPopUp.h"

// ---- Steps

// When all screens go at once, the walk has left the stage before what lies over it.
bool TaskCtr::isWalking() const {
  // A pointer that is still set doesn't prove a walk: the screen must also be on the stage. Late
  // replies and dismissals rely on this test to do nothing.
  const auto isOnStage = [](const Layer* screen) { return screen && screen->isRunning(); };
  return isOnStage(doTaskView) || isOnStage(doCopyView);
}

void TaskCtr::refreshWalk() {
  if (doTaskView) doTaskView->updataTaskInfo();
  if (doCopyView) doCopyView->updataTaskInfo();
}

// The step is an empty node inside the walk, so it leaves the stage together with it. Calls may
// repeat: doTaskStart, checkBeforeDoTask and startResult all come here, and only the first makes a
// node until the step has ended.
void TaskCtr::beginStep() {
  if (step || !isWalking()) return;
  Node* walk = doTaskView;
  if (!walk) walk = doCopyView;
  step = place(walk, make<Node>(), {0, 0});
  holdPopUps(step);
}

void TaskCtr::doTaskStart() {
  if (!doTaskView) return;
  beginStep();
  // Without a fight the walk's animation leads to the request; otherwise it leads up to an
  // opponent. Every value other than noFight and fightDue is met as a boss.
  switch (logic()->getTaskCaseNeedFight(logic()->getCurTaskNo(), logic()->getCurCaseNo())) {
    case MISSION_ITEM::noFight:
      return doTaskView->playAnimiMoveAndCallNet();
    case MISSION_ITEM::fightDue:
      return doTaskView->playAnimiMoveAndFaceEndCallFight(monsterMet);
    default:
      return doTaskView->playAnimiMoveAndFaceEndCallFight(bossMet);
  }
}

// Returns true only when the request may go out, and then a step is open. Both ways onward use it,
// gotoDoTask and gotoPrepareWar, so another try after a defeat is checked again too.
bool TaskCtr::checkBeforeDoTask() {
  // Stops the walk, shows the current numbers and closes the step that doTaskStart may have
  // opened. It returns false so that a check can leave with it in one line.
  const auto halt = [this] {
    if (doTaskView) doTaskView->stopMove();
    refreshWalk();
    endStep();
    return false;
  };
  if (!logic()->getNeedTlEnough()) {
    ShopCtr::getInstance()->gotoAddEnergy();
    return halt();
  }
  if (Player::getInstance()->getCardIsFull()) {
    CCDataCenter::getInstance()->initTipArmyFull();
    return halt();
  }
  // This local hides the member of the same name: here it is the copy's progress, not the node
  // that beginStep makes.
  const auto step = logic()->getCurStep();
  const CopyConfig* copy = logic()->getCurCopyCfg();
  // With a limit of 3, an amount of 2 passes and 3 is refused, unless the run is still going: a
  // run that has begun may be finished even when the limit is reached.
  if (!isInCase() && step && copy && step->amount >= copy->getLimtTimes() &&
      step->counterstatus != MISSION_ITEM::running) {
    errorUpdata(copyRunOut);
    return false;
  }
  beginStep();
  return true;
}

void TaskCtr::gotoDoTask() {
  if (!checkBeforeDoTask()) return;
  isInCase() ? logic()->requestDoTask(logic()->getCurTaskNo(), logic()->getCurCaseNo())
             : logic()->requestDoCopy(logic()->getCurCopyNo());
}

// ---- The fight: line-up, formation screen, request, battle

void TaskCtr::gotoPrepareWar() {
  // Begins the chain to a battle: the line-up is requested, the formation screen opens on the
  // reply, its button saves the line-up, and only then is the fight itself requested. The delegate
  // is set before the request so that the reply finds this object.
  if (!checkBeforeDoTask()) return;
  FightLogic::getInstance()->setDelegateCtr(this);
  FightLogic::getInstance()->teamRequest();
}

void TaskCtr::receiveTeamInfoResponse() {
  // The line-up may arrive after the player has left the walk, or twice; neither may open a
  // formation screen.
  if (fightAssView || !isWalking()) return;
  fightAssView = place(g_gameMidBg, make<FightAssignLayer>(), {0, 0});
  fightAssView->setDelegate(this);
  guide::cue(guide::firstFights, 10, "JINRUTIANXIA:7", guide::Hole::on);
}

void TaskCtr::closeFightAssignLayer() {
  fightAssView.close();
  endStep();
}

void TaskCtr::fightClikCallback(Object*) {
  FightLogic::getInstance()->setDelegateCtr(this);
  FightLogic::getInstance()->saveTeamInfoRequest();
}

void TaskCtr::saveTeamInfoResponse() {
  fightAssView.close();
  // The fight is requested only now that the line-up is saved. A copy leaves here, so the guide's
  // cue belongs to cases alone.
  if (!isInCase()) return logic()->requestDoCopyFight(logic()->getCurCopyNo());
  logic()->requestDoTaskFight(logic()->getCurTaskNo(), logic()->getCurCaseNo());
  guide::cue(guide::firstFights, 11, "JINRUTIANXIA:8", guide::Hole::off);
}

// Shows the fight held by the model and requests nothing, which is why a replay can call it again.
// Without a fight, or with a battle already open, it does nothing.
void TaskCtr::initShowWarResult() {
  const Fight* fight = logic()->getFight();
  if (!fight || fightLayer) return;
  if (doTaskView) doTaskView->forgetMeeting();
  // The battle layer is given only a background, so the fight's data has to be in FightLogic
  // before the layer is made.
  FightLogic::getInstance()->InitDataByTask(*fight);
  const auto step = logic()->getCurStep();
  MusicManager::getInstance()->pause(false);
  // The last step has its own music: step 5 of 5 plays musicFight2, step 4 of 5 musicFight1. An
  // unknown step counts as an ordinary one.
  MusicManager::getInstance()->play(step && step->step == step->maxstep ? musicFight2 : musicFight1, 0);
  fightLayer = place(g_gameMidBg, make<FightLayer>(logic()->getCurFightBg()), {0, 0});
  fightLayer->setDelegate(this);
}

void TaskCtr::skipFightLayer() { fightLayer.close(); }

// The battle may also leave because all screens do: then nobody waits for its result.
void TaskCtr::fightLayerDismiss(Object*) {
  const Fight* fight = logic()->getFight();
  if (!fight || !isWalking()) return;
  if (fight->iswin() || guide::at(guide::defeat, 0)) guide::showHole();
  // A victory resumes the result at the part after showFight. After a defeat the remaining parts
  // stay unshown until endResult drops them.
  if (fight->iswin()) return processTaskResult();
  failDialog = place(g_gameMidBg, make<grabFailDialogLayer>(), {0, 0});
  holdPopUps(failDialog);  // after a replay the step is over
  failDialog->setDelegate(this);
}

void TaskCtr::grabAgainCallback(Object*) {
  // The dialog goes before the new attempt, because its dismissal calls endResult, which would end
  // the step that gotoPrepareWar begins.
  failDialog.close();
  gotoPrepareWar();
}

// Plays the stored fight once more. As it is still a lost one, its end brings the fail dialog
// back.
void TaskCtr::playFightCallback(Object*) {
  failDialog.close();
  initShowWarResult();
}

void TaskCtr::closeClikCallback() { failDialog.close(); }

void TaskCtr::grabFailDialogLayerDismiss(Object*) { endResult(); }

// ---- The result

const TaskCtr::Part TaskCtr::parts[] = {
    &TaskCtr::showFight,      &TaskCtr::showFind,        &TaskCtr::showSweepAwards,
    &TaskCtr::showDrops,      &TaskCtr::gotoShowUpLevel, &TaskCtr::initAfStoryView,
    &TaskCtr::showCityFinish, &TaskCtr::showCaseFinish,  &TaskCtr::goOn,
};

// Starting in the middle of the table skips the parts before: showFind passes over the fight,
// showSweepAwards over both. The part given must be in the table, as a failed search would leave
// nextPart behind its end.
void TaskCtr::startResult(Part first) {
  beginStep();
  nextPart = std::ranges::find(parts, first);
  processTaskResult();
}

// Always returns true, so that a part can end the whole result and stop the loop with a single
// return.
bool TaskCtr::endResult() {
  nextPart = nullptr;
  endStep();
  return true;
}

// A part returns false when it has nothing to show, and the next one runs at once. True means that
// it has taken over; closing what it shows calls this again. The loop has no check for the table's
// end, so the last part, goOn, must return true and clear nextPart.
void TaskCtr::processTaskResult() {
  while (nextPart && isWalking()) {
    // nextPart moves on before the part runs, so a call from inside the part continues with the
    // following one instead of repeating it.
    const Part part = *nextPart++;
    if ((this->*part)()) return;
  }
}

void TaskCtr::doTaskResult(int event, int value) {
  // A new result replaces the old one even if no walk is on stage; callbacks of earlier windows
  // then find nothing to continue.
  nextPart = nullptr;
  if (!isWalking()) return;
  const bool hasFight = logic()->getFight(), needsFight = logic()->getIsNeedFight();
  // The walk through a case is halted for whatever needs the player's attention: a fight, a new
  // level or boxes to choose from. Other finds leave it moving.
  if (doTaskView && isInCase() && (hasFight || needsFight || logic()->getIsUpLevel() || event == boxesMet))
    doTaskView->stopMove();
  if (hasFight) return startResult(&TaskCtr::showFight);
  if (!needsFight) return startResult(&TaskCtr::showFind);
  // A case first shows the meeting and goes on when that animation ends. A copy has no such scene
  // here and goes straight to the line-up.
  if (doTaskView) return doTaskView->playAnimiFaceEndCallFight(event, value);
  refreshWalk();  // the step may have begun a new run
  gotoPrepareWar();
}

void TaskCtr::doSdResult(int) { startResult(&TaskCtr::showSweepAwards); }
void TaskCtr::animiEnd() { startResult(&TaskCtr::showFight); }

// True whenever there is a fight, even if its battle was already open. The remaining parts wait
// for fightLayerDismiss.
bool TaskCtr::showFight() {
  initShowWarResult();
  return logic()->getFight();
}

bool TaskCtr::showFind() {
  const int event = logic()->getEventType(), value = logic()->getEventValue();
  if (!doTaskView || logic()->getFight() || (event != silverMet && event != expMet)) return false;
  // Silver goes through the same call as the award lists of showDrops: a value of 250 becomes
  // "8-0-250". Experience gets only the animation below.
  if (event == silverMet) doTaskView->playAnimiShowDrop("8-0-" + std::to_string(value));
  doTaskView->playAnimiFaceEndTaskResultStep(event, value);
  return true;
}

bool TaskCtr::showSweepAwards() {
  if (logic()->getSdAwardList().empty()) return false;
  return showRewardList(logic()->getSdAwardList(), {.title = "扫荡奖励", .then = {this, &TaskCtr::dropShowFinish}});
}

// What the player finds on a case's way flies to him, so that he goes on without a stop. The rest is shown in full.
bool TaskCtr::isOnTheWay() const {
  return isInCase() && !logic()->getFight() && !logic()->getIsUpLevel() && logic()->getEventType() != boxesMet;
}

bool TaskCtr::showDrops() {
  const int event = logic()->getEventType();
  if (event != itemMet && event != generalMet && event != itemsMet && event != boxesMet) return false;
  const DropBoxInfo& drop = logic()->getMissionResult()->dropboxinfo();
  if (isOnTheWay()) {
    if (!doTaskView) return false;
    doTaskView->playAnimiShowDrop(drop.awardlist());
    doTaskView->playAnimiFaceEndTaskResultStep(event, logic()->getEventValue());
    return true;
  }
  showDrop(drop, {.then = {this, &TaskCtr::dropShowFinish}});
  return true;
}

void TaskCtr::dropShowFinish() {
  // After a choice of boxes the copy's counter status is reset before the rest runs, so goOn
  // refreshes the walk with the new state.
  if (DropCtr::getInstance()->getUiType() == DropCtr::boxChoice)
    logic()->resetCopyCaseStepCounterStatus(logic()->getCurCopyNo());
  processTaskResult();
}

void TaskCtr::initTaskResultView() {
  if (taskResultView) return;
  taskResultView = place(g_gameMidBg, TaskResultView::create(), {0, 0});
  taskResultView->setDelegate(this);
  taskResultView->initUi();
}

// Returns false and leaves the reward untouched when there is no result. Level and count are
// raised to at least 1, so a field left at 0 shows as 1.
bool TaskCtr::getShowInfo(Object*, TASK_RESULT_SHOW_INFO* reward) {
  const MissionResult* result = logic()->getMissionResult();
  if (!result) return false;
  *reward = {.id = result->cardid(),
             .type = result->cardtype(),
             .level = std::max(result->cardlv(), 1),
             .count = std::max(result->amount(), 1)};
  return true;
}

void TaskCtr::gotoCardList(Object*, const TASK_RESULT_SHOW_INFO& reward) {
  ShopInfoView* details = ShopInfoView::createForReward(reward);
  // Without a details window nothing would be closed later to resume the result, so it continues
  // at once.
  if (!details) return processTaskResult();
  details->setDelegate(this);
  place(g_gameMidBg, details, {0, 0});
}

// Its numbers are from the moment of the step: pushes may have changed the player's meanwhile.
bool TaskCtr::gotoShowUpLevel() {
  if (!logic()->getIsUpLevel()) return false;
  PlayerLogic::getInstance()->refreshNumbers({this, &TaskCtr::refreshWalk});
  refreshWalk();
  const auto levels = logic()->takeLevelUp();
  // The numbers are refreshed even when no window follows. A level that hasn't risen, say 10
  // before and 10 after, lets the next part run.
  if (!levels || levels->before.getLevel() >= levels->after.getLevel()) return false;
  constexpr int position = 100;
  const int open = TeamLogic::getInstance()->getUpHeroByLevel(levels->after.getLevel());
  // If getUpHeroByLevel gives 3 for the old level and 4 for the new, the window gets 100 + 4 =
  // 104. If both give 4, it gets 0.
  const bool isMore = open > TeamLogic::getInstance()->getUpHeroByLevel(levels->before.getLevel());
  auto* levelUp =
      place(g_gameMidBg, make<LvUpView>(isMore ? position + open : 0, levels->before, levels->after), {0, 0});
  levelUp->setDelegate(this);
  hideBottomBar(levelUp);
  return true;
}

void TaskCtr::closeLvUpView() {
  processTaskResult();
  NewGuideCtr::getInstance()->initNewGuideOpenFunLayer();
}

// The walk waits below it.
bool TaskCtr::initAfStoryView() {
  if (!isInCase() || !logic()->getIsCaseFinish()) return false;
  // Has to run before the story is read in the next line. A story without a line, or one that
  // isn't needed, is skipped.
  logic()->genCurEndPlotInfo();
  if (!logic()->getCurEndStory().line() || !logic()->getCurEndStoryIsNeed()) return false;
  afStoryView = place(g_gameMidBg, make<AfStoryView>(), {0, 0});
  afStoryView->setDelegate(this);
  hideBottomBar(afStoryView);
  return true;
}

void TaskCtr::endAfStory() {
  afStoryView.close();
  processTaskResult();
}

// Stands before showCaseFinish in the table and ends the result, so a case that completes the city
// brings only this message. The change of page and screen waits in the message's handler.
bool TaskCtr::showCityFinish() {
  if (!isInCase() || !logic()->getIsPackageFinish()) return false;
  refreshWalk();
  tell("主公已攻下整个城池，请继续前进。", {this, [this] {
                                              logic()->calculateCurPage();
                                              initTaskView();
                                            }});
  return endResult();
}

bool TaskCtr::showCaseFinish() {
  if (!logic()->getIsCaseFinish()) return false;
  refreshWalk();
  tell("敌军已被主公尽数歼灭", {this, [this] {
                                  isInCase() ? initTaskListView() : initCopyListView(logic()->getCurCopyIdx());
                                  guide::cue(guide::firstEquipment, 1, "SONGZHUANGBEI:2");
                                }});
  return endResult();
}

bool TaskCtr::goOn() {
  refreshWalk();
  // The old step has to end before doTaskStart, since beginStep makes no new one while a step is
  // there. Only small finds in a case set the walk going again; after anything shown in full the
  // player starts it himself.
  endResult();
  if (doTaskView && isOnTheWay()) doTaskStart();
  return true;
}
