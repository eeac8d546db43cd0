// What the campaign asks the server, and what the replies change.
#include "app/SceneGlobals.h"
#include "data/PlayerLogic.h"
#include "guide/GuideQuests.h"
#include "net/Request.h"
#include "protos/User.pb.h"
#include "shop/ShopLogic.h"
#include "task/TaskLogic.h"
#include "team/BtmButtons.h"

namespace {

constexpr const char* actionIsDue = "ISRECORDUSERACTION2";  // the first city that is opened reports itself

// Guide quests that wait for the player's way through the campaign.
void tellGuide() {
  guide::cueFirst({{guide::firstFights, 1, "JINRUTIANXIA:1"},
                   {guide::feeding, 6, "QIANGHUAJIANGLING:5"},
                   {guide::war, 6, "JINRUZHENGBA:8"},
                   {guide::treasure, 14, "JINRUHECHENG:15"},
                   {guide::horse, 2, "GENGHUANZUOJI:3"},
                   {guide::feedingAgain, 3, "QIANGHUA2:4"},
                   {guide::bond, 6, "GUANLIANJI:4"},
                   {guide::firstFights, 3, "JINRUTIANXIA:2"},
                   {guide::feeding, 7, "QIANGHUAJIANGLING:6"},
                   {guide::horse, 3, "GENGHUANZUOJI:4"},
                   {guide::feedingAgain, 4, "QIANGHUA2:5"},
                   {guide::bond, 7, "GUANLIANJI:5"},
                   {guide::war, 7, "JINRUZHENGBA:9"},
                   {guide::treasure, 15, "JINRUHECHENG:16"}},
                  guide::Hole::on);
}

// The last fights of two cases of the first city lead to a guide quest each, when they end as the server has planned.
struct ScriptedFight {
  int caseNo, quest;
  bool isWon;
  MissionCommand command;
};
// Case 1 has to be won and case 4 lost for its quest to start.
constexpr ScriptedFight scriptedFights[] = {{1, guide::firstEquipment, true, cmd::caseFightQuest5},
                                            {4, guide::defeat, false, cmd::caseFightQuest9}};

const ScriptedFight* scriptedFightAt(const MISSION_ITEM* progress) {
  // The fight has to be the one before the end: with 5 steps in the case, the progress must stand
  // at 4. The long long sum can't overflow, whatever step the server has sent.
  if (!progress || progress->packageid != 1 || progress->step + 1LL != progress->maxstep) return nullptr;
  for (const ScriptedFight& fight : scriptedFights)
    if (fight.caseNo == progress->caseid && !guide::isFinished(fight.quest)) return &fight;
  return nullptr;
}

MissionRequest about(int city, int no) {
  MissionRequest message;
  // A 0 is left out of the message; requestTaskStep(0) asks in this way for wherever the player
  // is.
  if (city) message.set_packageid(city);
  if (no) message.set_caseid(no);
  return message;
}

}  // namespace

// ---- Asking

void TaskLogic::tellError(int code) {
  if (Delegate) Delegate->errorUpdata(code);
}

// `error` is what the listener hears when it fails. On a walk the server's words say why, too.
void TaskLogic::ask(MissionCommand command, int city, int no, Reply done, int error) {
  const MissionRequest message = about(city, no);
  const auto tell = [this, error] { tellError(error); };
  // The code picks the handler as well: networkBusy, from the two list requests, goes through
  // onRefusal, and stepIsLate, from the others, through onFailure.
  if (error != stepIsLate) return (void)request(command, message, this, done, onRefusal(tell));
  request(command, message, this, done, onFailure(tell));
}

// For the items that open a copy: the server's own words say why not.
void TaskLogic::askForWay(MissionCommand command, int copy, Reply done) {
  request(command, about(0, copy), this, done);
}

void TaskLogic::requestTaskStep(int city) {
  // With a city the reply is read into CurTaskNo, which has to name that city already. With 0 the
  // reply itself moves CurTaskNo to where the player is.
  ask(cmd::listCases, city, 0, city ? &TaskLogic::responseTaskStep : &TaskLogic::responseCurTask, networkBusy);
}

