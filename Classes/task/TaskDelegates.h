// What the campaign's model and screens tell their owner. Every operation may be left out.
#pragma once

#include <string>

#include "engine/Object.h"

// What a step has met. The walk shows it, and the result decides what follows.
enum TaskEvent {
  noResult = -1,
  nothingMet = 0,
  expMet = 1,
  silverMet = 2,
  itemMet = 3,
  monsterMet = 4,
  bossMet = 5,
  generalMet = 6,
  itemsMet = 7,
  boxesMet = 8,  // to choose from
};

// The model. Errors are the server's code of a reply or one of these.
enum TaskError {
  staminaShort = 1,
  unknownCase = 9,  // the server speaks of a case that the city hasn't got
  copyRunOut = 100,
  networkBusy = 200,
  stepIsLate = 201,
};
struct ProtocalTaskLogic {
  virtual ~ProtocalTaskLogic() = default;
  virtual void taskCurUpdate() {}                     // the progress has come; no city is chosen yet
  virtual void taskStepUpdate() {}                    // … that of the chosen city
  virtual void copyStepUpdate() {}                    // … that of the copies
  virtual void doTaskResult(int event, int value) {}  // a step or fight, of a case or copy, has a result
  virtual void lateStepStored() {}                    // … of a walk that the player has left
  virtual bool isWalking() const { return true; }     // a case or copy is open
  virtual void doResetCopyFinish() {}
  virtual void enterCopyFinish() {}              // the way into the current copy is free
  virtual void coolCopyFinish() {}               // … but for its entry item
  virtual void doSdInfoResult(int entryType) {}  // the price of a sweep is known
  virtual void doSdResult(int entryType) {}      // a sweep is done; its rewards count only during the call
  virtual void errorUpdata(int code) {}
  virtual bool errorShow(int code, const std::string& text) { return false; }  // of a sweep; true: it has failed
};

// The city map. Slots are the places of its current page, from 0.
struct ProtocalTaskView {
  virtual ~ProtocalTaskView() = default;
  virtual void gotoTaskListView(int slot) {}
  virtual void gotoTipLock(int slot) {}
  virtual void gotoHomeFormTask() {}
};

// The cases of a city.
struct ProtocalTaskListView {
  virtual ~ProtocalTaskListView() = default;
  virtual void gotoBack() {}
  virtual void gotoDoTaskView(int index) {}
};

// The stories before and after a case.
struct ProtocalStoryView {
  virtual ~ProtocalStoryView() = default;
  virtual void endStory() {}
};
struct ProtocalAfStoryView {
  virtual ~ProtocalAfStoryView() = default;
  virtual void endAfStory() {}
};

// The walk through a case. Its animations end with one of the reports in the middle.
struct ProtocalDoTaskView {
  virtual ~ProtocalDoTaskView() = default;
  virtual void doTaskStart() {}    // the player wants to go on
  virtual void doTaskSdStart() {}  // … or sweep
  virtual void gotoBackFromTask() {}
  virtual void animiStepToNet() {}
  virtual void animiEndToFight() {}
  virtual void animiEnd() {}
  virtual void animiEndToTaskResultStep() {}
};

// The copies, and the walk through one. Indices count within a tab.
struct ProtocalCopyListView {
  virtual ~ProtocalCopyListView() = default;
  virtual void gotoDoCopyView(int copy, int index) {}
  virtual void gotoDoEnterView(int copy, int index) {}   // it takes an entry item
  virtual void gotoCoolTimeView(int copy, int index) {}  // it is cooling down
  virtual void showCopyReward(const std::string& rewards) {}
};
struct ProtocalDoCopyView {
  virtual ~ProtocalDoCopyView() = default;
  virtual void doCopyStart() {}
  virtual void doCopySdStart() {}
  virtual void doResetCopyStep() {}
  virtual void gotoBackFromCopyWalk() {}
  virtual void showCopyReward(const std::string& rewards) {}
};

// The offer of a sweep.
struct ProtocalSdTipView {
  virtual ~ProtocalSdTipView() = default;
  virtual void sdTipMiddleClick() {}
};
