// The campaign's screens, with a player on his way through the second city.
#include "Gallery.h"
#include "Player.h"
#include "net/Request.h"
#include "task/TaskLogic.h"
#include "task/TaskListView.h"
#include "task/TaskView.h"

namespace {

// Answers the model's next request by itself.
void answer(const MissionResponse& reply) {
  static std::function<void()> ask;
  static MissionResponse next;
  next = reply;
  sendNetPacket = [](NetBase* packet) {
    packet->onRecv(1, next.SerializePartialAsString());
    delete packet;
    return 1;
  };
}

TaskLogic* campaign() {
  samplePlayer()->setLevel(12);
  TaskLogic* logic = TaskLogic::getInstance();
  logic->init();
  MissionResponse progress;
  progress.mutable_lastmission()->set_packageid(2);
  progress.mutable_lastmission()->set_caseid(3);
  progress.mutable_lastmission()->set_step(4);
  for (int no = 1; no <= 3; ++no) {
    Mission* mission = progress.add_usermissions();
    mission->set_caseid(no);
    mission->set_step(no == 3 ? 4 : 4 + no);
    mission->set_status(1);
  }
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

}  // namespace
