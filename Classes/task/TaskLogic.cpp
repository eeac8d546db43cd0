/*
 * Joins the steps that the server has reported with the config tables and answers the screens'
 * questions about cities, cases, stories and copies. setLastStep turns each report into two
 * positions: reportedStep, as the server named it, and lastStep, which may already have moved on
 * to the next case. Locks, passed cases and the story checks compare a city and case with one of
 * these. Steps stored for the current city's cases come before that derived picture. init has to
 * run first, because the paging and the copy counts start from what it sets.
 */
#include "task/TaskLogic.h"

#include <cstdlib>

#include "app/GlobalTime.h"
#include "contest/ReadPatternConfig.h"
#include "data/Numbers.h"
#include "data/Player.h"
#include "data/PlayerWarInfo.h"

void TaskLogic::init() {
  tables().createTaskConfig();
  ReadPatternConfig::getInstance()->createPatternConfig();
  CurPage = 0;
  // Rounds up, so that a last page that isn't full counts too: 11 cities give (11 + 4) / 5 = 3
  // pages, 10 give 2.
  MaxPage = (tables().getTaskCount() + citiesOnPage - 1) / citiesOnPage;
  // -1 means not counted yet; 0 wouldn't do, since a type may really have no copies.
  copyCountCache.fill(-1);
}

// ---- Progress

// The server names the last case that was played. When that is done, the player stands before the next one, as far as
// his level and grade let him.
void TaskLogic::setLastStep(const LastMission& mission) {
  const auto steps = [](int city, int no) {
    const TaskItemConfig* row = tables().getTaskItemConfigByNo(city, no);
    return row ? row->getSegNumb() : 0;
  };
  const auto beginning = [steps](int city, int no) {
    return MISSION_ITEM{.packageid = city, .caseid = no, .maxstep = steps(city, no)};
  };
  const int city = mission.packageid(), no = mission.caseid();
  reportedStep = beginning(city, no);
  reportedStep->step = mission.step();
  // The server's own maximum goes before the table's; 0 keeps the table's.
  if (mission.maxstep()) reportedStep->maxstep = mission.maxstep();
  // From here on only lastStep may move. reportedStep keeps naming the finished case, which the
  // end story and getIsPackageFinish depend on.
  lastStep = reportedStep;
  if (!reportedStep->isOver()) return;

  // A step beyond the maximum, say 7 of 6, becomes 7 of 7, so that tests for step == maxstep hold
  // as well.
  lastStep->maxstep = lastStep->step;
  const TaskConfig* row = tables().getTaskConfigByNo(city);
  if (!row) return;
  // In a city of 6 cases, finishing case 3 leads to step 0 of case 4. Finishing case 6 leads to
  // case 1 of the next city, or leaves lastStep on the finished case 6 while that city is closed
  // to him.
  if (no < row->getItemNumb()) {
    lastStep = beginning(city, no + 1);
  } else if (const TaskConfig* next = tables().getTaskConfigByNo(city + 1)) {
    const Player* player = Player::getInstance();
    if (player->getLevel() >= next->getNeedLevel() && player->getWarInfo()->getGrade() >= next->getNeedGrade())
      lastStep = beginning(city + 1, 1);
  }
}

bool TaskLogic::getIsCasePassed(int city, int no) const {
  if (!lastStep) return false;
  // Pairs compare the city first, then the case: with (2, 1) reached, (1, 9) is passed. The
  // reached case itself counts only when it is over.
  const std::pair here(city, no), reached(lastStep->packageid, lastStep->caseid);
  return here < reached || (here == reached && lastStep->isOver());
}

std::optional<MISSION_ITEM> TaskLogic::getTaskCaseStep(int city, int no) const {
  // caseSteps is keyed by the case alone, so city has to be the one whose steps are stored.
  if (const auto known = caseSteps.find(no); known != caseSteps.end()) return known->second;
  if (!lastStep) return {};
  // A city behind the player has all its steps done, though the server may not have listed them. A
  // case that isn't in the tables gets 0 of 1 and so doesn't count as over.
  if (lastStep->packageid > city) {  // done
    const TaskItemConfig* row = getTaskCaseConfig(city, no);
    return MISSION_ITEM{
        .packageid = city, .caseid = no, .step = row ? row->getSegNumb() : 0, .maxstep = row ? row->getSegNumb() : 1};
  }
  if (lastStep->packageid == city && lastStep->caseid == no) return lastStep;
  return {};
}

std::optional<MISSION_ITEM> TaskLogic::getCurStep() const {
  return CurEntryType == inCase ? getTaskCaseStep(CurTaskNo, CurCaseNo) : getCopyCaseStep(getCurCopyNo());
}