void TaskLogic::requestCopyStep() { ask(cmd::listCopies, 0, 0, &TaskLogic::responseCopyStep, networkBusy); }

void TaskLogic::setCurCaseNo(int no) {
  CurCaseNo = no;
  // Counts even when the same case is entered again, so that a step still on its way from the
  // earlier walk is recognised as late.
  ++visits;
}

// No spinner holds the player while he walks. When he has left this walk, what the step has brought is stored, but
// nothing of it is shown where he is now.
void TaskLogic::requestDoTask(int city, int no) {
  resetMissionResult();
  const auto command = guide::currentQuest() == guide::firstFights ? cmd::caseStepQuest1 : cmd::caseStep;
  // visit is fixed when the step is sent, while visits is read when the reply comes. A step sent
  // in visit 3 no longer belongs here once the case has been entered again and visits is 4, though
  // city and case are the same.
  const auto isThere = [=, this, visit = visits] {
    return CurEntryType == inCase && CurTaskNo == city && visit == visits && Delegate && Delegate->isWalking();
  };
  const auto done = [=, this](const MissionResponse& reply) {
    if (isThere()) return responseDoTask(reply);
    // The city of the request is passed on, not the current one, so that storeStep doesn't file
    // the step under a city the player has since chosen. An error of a walk he has left is dropped
    // without a word.
    if (!reply.errorcode() && storeStep(reply, city) && Delegate) Delegate->lateStepStored();
  };
  const auto failed = [=, this] {
    if (isThere()) tellError(stepIsLate);
  };
  const auto refused = [=](int, const std::string& why) {
    if (isThere()) tellRefusal(why);
  };
  requestQuietly(command, about(city, no), this, done, onFailure(failed), onRefusal(refused), orAsk(cmd::playerInfo));
}

void TaskLogic::requestDoTaskFight(int city, int no) {
  // The first guide quest goes before the scripted fights, which could otherwise claim the same
  // fight of case 1. The result of the step that led here isn't reset; it stands until the reply
  // replaces it.
  if (guide::currentQuest() == guide::firstFights)
    return ask(cmd::caseFightQuest1, city, no, &TaskLogic::responseDoTask, stepIsLate);
  if (const ScriptedFight* scripted = scriptedFightAt(getLastStep()))
    return ask(scripted->command, city, no, &TaskLogic::responseScriptedFight, stepIsLate);
  ask(cmd::caseFight, city, no, &TaskLogic::responseDoTask, stepIsLate);
}

void TaskLogic::requestDoCopy(int copy) {
  resetMissionResult();
  ask(cmd::copyStep, 0, copy, &TaskLogic::responseDoCopy, stepIsLate);
}

void TaskLogic::requestDoCopyFight(int copy) { ask(cmd::copyFight, 0, copy, &TaskLogic::responseDoCopy, stepIsLate); }

void TaskLogic::requestResetCopyStep(int copy) {
  ask(cmd::resetCopy, 0, copy, &TaskLogic::responseResetCopyStep, stepIsLate);
}

void TaskLogic::requestEnterCopy(int copy) { askForWay(cmd::enterCopy, copy, &TaskLogic::responseEnterCopy); }
void TaskLogic::requestCoolCopy(int copy) { askForWay(cmd::endCopyCooldown, copy, &TaskLogic::responseCoolCopy); }

void TaskLogic::requestSdTaskInfo(int city, int no) {
  resetMissionResult();
  ask(cmd::sweepCasePrice, city, no, &TaskLogic::responseSdTaskInfo, stepIsLate);
}

void TaskLogic::requestSdCopyInfo(int copy) {
  resetMissionResult();
  ask(cmd::sweepCopyPrice, 0, copy, &TaskLogic::responseSdCopyInfo, stepIsLate);
}

void TaskLogic::requestSdTask(int city, int no) {
  resetMissionResult();
  ask(cmd::sweepCase, city, no, &TaskLogic::responseSdTask, stepIsLate);
}

