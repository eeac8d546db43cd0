// The campaign's model: what the server has told of the player's progress, joined with the tables, and the requests
// that move it on. The campaign's controller listens to it.
//
// A city has cases, a case has steps. Cities and cases count from 1. Copies are dungeons of their own, with their
// steps.
#pragma once

#include <algorithm>
#include <array>
#include <map>
#include <optional>

#include "app/Property.h"
#include "app/Singleton.h"
#include "data/Player.h"
#include "protos/commands.h"
#include "protos/Mission.pb.h"
#include "task/ReadTaskConfig.h"
#include "task/TaskDelegates.h"

// Progress in one case or copy.
struct MISSION_ITEM {
  int packageid = 1;  // the city
  int caseid = 1;     // the case, or the copy's id
  int step = 0, maxstep = 1;
  enum FightState { noFight, fightDue, lastFightDue };
  int fightState = noFight;  // whether the step that was reached still waits for its fight

  // Of copies only
  int amount = 0;                    // entries today
  static constexpr int running = 2;  // of counterstatus: a run is under way
  int counterstatus = 0;
  bool ispass = false;             // at least once
  int64_t cooltime = 0;            // server time at which it can be entered again
  Item coolobjname, enterobjname;  // what ends the wait, and what entering takes; amount 0: nothing

  int stepsDone() const { return fightState && step > 0 ? step - 1 : step; }
  int percent() const { return maxstep > 0 ? std::clamp(stepsDone(), 0, maxstep) * int64_t{100} / maxstep : 0; }
  bool isOver() const { return step >= maxstep; }
};

// What the screens show of a city, a case, a copy.
struct TASK_CITY_ITEM {
  std::string name, headImg, headImgDis;
  int needLevel = 0, needGrade = 0;
  bool levelLock = false, gradeLock = false;
  bool orderLock = false;  // the cities before it are not done
  bool isCurrent = false;
  bool direct = false;  // mirrored
  bool isLocked() const { return levelLock || gradeLock || orderLock; }
};
struct TASK_LIST_ITEM {
  std::string name, bossImg, drInfo;
  int subTl = 0;                  // stamina a step
  int progress = 0, segNumb = 0;  // of the steps
  bool locked = false, isCurrent = false;
};
struct COPY_LIST_ITEM {
  int id = 0;
  std::string name, listImg, drInfo;
  int needLevel = 0;
  int limtTimes = 0, usedTimes = 0;  // today
  bool levelLock = false;
  bool timesOut = false, closedToday = false;
  bool isRunning = false;  // a run is under way
  bool canEnter() const { return !levelLock && !closedToday && (!timesOut || isRunning); }
};

// A story that is being told.
struct TaskStory {
  int id = 0, count = 0;     // lines
  int index = 0;             // of the line that is shown
  PlotConfig* line() const;  // null behind the last one
  bool isAtEnd() const { return index >= count - 1; }
};

class TaskLogic : public engine::Object, public Singleton<TaskLogic> {
 public:
  void init();  // the tables; before anything else
  PROPERTY(engine::Weak<ProtocalTaskLogic>, Delegate)

  // Where the player is
  enum EntryType { inCase = 0, inCopy = 1 };
  PROPERTY(int, CurEntryType)
  PROPERTY(int, CurTaskNo)  // city
  int getCurCaseNo() const { return CurCaseNo; }
  void setCurCaseNo(int no);  // enters it anew
  int getCurCopyNo() const { return curCopyCfg ? curCopyCfg->getId() : 0; }
  PROPERTY(int, CurCopyIdx)  // the current copy's position in its tab
  void setCurCopyById(int copy) { curCopyCfg = getCopyCaseConfig(copy); }
  void setCurCopy(int index) { curCopyCfg = tables().getCopyConfigByIdx(CurCopyIdx = index); }
  const TaskConfig* getCurTaskCfg() const { return curTaskCfg; }  // null before the city's progress has come
  const CopyConfig* getCurCopyCfg() const { return curCopyCfg; }

  // Progress. The last step is the furthest that the player has come, and where he goes on.
  const MISSION_ITEM* getLastStep() const { return lastStep ? &*lastStep : nullptr; }  // null before the first reply
  bool getIsCasePassed(int city, int no) const;
  std::optional<MISSION_ITEM> getTaskCaseStep(int city, int no) const;
  std::optional<MISSION_ITEM> getCopyCaseStep(int copy) const;
  std::optional<MISSION_ITEM> getCurStep() const;    // of the current case or copy
  int getTaskCaseNeedFight(int city, int no) const;  // a FightState
  bool getIsCopyPassed(int copy) const;
  void resetCopyCaseStepCounterStatus(int copy);  // a finished run's reward has been taken

  // The map
  static constexpr int citiesOnPage = 5;
  PROPERTY(int, CurPage)
  PROPERTY(int, MaxPage)
  bool gotoNextPage();  // false on the last
  bool gotoPrePage();
  void calculateCurPage();  // turns to the player's city
  std::optional<TASK_CITY_ITEM> getCurPageCityItem(int slot) const;
  void gotoTasByIdx(int slot);  // chooses the city and asks for its progress

  // The cases of the current city
  int getCurCityListCount() const;
  std::optional<TASK_LIST_ITEM> getCurCityListItem(int index) const;
  TaskItemConfig* getTaskCaseConfig(int city, int no) const;
  int getCurMissionSubTl() const;  // the stamina that a step of the current case or copy costs; -1: there is none
  int getNeedAddTl() const;        // what the player lacks of it
  bool getNeedTlEnough() const { return getCurMissionSubTl() >= 0 && getNeedAddTl() == 0; }
  int getCurFightBg() const;