int TaskLogic::getTaskCaseNeedFight(int city, int no) const {
  const auto step = getTaskCaseStep(city, no);
  return step ? step->fightState : MISSION_ITEM::noFight;
}

// ---- The map

void TaskLogic::calculateCurPage() {
  if (lastStep) CurPage = pageOf(lastStep->packageid);
}

bool TaskLogic::gotoNextPage() {
  if (CurPage >= MaxPage - 1) return false;
  ++CurPage;
  return true;
}

bool TaskLogic::gotoPrePage() {
  if (CurPage == 0) return false;
  --CurPage;
  return true;
}

std::optional<TASK_CITY_ITEM> TaskLogic::getCurPageCityItem(int slot) const {
  // Slots count from 0 and cities from 1: slot 2 of page 1 is city 1 * 5 + 2 + 1 = 8.
  const int city = CurPage * citiesOnPage + slot + 1;
  const TaskConfig* row = slot >= 0 && slot < citiesOnPage ? tables().getTaskConfigByNo(city) : nullptr;
  if (!row || !lastStep) return {};
  const Player* player = Player::getInstance();
  return TASK_CITY_ITEM{
      .name = row->getName(),
      .headImg = "task/" + row->getHeadImg(),
      .headImgDis = "task/" + row->getHeadImgDis(),
      .needLevel = row->getNeedLevel(),
      .needGrade = row->getNeedGrade(),
      .levelLock = player->getLevel() < row->getNeedLevel(),
      .gradeLock = player->getWarInfo()->getGrade() < row->getNeedGrade(),
      .orderLock = lastStep->packageid < city,
      .isCurrent = lastStep->packageid == city,
      .direct = row->getDirect() != 0,
  };
}

// ---- The cases of the current city

void TaskLogic::resetTaskData(int city) {
  // Rows are found again by no - 1, so a city's cases have to be numbered from 1 without gaps.
  curTaskCfg = tables().getTaskConfigByNo(city);
  curTaskItemCfgs.clear();
  for (int no = 1; no <= tables().getTaskItemCount(city); ++no)
    if (TaskItemConfig* row = tables().getTaskItemConfigByNo(city, no)) curTaskItemCfgs.push_back(row);
}

TaskItemConfig* TaskLogic::getTaskCaseConfig(int city, int no) const {
  // The kept rows belong to the current city; for another one the tables are asked.
  if (curTaskItemCfgs.empty() || city != CurTaskNo) return tables().getTaskItemConfigByNo(city, no);
  return no > 0 ? rowAt(curTaskItemCfgs, no - 1) : nullptr;
}

int TaskLogic::getCurCityListCount() const {
  if (!lastStep) return 0;
  return curTaskCfg ? curTaskCfg->getItemNumb() : tables().getTaskItemCount(lastStep->packageid);
}

std::optional<TASK_LIST_ITEM> TaskLogic::getCurCityListItem(int index) const {
  const TaskItemConfig* row = rowAt(curTaskItemCfgs, index);
  if (!lastStep || !curTaskCfg || !row) return {};
  const std::pair here(curTaskCfg->getPid(), index + 1), reached(lastStep->packageid, lastStep->caseid);
  TASK_LIST_ITEM item{
      .name = row->getName(),
      .bossImg = row->getBossImg(),
      .drInfo = row->getDrInfo(),
      .subTl = row->getSubTl(),
      .segNumb = row->getSegNumb(),
      .locked = here > reached,
      .isCurrent = here == reached && !lastStep->isOver(),
  };
  // stepsDone leaves out a step whose fight is still due: at step 3 with a fight waiting the list
  // shows 2. A locked case stays at 0.
  if (const auto step = getTaskCaseStep(CurTaskNo, index + 1); step && !item.locked) item.progress = step->stepsDone();
  return item;
}

int TaskLogic::getCurMissionSubTl() const {
  const auto of = [](const auto* row) { return row ? row->getSubTl() : -1; };
  return CurEntryType == inCase ? of(getTaskCaseConfig(CurTaskNo, CurCaseNo)) : of(curCopyCfg);
}

int TaskLogic::getNeedAddTl() const {
  // With no row the cost is -1 and the lack comes out as 0, which is why getNeedTlEnough tests the
  // cost itself too.
  return std::max(0, clampToInt(int64_t{getCurMissionSubTl()} - Player::getInstance()->getEnergyCur()));
}

int TaskLogic::getCurFightBg() const {
  constexpr int backgrounds = 5;
  const auto of = [](const auto* row) { return row ? row->getFightBg() : std::rand() % backgrounds; };
  return CurEntryType == inCase ? of(getTaskCaseConfig(CurTaskNo, CurCaseNo)) : of(curCopyCfg);
}

// ---- Stories

