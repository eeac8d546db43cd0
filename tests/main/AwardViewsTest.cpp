// Sign-in calendar and daily login award.
#include <ctime>

#include "app/GlobalTime.h"
#include "data/hub/CCDataCenter.h"
#include "main/LoginAwardView.h"
#include "main/SignView.h"
#include "support/GameStage.h"
#include "support/Requests.h"

namespace {

// These tests feed award messages into the data hub and check what the sign-in calendar and the
// login award view show as time passes and buttons are tapped. The calendar opens through the
// hub's response, so its taps are judged by the requests that leave. The login award view is built
// by the test itself, with the fixture as its delegate, so its taps are judged by a counter.
class AwardViewsTest : public GameStage, public Object, public ProtocalLoginAwardView {
 protected:
  void SetUp() override {
    GameStage::SetUp();
    // tm_mon counts from 0 and tm_year from 1900, so 4 and 113 mean May 2013. The day must agree
    // with the award month 5 and day 17 in openCalendar.
    std::tm may17{.tm_hour = 12, .tm_mday = 17, .tm_mon = 4, .tm_year = 113};
    GlobalTime::getInstance()->checkTime(std::mktime(&may17));
  }
  CCDataCenter* hub() { return CCDataCenter::getInstance(); }

  // Adds 31 entries whatever days says, so April with 10 days still carries an entry 11 that the
  // view must leave out.
  static void addMonth(SignMsg& message, int month, int days) {
    SignInfoByMonth& page = *message.add_monthsigninfo();
    page.set_year(2013);
    page.set_month(month);
    page.set_day(days);
    for (int day = 1; day <= 31; ++day) {
      SignInfo& info = *page.add_signinfolist();
      info.set_days(day);
      info.set_awardlist("8-0-5000");
      info.set_overdue(2);
      if (day == 17) info.set_status(1);
    }
  }
  void openCalendar(int candoaward) {
    SignMsg message;
    addMonth(message, 4, 10);
    addMonth(message, 5, 31);
    message.set_candoaward(candoaward);
    message.set_awardmonth(5);
    message.set_awardday(17);
    message.set_awardlist("6-1001-1");
    hub()->signInfoResponse(message);
  }

  void gotoGetLoginAward(Object*) override { ++asked; }
  int asked = 0;
  Requests requests;
};

constexpr const char *todaysStamp = "loginaward/DL_ui_txt_04.png", *collectedStamp = "loginaward/DL_ui_obj_03.png",
                     *back = "loginaward/DL_ui_obj_04.png";

TEST_F(AwardViewsTest, CalendarPresentsTodayThenTheAward) {
  openCalendar(1);
  pass(1.4f);
  // The stamp is still missing at 1.4 s and there at 1.6 s.
  EXPECT_FALSE(find(todaysStamp));
  tap("领取");
  pass(0.2f);
  EXPECT_TRUE(find(todaysStamp));
  tap("领取");  // still crossed by the gleam
  EXPECT_EQ(requests.count(), 0u);
  pass(2);
  // About 3.6 s after opening, this third tap is the first one that sends a request.
  tap("领取");
  requests.take(cmd::signAward);

  UserResponse reply;
  reply.mutable_signmsg()->set_candoaward(2);
  reply.mutable_signmsg()->set_awardlist("6-1001-1");
  requests.answer(reply);
  EXPECT_TRUE(find(collectedStamp));
  EXPECT_FALSE(find("5月17日奖励"));
}

TEST_F(AwardViewsTest, CalendarTurnsItsMonths) {
  openCalendar(0);
  EXPECT_TRUE(find("5月"));
  EXPECT_TRUE(find("31"));
  tap(back);
  EXPECT_TRUE(find("4月"));
  EXPECT_TRUE(find("10"));
  EXPECT_FALSE(find("11"));  // as many days as the month says
  EXPECT_TRUE(find(back));   // now the way forward
  tap(back);
  EXPECT_TRUE(find("5月"));
  EXPECT_TRUE(find(todaysStamp));  // turning has ended its gleam
}

TEST_F(AwardViewsTest, CalendarWithoutMonthsIsEmpty) {
  hub()->signInfoResponse({});
  EXPECT_FALSE(find(back));
  EXPECT_FALSE(find("1"));
  pass(2);
  // With no months there is no label to aim at, so the tap goes to a bare position.
  tap(437, 763);
  EXPECT_FALSE(find("补签"));
}

TEST_F(AwardViewsTest, LoginAwardWaitsForItsGleam) {
  LoginAwardInfo info;
  info.set_totalloginday(18);
  info.set_todayid(18);
  for (int day = 1; day <= 18; ++day) {
    AwardList& award = *info.add_awardlist();
    // Day 17 gets text that isn't in the three-number form of the others, such as 8-0-18.
    award.set_getawardcontent(day == 17 ? "no reward" : "8-0-" + std::to_string(day));
    award.set_status(day < 18);
    if (day == 18) award.set_tag("DJ_ui_obj_02.png");
    if (day == 16) award.set_tag("../generals/h1001.png");
  }
  hub()->setAwardInfo(info);
  auto* view = make<LoginAwardView>();
  view->setDelegate(this);
  g_gameMidBg->addChild(view);

  // Eighteen days in rows of four need five cells; the last row holds days 17 and 18.
  EXPECT_EQ(view->getCellCount(nullptr), 5);
  ASSERT_TRUE(find("loginaward/DJ_ui_obj_02.png"));  // today's row is in sight
  // The day before has no picture, but its place.
  EXPECT_NEAR(find("loginaward/DJ_ui_obj_02.png")->getParent()->getPosition().x, 87, 0.1);
  EXPECT_FALSE(find("generals/h1001.png"));

  tap("领取");
  EXPECT_EQ(asked, 0);
  pass(2);
  tap("领取");
  EXPECT_EQ(asked, 1);

  view->presentToday();  // its cell for 1.5 s, then the button for 2 s
  // At 3 s the 3.5 s of both gleams aren't over; one second later they are.
  pass(3);
  tap("领取");
  EXPECT_EQ(asked, 1);
  pass(1);
  tap("领取");
  EXPECT_EQ(asked, 2);
}

}  // namespace