void TaskLogic::requestSdCopy(int copy) {
  resetMissionResult();
  ask(cmd::sweepCopy, 0, copy, &TaskLogic::responseSdCopy, stepIsLate);
}

void TaskLogic::gotoTasByIdx(int slot) {
  // Set before anything is asked, because responseTaskStep loads the rows and steps of CurTaskNo.
  CurTaskNo = CurPage * citiesOnPage + slot + 1;
  if (!settings::getBool(actionIsDue)) return requestTaskStep(CurTaskNo);
  constexpr int city = 2;
  UserRequest message;
  message.set_actiontype(city);
  // A report that fails doesn't keep the player from his city; the next one reports again.
  const auto goOn = [this] { requestTaskStep(CurTaskNo); };
  request(
      cmd::reportAction, message, this,
      [goOn] {
        // Cleared only once the report has arrived, and before going on, so that the next city is
        // opened without another report.
        settings::setBool(actionIsDue, false);
        settings::flush();
        goOn();
      },
      onFailure(goOn), noTip);
}

// ---- Progress

void TaskLogic::readSwitches(const MissionResponse& reply) {
  // A reply that doesn't mention a switch leaves it as it was; reading the field unasked would
  // give false and turn sweeping off.
  if (reply.has_tasksdswitch()) sdTaskSwitch = reply.tasksdswitch();
  if (reply.has_copysdswitch()) sdCopySwitch = reply.copysdswitch();
}

void TaskLogic::readProgress(const MissionResponse& reply) {
  selectBottomButton(1);
  if (g_btmButton) g_btmButton->stopBtmTaskAction();
  readSwitches(reply);
  LastMission beginning;
  beginning.set_packageid(1);
  beginning.set_caseid(1);
  // A player without any progress starts at step 0 of the first case. lastStep is therefore set
  // after this call, and responseCurTask may dereference it.
  setLastStep(reply.has_lastmission() ? reply.lastmission() : beginning);
  // The steps are kept by case number alone, so those of the city before would pass for the new
  // city's.
  caseSteps.clear();
}

void TaskLogic::responseCurTask(const MissionResponse& reply) {
  readProgress(reply);
  CurTaskNo = lastStep->packageid;
  CurCaseNo = lastStep->caseid;
  CurPage = pageOf(CurTaskNo);
  // Needs the new CurTaskNo. No steps of single cases are stored here; getTaskCaseStep answers
  // from lastStep until a city is asked for by number.
  resetTaskData(CurTaskNo);
  if (Delegate) Delegate->taskCurUpdate();
  tellGuide();
}

void TaskLogic::responseTaskStep(const MissionResponse& reply) {
  readProgress(reply);
  // Must come before the loop: checkMissionToCurTaskCase looks each case up in these rows, and
  // they would still be those of the city before.
  resetTaskData(CurTaskNo);
  // An unknown case ends the reply with an error in place of the update; the cases read before it
  // stay stored.
  for (const Mission& mission : reply.usermissions())
    if (!checkMissionToCurTaskCase(mission)) return tellError(unknownCase);
  if (Delegate) Delegate->taskStepUpdate();
  tellGuide();
}

bool TaskLogic::checkMissionToCurTaskCase(const Mission& mission) {
  const TaskItemConfig* row = getTaskCaseConfig(CurTaskNo, mission.caseid());
  if (!row) return false;
  MISSION_ITEM step{
      .packageid = CurTaskNo, .caseid = mission.caseid(), .step = mission.step(), .maxstep = row->getSegNumb()};
  // A status of 0 means that the reached step still waits for its fight. Step 4 of 6 is then
  // fightDue and counts as 3 done; step 6 of 6 is lastFightDue, which keeps getIsCaseFinish false
  // until the fight is over.
  if (!mission.status())
    step.fightState = step.step == step.maxstep ? MISSION_ITEM::lastFightDue : MISSION_ITEM::fightDue;
  caseSteps[step.caseid] = step;
  return true;
}

