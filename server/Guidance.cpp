// For the players who have logged in:
//   tutorial 7                    the step that they have reached
//   task open 7, task done 1      a task of the list below becomes so, and they are told by a push
// For those who log in from now on:
//   tasks none                    their journal is empty
//   tasks login                   the login tells of the last open task and the last done one
#include "server/Guidance.h"

#include <algorithm>
#include <stdexcept>

#include "protos/Task.pb.h"
#include "server/Cards.h"
#include "server/Rewards.h"
#include "server/Tables.h"

namespace server {
namespace {

// ---- The tutorial

const Answer step(cmd::tutorialStep, [](Player& player, const UserRequest& asked, UserResponse& answer) {
  constexpr int lastStep = 16, over = 1000;
  const int reached = asked.newplayerstep();
  PlayerValue& value = belongingsOf(player).value;
  // Steps 1 to 16 are kept; anything else, such as 0 or 17, is stored as 1000, the mark for over.
  value.set_newplayerstep(reached >= 1 && reached <= lastStep ? reached : over);
  *answer.mutable_playervalue() = value;
});

const Word tutorial("tutorial", [](Server& server, std::istream& words) {
  int reached = 0;
  if (!(words >> reached)) throw std::invalid_argument("tutorial");
  // Stored as given, without the range check of the player's own request.
  for (Player& player : server.players()) belongingsOf(player).value.set_newplayerstep(reached);
});

// ---- The guide quests. Their fights are in Campaign.cpp.

const Answer questStep(cmd::guideQuestStep, [](Player&, const UserRequest&, UserResponse&) {});

// Who has a bond with the main general alone.
int companionOf(const Belongings& belongings) {
  // Looks for a bond of two whose list begins with the leader of the first team. For leader 1001,
  // the list 1001|1002 gives 1002, while 1001|1002|1003 has two bars and is passed over. The first
  // fitting row wins.
  constexpr int bondTable = 22, members = 4, anybody = 1049;
  if (belongings.teams.teams().empty()) throw Refusal{"还没有上阵武将"};
  // The bar belongs to the prefix, so that leader 100 doesn't match a list that starts with 1001.
  const std::string first = std::to_string(belongings.teams.teams(0).general().cardtypeid()) + '|';
  for (const auto& [id, bond] : rowsOf(bondTable))
    if (const std::string& ids = bond.at(members); ids.starts_with(first) && std::ranges::count(ids, '|') == 1)
      return std::stoi(ids.substr(first.size()));
  return anybody;
}

const Answer giveCompanion(cmd::relatedGeneral, [](Player& player, const UserRequest&, UserResponse&) {
  // The companion is worked out anew here and in the list below, so both agree while the leader
  // stays the same.
  addGeneral(belongingsOf(player), companionOf(belongingsOf(player)), 2, 1);
});

const Answer listCompanion(cmd::listTeamGeneralsQuest12, [](Player& player, const CardRequest&, CardResponse& answer) {
  const int companion = companionOf(belongingsOf(player));
  for (const CardGeneral& card : belongingsOf(player).generals)
    if (card.cardtypeid() == companion && card.state() == unused) *answer.add_generallist() = card;
});

// ---- The journal

enum { mainTask = 1, branch = 2, epic = 5 };
// Sent to the client as these numbers. A task moves from open to accepted and then to givenUp;
// done comes from the samples or the word task, and a collected task returns to unknown.
enum { unknown = 1, open, accepted, givenUp, done };
constexpr int boxTable = 57, boxRewards = 13;

struct Sample {
  int type, status, box;
  const char *name, *goal, *text;
  // The fields from here on have defaults, so a sample may end early.
  const char* cost = "";
  bool mayGiveUp = false;
  std::vector<const char*> lines;
};
// Their ids count from 1.
const Sample samples[] = {
    {mainTask, accepted, 502, "平定黄巾", "通过第一章", "黄巾四起，州郡告急。率领义兵出征，还百姓一个太平。"},
    {mainTask, open, 503, "招兵买马", "招募三名武将", "兵微将寡，难成大事。花五百银币张榜，延请四方豪杰。", "8-0-500",
     true},
    {mainTask, done, 501, "桃园结义", "组成一支队伍", "不求同年同月同日生，但求同年同月同日死。"},
    {branch, open, 504, "千金买骨", "求得一匹名马", "古人以千金求千里马。主公若肯出十万元宝，名马必至。", "9-0-100000"},
    {branch, accepted, 0, "巡视城防", "在主城走一走", "城防不可一日松懈。此事没有赏赐，却是主公的本分。", "", true},
    {branch, open, 505, "磨砺兵刃", "强化一件兵器", "工欲善其事，必先利其器。"},
    {epic,
     unknown,
     506,
     "三顾茅庐",
     "请出卧龙先生",
     "隆中有一位奇士，人称卧龙。得之可安天下。",
     "",
     false,
     {"先生今早出门去了，也不知他何时才回来。", "先生昨日与友人闲游去了，将军改日再来吧。",
      "先生正在草堂午睡，将军请稍候。"}},
};

bool hasTasks = true, tellsAtLogin = false;
const Word tasks("tasks", [](Server&, std::istream& words) {
  std::string how;
  words >> how;
  if (how != "none" && how != "login") throw std::invalid_argument(how);
  // Only the constructor of Journal reads hasTasks, so journals that exist keep their tasks.
  hasTasks = how != "none";
  tellsAtLogin = how == "login";
});

struct Journal {
  Journal() {
    if (!hasTasks) return;
    for (const Sample& sample : samples) {
      Task& task = tasks.emplace_back();
      // Counted after the task is added, so the first gets 1. An id is thus always the index plus
      // 1, on which the word task relies; tasks are never removed.
      task.set_taskid(std::ssize(tasks));
      task.set_tasktype(sample.type);
      task.set_status(sample.status);
      task.set_completeddrop_id(sample.box);
      task.set_taskname(sample.name);
      task.set_tasktarget(sample.goal);
      task.set_taskdesc(sample.text);
      task.set_expends(sample.cost);
      task.set_isgiveup(sample.mayGiveUp ? 2 : 1);
      task.set_taskimg("generals/f1026.png");
      for (const char* line : sample.lines) task.add_dialogues(line);
    }
  }
  std::vector<Task> tasks;
};

// Status is what the task must have now. This keeps a task from being accepted, or its reward
// collected, twice in a row; an unknown id is refused in the same words.
Task& taskOf(Player& player, int64_t id, int status) {
  auto& tasks = player.state<Journal>().tasks;
  const auto task = std::ranges::find(tasks, id, &Task::taskid);
  if (task == tasks.end() || task->status() != status) throw Refusal{"任务已经过期"};
  return *task;
}

const Answer list(cmd::tasks, [](Player& player, const TaskRequest&, TaskResponse& answer) {
  for (const Task& task : player.state<Journal>().tasks) *answer.add_tasks() = task;
});

// The client takes the cost off by itself.
const Answer accept(cmd::acceptTask, [](Player& player, const TaskRequest& asked, TaskResponse& answer) {
  Task& task = taskOf(player, asked.taskid(), open);
  // Paid before the status changes, so that an exception from the payment leaves the task open.
  payAll(belongingsOf(player), task.expends());
  task.set_status(accepted);
  answer.set_returnstatus(accepted);
});

const Answer giveUp(cmd::giveUpTask, [](Player& player, const TaskRequest& asked, TaskResponse& answer) {
  taskOf(player, asked.taskid(), accepted).set_status(givenUp);
  answer.set_returnstatus(givenUp);
});

const Answer finish(cmd::finishTask, [](Player& player, const TaskRequest& asked, TaskResponse& answer) {
  Task& task = taskOf(player, asked.taskid(), done);
  // Taken out of done before the reward, so a repeated request is refused by taskOf. A task
  // without a row in the box table ends here without reward.
  task.set_status(unknown);
  const auto box = rowsOf(boxTable).find(task.completeddrop_id());
  if (box == rowsOf(boxTable).end()) return;
  const std::string& rewards = box->second.at(boxRewards);
  answer.mutable_dropboxinfo()->set_awardlist(rewards);
  // The task's answer lists the rewards; his new money goes in a push of its own, on the same
  // command that announces tasks.
  ServerNoticeResponse money;
  grant(belongingsOf(player), rewards, *money.mutable_simpleplayervalue());
  player.push(push::guideTask, money);
});

const Word change("task", [](Server& server, std::istream& words) {
  std::string status;
  size_t id = 0;
  if (!(words >> status >> id) || (status != "open" && status != "done")) throw std::invalid_argument("task");
  for (Player& player : server.players()) {
    auto& tasks = player.state<Journal>().tasks;
    // Checked for each player, as a journal may be empty.
    if (id < 1 || id > tasks.size()) throw std::invalid_argument("no such task");
    tasks[id - 1].set_status(status == "open" ? open : done);
    ServerNoticeResponse notice;
    *notice.mutable_task() = tasks[id - 1];
    player.push(push::guideTask, notice);
  }
});

}  // namespace

void addLoginTasks(Player& player, UserResponse& login) {
  if (!tellsAtLogin) return;
  const auto& tasks = player.state<Journal>().tasks;
  for (const int status : {open, done}) {
    // Searched from the back, once for each status. In the untouched samples that finds task 6 as
    // open and task 3 as done; a status without a task adds nothing.
    const auto last = std::ranges::find(tasks.rbegin(), tasks.rend(), status, &Task::status);
    if (last != tasks.rend()) *login.add_tasks() = *last;
  }
}

}  // namespace server
