// Five activities, one of each type. Every list has an entry in each state; cumulative recharge follows "charge".
//   activities end 5   they all end in so many seconds
//   activities none    they have ended
//   activities empty   they have no ranks, awards, steps and winners
#include <algorithm>
#include <cmath>
#include <ctime>
#include <set>
#include <span>
#include <stdexcept>

#include "engine/Clock.h"
#include "protos/Activity.pb.h"
#include "protos/ActivitySystem.pb.h"
#include "server/Rewards.h"
#include "server/Rivals.h"

namespace server {
namespace {

// Shows five activities and pays their rewards, with what each player has done kept in his
// Participant. Three of them pay in steps and share one set of functions; the ranking by score and
// the gathering of wealth have commands of their own. Each handler first asks whether the player's
// time is up, since one end serves all five. Step and ranking rewards are paid through hand, which
// marks the id as claimed, and the answer then describes the activity as it stands after the
// claim.
enum Type { wealth = 1, totalRecharge, consumption, score, singleRecharge };
enum Error { nothingIsOn = 1, notPossible };
constexpr const char* over = "活动已结束";

// What one player sees of them.
struct Participant {
  // Counted from the making of this object, so players whose state is made at different times also
  // end at different times.
  double end = engine::clock::now() + 26 * 3600;
  bool isEmpty = false;
  // One set serves the step lists and the ranking, so no id may occur in two of them.
  std::set<int64_t> claimed{201, 301, 401, 501};  // the first reward of each list
  // How many spends are done, which is also the index of the next one in the table; it must not
  // pass the table's size.
  size_t spends = 0;
  // Rounded up and never negative: 0.2 seconds left still count as 1, so isOver turns true only
  // when the end is really reached.
  int64_t secondsLeft() const { return std::max(0., std::ceil(end - engine::clock::now())); }
  bool isOver() const { return secondsLeft() == 0; }
};

void fail(ActivitySystemResponse& answer, const char* why, Error error = notPossible) {
  answer.set_errorcode(error);
  answer.set_errormsg(why);
}

// Checks nothing itself: the caller must have found the reward claimable. The same text is granted
// to the belongings and shown to the player as what he got.
void hand(Player& player, int64_t id, const char* rewards, ActivitySystemResponse& answer) {
  player.state<Participant>().claimed.insert(id);
  grant(belongingsOf(player), rewards, *answer.mutable_simpleplayervalue());
  answer.set_awardlist(rewards);
}

// --- Rewards in steps

struct Step {
  // Steps stand in rising order of needs, because the last one's need is taken as the full length
  // of the progress.
  int64_t id;
  int needs;
  const char *name, *rewards;
};
constexpr Step totalSteps[] = {{201, 0, "见面礼", "8-0-5000"},
                               {202, 30, "白银礼包", "9-0-60|6-1001-2"},
                               {203, 100, "黄金礼包", "2-204-1-1-4|9-0-200"},
                               {204, 300, "名将礼包", "1-1002-1-1-5|6-1009-5"}};
// The second id does not fit into 32 bits, so whatever carries a step id has to be 64 bits wide.
constexpr Step consumptionSteps[] = {
    {301, 100, "小试身手", "8-0-10000"},
    {5'000'000'302, 500, "挥金如土", "9-0-100|8-0-20000|6-1001-3|6-1003-2|6-1014-1|6-1016-2|2-203-1-1-3|6-1030-9"},
    {303, 1000, "富甲一方", "6-1009-3"},
    {304, 1100, "腰缠万贯", "6-1015-2"},
    {305, 2000, "富可敌国", "1-1003-1-1-5"}};
constexpr Step singleSteps[] = {
    {501, 6, "小礼包", "6-1001-1"}, {502, 30, "中礼包", "6-1002-2|8-0-8000"}, {503, 98, "大礼包", "6-1009-2"}};

// Entries without steps leave the last four fields empty. Their deed and unit are null, so they
// must never reach describeSteps; askedFor sees to that.
constexpr struct Activity {
  int64_t id;
  Type type;
  const char *icon, *description;
  int days;  // from begin to end
  std::span<const Step> steps;
  const char *deed, *unit;  // a step's title has its number between them
  int reached;              // below 0: what he has charged
} activities[] = {{1, wealth, "HDN_BG_ban_00a.png", "投入元宝，稳赚不赔！", 2},
                  {2, totalRecharge, "HDN_BG_ban_00c.png", "累计充值达到指定数额，即可领取厚礼。", 6, totalSteps,
                   "累计充值", "元", -1},
                  {5'000'000'003, consumption, "HDN_BG_ban_00d.png", "消费元宝，返利层层加码。", 9, consumptionSteps,
                   "累计消费", "元宝", 1200},
                  {4, score, "HDN_BG_ban_00e.png", "征战沙场赢取积分，名列前茅者重赏。", 14},
                  {5, singleRecharge, "HDN_BG_ban_00b.png", "单笔充值达到指定数额，即可领取礼包。", 21, singleSteps,
                   "单笔充值", "元", 30}};

// Gives local time, with 1 added because tm counts months from 0.
std::string dateOf(std::time_t time) {
  const std::tm& date = *std::localtime(&time);
  return std::to_string(date.tm_mon + 1) + "月" + std::to_string(date.tm_mday) + "日";
}

void describe(const Activity& activity, Player& player, ActivityInfo& info) {
  constexpr int day = 24 * 3600;
  info.set_activityid(activity.id);
  info.set_activitytype(activity.type);
  info.set_activityicon(activity.icon);
  info.set_activitydesc(activity.description);
  // The end is kept on the engine's clock, so it is carried over to now() by way of the seconds
  // left. With 26 hours left, an activity of 2 days is shown as begun 22 hours ago.
  const int64_t end = now() + player.state<Participant>().secondsLeft();
  info.set_activitytimedesc("活动时间：" + dateOf(end - activity.days * day) + "至" + dateOf(end));
}

// Only the total recharge moves with the player, since its -1 leads to the fee in his belongings;
// the others stay at the number in the table.
int reachedIn(const Activity& activity, Player& player) {
  return activity.reached < 0 ? belongingsOf(player).value.totalfee() : activity.reached;
}

// These numbers go into the answer as they are: 0, 1 and 2. The ranking numbers its own states in
// another order.
enum StepStatus { claimable, claimed, notReached };
// Claimed is asked first, so a step stays claimed whatever has been reached. Consumption stands at
// 1200: 301 is claimed from the start, 302 to 304 are claimable, and 305 with its 2000 is not
// reached.
StepStatus statusOf(const Step& step, const Activity& activity, Player& player) {
  if (player.state<Participant>().claimed.contains(step.id)) return claimed;
  return reachedIn(activity, player) >= step.needs ? claimable : notReached;
}

void describeSteps(const Activity& activity, Player& player, ActivityInfo& info) {
  describe(activity, player, info);
  // An emptied activity keeps its title data but gets no progress entry at all, not one with
  // zeros.
  if (player.state<Participant>().isEmpty) return;
  ActivityItemInfo& progress = *info.add_activityiteminfos();
  progress.set_usercurrentactivityvalue(reachedIn(activity, player));
  // Consumption thus shows 1200 of 2000. back() needs at least one step.
  progress.set_activitymaxvalue(activity.steps.back().needs);
  progress.set_activityendtime(player.state<Participant>().secondsLeft());
  for (const Step& step : activity.steps) {
    ActivityDetail& detail = *progress.add_activitydetails();
    detail.set_detailid(step.id);
    // Reads like 累计消费500元宝 for the second consumption step.
    detail.set_detailtitle(activity.deed + std::to_string(step.needs) + activity.unit);
    detail.set_awardsname(step.name);
    detail.set_awards(step.rewards);
    detail.set_awardicon("D_qianxiang_01.png");
    detail.set_status(statusOf(step, activity, player));
  }
}

// Id and type have to agree. Wealth and score have no steps, so they are refused like unknown ids,
// and callers can rely on at least one step. The result refers to the constant table and stays
// valid.
const Activity& askedFor(const ActivitySystemRequest& asked) {
  const auto activity = std::ranges::find(activities, asked.activityid(), &Activity::id);
  if (activity == std::end(activities) || activity->type != asked.activitytype() || activity->steps.empty())
    throw Refusal{"没有这个活动"};
  return *activity;
}

const Answer list(cmd::listEvents, [](Player& player, const ActivitySystemRequest&, ActivitySystemResponse& answer) {
  // The one place that answers nothingIsOn; the other handlers report the end as notPossible.
  if (player.state<Participant>().isOver()) return fail(answer, "当前没有开放的活动", nothingIsOn);
  for (const Activity& activity : activities) describe(activity, player, *answer.add_activityinfos());
});

const Answer steps(cmd::spendingEvent,
                   [](Player& player, const ActivitySystemRequest& asked, ActivitySystemResponse& answer) {
                     if (player.state<Participant>().isOver()) return fail(answer, over);
                     describeSteps(askedFor(asked), player, *answer.mutable_activityinfo());
                   });

const Answer claimStep(cmd::collectSpendingAward,
                       [](Player& player, const ActivitySystemRequest& asked, ActivitySystemResponse& answer) {
                         if (player.state<Participant>().isOver()) return fail(answer, over);
                         const Activity& activity = askedFor(asked);
                         const auto step = std::ranges::find(activity.steps, asked.detailid(), &Step::id);
                         // The test for the end has to come first, because statusOf needs a real
                         // step. An unknown id, a claimed step and one not reached all get the
                         // same refusal.
                         if (step == activity.steps.end() || statusOf(*step, activity, player) != claimable)
                           return fail(answer, "不能领取这份奖励");
                         hand(player, step->id, step->rewards, answer);
                         // Has to follow hand, so that the step just taken already shows as
                         // claimed.
                         describeSteps(activity, player, *answer.mutable_activityinfo());
                       });

// --- The ranking by score

constexpr int ownScore = 1500, campaign = 2;
// With ownScore at 1500, awards 401 and 402 are in reach, and 401 counts as claimed from the
// start; the others need 3000 or more.
constexpr struct Award {
  int id, needs;
  const char *name, *contents, *rewards;
} awards[] = {{401, 100, "参与奖", "银币5000", "8-0-5000"},
              {402, 1000, "勇士奖", "元宝50、小还丹2颗", "9-0-50|6-1001-2"},
              {403, 3000, "名将奖", "推荐书3封", "6-1009-3"},
              {404, 6000, "霸主奖", "兵法全卷2部", "6-1015-2"},
              {405, 9000, "无双奖", "元宝1000", "9-0-1000"}};
// Needs at least eight rivals, since first(8) must not reach beyond the end of the span.
std::span<const Rival> winners() { return std::span(rivals()).first(8); }

void describeRanking(Player& player, ActivitySystemList& ranking) {
  // Hides the outer names on purpose of numbering: here 0 is not yet, 1 claimable and 2 claimed.
  // The two sets must not be mixed.
  enum { notYet, claimable, claimed };
  const Participant& participant = player.state<Participant>();
  ranking.set_acid(score);
  ranking.set_acpic("HD_ui_bg_01.png");
  ranking.set_acruleimg("HD_ui_za_02.png");
  ranking.set_acdesc("董卓乱政，天下诸侯会盟讨贼。活动期间征战沙场即可获得积分，积分越高，朝廷的封赏越是丰厚。");
  ranking.set_type(campaign);
  if (participant.isEmpty) return;
  for (const Rival& rival : winners()) {
    AcScoreRank& rank = *ranking.add_acscoreranklist();
    // Read after the entry was added, so places begin at 1. The scores fall by 900 a place, from
    // 8900 for the first to 2600 for the eighth.
    const int place = ranking.acscoreranklist_size();
    rank.set_username(rival.name);
    rank.set_userrank(place);
    rank.set_userscore("积分：" + std::to_string(9800 - 900 * place));
    rank.set_userid(rival.id);
    rank.set_headimg(rival.head);
    rank.set_star(rival.leader.curstar());
  }
  for (const Award& award : awards) {
    AcAwardInfo& info = *ranking.add_acawardinfo();
    info.set_aacid(award.id);
    info.set_awardname(award.name);
    info.set_awardcontentdesc(award.contents);
    info.set_awardscore("当前积分：" + std::to_string(ownScore));
    info.set_awardcondition("需要" + std::to_string(award.needs) + "积分");
    info.set_awardstatus(participant.claimed.contains(award.id) ? claimed
                         : ownScore >= award.needs              ? claimable
                                                                : notYet);
  }
}

const Answer ranking(cmd::scoreEvents,
                     [](Player& player, const ActivitySystemRequest&, ActivitySystemResponse& answer) {
                       if (player.state<Participant>().isOver()) return fail(answer, over);
                       describeRanking(player, *answer.add_activitysystemlist());
                     });

const Answer claimAward(cmd::collectScoreAward,
                        [](Player& player, const ActivitySystemRequest& asked, ActivitySystemResponse& answer) {
                          const Participant& participant = player.state<Participant>();
                          if (participant.isOver()) return fail(answer, over);
                          const auto award = std::ranges::find(awards, asked.aacid(), &Award::id);
                          // The acid must be the one describeRanking sends, which is the type
                          // number score. The test for the end stands before award is read.
                          if (asked.acid() != score || award == std::end(awards) || award->needs > ownScore ||
                              participant.claimed.contains(award->id))
                            return fail(answer, "不能领取这份奖励");
                          hand(player, award->id, award->rewards, answer);
                          describeRanking(player, *answer.add_activitysystemlist());
                        });

// --- Gathering wealth

constexpr struct { int price, gain; } spends[] = {{100, 168}, {500, 739}, {5000, 10254}};

void fail(ActivityResponse& answer, const char* why) {
  answer.set_errocode(notPossible);
  answer.set_errorstring(why);
}

// Describes the next spend. Before the first, 3 remain, the price is 100 and the number is 1.
// After the third, 0 remain and the number is 4, but the price stays at 5000, because the index is
// held inside the table.
void describeWealth(const Participant& participant, Richman& wealth) {
  wealth.set_remaintime(participant.secondsLeft());
  wealth.set_amountremain(std::size(spends) - participant.spends);
  wealth.set_needgold(spends[std::min(participant.spends, std::size(spends) - 1)].price);
  wealth.set_wcid(participant.spends + 1);
}

void listWinners(Player& player, const ActivityRequest&, ActivityResponse& answer) {
  const Participant& participant = player.state<Participant>();
  if (participant.isOver()) return fail(answer, over);
  Richman& wealth = *answer.mutable_richman();
  describeWealth(participant, wealth);
  const auto add = [&](const std::string& name, int gold) {
    Richmanlog& line = *wealth.add_userlog();
    line.set_name(name);
    line.set_gold(gold);
  };
  // His own latest gain comes first, and it is shown even when the list of the others is emptied.
  if (participant.spends > 0) add(belongingsOf(player).value.nickname(), spends[participant.spends - 1].gain);
  if (participant.isEmpty) return;
  // The size is read before add appends its line, so the amounts run 188, 499, 810 and so on; with
  // his own line in front they begin at 499.
  for (const Rival& rival : winners()) add(rival.name, 188 + 311 * wealth.userlog_size());
}
const Answer wealthInfo(cmd::gatherWealth, listWinners), wealthLog(cmd::gatherWealthLog, listWinners);

const Answer spend(cmd::spendForWealth, [](Player& player, const ActivityRequest& asked, ActivityResponse& answer) {
  Participant& participant = player.state<Participant>();
  if (participant.isOver()) return fail(answer, over);
  // The request names the spend it wants, counted from 1, and it must be the next one. A repeated
  // request still carries the old number and is refused instead of being paid twice. The size test
  // also keeps the index below inside the table.
  if (participant.spends == std::size(spends) || asked.wcid() != static_cast<int>(participant.spends) + 1)
    return fail(answer, "聚财次数已用完");
  const auto [price, gain] = spends[participant.spends];
  SimplePlayerValue& changes = *answer.mutable_simpleplayervalue();
  // When the payment fails, neither the gain nor the count follows. The first spend takes 100 and
  // grants 9-0-168, and both go into the same changes.
  if (!pay(belongingsOf(player), price, changes)) return fail(answer, "元宝不足");
  grant(belongingsOf(player), "9-0-" + std::to_string(gain), changes);
  ++participant.spends;
  describeWealth(participant, *answer.mutable_richman());
  answer.mutable_richman()->set_getgold(gain);
});

// Reaches the players the server has at this moment; a Participant made later starts with the
// defaults.
const Word word("activities", [](Server& server, std::istream& words) {
  std::string what;
  int seconds = 0;
  // After "none" no number follows, so seconds stays 0 and the end is now.
  words >> what >> seconds;
  for (Player& player : server.players()) {
    Participant& participant = player.state<Participant>();
    if (what == "none" || what == "end")
      participant.end = engine::clock::now() + seconds;
    else if (what == "empty")
      participant.isEmpty = true;
    else
      throw std::invalid_argument("activities");
  }
});

}  // namespace
}  // namespace server