// fightState is left at noFight, so a copy's steps count as done once they are reached. A copy
// without a row gets a maxstep of 1, and a negative number of entries becomes 0.
static MISSION_ITEM genMissionItemCopy(const Mission& mission) {
  const CopyConfig* row = ReadTaskConfig::getInstance()->getCopyConfigById(mission.caseid());
  return {.packageid = mission.packageid(),
          .caseid = mission.caseid(),
          .step = mission.step(),
          .maxstep = row ? row->getSegNumb() : 1,
          .amount = std::max(mission.amount(), 0),
          .counterstatus = mission.counterstatus(),
          .ispass = mission.ispass() != 0,
          .cooltime = mission.cooltime(),
          .coolobjname = mission.coolobjname(),
          .enterobjname = mission.enterobjname()};
}

void TaskLogic::responseCopyStep(const MissionResponse& reply) {
  selectBottomButton(2);
  readSwitches(reply);
  copySteps.clear();
  // The server's order is kept, because getCopyListIdByTpAndInd counts positions in it.
  for (const Mission& mission : reply.usercounterparts()) copySteps.push_back(genMissionItemCopy(mission));
  if (Delegate) Delegate->copyStepUpdate();
}

void TaskLogic::storeCopy(const MissionResponse& reply) {
  if (reply.usercounterparts().empty()) return;
  const MISSION_ITEM step = genMissionItemCopy(reply.usercounterparts(0));
  // Replaced in place, so the copy keeps its position in its tab. A copy that isn't in the list
  // yet is not added.
  std::ranges::replace_if(
      copySteps, [&](const MISSION_ITEM& known) { return known.caseid == step.caseid; }, step);
}

// ---- Steps and fights

bool TaskLogic::hasFailed(const MissionResponse& reply) {
  // The listener is told here, so a caller has nothing to do but return.
  if (reply.errorcode()) tellError(reply.errorcode());
  return reply.errorcode();
}

// Before the player's numbers change: the pop-up compares them.
void TaskLogic::noteLevelUp(const MissionResponse& reply) {
  if (!reply.missionresult().upclass()) return;
  // A level-up that hasn't been shown keeps its old starting point: from 10 to 11 and then to 12
  // gives one pop-up from 10 to 12. The player is copied, since levelUp() changes the shared
  // object and emplace replaces the old pair.
  const Player before = levelUp ? levelUp->before : *Player::getInstance();
  Player::getInstance()->levelUp();
  levelUp.emplace(LevelUp{before, *Player::getInstance()});
}

std::optional<TaskLogic::LevelUp> TaskLogic::takeLevelUp() {
  const std::optional<LevelUp> taken = levelUp;
  // As long as levelUp is set, setMissionResult marks each new result with it; emptying it here
  // ends that.
  levelUp.reset();
  return taken;
}

void TaskLogic::resetMissionResult() {
  // levelUp is left alone: it belongs to no single result and lasts until it is taken.
  missionResult.reset();
  fight.reset();
}

void TaskLogic::setMissionResult(const MissionResponse& reply) {
  missionResult = reply.missionresult();
  if (levelUp) missionResult->set_upclass(1);  // also of the step that has led to this fight
  const DropBoxInfo& drop = missionResult->dropboxinfo();
  ShopLogic::getInstance()->updatePlayerInfoByDropBoxInfo(drop, true);
  if (drop.awardlist().empty() && !drop.boxlist().empty()) ShopLogic::getInstance()->setNeedUpdateBag(1);
}

void TaskLogic::storeResult(const MissionResponse& reply) {
  setMissionResult(reply);
  // A reply without a fight leaves the earlier one in place; resetMissionResult is what removes
  // it.
  if (reply.has_fight()) fight = reply.fight();
  // Changes the player's numbers, so noteLevelUp has to have made its copy before storeResult is
  // called.
  PlayerLogic::getInstance()->modifyPlayerInfo(reply);
}

void TaskLogic::tellResult() {
  if (Delegate) Delegate->doTaskResult(getEventType(), getEventValue());
}

