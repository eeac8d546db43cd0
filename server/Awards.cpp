/*
 * Answers requests for the sign-in calendar, its award, the signing of missed days and the login
 * award, and fills the login reply with the row of login awards. The sign-in handlers share one
 * calendar per player, which calendarOf builds when one of them first needs it. collect and
 * signMissed change that stored message and reply with a copy that leaves out the month pages.
 * Both awards set their flag before calling grant, and a request that finds the flag set is
 * refused.
 */
#include "server/Awards.h"

#include <ctime>

#include "server/Rewards.h"

namespace server {
namespace {

constexpr const char* loginAwards[] = {"8-0-5000", "6-1001-2",  "9-0-20",   "6-1002-1", "8-0-8000",
                                       "6-1003-2", "9-0-50",    "8-0-9000", "6-1001-3", "9-0-60",
                                       "6-1002-2", "8-0-12000", "6-1003-3", "9-0-100"};
constexpr int today = 3;  // of the login awards, from 1

// The position is the number sent as the status of a day, so a new value belongs at the end.
enum Stamp { none, signedIn, canBeSigned, signedLater, missed };
enum Look { masked, maskedReward, openReward, plain };
constexpr int missedDayPrice = 20;

struct Calendar {
  SignMsg message;  // empty until he has looked at it
};

// Month counts from 1, tm_mon from 0, so the same number already means the next month. For
// February 2024, tm_mon 2 is March, and mktime turns its day 0 into 29 February. December gives
// 12, which mktime carries into the next year.
int daysOf(int year, int month) {
  std::tm next{};
  next.tm_year = year - 1900;
  next.tm_mon = month;  // the month after it, whose day 0 is its last one
  // Noon keeps a clock change of an hour from moving the result to another date.
  next.tm_hour = 12;
  std::mktime(&next);
  return next.tm_mday;
}

// Here today is a day of the month and hides the constant above. Passing 31 makes a page with no
// day still to come.
void addMonth(SignMsg& message, int year, int month, int today) {
  SignInfoByMonth& page = *message.add_monthsigninfo();
  page.set_year(year);
  page.set_month(month);
  page.set_day(daysOf(year, month));
  for (int day = 1; day <= page.day(); ++day) {
    SignInfo& info = *page.add_signinfolist();
    info.set_days(day);
    // The remainder keeps the index within the 14 awards: day 1 takes index 1, day 14 index 0, day
    // 31 index 3.
    info.set_awardlist(loginAwards[day % std::size(loginAwards)]);
    // Days 4, 9, 14, 19, 24 and 29 count as missed once they are past; today itself is always
    // signed.
    const bool wasMissed = day % 5 == 4;
    info.set_status(day > today ? none : day == today || !wasMissed ? signedIn : canBeSigned);
    info.set_overdue(day < today ? maskedReward : openReward);
  }
}

SignMsg& calendarOf(Player& player) {
  SignMsg& message = player.state<Calendar>().message;
  if (message.monthsigninfo_size()) return message;
  const std::time_t time = now();
  // Copied at once, since localtime returns a pointer to storage that later calls may overwrite.
  const std::tm date = *std::localtime(&time);
  const int year = date.tm_year + 1900, month = date.tm_mon + 1;
  addMonth(message, month == 1 ? year - 1 : year, month == 1 ? 12 : month - 1, 31);
  // The current month must be added last, because signMissed takes the last page.
  addMonth(message, year, month, date.tm_mday);
  message.set_candoaward(1);
  message.set_awardyear(year);
  message.set_awardmonth(month);
  message.set_awardday(date.tm_mday);
  message.set_awardlist("6-1002-3");
  message.set_awarddesc("累计签到达标奖励");
  // Day 4 is the first that can be missed, so from the 5th on there is something to sign.
  message.set_cansign(date.tm_mday > 4);
  message.set_signgold(missedDayPrice);
  message.mutable_bigawardtip()->set_days(3);
  message.mutable_bigawardtip()->set_awardlist("1-1004-1-1-4");
  message.mutable_bigawardtip()->set_awarddest("再签到三天");
  return message;
}

const Answer calendar(cmd::signCalendar, [](Player& player, const UserRequest&, UserResponse& answer) {
  *answer.mutable_signmsg() = calendarOf(player);
  belongingsOf(player).value.set_signstatus(1);
});

const Answer collect(cmd::signAward, [](Player& player, const UserRequest&, UserResponse& answer) {
  SignMsg& message = calendarOf(player);
  if (message.candoaward() != 1) throw Refusal{"今天的奖励已经领取"};
  message.set_candoaward(2);
  *answer.mutable_signmsg() = message;
  answer.mutable_signmsg()->clear_monthsigninfo();
  answer.mutable_signmsg()->set_getawardlist(message.awardlist());
  grant(belongingsOf(player), message.awardlist(), *answer.mutable_simpleplayervalue());
});

const Answer signMissed(cmd::signMissedDay, [](Player& player, const UserRequest&, UserResponse& answer) {
  SignMsg& message = calendarOf(player);
  // Signs the earliest open day of the current month. On the 15th, days 4, 9 and 14 are open: 4 is
  // signed, left is 2 and cansign stays set.
  SignInfoByMonth& month = *message.mutable_monthsigninfo(message.monthsigninfo_size() - 1);
  SignInfo* changed = nullptr;
  int left = 0;
  for (SignInfo& day : *month.mutable_signinfolist()) {
    if (day.status() != canBeSigned) continue;
    if (!changed)
      changed = &day;
    else
      ++left;
  }
  if (!changed) throw Refusal{"没有可以补签的日子"};
  // Paying comes after the search and before the change, so a refusal leaves the calendar as it
  // was.
  if (!pay(belongingsOf(player), missedDayPrice, *answer.mutable_simpleplayervalue())) throw Refusal{"元宝不足"};
  changed->set_status(signedLater);
  message.set_cansign(left > 0);
  SignMsg& change = *answer.mutable_signmsg();
  change = message;
  change.clear_monthsigninfo();
  change.mutable_modifysigninfo()->set_year(month.year());
  change.mutable_modifysigninfo()->set_month(month.month());
  *change.mutable_modifysigninfo()->add_signinfolist() = *changed;
});

const Answer loginAward(cmd::loginAward, [](Player& player, const UserRequest&, UserResponse& answer) {
  PlayerValue& value = belongingsOf(player).value;
  if (value.doneloginaward()) throw Refusal{"今天的奖励已经领取"};
  value.set_doneloginaward(1);
  // Starts with the third entry of loginAwards, written out again; a change to today or to that
  // entry has to be made here too.
  answer.mutable_loginawardinfo()->set_getawardcontent("9-0-20|6-1001-2");
  grant(belongingsOf(player), answer.loginawardinfo().getawardcontent(), *answer.mutable_simpleplayervalue());
});

}  // namespace

void addLoginAwards(Player&, UserResponse& login) {
  LoginAwardInfo& info = *login.mutable_loginawardinfo();
  info.set_totalloginday(today);
  info.set_todayid(today);
  for (int day = 1; day <= static_cast<int>(std::size(loginAwards)); ++day) {
    AwardList& award = *info.add_awardlist();
    // Day 1 takes index 0 here, unlike in the calendar, where it takes index 1.
    award.set_getawardcontent(loginAwards[day - 1]);
    award.set_status(day < today);
    if (day == today) award.set_tag("DJ_ui_obj_02.png");
  }
}

}  // namespace server
