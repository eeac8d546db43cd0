// The campaign's screens, with a player on his way through the second city.
#include "app/flow/StateManager.h"
#include "app/GlobalTime.h"
#include "Gallery.h"
#include "net/Request.h"
#include "Player.h"
#include "task/CopyListView.h"
#include "task/DoCopyView.h"
#include "task/DoTaskView.h"
#include "task/StoryView.h"
#include "task/TaskListView.h"
#include "task/TaskLogic.h"
#include "task/TaskSdTipView.h"
#include "task/TaskView.h"
#include "task/TipTaskFailLayer.h"

namespace {

// Answers the model's next request by itself.
void answer(const MissionResponse& reply) {
  static std::function<void()> ask;
  // Static because the sender below captures nothing and outlives this call. A new call replaces
  // the reply, and the last one also serves what the screens ask for later.
  static MissionResponse next;
  next = reply;
  // Answers within the send itself, so the model has its data as soon as its request returns. The
  // sender owns the packet and deletes it after onRecv. Partial serializing allows replies whose
  // required fields are not all set.
  sendNetPacket = [](NetBase* packet) {
    packet->onRecv(1, next.SerializePartialAsString());
    delete packet;
    return 1;
  };
}

TaskLogic* campaign() {
  samplePlayer()->setLevel(12);
  TaskLogic* logic = TaskLogic::getInstance();
  // The logic is shared by all pages, so it is reset before it gets its progress.
  logic->init();
  MissionResponse progress;
  progress.mutable_lastmission()->set_packageid(2);
  progress.mutable_lastmission()->set_caseid(3);
  progress.mutable_lastmission()->set_step(4);
  for (int no = 1; no <= 3; ++no) {
    Mission* mission = progress.add_usermissions();
    mission->set_caseid(no);
    // Cases 1 and 2 stand at steps 5 and 6; case 3 stands at 4, the same step as in the last
    // mission above.
    mission->set_step(no == 3 ? 4 : 4 + no);
    mission->set_status(1);
  }
  // Must come before the request, which would otherwise go to whatever sender was set earlier.
  answer(progress);
  logic->setCurTaskNo(2);
  logic->setCurCaseNo(3);
  logic->requestTaskStep(2);
  return logic;
}

const Page map("campaign map", [](Layer* page) {
  campaign();
  auto* view = make<TaskView>();
  view->initUi();
  place(page, view, {0, 0});
});

const Page list("cases", [](Layer* page) {
  campaign();
  place(page, make<TaskListView>(), {0, 0});
});

// He goes on and on, and meets one thing after the other.
class Wanderer : public Node, public ProtocalDoTaskView {
 public:
  // Only the first walk is started here. Each animation reports its end to this delegate, which
  // starts the next: drop and silver, then the boss, then the fight. So the delegate has to be set
  // before the walk begins.
  explicit Wanderer(Layer* page) {
    walk = place(page, make<DoTaskView>(true), {0, 0});
    walk->setDelegate(this);
    walk->playAnimiMoveAndCallNet();
  }
  void animiStepToNet() override {
    walk->playAnimiShowDrop("1-1003-1-1-4");
    walk->playAnimiFaceEndTaskResultStep(silverMet, 190);
  }
  void animiEndToTaskResultStep() override { walk->playAnimiMoveAndFaceEndCallFight(bossMet); }
  void animiEndToFight() override { say("fight"); }

 private:
  DoTaskView* walk;
};
const Page walk("walk", [](Layer* page) {
  campaign();
  page->addChild(make<Wanderer>(page));
});

const Page story("case story", [](Layer* page) {
  TaskLogic* logic = campaign();
  // campaign() has chosen task 2, case 3, so the numbers are set after it, and the plot is made
  // from them last.
  logic->setCurTaskNo(1);
  logic->setCurCaseNo(1);
  logic->genCurPlotInfo();
  place(page, make<StoryView>(), {0, 0});
});

// One can be entered, one takes an item, one cools down, one is used up.
TaskLogic* copies(int step = 0) {
  TaskLogic* logic = campaign();
  // Raised after campaign(), which sets the level to 12.
  Player::getInstance()->setLevel(30);
  GlobalTime::getInstance()->checkTime(1700000000);
  MissionResponse reply;
  // Copy 2 takes one item 1001, copy 3 cools down for 3725 s, which is 1 h 2 min 5 s from the time
  // set above, and copy 4 has been used three times.
  for (const int id : {1, 2, 3, 4, 11, 21}) {
    Mission* copy = reply.add_usercounterparts();
    copy->set_caseid(id);
    copy->set_step(step);
    copy->set_amount(id == 4 ? 3 : 1);
    if (id == 2) copy->mutable_enterobjname()->set_icid(1001), copy->mutable_enterobjname()->set_amount(1);
    if (id == 3) copy->mutable_coolobjname()->set_icid(1002), copy->set_cooltime(1700000000 + 3725);
  }
  answer(reply);
  logic->requestCopyStep();
  return logic;
}
const Page copyList("copies", [](Layer* page) {
  copies();
  place(page, make<CopyListView>(), {0, 0});
});
const Page copyWalk("copy walk", [](Layer* page) {
  stateManager::getInstance()->loadFightAnimiUI();
  TaskLogic* logic = copies();
  logic->setCurEntryType(TaskLogic::inCopy);
  logic->setCurCopyById(1);
  auto* walk = place(page, make<DoCopyView>(true), {0, 0});
  place(page,
        Buttons::create(ButtonKind::green, Caption::ok,
                        {page,
                         [walk] {
                           // copies() resets the logic on its way through campaign(), so the entry
                           // type is set again before the view reads the new step.
                           copies(1)->setCurEntryType(TaskLogic::inCopy);
                           walk->updataTaskInfo();
                         }}),
        {60, 60});
});

const Page sweep("sweep", [](Layer* page) { place(page, make<TaskSdTipView>(false, 25, 10), {0, 0}); });
const Page failure("lost case", [](Layer* page) { place(page, make<TipTaskFailLayer>(), {0, 0}); });

}  // namespace