// False when the city has no such case. Only the current city's cases are kept.
bool TaskLogic::storeStep(const MissionResponse& reply, int city) {
  // Comes first for two reasons: setLastStep compares the player's level with the next city's, and
  // storeResult changes the numbers that the pop-up shows as before.
  noteLevelUp(reply);
  if (reply.has_lastmission()) setLastStep(reply.lastmission());
  if (!reply.usermissions().empty()) {
    // For another city the step is dropped, but the result below is still taken, so a late step's
    // reward isn't lost. An unknown case of the current city returns before any result is stored.
    if (city == CurTaskNo && !checkMissionToCurTaskCase(reply.usermissions(0))) return false;
    copyCountCache.fill(-1);
  }
  storeResult(reply);
  return true;
}

void TaskLogic::responseDoTask(const MissionResponse& reply) {
  if (!hasFailed(reply)) storeStep(reply, CurTaskNo) ? tellResult() : tellError(unknownCase);
}

void TaskLogic::responseScriptedFight(const MissionResponse& reply) {
  // Looked up before responseDoTask, which moves lastStep on; after that the progress no longer
  // stands one step before the end and the fight wouldn't be found.
  const ScriptedFight* scripted = scriptedFightAt(getLastStep());
  // When the fight ends otherwise, say case 1 is lost, no quest starts and the reply is handled
  // like that of any fight.
  if (scripted && !reply.errorcode() && reply.has_fight() && bool(reply.fight().iswin()) == scripted->isWon) {
    guide::start(scripted->quest);
    guide::removeHole();  // until the battle is over
  }
  responseDoTask(reply);
}

void TaskLogic::responseDoCopy(const MissionResponse& reply) {
  if (hasFailed(reply)) return;
  noteLevelUp(reply);
  // Stored before the listener is told, so that getCurStep already gives the new step when it
  // asks.
  storeCopy(reply);
  storeResult(reply);
  tellResult();
}

// ---- What a step has brought

int TaskLogic::getEventType() const {
  constexpr int drop = 3;
  if (!missionResult) return noResult;
  const int type = missionResult->eventtype();
  // Types that aren't known here count as nothing met; only a drop is looked at more closely, by
  // what it holds.
  if (type != drop)
    return type == expMet || type == silverMet || type == monsterMet || type == bossMet ? type : nothingMet;
  const DropBoxInfo& box = missionResult->dropboxinfo();
  if (box.awardlist().empty()) return box.boxlist().empty() ? nothingMet : boxesMet;
  // Several gifts share one event. A single gift is read to tell a general from an item, and one
  // that can't be read counts as nothing met.
  if (ShopLogic::genGiftCountByStr(box.awardlist()) > 1) return itemsMet;
  GIFTS_ITEM item;
  if (!ShopLogic::genGiftItemByStr(box.awardlist(), 0, &item)) return nothingMet;
  return item.type == rewardGeneral ? generalMet : itemMet;
}

int TaskLogic::getEventValue() const {
  // missionResult is set in both cases, for without it the type would be noResult.
  switch (getEventType()) {
    case expMet:
      return missionResult->exp();
    case silverMet:
      return missionResult->silver();
  }
  return 0;
}

bool TaskLogic::getIsCaseFinish() const {
  const auto step = getCurStep();
  // Reaching the last step isn't enough: 6 of 6 with the last fight still due is not finished.
  return missionResult && step && step->step == step->maxstep && !step->fightState;
}

bool TaskLogic::getIsPackageFinish() const {
  const int last = tables().getTaskItemCount(CurTaskNo);
  // Asks reportedStep, because lastStep may already be at case 1 of the next city. For a player
  // whose reported case lies in a later city, walking through this city's last case again doesn't
  // finish it anew.
  return fight && CurEntryType == inCase && last > 0 && CurCaseNo == last && getIsCaseFinish() && reportedStep &&
         reportedStep->packageid == CurTaskNo && reportedStep->caseid == last &&
         reportedStep->step == reportedStep->maxstep;
}

// ---- Ways into copies