PlotConfig* TaskStory::line() const {
  // index counts from 0, the table's lines from 1.
  return index < count ? ReadTaskConfig::getInstance()->getPlotConfig(id, index + 1) : nullptr;
}

void TaskLogic::genCurPlotInfo() {
  // Emptied first, so that a case without a row doesn't go on telling the previous case's story.
  story = {};
  if (const TaskItemConfig* row = getTaskCaseConfig(CurTaskNo, CurCaseNo))
    story = {.id = row->getPlotId(), .count = row->getPlotNumb()};
}

void TaskLogic::genCurEndPlotInfo() {
  endStory = {};
  if (const TaskItemConfig* row = getTaskCaseConfig(CurTaskNo, CurCaseNo))
    endStory = {.id = row->getAfPlotId(), .count = row->getAfPlotNumb()};
}

// A story is told only to a player who hasn't come further than to its place.
bool TaskLogic::isAtStory(const std::optional<MISSION_ITEM>& progress, bool isThere) const {
  if (CurEntryType != inCase) return false;
  if (!progress) return true;
  const std::pair here(CurTaskNo, CurCaseNo), reached(progress->packageid, progress->caseid);
  return reached < here || (reached == here && isThere);
}

bool TaskLogic::getCurStoryIsNeed() const {
  const auto step = getTaskCaseStep(CurTaskNo, CurCaseNo);
  // lastStep fits here: once a case is finished it stands at step 0 of the next one, whose opening
  // story is then due.
  return isAtStory(lastStep, step && step->step == 0);
}

bool TaskLogic::getCurEndStoryIsNeed() const {
  const auto step = getTaskCaseStep(CurTaskNo, CurCaseNo);
  // Measured against reportedStep, because lastStep has often moved on by now. After case 3 it
  // names case 4, and the end story of case 3 would seem long past.
  return isAtStory(reportedStep, step && step->step == step->maxstep);
}

// ---- Copies

std::optional<MISSION_ITEM> TaskLogic::getCopyCaseStep(int copy) const {
  if (!getCopyCaseConfig(copy)) return {};
  const auto step = std::ranges::find(copySteps, copy, &MISSION_ITEM::caseid);
  return step == copySteps.end() ? std::nullopt : std::optional(*step);
}

bool TaskLogic::getIsCopyPassed(int copy) const {
  const auto step = getCopyCaseStep(copy);
  return step && step->ispass;
}

void TaskLogic::resetCopyCaseStepCounterStatus(int copy) {
  // Once it is no longer running, a copy whose entries are used up can't be entered again; see
  // canEnter.
  for (MISSION_ITEM& step : copySteps)
    if (step.caseid == copy && step.step == step.maxstep && step.counterstatus == MISSION_ITEM::running)
      step.counterstatus = 1;
}

int TaskLogic::getCopyListCountByType(int type) const {
  if (type < 1 || type > copyTypes) return 0;
  int& count = copyCountCache[type - 1];
  // count is a reference into the cache, so the loop fills the entry while it probes index after
  // index until -1 comes back.
  if (count < 0) {
    count = 0;
    while (getCopyListIdByTpAndInd(type, count) != -1) ++count;
  }
  return count;
}

int TaskLogic::getCopyListIdByTpAndInd(int type, int index) const {
  for (const MISSION_ITEM& step : copySteps) {
    const CopyConfig* row = getCopyCaseConfig(step.caseid);
    // The index counts down only on rows of the wanted type. With types 1, 2, 1 in the list, type
    // 1 and index 1 give the third entry.
    if (row && row->getType() == type && index-- == 0) return row->getId();
  }
  return -1;
}

std::optional<COPY_LIST_ITEM> TaskLogic::getCopyListItemByType(int type, int index) const {
  const CopyConfig* row = getCopyCaseConfig(getCopyListIdByTpAndInd(type, index));
  if (!row) return {};
  COPY_LIST_ITEM item{
      .id = row->getId(),
      .name = row->getName(),
      .listImg = row->getListImg(),
      .drInfo = row->getDrInfo(),
      .needLevel = row->getNeedLevel(),
      .limtTimes = row->getLimtTimes(),
      .levelLock = Player::getInstance()->getLevel() < row->getNeedLevel(),
  };
  if (const auto step = getCopyCaseStep(item.id); step && !item.levelLock) {
    item.usedTimes = step->amount;
    item.isRunning = step->counterstatus == MISSION_ITEM::running;
  }
  // Has to follow the block above, which fills usedTimes. A limit of 0 is reached at once.
  item.timesOut = item.usedTimes >= item.limtTimes;
  // The server's date decides, not the device's clock; tm_wday counts from 0 for Sunday.
  item.closedToday = !row->isOpenOn(GlobalTime::getInstance()->serverDate().tm_wday);
  return item;
}