  // The stories before and after the current case
  void genCurPlotInfo();  // starts it anew
  TaskStory& getCurStory() { return story; }
  bool getCurStoryIsNeed() const;  // the player has come to its place for the first time
  void genCurEndPlotInfo();
  TaskStory& getCurEndStory() { return endStory; }
  bool getCurEndStoryIsNeed() const;

  // The copies by type
  static constexpr int copyTypes = 4;
  int getCopyListCountByType(int type) const;
  int getCopyListIdByTpAndInd(int type, int index) const;  // -1: none
  std::optional<COPY_LIST_ITEM> getCopyListItemByType(int type, int index) const;
  CopyConfig* getCopyCaseConfig(int copy) const { return tables().getCopyConfigById(copy); }

  // Requests. The listener is told of what they bring. (TaskLogicRequests.cpp)
  void requestTaskStep(int city);  // 0: wherever the player is
  void requestCopyStep();
  void requestDoTask(int city, int no);  // walks one step
  void requestDoTaskFight(int city, int no);
  void requestDoCopy(int copy);
  void requestDoCopyFight(int copy);
  void requestResetCopyStep(int copy);
  void requestEnterCopy(int copy);
  void requestCoolCopy(int copy);
  void requestSdTaskInfo(int city, int no);
  void requestSdCopyInfo(int copy);
  void requestSdTask(int city, int no);
  void requestSdCopy(int copy);

  // What the last step has brought
  const MissionResult* getMissionResult() const { return missionResult ? &*missionResult : nullptr; }
  const Fight* getFight() const { return fight ? &*fight : nullptr; }
  bool getIsNeedFight() const { return missionResult && missionResult->needfight(); }
  bool getIsUpLevel() const { return missionResult && missionResult->upclass(); }
  struct LevelUp {
    Player before, after;
  };
  std::optional<LevelUp> takeLevelUp();  // until it is taken, every result brings it again
  int getEventType() const;              // a TaskEvent
  int getEventValue() const;             // of experience or silver
  bool getIsCaseFinish() const;
  bool getIsPackageFinish() const;  // … and with it the city

  // Sweeps
  bool getSdTaskSwitch() const { return sdTaskSwitch; }  // cases that were passed can be swept
  bool getSdCopySwitch() const { return sdCopySwitch; }
  int getSdNeedTl() const { return sdNeedTl; }  // the price: stamina and gold
  int getSdNeedYb() const { return sdNeedYb; }
  const std::string& getSdAwardList() const { return sdAwardList; }

 private:
  static ReadTaskConfig& tables() { return *ReadTaskConfig::getInstance(); }
  int pageOf(int city) const { return std::clamp((std::max(city, 1) - 1) / citiesOnPage, 0, std::max(MaxPage, 1) - 1); }
  void setLastStep(const LastMission& mission);
  void resetTaskData(int city);
  bool checkMissionToCurTaskCase(const Mission& mission);  // stores it; false when the current city has no such case
  void storeCopy(const MissionResponse& reply);
  void noteLevelUp(const MissionResponse& reply);
  void setMissionResult(const MissionResponse& reply);
  void resetMissionResult();
  bool storeStep(const MissionResponse& reply, int city);
  void storeResult(const MissionResponse& reply);
  void tellResult();
  void setSweepPrice(const MissionResponse& reply, EntryType type);
  void finishSweep(const MissionResponse& reply, EntryType type);
  bool isAtStory(const std::optional<MISSION_ITEM>& progress, bool isThere) const;

  // Replies
  using Reply = void (TaskLogic::*)(const MissionResponse&);
  void ask(MissionCommand command, int city, int no, Reply done, int error);
  void askForWay(MissionCommand command, int copy, Reply done);
  void tellError(int code);
  bool hasFailed(const MissionResponse& reply);
  bool sweepHasFailed(const MissionResponse& reply);
  void readSwitches(const MissionResponse& reply);
  void readProgress(const MissionResponse& reply);
  void responseCurTask(const MissionResponse& reply);
  void responseTaskStep(const MissionResponse& reply);
  void responseCopyStep(const MissionResponse& reply);
  void responseDoTask(const MissionResponse& reply);
  void responseScriptedFight(const MissionResponse& reply);
  void responseDoCopy(const MissionResponse& reply);
  void responseResetCopyStep(const MissionResponse& reply);
  void responseEnterCopy(const MissionResponse& reply);
  void responseCoolCopy(const MissionResponse& reply);
  void responseSdTaskInfo(const MissionResponse& reply);
  void responseSdCopyInfo(const MissionResponse& reply);
  void responseSdTask(const MissionResponse& reply);
  void responseSdCopy(const MissionResponse& reply);

  int CurCaseNo = 0;
  int visits = 0;  // tells steps of an earlier walk through the case from those of this one
  std::optional<MISSION_ITEM> lastStep;
  std::optional<MISSION_ITEM> reportedStep;  // as the server named it, before a finished case led on to the next
  const TaskConfig* curTaskCfg = nullptr;
  std::vector<TaskItemConfig*> curTaskItemCfgs;
  const CopyConfig* curCopyCfg = nullptr;
  std::map<int, MISSION_ITEM> caseSteps;  // of the current city, by case
  std::vector<MISSION_ITEM> copySteps;    // in the server's order
  mutable std::array<int, copyTypes> copyCountCache;
  TaskStory story, endStory;

  std::optional<MissionResult> missionResult;
  std::optional<Fight> fight;
  std::optional<LevelUp> levelUp;  // while it hasn't been shown
  bool sdTaskSwitch = false, sdCopySwitch = false;
  int sdNeedTl = 0, sdNeedYb = 0;
  std::string sdAwardList;
};