void TaskLogic::responseResetCopyStep(const MissionResponse& reply) {
  if (hasFailed(reply)) return;
  PlayerLogic::getInstance()->modifyPlayerInfo(reply);
  storeCopy(reply);
  if (Delegate) Delegate->doResetCopyFinish();
}

static void takeFromBag(const Item& item) {
  // Taking is adding a negative amount; the max keeps a negative amount from the server from
  // putting items into the bag.
  ShopLogic::getInstance()->addToBag(item.icid(), -std::max(item.amount(), 0));
}

void TaskLogic::responseEnterCopy(const MissionResponse& reply) {
  if (hasFailed(reply)) return;
  // Paid by the entry as it was before: storeCopy overwrites enterobjname with what the reply
  // says.
  if (const auto step = getCopyCaseStep(getCurCopyNo())) takeFromBag(step->enterobjname);
  storeCopy(reply);
  if (Delegate) Delegate->enterCopyFinish();
}

void TaskLogic::responseCoolCopy(const MissionResponse& reply) {
  if (hasFailed(reply)) return;
  // Searched for directly, because getCopyCaseStep returns a copy and the new cooltime has to
  // reach the list itself.
  const auto step = std::ranges::find(copySteps, getCurCopyNo(), &MISSION_ITEM::caseid);
  if (step == copySteps.end()) return;
  step->cooltime = 0;
  takeFromBag(step->coolobjname);
  if (!Delegate) return;
  // When entering takes no item, the end of the wait counts as the entry; otherwise the listener
  // hears only that the wait is over.
  step->enterobjname.amount() < 1 ? Delegate->enterCopyFinish() : Delegate->coolCopyFinish();
}

// ---- Sweeps

bool TaskLogic::sweepHasFailed(const MissionResponse& reply) {
  // Unlike in hasFailed, the listener judges: errorShow gets the code with the server's words, and
  // its answer decides whether the reply is dropped.
  return Delegate && Delegate->errorShow(reply.errorcode(), reply.errormsg());
}

void TaskLogic::setSweepPrice(const MissionResponse& reply, EntryType type) {
  sdNeedTl = reply.needenergy();
  sdNeedYb = reply.needgold();
  if (Delegate) Delegate->doSdInfoResult(type);
}

void TaskLogic::responseSdTaskInfo(const MissionResponse& reply) {
  if (!sweepHasFailed(reply)) setSweepPrice(reply, inCase);
}

void TaskLogic::responseSdCopyInfo(const MissionResponse& reply) {
  if (sweepHasFailed(reply)) return;
  // The answer to a question for the price can bring a result instead, which is then treated like
  // that of a step in the copy.
  reply.has_missionresult() ? responseDoCopy(reply) : setSweepPrice(reply, inCopy);
}

void TaskLogic::finishSweep(const MissionResponse& reply, EntryType type) {
  setMissionResult(reply);
  sdAwardList = reply.awardlist();
  ShopLogic::getInstance()->updatePlayerInfoByChargeGiftInfo(sdAwardList, true);
  PlayerLogic::getInstance()->modifyPlayerInfo(reply);
  // The award list is there only during this call; a listener that needs it later has to copy it.
  if (Delegate) Delegate->doSdResult(type);
  sdAwardList.clear();
}

void TaskLogic::responseSdTask(const MissionResponse& reply) {
  if (sweepHasFailed(reply)) return;
  noteLevelUp(reply);
  if (reply.has_lastmission()) setLastStep(reply.lastmission());
  // An unknown case is reported but doesn't stop the sweep: finishSweep still books the awards and
  // the player's new numbers.
  if (!reply.usermissions().empty() && !checkMissionToCurTaskCase(reply.usermissions(0))) tellError(unknownCase);
  finishSweep(reply, inCase);
}

void TaskLogic::responseSdCopy(const MissionResponse& reply) {
  if (sweepHasFailed(reply)) return;
  // The same order as after a single step: note the level-up, store the copy, and only then change
  // the player and tell the listener.
  noteLevelUp(reply);
  storeCopy(reply);
  finishSweep(reply, inCopy);
}
