/*
 * Tests the task journal and the pop-ups that offer or finish tasks in the city, playing the
 * server by hand. Tasks come in by three ways: the journal's own list, the login message and
 * pushed notices. All of them end up in the same controller and logic singletons, so what is done
 * in a pop-up must show in the journal and the other way round. A test makes a request by a tap,
 * takes or answers it, and lets time pass before it looks at the screen.
 */
#include "app/flow/StateManager.h"
#include "guide/TaskGuideCtr.h"
#include "guide/TaskGuideLogic.h"
#include "guide/TaskGuideParts.h"
#include "net/NetServerNotice.h"
#include "protos/commands.h"
#include "protos/ProtocolPacket.pb.h"
#include "protos/User.pb.h"
#include "shop/ShopLogic.h"
#include "support/Lineup.h"
#include "ui/UnaskedPopUp.h"

namespace {

// The name is made from the id, so a test can find or tap task 1 as "第1件". In these tests status 2
// is open for acceptance, 3 is under way, 5 can be finished and 4 is over.
Task makeTask(int64_t id, int type, int status) {
  Task task;
  task.set_taskid(id);
  task.set_tasktype(type);
  task.set_status(status);
  task.set_taskname("第" + std::to_string(id) + "件");
  task.set_isgiveup(2);
  return task;
}

TaskResponse listOf(const std::vector<Task>& tasks) {
  TaskResponse list;
  for (const Task& task : tasks) *list.add_tasks() = task;
  return list;
}

// The answer to accepting or giving up a task; its status becomes the task's new one.
TaskResponse withStatus(int status) {
  TaskResponse reply;
  reply.set_returnstatus(status);
  return reply;
}

class JournalTest : public Lineup {
 protected:
  static TaskGuideCtr& journal() { return *TaskGuideCtr::getInstance(); }
  static TaskGuideLogic& logic() { return *TaskGuideLogic::getInstance(); }
  // Opening asks the server for the list, so the window has its tasks only once this answer is
  // given.
  void open(const std::vector<Task>& tasks) {
    journal().initTaskGuideLogic();
    requests.answer(listOf(tasks));
    pass(1);
  }
  // Without an argument the login brings no new tasks, and only what still waits can pop up.
  void comeToTheCity(const std::vector<Task>& tasksOfTheLogin = {}) {
    UserResponse login;
    for (const Task& task : tasksOfTheLogin) *login.add_tasks() = task;
    journal().initTaskGuideByUserResponse(login);
    pass(2);
  }
  void tapAccept() { tap(380, 320); }
  void tapFinish() {
    pass(2);  // it flies in
    tap(240, 320);
  }
  // Goes through the same tab settings that the window uses, and leaves them changed.
  static std::vector<int64_t> listed(int typeTab, int statusTab) {
    logic().setTaskTypeIdx(typeTab);
    logic().setTaskStatusIdx(statusTab);
    std::vector<int64_t> ids;
    for (const Task* task : logic().getCurTaskGuideList()) ids.push_back(task->taskid());
    return ids;
  }
  using Ids = std::vector<int64_t>;
};

TEST_F(JournalTest, SortsByTypeAndStatus) {
  // One task for each status and type that matters. Task 4 is over and appears nowhere. The first
  // status tab shows everything else, the second what is under way or can be finished, the third
  // what is open. Task 5, of type 3, is in none of the tabs asked for.
  logic().initTaskGuideVector(listOf({makeTask(1, 1, 5), makeTask(2, 1, 2), makeTask(3, 1, 3), makeTask(4, 1, 4),
                                      makeTask(5, 3, 2), makeTask(6, 5, 2), makeTask(7, 2, 3)}));
  EXPECT_EQ(listed(0, 0), Ids({1, 2, 3}));
  EXPECT_EQ(listed(0, 1), Ids({1, 3}));
  EXPECT_EQ(listed(0, 2), Ids({2}));
  EXPECT_EQ(listed(1, 0), Ids({7}));
  EXPECT_EQ(listed(2, 2), Ids({6}));
}

TEST_F(JournalTest, TheCostIsTakenItemByItem) {
  Player::getInstance()->setCoinCount(800);
  ShopLogic::getInstance()->addToBag(1001, 5);
  // Each part is an item's kind, id and count. 500 coins leave 300 of 800, and two props leave 3
  // of 5. An item missing from the bag does no harm, and the count of -50 must not add gold.
  TaskGuideLogic::calAcceptConsumes("8-0-500|6-1001-2|7-1011-1|9-0--50");
  EXPECT_EQ(Player::getInstance()->getCoinCount(), 300);
  EXPECT_EQ(ShopLogic::getInstance()->getBagItemCountById(1001), 3);
  EXPECT_LE(Player::getInstance()->getGoldCount(), 100);
}

TEST_F(JournalTest, AnAnswerBelongsToTheTaskThatAsked) {
  open({makeTask(1, 1, 2), makeTask(2, 1, 3), makeTask(3, 2, 2)});
  tap("第1件");
  tap("接受");
  EXPECT_EQ(requests.take(cmd::acceptTask).taskid(), 1);
  // Falls between the request and its answer, so the answer can't go by what is shown at the
  // moment. It has to change task 1 and leave task 3 alone.
  tap(242, 628);
  requests.answer(withStatus(1));  // it needs nothing more
  EXPECT_EQ(listed(0, 0), Ids({2}));
  EXPECT_EQ(listed(1, 2), Ids({3}));

  journal().giveUpTaskClick(makeTask(2, 1, 3));
  requests.answer(withStatus(2));  // can be accepted again
  EXPECT_EQ(listed(0, 2), Ids({2}));
}

TEST_F(JournalTest, PopUpsAndJournalKeepInStep) {
  open({makeTask(1, 1, 2), makeTask(2, 1, 2), makeTask(3, 1, 5)});
  // Task 1 comes twice but is offered once. After it the finished task 3 has its turn, while task
  // 2 keeps waiting.
  comeToTheCity({makeTask(1, 1, 2), makeTask(1, 1, 2), makeTask(2, 1, 2), makeTask(3, 1, 5)});
  EXPECT_FALSE(find("任务：第3件"));
  tapAccept();
  EXPECT_EQ(requests.take(cmd::acceptTask).taskid(), 1);
  requests.answer(withStatus(3));
  tapFinish();
  EXPECT_EQ(requests.take(cmd::finishTask).taskid(), 3);
  requests.answer(TaskResponse());
  pass(1);
  EXPECT_TRUE(find("第1件【进行中】"));
  EXPECT_FALSE(find("第3件"));

  // The second would be offered in the city, but he takes it here.
  tap("第2件");
  tap("接受");
  requests.answer(withStatus(3));
  comeToTheCity({makeTask(9, 1, 2)});
  // Neither task pops up: the second was accepted in the journal, and the ninth came with a second
  // login message.
  EXPECT_FALSE(find("任务：第"));
}

TEST_F(JournalTest, NewsReachesAnOpenJournal) {
  journal().taskPushRequest();
  open({makeTask(1, 1, 3), makeTask(3, 1, 2)});
  // One notice for each case: task 1 is changed in place, task 2 is new, and task 3 is over and
  // leaves the list.
  for (const Task& task : {makeTask(1, 1, 5), makeTask(2, 1, 2), makeTask(3, 1, 4)}) {
    ServerNoticeResponse news;
    *news.mutable_task() = task;
    ServerNotice notice;
    notice.set_command(push::guideTask);
    notice.set_data(news.SerializePartialAsString());
    NetServerNotice::getInstance()->onRecvNotice(notice);
  }
  pass(1.1f);
  EXPECT_TRUE(find("第2件【可接】"));
  EXPECT_EQ(listed(0, 0), Ids({1, 2}));
  EXPECT_EQ(logic().getCurTaskGuideList().front()->status(), 5);
}

// However many tasks are pushed, only some wait to be told. The player's numbers are booked with each.
TEST_F(JournalTest, AFloodOfNewsEnds) {
  journal().taskPushRequest();
  ServerNotice notice;
  notice.set_command(push::guideTask);
  for (int i = 1; i <= 1000; ++i) {
    ServerNoticeResponse news;
    *news.mutable_task() = makeTask(i, 1, taskOpen);
    news.mutable_simpleplayervalue()->set_gold(i);
    notice.set_data(news.SerializePartialAsString());
    NetServerNotice::getInstance()->onRecvNotice(notice);
    // Lets the news be dealt with now and then, so the limit has to hold across several batches of
    // 300 and not just within one.
    if (i % 300 == 0) pass(1.1f);
  }
  pass(1.1f);
  EXPECT_EQ(Player::getInstance()->getGoldCount(), 1000);
  size_t waiting = 0;
  // Counts by emptying: each round removes the first waiting task, until there is none and the
  // pointer is null.
  for (; const Task* task = logic().getFirstPush(taskOpen); ++waiting)
    logic().deleteOneTaskRecord(int64_t{task->taskid()}, taskOpen);
  EXPECT_EQ(waiting, TaskGuideLogic::mostPushes);
}

TEST_F(JournalTest, ALostRequestEndsItsPopUp) {
  // One pop-up for each way to fail: the acceptance and the first finish get no answer, and the
  // second finish gets one that can't be parsed, since a lone 0xff is an unfinished number in
  // protobuf. Each time the next pop-up must follow, and none may come back later.
  comeToTheCity({makeTask(1, 1, 2), makeTask(2, 1, 5), makeTask(3, 1, 5)});
  tapAccept();
  requests.lose();
  tapFinish();
  requests.lose();
  pass(2);
  EXPECT_TRUE(find("任务：第3件"));
  tapFinish();
  requests.answer(1, "\xff");
  comeToTheCity();
  EXPECT_FALSE(find("任务：第"));
}

TEST_F(JournalTest, DetailsOfAnUnlistedTaskShowOnlyTheList) {
  comeToTheCity({makeTask(1, 1, 2)});
  tap("详情");
  // The answer no longer holds the task whose details were asked for, so there is nothing to
  // select.
  requests.answer(listOf({makeTask(2, 1, 2)}));
  pass(1);
  EXPECT_TRUE(find("第2件【可接】"));
  EXPECT_FALSE(find("任务介绍"));
}

TEST_F(JournalTest, LongTextsStayOnTheirPanels) {
  Task task = makeTask(1, 1, 2);
  std::string text;
  // Each character takes three bytes in UTF-8. The cuts at 60 and 90 bytes therefore fall between
  // characters and give 20 and 30 of them, while the description has all 120.
  for (int i = 0; i < 30; ++i) text += "路漫漫其";
  task.set_taskname(text.substr(0, 60));
  task.set_tasktarget(text.substr(0, 90));
  task.set_taskdesc(text);
  open({task});
  tap("路漫漫");
  // The panel starts at 96 and is 298 wide, so nothing may reach beyond 394.
  EXPECT_LE(find("【可接】")->worldBox().right(), 96 + 298);
  EXPECT_LE(find("任务目标")->worldBox().right(), 96 + 298);
  EXPECT_GE(find("任务介绍")->getParent()->worldBox().y, find("任务目标")->worldBox().top());
}

TEST_F(JournalTest, ABoxTellsWhatItHolds) {
  Task task = makeTask(1, 1, 2);
  // Cut down to 32 bits this id would be 501. It has to be compared in full, and then there is no
  // such box and no row.
  task.set_completeddrop_id((int64_t{1} << 32) + 501);
  EXPECT_FALSE(createTaskRewardRow(task));
  task.set_completeddrop_id(502);
  EXPECT_EQ(createTaskRewardRow(task)->getChildrenCount(), 2);  // of three
  boxDetailClick(task);
  EXPECT_TRUE(find("内有银币、兵书与精铁。"));
}

TEST_F(JournalTest, ADialogueGoesOnAfterTheRewardOfItsTask) {
  Task task = makeTask(1, 1, 2);
  task.add_dialogues("先生昨日出游");
  comeToTheCity({task});
  tapFinish();  // its only button
  requests.take(cmd::acceptTask);
  TaskResponse reply = withStatus(3);
  // The reward window comes first and holds back the dialogue, which appears only after it has
  // been confirmed.
  reply.mutable_dropboxinfo()->set_awardlist("8-0-500|6-1001-3");
  requests.answer(reply);
  pass(1);
  EXPECT_FALSE(find("先生昨日出游"));
  tap("确定");
  pass(1);
  EXPECT_TRUE(find("先生昨日出游"));
  tap("下一句");
  pass(1);
  EXPECT_FALSE(find("任务：第1件"));
}

TEST_F(JournalTest, WhatWaitsGoesWithTheSession) {
  auto* busy = make<Node>();
  g_gameMidBg->addChild(busy);
  // As long as this node is there, pop-ups wait. The task is thus still untold when the session
  // ends, and it must be dropped then, not shown to whoever plays next.
  holdPopUps(busy);
  comeToTheCity({makeTask(1, 1, 2)});
  EXPECT_FALSE(find("任务：第1件"));
  stateManager::getInstance()->releaseGame();
  pass(1);
  EXPECT_FALSE(find("任务：第1件"));
  EXPECT_FALSE(logic().getFirstPush(taskOpen));
}

}  // namespace
