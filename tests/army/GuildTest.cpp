// The guild's model, the way in, the directory and the hall: what they send, and what replies may and may not change.
#include "app/GlobalTime.h"
#include "army/ArmyCommonView.h"
#include "army/ArmyScreen.h"
#include "GuildStage.h"
#include "net/NetServerNotice.h"
#include "protos/ProtocolPacket.pb.h"
#include "ui/UnaskedPopUp.h"

namespace {

// --- The model

TEST_F(GuildTest, FoundingMeetsItsObstaclesInOrder) {
  using enum ArmyLogic::Obstacle;
  // From row to row one more condition is met, and the failing value lies just below its limit:
  // level 24 of 25, gold 199 of 200, silver 19999 of 20000. That fixes the order in which
  // obstacles are reported. For the badge, -1 means none chosen and 1 lies past a list of one.
  const struct {
    int level, gold, silver, badge;
    ArmyLogic::Obstacle obstacle;
  } cases[] = {{24, 0, 0, -1, level},       {25, 199, 0, -1, gold},     {25, 200, 19999, -1, silver},
               {25, 200, 20000, -1, badge}, {25, 200, 20000, 1, badge}, {25, 200, 20000, 0, none}};
  logic()->createCondition.emplace().set_level(25);
  logic()->createCondition->set_ingot(200);
  logic()->createCondition->set_silver(20000);
  logic()->badgeList.resize(1);
  for (const auto& row : cases) {
    Player::getInstance()->setLevel(row.level);
    Player::getInstance()->setGoldCount(row.gold);
    Player::getInstance()->setCoinCount(row.silver);
    logic()->curBadgeIdx = row.badge;
    EXPECT_EQ(logic()->getCanNotCreateReason(), row.obstacle) << &row - cases;
  }
}

TEST_F(GuildTest, OnlyPlainNumbersBecomePay) {
  // 16777215 is the largest number taken, and one more is refused. 4294967297 is 2^32 + 1, which
  // would pass as 1 if it were cut to 32 bits before the check. Refused text leaves the old pay of
  // 7.
  const std::pair<const char*, int> cases[] = {
      {"050", 50}, {"0", 0},  {"16777215", 16777215}, {"16777216", 7}, {"", 7}, {"-5", 7}, {"+5", 7},
      {"1a", 7},   {" 1", 7}, {"4294967297", 7}};
  for (const auto& [typed, pay] : cases) {
    // Three members at 7 are set anew for each text, so a refused one gives 3 * 7 = 21 and "050"
    // gives 150.
    setFees({{3, 7}});
    logic()->setArmyFee(0, typed);
    // There is one row, so index 1 must change nothing and must not write past the end.
    logic()->setArmyFee(1, "9");  // nobody's
    EXPECT_EQ(logic()->getArmyFeeWillSend(), 3 * pay) << typed;
  }
}

TEST_F(GuildTest, TheWaitForPayFollowsTheServersClock) {
  GlobalTime::getInstance()->checkTime(1700000000);
  // The wait is kept as a moment, not as a count that runs down: it ends at 1700000000 + 7200 =
  // 1700007200. At 1700003475 that leaves 3725, and at 1700009000, 1800 too late, the result is 0
  // and not negative.
  logic()->setArmyFeeColdTicks(7200);
  GlobalTime::getInstance()->checkTime(1700003475);
  EXPECT_EQ(logic()->getArmyFeeColdTicks(), 3725);
  GlobalTime::getInstance()->checkTime(1700009000);
  EXPECT_EQ(logic()->getArmyFeeColdTicks(), 0);
}

TEST_F(GuildTest, TheFiguresFollowTheOwnGuildButNotAnother) {
  logic()->initMyArmyGroup(ownGuild());
  EXPECT_EQ(Player::getInstance()->getArmyLv(), 3);
  ArmyGroup other;
  other.mutable_armygroupproperty()->set_armyfundvalue(9999);
  g_gameMidBg->addChild(make<ArmyBgLayer>());
  place(g_gameMidBg, make<ArmyCommonView>(), {0, 0});
  // This view was given another guild, so it must go on showing 9999 while the one above it
  // follows the model.
  place(g_gameMidBg, make<ArmyCommonView>(other), {0, 200});
  // 800 + 25199 = 25999, which is shown in whole ten thousands as 2万.
  logic()->addArmyFundValue(25199);
  // Taking 26000 from 25999 would leave -1, so this change must have no effect and 2万 stays.
  logic()->addArmyFundValue(-26000);
  logic()->addArmyBuildValue(40);
  logic()->setArmyPeople(5, 20);
  // A maximum of 0 does not replace the known one: the count becomes 6 and the 20 remains.
  logic()->setArmyPeople(6, 0);
  step();
  for (const char* line : {"军费：2万", "军费：9999", "建设度：40", "人数：6/20", "领地：无"})
    EXPECT_TRUE(find(line)) << line;
  EXPECT_FALSE(find("军费：800"));
}

// --- The way in

TEST_F(GuildTest, AWarAlertOutlivesTheScreenThatItCameOver) {
  guild()->startArmyFightRequest();
  ServerNotice alert;
  alert.set_command(push::guildWarStarts);
  NetServerNotice::getInstance()->onRecvNotice(alert);
  // The alert does not appear at once, so it gets 1.2 seconds before the screen below it changes.
  pass(1.2f);
  enter(ownGuild());
  EXPECT_TRUE(find("聚义厅"));
  UnaskedPopUp task([] { return make<Node>(); });  // waits until he has read it
  task.offer();
  pass(1);
  EXPECT_FALSE(task.isUp());
  tap("确定");
  EXPECT_FALSE(find("告 急"));
}

TEST_F(GuildTest, NothingOfAFormerGuildIsLeft) {
  // The hall first leaves a commander, tabs and a guild behind. The second entry then answers with
  // a directory, which has no guild of his own, and that has to clear them all.
  enterHall({membersTab, postsTab});
  enter(directory({1}));
  EXPECT_TRUE(find("创建"));
  EXPECT_FALSE(logic()->myArmyGroup);
  EXPECT_FALSE(logic()->isArmyCommonder());
  EXPECT_TRUE(logic()->zwTabIds.empty());
}

TEST_F(GuildTest, RepliesOpenNothingOnceTheirScreenHasGone) {
  enter(ownGuild());
  // Both taps send a request, and neither is answered before the screen is removed. The replies
  // then come in the same order, and neither may put a screen back.
  tap("聚义厅");
  tap("天下军团");
  removeCurrentScreen();
  answer({});
  answer(directory({1}));
  EXPECT_EQ(g_gameMidBg->getChildrenCount(), 0u);
}

// --- The directory

TEST_F(GuildTest, AnApplicationGoesToTheGuildThatIsLookedAt) {
  enter(directory({ownId}));
  tap("申请");
  // The search goes out while the guild's page is still awaited. Its result replaces the directory
  // with guild 2, but the application must go to the guild whose page is open, not to the one that
  // now stands at its place in the list.
  tap("搜索");
  EXPECT_EQ(requests.take(cmd::viewGuild).armygroupid(), ownId);
  answer({});
  answer(directory({2}));
  tap("加入军团");
  tap("发送");
  const ArmyGroupRequest sent = requests.take(cmd::joinGuild);
  EXPECT_EQ(sent.armygroupid(), ownId);
  // The player typed nothing, so the text that the dialog suggests is sent.
  EXPECT_EQ(sent.joinmessage(), "贵军团声势浩大,\n我是慕名而来的,请收下我吧!");
}

TEST_F(GuildTest, ARefusedPageLeavesTheWayToMore) {
  ArmyGroupResponse first = directory({1, 2});
  first.set_hasmore(true);
  enter(first);
  tap("CardStrenglen/SH_UI_22.png");
  answer(failure());
  pass(3);
  tap("CardStrenglen/SH_UI_22.png");
  // The next page starts after the two guilds that are shown. The refused request has not moved
  // that position.
  EXPECT_EQ(requests.take(cmd::moreGuilds).startindex(), 2);
  // This page does not say that there are more, so the button for more has to go while the first
  // page stays.
  answer(directory({3}));
  EXPECT_TRUE(find("军团名称：第1") && find("军团名称：第3"));
  EXPECT_FALSE(find("CardStrenglen/SH_UI_22.png"));
}

TEST_F(GuildTest, FoundingCostsItsPriceOnlyWhenItSucceeds) {
  ArmyGroupResponse offer, badges;
  // The price is 1000 silver and 30 gold. From the 5000 and 100 that enter gives, success leaves
  // 4000 and 70.
  offer.mutable_createarmygroupcondition()->set_silver(1000);
  offer.mutable_createarmygroupcondition()->set_ingot(30);
  badges.add_badges()->set_id(memberId);
  enter(offer);
  tap("选徽章");
  answer(badges);
  tap("确定");
  // The name arrives the way the input field reports it, through the controller with the field's
  // number.
  guild()->notifyInputRst(static_cast<int>(ArmyInput::guildName), "义军");
  // The refusal comes first, so the second round also shows that name and badge survive it and
  // that nothing was paid for the failure.
  for (const bool succeeds : {false, true}) {
    pass(3);
    tap("创建");
    tap("确定");
    const ArmyGroupRequest sent = requests.take(cmd::createGuild);
    EXPECT_EQ(sent.badgeid(), memberId);
    EXPECT_EQ(sent.armygroupname(), "义军");
    answer(succeeds ? ArmyGroupResponse() : failure());
    EXPECT_EQ(Player::getInstance()->getGoldCount(), succeeds ? 70 : 100);
    EXPECT_EQ(Player::getInstance()->getCoinCount(), succeeds ? 4000 : 5000);
    // Success makes the client ask for the guild again, as he now has one. A refusal must not.
    EXPECT_EQ(requests.isNext(cmd::guild), succeeds);
  }
}

// --- The hall

TEST_F(GuildTest, ARefusalKeepsTheMembers) {
  enterHall({membersTab});
  guild()->toShowJytTabByIdx(0);
  // The tab is chosen by its index, 0, but the request names its id, 1.
  EXPECT_EQ(requests.take(cmd::guildMembers).ju_yi_hall_tabs_id(), 1);
  answer(failure());
  EXPECT_TRUE(find("不行"));
  // A refusal carries no members. Taking its empty list would lose the entry that the hall had
  // brought.
  EXPECT_EQ(logic()->myMemberList.size(), 1u);
}

TEST_F(GuildTest, DissolvingAndQuittingHaveAPageEach) {
  enterHall({dissolveTab, quitTab, 9});
  // The first tab's page is open at the beginning. Choosing the other tab must replace it, not add
  // to it.
  EXPECT_TRUE(find("解散军团"));
  tap("退出");
  EXPECT_TRUE(find("退出军团"));
  EXPECT_FALSE(find("解散军团"));
}

TEST_F(GuildTest, WhoQuitsLosesTheGuildsLevel) {
  enterHall({quitTab});
  // The refusal is tried first because a success takes the guild away, and with it the page on
  // which the second round depends.
  for (const bool succeeds : {false, true}) {
    tap("退出军团");
    pass(0.5f);
    tap("确定");
    EXPECT_EQ(requests.take(cmd::leaveGuild).armygroupid(), ownId);
    answer(succeeds ? ArmyGroupResponse() : failure());
    pass(5);
    EXPECT_EQ(logic()->myArmyGroup.has_value(), !succeeds);
    EXPECT_EQ(Player::getInstance()->getArmyLv(), succeeds ? 0 : 3) << "the army shop's limits go by it";
  }
}

TEST_F(GuildTest, OnlyAnApprovalIsAnnounced) {
  enterHall({postsTab});
  for (const PostOperation decision : {refuseApplicant, approveApplicant}) {
    logic()->applyMemberList.emplace_back().set_name("孙乾");
    tap(decision == approveApplicant ? "同意" : "拒绝");
    EXPECT_EQ(requests.take(cmd::answerApplication).postoperatetype(), decision);
    answer({});
    // Only the text tells the two decisions apart here. Both are followed by a fresh request for
    // the applications.
    EXPECT_EQ(find("孙乾成功加入军团") != nullptr, decision == approveApplicant);
    requests.take(cmd::guildApplications);
    answer({});
  }
}

TEST_F(GuildTest, ThePickerSendsWhatItWasOpenedFor) {
  // The column commands says whether the player is commander. Without that post he can appoint,
  // but an expulsion or a handover sends nothing even with a member chosen.
  const struct {
    PostOperation operation;
    const char* button;
    bool commands;
    int post;  // -1: nothing is sent
  } cases[] = {{appoint, "任命", false, 3}, {expel, "开除", false, -1},    {handOver, "禅让", false, -1},
               {expel, "开除", true, 0},    {revokePost, "免职", true, 0}, {handOver, "禅让", true, 6}};
  for (const auto& row : cases) {
    SCOPED_TRACE(&row - cases);
    enterHall({membersTab}, row.commands);
    // The picker is opened with post 3 in every row. Sent are 3 for an appointment, 0 for an
    // expulsion or a removal from a post, and 6 for a handover, so the operation decides and not
    // just the post that was passed.
    openPicker(row.operation, 3);
    tap(row.button);
    EXPECT_EQ(requests.count(), 0u) << "nobody is chosen yet";
    tap("糜竺");
    tap(row.button);
    // Checked with ASSERT, since take below needs a request to be there.
    ASSERT_EQ(requests.count(), row.post < 0 ? 0u : 1u);
    if (row.post < 0) continue;
    const ArmyGroupRequest sent = requests.take(cmd::changePost);
    EXPECT_EQ(sent.memberid(), memberId);
    EXPECT_EQ(sent.postoperatetype(), row.operation);
    EXPECT_EQ(sent.posttype(), row.post);
    requests.lose();
  }
}

TEST_F(GuildTest, ARefusedChangeOfPostLeadsBackToTheHall) {
  enterHall({membersTab});
  openPicker(expel, 0);
  guild()->toChangePost(expel, 0, memberId);
  answer(failure());
  EXPECT_TRUE(find("简雍") && find("不行"));
  EXPECT_FALSE(find("糜竺"));
  // The refusal may mean that the posts have changed in the meantime, so the hall asks for them
  // again instead of showing the picker's old list.
  EXPECT_TRUE(requests.isNext(cmd::guildPosts));
}

TEST_F(GuildTest, WhoIsNoMemberAnyMoreLosesItToo) {
  // With this code a refusal does more than the ordinary code 1, which keeps the members: the
  // guild is forgotten and its level becomes 0.
  constexpr int expelled = 100;
  enterHall({membersTab});
  guild()->toShowJytTabByIdx(0);
  answer(failure(expelled));
  EXPECT_FALSE(logic()->myArmyGroup);
  EXPECT_EQ(Player::getInstance()->getArmyLv(), 0);
}

TEST_F(GuildTest, PayMustFitTheFund) {
  // The second row of fees always costs 500 and the fund holds 800. 3 * 100 + 500 = 800 just fits,
  // 301 + 500 = 801 is one too many. 512 * 2^23 is 2^32, which would wrap to 0 in 32 bits and let
  // the sum pass as 500.
  const struct {
    int holders, pay;
    const char* said;
  } cases[] = {{3, 100, "您确定要分发800军费给所有成员吗?"}, {1, 301, "军费不够发了"}, {512, 1 << 23, "军费不够发了"}};
  logic()->initMyArmyGroup(ownGuild());
  for (const auto& row : cases) {
    removeCurrentScreen();
    setFees({{row.holders, row.pay}, {1, 500}});
    guild()->toPayFee();
    pass(0.5f);
    EXPECT_TRUE(find(row.said)) << row.pay;
  }
  removeCurrentScreen();
  // A post without pay is sent too, and it is the first row that is looked at below.
  setFees({{3, 0}, {1, 500}});
  guild()->toPayFee();
  pass(0.5f);
  tap("确定");
  const ArmyGroupAllotPay fee = requests.take(cmd::payGuildFees).armygroupallotpay(0);
  // The pay is 0 here, so its value could not show whether the field was set. The presence of the
  // fields is checked instead, and the post's name must be left out.
  EXPECT_TRUE(fee.has_posttype() && fee.has_armypay() && fee.has_nums() && !fee.has_postname());
}

}  // namespace
