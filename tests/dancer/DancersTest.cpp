// The dancers' screen with its controller, on replies that the sample server never gives.
#include "app/GlobalTime.h"
#include "dancer/WujiCtr.h"
#include "dancer/WujiLayer.h"
#include "dancer/WujiLogic.h"
#include "data/EventHub.h"
#include "data/Records.h"
#include "support/Lineup.h"

namespace {

// Drives the dancers' screen from a touch to the request it sends and from the reply back to what
// is shown. Tests edit one shared reply record, open the screen with it, press buttons and hand
// the changed record back through answer(). Requests wait until they are taken, so a count of 0
// shows that nothing was sent. Cut to 32 bits, this id would be 705032706.
constexpr int64_t wideId = 5'000'000'002;

class DancersTest : public Lineup {
 protected:
  // Only the second dancer is invited (status 1). A wieldstatus of 1 brings the start button, 0
  // the finish button of a running dance.
  void SetUp() override {
    Lineup::SetUp();
    GlobalTime::getInstance()->checkTime(1700000000);  // her mood follows it
    settings::setBool("showFirstWUJI", false);
    add(1, "貂蝉");
    add(wideId, "大乔").set_status(1);
    dance().set_wieldstatus(1);
    dance().set_wieldnum(1);
  }
  DancerInfo& add(int64_t id, const char* name) {
    DancerInfo& dancer = *reply.add_dancerinfos();
    dancer.set_dancerid(id);
    dancer.set_dancername(name);
    dancer.set_clothes("WJ_ren_02a.png|WJ_ren_02b.png");
    dancer.set_clothesno(1);
    dancer.set_dancermoodnums(1);
    dancer.set_feelingmaxlimit(11);
    return dancer;
  }
  // It mustn't be called after the list of the reply was shortened or cleared.
  DancerInfo& current() { return *reply.mutable_dancerinfos(1); }
  DancerWieldInfo& dance() { return *reply.mutable_dancerwieldinfo(); }

  void open() {
    WujiCtr::getInstance()->initWujiLogic();
    answer(cmd::dancers);
  }
  // The record is read only now, so tests may press first and change it afterwards. A request for
  // the team must follow other replies than the list; dropping it here keeps later counts right.
  DancerSystemRequest answer(DancerSystemCommand command) {
    const DancerSystemRequest asked = requests.take(command);
    requests.answer(reply);
    if (command != cmd::dancers) {  // the team is worth something else now
      requests.take(cmd::team);
      requests.lose();
    }
    step();
    return asked;
  }
  void press(const char* button) {
    tap(button);
    step();
  }
  // The further 2.5 seconds let the message go, or the next call could find an old one.
  bool isRefused(const char* why) {
    pass(0.5f);
    const bool isTold = find(why);
    pass(2.5f);
    return isTold && requests.count() == 0;
  }

