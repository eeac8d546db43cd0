// The data hub: the ways between the screens, awards, payments, the barracks and the chat strip.
#include "Hub.h"
#include "message/ChatLogic.h"
#include "net/NetServerNotice.h"
#include "protos/Card.pb.h"
#include "protos/Item.pb.h"
#include "protos/ProtocolPacket.pb.h"
#include "protos/Rank.pb.h"
#include "shop/ShopLogic.h"
#include "team/BtmButtons.h"
#include "team/TeamLogic.h"

using testing::HasSubstr;

namespace {

// These tests drive the hub through its public calls, pushes and taps, then check the screens, the
// player's values and the requests that result. Most start from the loaded player, and some change
// the load message first to reach a limit or a locked feature. Replies are played by hand, so a
// test can also refuse, lose or delay them. The helpers build calendars, deliver payment pushes
// and cut the log into sections.
class HubTest : public Hub {
 protected:
  // What was asked of the features since the last call.
  std::string asked() {
    // The log is read before the new mark is written, so the result starts at the mark of the
    // previous call. The first call finds no mark and returns the whole log.
    const std::string log = recentLog();
    const size_t mark = log.rfind("mark");
    engine::log("mark");
    return mark == std::string::npos ? log : log.substr(mark);
  }
  // Each month claims 31 days but has entries for days 1 to 3 only, all with the default status 0.
  SignMsg calendar(std::initializer_list<std::pair<int, int>> months) {
    SignMsg message;
    for (const auto& [year, month] : months) {
      SignInfoByMonth& page = *message.add_monthsigninfo();
      page.set_year(year);
      page.set_month(month);
      page.set_day(31);
      for (int day = 1; day <= 3; ++day) page.add_signinfolist()->set_days(day);
    }
    return message;
  }
  // Packs the push as bytes inside a notice and hands it to the notice receiver, so the decoding
  // is tested too. The partial form of serializing doesn't insist on required fields, which lets a
  // test set just the ones it needs.
  void charge(const ServerNoticeResponse& push) {
    ServerNotice notice;
    notice.set_command(push::charged);
    notice.set_data(push.SerializePartialAsString());
    NetServerNotice::getInstance()->onRecvNotice(notice);
  }
};

// ---- Ways

TEST_F(HubTest, TheCityWaitsForTheTeamsAndAsksOnce) {
  // Without teams the hub asks for them first and makes the city only when the reply is in. An
  // empty reply must count as an answer, or the hub would go on asking.
  load.clear_teams();
  hub()->initializeAllData(load);
  hub()->goToMainLayer();
  EXPECT_FALSE(hub()->getCurMainLayer());
  EXPECT_TRUE(g_btmButton->isVisible());
  requests.take(cmd::allTeams);
  requests.answer(TeamResponse());  // still none
  EXPECT_TRUE(hub()->getCurMainLayer());
  EXPECT_EQ(requests.count(), 0u);
}

TEST_F(HubTest, TheFirstCityOpensBeneathItsAwardAlsoWithoutTeams) {
  load.clear_teams();
  hub()->initializeAllData(load);
  // One round has the server refuse and the other has the request lost; both must still end in the
  // city. The teams stay missing between the rounds, so the second round asks again.
  for (const bool isLost : {false, true}) {
    SCOPED_TRACE(isLost);
    hub()->goToFirstMainLayer();
    EXPECT_FALSE(find("继续登录有更好奖品"));
    requests.take(cmd::allTeams);
    isLost ? requests.lose() : requests.answer(0, "忙");
    pass(3);
    ASSERT_TRUE(hub()->getCurMainLayer());
    EXPECT_FALSE(g_btmButton->isVisible());
    while (requests.count() > 0) requests.lose();  // polls
    tap(90, 555);                                  // the calendar's button
    // The button lies beneath the award, so the tap must not reach it.
    EXPECT_FALSE(requests.isNext(cmd::signCalendar));
    tap("领取");
    requests.lose();
    // The next round has to start without a city.
    removeCurrentScreen();
    step();
  }
}

TEST_F(HubTest, TheCityIsMadeOnceAndAnewAfterAnotherScreen) {
  enter();
  MainLayer* city = hub()->getCurMainLayer();
  hub()->initCurrentMainLayer();
  // The second call must keep the existing city: same pointer, and one child on the stage.
  EXPECT_EQ(hub()->getCurMainLayer(), city);
  EXPECT_EQ(g_gameMidBg->getChildrenCount(), 1);
  removeCurrentScreen();
  EXPECT_FALSE(hub()->getCurMainLayer());
  hub()->goToMainLayer();
  EXPECT_TRUE(hub()->getCurMainLayer());
  EXPECT_EQ(g_btmButton->getSelectIdx(), 0);
}

TEST_F(HubTest, FeaturesByNumber) {
  enter();
  // Throws away what was logged while entering, so the first feature is judged by its own lines.
  asked();
  for (int feature = 0; feature < 14; ++feature) {
    if (feature == 9) continue;  // asks the server
    while (requests.count() > 0) requests.lose();
    // Older requests have been lost by now, so isNext below sees only what this feature asks for.
    hub()->gotoById(feature);
    if (feature == 1) {
      EXPECT_TRUE(find("切换阵型"));
    }
    if (feature == 2) requests.take(cmd::listCases);
    if (feature == 5) EXPECT_TRUE(requests.isNext(cmd::treasures));
    // Features 4 and 7 both lead to the daily games; for the other numbers this request would be
    // wrong.
    EXPECT_EQ(requests.isNext(cmd::dailyGames), feature == 4 || feature == 7) << feature;
    EXPECT_EQ(requests.isNext(cmd::chips), feature == 12) << feature;
    EXPECT_EQ(requests.isNext(cmd::warOpponents), feature == 6) << feature;
    EXPECT_EQ(requests.isNext(cmd::arena), feature == 10) << feature;
    if (feature == 8) {
      EXPECT_TRUE(find("达到14级解锁,目前12级"));
    }
    if (feature == 11) {
      EXPECT_TRUE(find("Shop/NZX_bg_01.png"));
    }
    EXPECT_EQ(asked().find("not built"), std::string::npos) << feature;
  }
  // A number outside the range has no expectation of its own: the call just has to return.
  hub()->gotoById(-1);
}

TEST_F(HubTest, LevelsThatOpenFeatures) {
  // Level 10 is one short and gets the notice without a request; level 11 gets the request without
  // the notice.
  for (const auto& [level, isOpen] : {std::pair(10, false), {11, true}}) {
    load.mutable_playervalue()->set_level(level);
    enter();
    hub()->goToRank();
    EXPECT_EQ(find("达到11级开启") == nullptr, isOpen);
    EXPECT_EQ(requests.count(), isOpen ? 1u : 0u);
    pass(3);
  }
  requests.take(cmd::ladder);
}

TEST_F(HubTest, ALockedPageLeavesTheLightWithTheOpenOne) {
  enter();
  selectBottomButton(1);
  tap("SH_ZJ_button_02a.png");
  EXPECT_TRUE(find("达到14级解锁,目前12级"));
  // The tap on the locked page has shown its notice, but the selection must stay on page 1, which
  // is still open.
  EXPECT_EQ(g_btmButton->getSelectIdx(), 1);
}

TEST_F(HubTest, TheReportOfTheFirstStepNeverBarsTheWay) {
  enter();
  settings::setBool("ISRECORDUSERACTION1", true);
  constexpr int lost = -1;
  // The success comes last because it alone clears the first flag and sets the second; after it
  // the loop could not get another report.
  for (const int state : {0, lost, 1}) {
    hub()->btmAction(1, nullptr);
    EXPECT_EQ(requests.take(cmd::reportAction).actiontype(), 1);
    // The campaign isn't requested until the report is settled, but then it follows whether the
    // report was refused, lost or accepted.
    EXPECT_EQ(requests.count(), 1u);
    state == lost ? requests.lose() : requests.answer(state, "");
    requests.take(cmd::listCases);  // the campaign
    requests.answer(0, "");
    EXPECT_EQ(settings::getBool("ISRECORDUSERACTION1"), state != 1);
    EXPECT_EQ(settings::getBool("ISRECORDUSERACTION2"), state == 1);
  }
  // With the first flag cleared there is no report any more, and the campaign is asked for
  // directly.
  hub()->btmAction(1, nullptr);
  requests.take(cmd::listCases);
}

// ---- The first screens

TEST_F(HubTest, TheDailyAwardWaitsForTheTutorial) {
  load.mutable_playervalue()->set_newplayerstep(5);
  enter();
  // At tutorial step 5 this call shows nothing, while the second one below opens the award all the
  // same.
  hub()->initLoginAwardView();
  EXPECT_FALSE(find("领取"));
  hub()->initLoginAwardViewIfBlockByQuest();
  EXPECT_TRUE(find("领取"));
  EXPECT_FALSE(g_btmButton->isVisible());
}

TEST_F(HubTest, ALoginAwardCountsItemsOnly) {
  enter();
  LoginAwardInfo days;
  days.add_awardlist()->set_getawardcontent("8-0-1");
  hub()->setAwardInfo(days);
  hub()->gotoGetLoginAward(nullptr);
  UserResponse reply;
  // Of the two parts, only the item is added by the game: two of 1007 go into the bag. The gold is
  // set to the 150 of the reply; adding the 50 on top would give 200.
  reply.mutable_loginawardinfo()->set_getawardcontent("9-0-50|6-1007-2");
  reply.mutable_simpleplayervalue()->set_gold(150);
  requests.take(cmd::loginAward);
  requests.answer(reply);
  EXPECT_EQ(player()->getGoldCount(), 150);
  EXPECT_EQ(ShopLogic::getInstance()->getBagItemCountById(1007), 2);
  EXPECT_TRUE(find("获得奖励"));
  EXPECT_EQ(hub()->getLoginAwardSize(), 1);
  AwardList day;
  // The list has one day, so -1 and 1 lie just outside it on either side.
  for (const int outside : {-1, 1}) EXPECT_FALSE(hub()->getLoginAwardItem(outside, &day));
}

TEST_F(HubTest, ARefusedNameIsAskedForAgain) {
  load.mutable_playervalue()->clear_nickname();
  hub()->initializeAllData(load);
  hub()->initSetNickNameLayer();
  // A second call while the layer is open must not stack another one on it.
  hub()->initSetNickNameLayer();
  EXPECT_EQ(g_gameMidBg->getChildrenCount(), 1);
  // Sends the same name each time, so the result code alone decides whether it is accepted.
  const auto answer = [&](int result) {
    hub()->setNickNameRequest("曹孟德", 1003);
    EXPECT_EQ(requests.take(cmd::chooseNickname).nickname(), "曹孟德");
    UserResponse reply;
    reply.set_result(result);
    requests.answer(reply);
  };
  pass(1);
  answer(2);
  answer(3);
  // Results 2 and 3 both leave the name empty, and the next request still goes out.
  EXPECT_EQ(player()->getNickname(), "");
  removeCurrentScreen();  // the answer comes late
  step();
  answer(1);
  EXPECT_EQ(player()->getNickname(), "曹孟德");
  // An accepted name makes the hub fetch the player's numbers again, which brings the card count
  // of 1.
  requests.take(cmd::playerInfo);
  UserResponse numbers;
  numbers.mutable_playervalue()->set_allcardcount(1);
  requests.answer(numbers);
  EXPECT_EQ(player()->getCardCount(), 1) << "his first general";
}

// ---- The calendar

TEST_F(HubTest, TheCalendarOpensAtTheCurrentMonth) {
  *hub()->getSignInfo() = calendar({{2024, 2}, {2024, 3}, {2024, 4}});
  // Month ids start at 1: the clock says March 2024, the second page.
  EXPECT_EQ(hub()->getSignInfoCurMonthId(), 2);
  EXPECT_EQ(hub()->getSignInfoByMonth(1)->month(), 2);
  // An id outside 1 to 3 gives the last page, here April.
  for (const int outside : {0, -3, 4}) EXPECT_EQ(hub()->getSignInfoByMonth(outside)->month(), 4);
  *hub()->getSignInfo() = calendar({{2023, 3}, {2024, 2}});
  // March 2023 shares the month with today but not the year, so no page matches; comparing months
  // alone would give 1.
  EXPECT_EQ(hub()->getSignInfoCurMonthId(), 2);  // the last
  hub()->getSignInfo()->Clear();
  // An empty calendar has id 0 and no page, so callers must expect a null pointer.
  EXPECT_EQ(hub()->getSignInfoCurMonthId(), 0);
  EXPECT_FALSE(hub()->getSignInfoByMonth(1));
}

TEST_F(HubTest, ALaterSignChangesItsDay) {
  enter();
  hub()->goToSign();
  requests.take(cmd::signCalendar);
  UserResponse reply;
  *reply.mutable_signmsg() = calendar({{2024, 2}, {2024, 3}});
  requests.answer(reply);
  EXPECT_EQ(player()->getDoSign(), 1);
  EXPECT_FALSE(g_btmButton->isVisible());

  hub()->AfterSignRequest();
  requests.take(cmd::signMissedDay);
  UserResponse change;
  // The reply carries only the changed day, not a whole calendar, so it must be merged into the
  // one the hub holds.
  SignInfoByMonth& month = *change.mutable_signmsg()->mutable_modifysigninfo();
  month.set_year(2024);
  month.set_month(3);
  SignInfo& day = *month.add_signinfolist();
  day.set_days(2);
  day.set_status(3);
  change.mutable_signmsg()->set_signgold(20);
  change.mutable_simpleplayervalue()->set_gold(80);
  requests.answer(change);
  EXPECT_EQ(player()->getGoldCount(), 80);
  const SignMsg& now = *hub()->getSignInfo();
  EXPECT_EQ(now.signgold(), 20);
  // Replacing the calendar would leave one month here. Day 2 sits at index 1, and the same day in
  // February must keep its status 0.
  ASSERT_EQ(now.monthsigninfo_size(), 2);
  EXPECT_EQ(now.monthsigninfo(1).signinfolist(1).status(), 3);
  EXPECT_EQ(now.monthsigninfo(0).signinfolist(1).status(), 0);
}

TEST_F(HubTest, ASecondCalendarReplacesTheFirst) {
  enter();
  hub()->signInfoResponse(calendar({{2024, 3}}));
  step();
  hub()->signInfoResponse(calendar({{2024, 3}}));
  step();
  EXPECT_EQ(g_gameMidBg->getChildrenCount(), 2);  // it and the city
  hub()->getSignRewardResponse(UserResponse());   // reaches the one that is open
  step();
}

// ---- Payments

TEST_F(HubTest, APaymentIsShownStepByStep) {
  enter();
  ServerNoticeResponse push;
  *push.mutable_playervalue() = load.playervalue();
  push.mutable_playervalue()->set_gold(6100);
  push.mutable_playervalue()->set_viplv(4);
  push.set_gotowhere(1);
  push.set_remindtext("充值成功");
  charge(push);
  ServerNoticeResponse second;  // doesn't disturb the first
  second.set_remindtext("再次充值");
  // The values change at once, before the first box is up.
  EXPECT_EQ(player()->getGoldCount(), 6100);
  pass(0.2f);
  charge(second);
  pass(0.2f);
  EXPECT_FALSE(find("充值成功"));
  // The checks fall 0.6, 0.9 and 1.9 s after the first push. At the last one the second push is
  // 1.7 s old, yet its text and the VIP box still wait for the tap.
  for (const float later : {0.2f, 0.3f, 1.f}) {
    pass(later);
    EXPECT_TRUE(find("充值成功"));
    EXPECT_FALSE(find("再次充值"));
    EXPECT_FALSE(find("恭喜您升到VIP4")) << "one box would look out behind the other";
  }
  tap("确定");
  pass(0.1f);
  EXPECT_TRUE(find("再次充值"));
  tap("确定");
  pass(0.5f);
  EXPECT_TRUE(find("恭喜您升到VIP4"));
  EXPECT_FALSE(find("恭喜您获得首充大礼"));  // one after the other
  // Closing the VIP box is what lets the first payment's gift box follow.
  hub()->closeTipVipView();
  step(2);
  EXPECT_TRUE(find("恭喜您获得首充大礼"));
}

TEST_F(HubTest, AVipLevelBeyondTheTableHasNoGiftPacksOfItsOwn) {
  enter();
  ServerNoticeResponse push;
  *push.mutable_playervalue() = load.playervalue();
  // This is the largest 32-bit int, so looking for the next level by adding one would overflow.
  push.mutable_playervalue()->set_viplv(2147483647);
  charge(push);
  pass(0.6f);
  EXPECT_TRUE(find("恭喜您升到VIP2147483647"));
}

TEST_F(HubTest, TheFreeVipLevelIsTakenAndGivenBack) {
  enter();
  player()->setTmpVipStataus(2);
  hub()->pushEvent("TMP_VIP_START");
  step(2);
  EXPECT_TRUE(find("VIP特权免费赠送"));
  hub()->getFreeVip();
  requests.take(cmd::temporaryVipOn);
  UserResponse reply;
  *reply.mutable_playervalue() = load.playervalue();
  reply.mutable_playervalue()->set_viplv(3);
  reply.mutable_playervalue()->set_tmpvipstatus(3);
  // The free level ends 5 s after the fixed clock. The end event is ignored at today and accepted
  // at today + 6, so the clock decides and not the event.
  reply.mutable_playervalue()->set_tmpvipendtime(today + 5);
  requests.answer(reply);
  EXPECT_EQ(player()->getVipLevel(), 3);

  hub()->pushEvent("TMP_VIP_END");
  step(2);
  EXPECT_FALSE(find("VIP特权"));  // too early
  GlobalTime::getInstance()->checkTime(today + 6);
  hub()->pushEvent("TMP_VIP_END");
  step(2);
  EXPECT_TRUE(find("VIP特权到期"));
  hub()->gotoPayView();
  // Going to the payment closes the notice of the expired level and gives that level back first.
  EXPECT_FALSE(find("VIP特权到期"));
  requests.take(cmd::temporaryVipOff);  // before the payment
  requests.answer(2, "");               // says nothing of the player
  // The reply holds no player values; taking them over as they are would set the gold to 0.
  EXPECT_EQ(player()->getGoldCount(), 100);
}

// ---- The barracks

TEST_F(HubTest, RoomForCards) {
  struct Case {
    int gold, extended;
    const char* outcome;
  };
  // An extension costs 50 gold and there may be 20 more places.
  for (const auto& [gold, extended, outcome] :
       {Case{50, 5, ""}, {49, 5, "您的元宝不够了"}, {500, 20, "军营已经扩充到当前等级的最大值"}}) {
    SCOPED_TRACE(gold);
    load.mutable_playervalue()->set_gold(gold);
    load.mutable_playervalue()->set_extpackagecount(extended);
    load.mutable_playervalue()->set_allcardcount(55);
    hub()->initializeAllData(load);
    hub()->initConfirmBuyArmy();
    // The level gives 62 places, so the first case shows 55/67.
    EXPECT_TRUE(find("55/" + std::to_string(62 + extended)));
    tap("升级");
    if (*outcome) {
      EXPECT_TRUE(find(outcome));
      EXPECT_EQ(requests.count(), 0u);
    } else {
      requests.take(cmd::buyAndUseItem);
      requests.answer(1, "");
      // The reply names no gold, so the game takes off the price itself: 50 - 50 = 0. The
      // extension adds five places: 62 + 5 + 5 = 72.
      EXPECT_EQ(player()->getGoldCount(), 0);
      EXPECT_TRUE(find("军营容量增加为72"));
    }
    removeCurrentScreen();
    step();
  }
}

TEST_F(HubTest, ANewLevelIsTold) {
  hub()->initializeAllData(load);
  // Two copies let the test compare a state with itself first, which must open nothing, and then
  // with a higher level.
  Player before = *player(), now = *player();
  hub()->playerValueUpdate(before, now);
  EXPECT_EQ(g_gameMidBg->getChildrenCount(), 0);
  now.setLevel(15);  // opens a position
  hub()->playerValueUpdate(before, now);
  EXPECT_EQ(g_gameMidBg->getChildrenCount(), 1);
  EXPECT_FALSE(g_btmButton->isVisible());
  removeCurrentScreen();
  EXPECT_TRUE(g_btmButton->isVisible());
}

// ---- The chat strip

TEST_F(HubTest, ChatLinesAppearOnceAndNeverTheOwn) {
  UserResponse login;
  // The player's own id is 7; chat lines from that id must not reach the strip.
  login.set_id(7);
  hub()->initializeAllData(load);
  hub()->initPlayerStates(login);
  hub()->initCurrentMainLayer();
  Msg line;
  line.set_msgid(12);
  line.set_userid(8);
  line.set_nickname("马超");
  line.set_content("谁来比武？");
  // Makes line the latest chat message, asks the strip to update and waits until it has had time
  // to appear.
  const auto tell = [&](int showSystem) {
    ChatLogic::getInstance()->setChatLastMsg(line);
    hub()->updateChatOrSysMsgPos(showSystem, 1);
    pass(0.6f);
  };
  tell(0);
  EXPECT_TRUE(find("马超: 谁来比武？......"));
  pass(10);
  EXPECT_FALSE(find("马超"));
  hub()->goToMainLayer();
  EXPECT_FALSE(find("马超"));  // its time is over
  tell(0);
  EXPECT_FALSE(find("马超"));  // seen already
  // A new message id rules out that the line is held back as already seen; only the sender's id 7
  // remains as the reason.
  line.set_msgid(13);
  line.set_userid(7);
  tell(0);
  EXPECT_FALSE(find("马超"));  // his own

  Msg notice;
  notice.set_msgid(1);
  notice.set_content("服务器即将维护");
  ChatLogic::getInstance()->setChatSysMsg(notice);
  // The line now comes from another player, yet with showSystem 1 the notice has to appear.
  line.set_userid(8);
  tell(1);
  EXPECT_TRUE(find("服务器即将维护"));
  hub()->goToMainLayer();  // the strip comes along
  EXPECT_TRUE(find("服务器即将维护"));
  tap("服务器即将维护");
  EXPECT_FALSE(find("服务器即将维护"));
  EXPECT_TRUE(find("发送"));  // the chat
  // The tap has used up the notice, so changing the screen must not bring it back.
  hub()->goToMainLayer();
  EXPECT_FALSE(find("服务器即将维护"));
}

TEST_F(HubTest, LongAndDamagedChatLinesAreCutBetweenCharacters) {
  enter();
  std::string longLine;
  // The character takes three bytes in UTF-8, so this line has 300 bytes, as many as the line of
  // 300 narrow letters below.
  for (int i = 0; i < 100; ++i) longLine += "汉";
  // The four-byte emoji shifts the three-byte characters behind it, so a cut at a fixed byte count
  // that fits the first line would split one here. The last two texts end within a character: one
  // byte of three, then two of three.
  for (const std::string& text :
       {longLine, std::string(300, 'i'), "😀" + longLine, std::string("汉\xE6"), std::string("\xE6\xB1")}) {
    hub()->initTipChatMsgView(text);
    pass(0.6f);
    const Node* label = find("......");
    ASSERT_TRUE(label);
    EXPECT_LT(label->getContentSize().width, 400);
    EXPECT_LT(label->describe().size(), 200u);
  }
}

TEST_F(HubTest, TheGamesStepsAreReported) {
  hub()->recordUserGameStepRequest(-5, "");
  const UserRequest report = requests.take(cmd::reportPlayStep);
  // A negative type is sent as 0, and an empty value is left out of the message altogether.
  EXPECT_EQ(report.recordtype(), 0);
  EXPECT_EQ(report.screensize(), "800*480");
  EXPECT_FALSE(report.has_othervalues());
}

}  // namespace