  DancerSystemResponse reply;
};

// Her id was taken at the press. In the reply she stands at index 0, so a page matched by index
// would give her data to the other, whose page must stay as it was.
TEST_F(DancersTest, PagesAreMatchedByTheirWholeId) {
  open();
  press("起舞");
  dance().set_wieldstatus(0);
  reply.mutable_dancerinfos()->DeleteSubrange(0, 1);  // she comes first now, and the other is missing
  EXPECT_EQ(answer(cmd::startPractice).dancerid(), wideId);
  press("结束");
  dance().set_wieldstatus(1);
  answer(cmd::finishPractice);
  EXPECT_TRUE(find("开始"));
  drag({100, 400}, {300, 400});
  pass(1);
  EXPECT_TRUE(find("貂蝉"));
  EXPECT_TRUE(find("邀请"));
}

// The first answer leaves status at 0, so the page stays closed. After the second, taps must do
// nothing until the curtains are open.
TEST_F(DancersTest, CurtainsOpenOnlyForTheInvitedAndTakeNoSecondInvitation) {
  current().set_status(0);
  open();
  press("邀请");
  answer(cmd::inviteDancer);  // nobody has come
  pass(2);
  EXPECT_FALSE(find("起舞"));

  press("邀请");
  reply.mutable_dancerinfos(0)->set_status(1);
  answer(cmd::inviteDancer);
  tap(240, 40);  // neither sends nor turns the page
  EXPECT_EQ(requests.count(), 0u);
  pass(2);
  EXPECT_TRUE(find("起舞"));
}

// The box includes scaling and the content size doesn't, so equal widths mean unshrunk text.
TEST_F(DancersTest, ThreeConditionsCanBeReadOnTheirStrip) {
  current().set_status(0);
  reply.mutable_dancerinfos(0)->set_enableconditions("主公达到10级|通关虎牢关|花费100元宝");
  open();
  const Node* last = find("花费100元宝");
  ASSERT_TRUE(last);
  EXPECT_LT(last->boundingBox().right(), last->getParent()->getContentSize().width);
  EXPECT_NEAR(last->boundingBox().width, last->getContentSize().width, 1) << "not made smaller";
}

TEST_F(DancersTest, AFourthConditionAndASeventhTalentHaveRoom) {
  current().set_status(0);
  DancerInfo& first = *reply.mutable_dancerinfos(0);
  first.set_enableconditions("主公达到10级|通关虎牢关|拥有军团|花费100元宝");
  for (int i = 1; i <= 7; ++i) first.add_talentattributes("才艺" + std::to_string(i));
  open();
  EXPECT_TRUE(find("花费100元宝"));
  const Node *above = find("才艺4"), *last = find("才艺7");
  ASSERT_TRUE(above && last);
  EXPECT_GE(above->getPosition().y - last->getPosition().y, 16);
}

TEST_F(DancersTest, CostumesAreFetchedBeforeSheWearsThem) {
  settings::setText("IMAGE_HOST_BASE_URL", "none");  // so it can only be reported
  current().set_clothes("WJ_ren_02a.png|new.png");
  open();
  EXPECT_EQ(driver->faults(), std::vector<std::string>{"missing: wuji/new.png"});
}

// The page reads the state of the dance from WujiLogic at each wyWuji(), and a second call
// replaces the buttons of the first.
TEST_F(DancersTest, APageCanGoStraightToTheDance) {
  auto* page = make<WujiLayer>(Dancer{current()}, nullptr);
  scene->addChild(page);
  page->wyWuji();
  EXPECT_TRUE(find("开始"));
  dance().set_wieldstatus(0);
  WujiLogic::getInstance()->initDaceInfo(reply);
  page->wyWuji();
  EXPECT_TRUE(find("结束"));
  EXPECT_FALSE(find("开始"));
}

// The first answer says 0 seconds again, the second has no dancers. If either led to a new
// request, the screen would ask without end.
TEST_F(DancersTest, AMoodThatHasRunOutIsAskedForOnce) {
  current().set_dancermoodnums(6);
  for (const bool isLeftOut : {false, true}) {  // of the answer
    current().set_remaintime(isLeftOut ? 2 : 0);
    open();
    pass(2.2f);
    if (isLeftOut) reply.clear_dancerinfos();
    EXPECT_FALSE(answer(cmd::refreshDancers).has_dancerid());
    pass(3);
    EXPECT_EQ(requests.count(), 0u);
    EXPECT_FALSE(find("00:00:00"));
  }
}

// He hasn't asked for it.
TEST_F(DancersTest, AMoodThatHasRunOutAndIsRefusedIsNotTold) {
  current().set_dancermoodnums(6);
  current().set_remaintime(2);
  open();
  pass(2.2f);
  requests.take(cmd::refreshDancers);
  requests.answer(0, "稍后再试");
  EXPECT_FALSE(find("稍后再试"));
  EXPECT_FALSE(find("00:00:00"));
}

// 3725 seconds are 01:02:05. An empty list mustn't be read as no time left, and the countdown runs
// on during the dance.
TEST_F(DancersTest, AReplyWithoutDancersLeavesTheCountdownRunning) {
  current().set_dancermoodnums(6);
  current().set_remaintime(3725);
  open();
  EXPECT_TRUE(find("01:02:05"));
  pass(5);
  press("起舞");
  reply.clear_dancerinfos();
  answer(cmd::startPractice);
  press("结束");
  answer(cmd::finishPractice);
  press("返回");
  EXPECT_TRUE(find("01:02:00"));
}

TEST_F(DancersTest, WhatHeCannotPayIsNotSent) {
  const struct {
    int money;
    const char* why;
  } prices[] = {{coinGold, "元宝不足，请及时充值。"}, {coinSilver, "银币不足，请及时充值。"}};
  Player::getInstance()->setCoinCount(100);
  for (const auto& [money, why] : prices) {
    current().set_flirtmoneytype(money);
    current().set_flirtmoneyvalue(101);
    open();
    press("赏赐");
    press("赏赐");
    EXPECT_TRUE(isRefused(why)) << why;
  }

  dance().set_wieldstatus(0);
  dance().set_needgold(101);
  dance().set_diamondgoldvalue(101);
  open();
  press("赠送");
  EXPECT_TRUE(isRefused("请您到集市购买鲜花或充值元宝。"));
  dance().set_needgold(0);  // diamonds have a price of their own
  open();
  tap(65, 107);
  step();
  press("赠送");
  EXPECT_TRUE(isRefused("请您到集市充值。"));
}

// The dance ran before the opening, so only the first reply holds the values to compare with.
// Force rises from 10 to 11 and intelligence stays at 20, hence one mark.
TEST_F(DancersTest, ANewLevelMarksWhatHasRisenAlsoInADanceThatWasFoundRunning) {
  current().set_level(1);
  current().set_force(10);
  current().set_intelligence(20);
  dance().set_wieldstatus(0);
  open();
  press("结束");
  current().set_level(2);
  current().set_force(11);
  dance().set_wieldstatus(1);
  answer(cmd::finishPractice);
  pass(1.8f);
  EXPECT_FALSE(find("等级:2"));
  pass(0.5f);
  EXPECT_TRUE(find("等级:2"));
  EXPECT_EQ(driver->findAll("wuji/WJ_UI_obj_05a.png").size(), 1u);
}

// 107 is touched twice because touching the chosen tab again must not switch it.
TEST_F(DancersTest, TheGiftIsTheOneWhoseTabIsTouched) {
  dance().set_wieldstatus(0);
  open();
  constexpr struct {
    float y;
    const char* shown;
  } taps[] = {{153, "送花成功:"}, {107, " 送钻经验:"}, {107, " 送钻经验:"}, {153, "送花成功:"}};
  for (const auto& [y, shown] : taps) {
    tap(65, y);
    step();
    EXPECT_TRUE(find(shown)) << y;
  }
  dance().set_sendtype(1);  // flowers are given
  open();
  tap(65, 107);
  EXPECT_TRUE(isRefused("您只能选择一种礼品赠送"));
  tap(65, 153);
  EXPECT_FALSE(isRefused("您只能选择一种礼品赠送"));
}

// Costume 99 of 2 falls back to the first image.
TEST_F(DancersTest, AbsurdNumbersAreBounded) {
  current().set_clothesno(99);
  current().set_nowscore(INT_MAX);
  current().set_dancermoodnums(INT_MIN);
  current().set_feelingmaxlimit(INT_MAX);
  current().set_remaintime(INT64_MAX);
  for (int i = 0; i < 500; ++i) current().add_talentattributes("善舞");
  open();
  EXPECT_TRUE(find("wuji/WJ_ren_02a.png"));
  EXPECT_FALSE(find("wuji/WJ_UI_obj_04a.png"));
  EXPECT_EQ(driver->faults(), std::vector<std::string>());
}

// The screen goes while its request waits. The answer must still book the gold and publish once,
// but put nothing back on the stage.
TEST_F(DancersTest, TheTeamHearsOfEveryChangeAlsoAfterTheScreenHasGone) {
  int changes = 0;
  EventHub::getInstance()->addObserver(
      scene, [&] { ++changes; }, "WUJI_INFO_UPDATA");
  open();
  EXPECT_EQ(changes, 0);
  press("起舞");
  removeCurrentScreen();
  EXPECT_TRUE(WujiLogic::getInstance()->getDancers().empty());
  reply.mutable_simpleplayervalue()->set_gold(7);
  answer(cmd::startPractice);
  EXPECT_EQ(changes, 1);
  EXPECT_EQ(Player::getInstance()->getGoldCount(), 7);
  EXPECT_EQ(g_gameMidBg->getChildrenCount(), 0);
}

}  // namespace
