// The guild war: what its model makes of replies, what the map sends, and how it learns that the war has ended.
#include "app/GlobalTime.h"
#include "army/GuildStage.h"
#include "army/war/ArmyFightModel.h"
#include "net/NetServerNotice.h"
#include "protos/ProtocolPacket.pb.h"

namespace {

// These do not fit into 32 bits either, so the tests also notice a city's or a seat's id that was
// cut short.
constexpr int64_t cityId = 8'000'000'001, seatId = 9'000'000'000;

// Builds the attacker's view of a war. The same seconds serve as the time left and as the time of
// ownership, so one argument controls whichever of them a panel shows.
ArmyGroupResponse warOf(std::initializer_list<std::pair<int, int>> positionsAndTypes, int64_t seconds = 3725) {
  ArmyGroupResponse reply;
  reply.set_fighttype(2);
  ArmyWarView& view = *reply.mutable_armywarview();
  view.set_id(cityId);
  view.set_manorname("许昌");
  view.set_timeremaining(seconds);
  view.mutable_income()->set_ownertime(seconds);
  for (const auto& [position, type] : positionsAndTypes) {
    Stronghold& seat = *view.add_strongholds();
    // The size already counts the seat that was just added, so the ids run from seatId + 1 in the
    // order of the list, whatever the positions are.
    seat.set_id(seatId + view.strongholds_size());
    seat.set_positionindex(position);
    seat.set_type(type);
  }
  return reply;
}

ArmyGroupResponse defenceOf(int64_t seconds = 3725) {
  ArmyGroupResponse reply = warOf({{0, 1}, {1, 0}}, seconds);
  reply.mutable_armywarview()->set_isdefend(true);
  // The second seat is held by member 5, the first by nobody. Of the two members below, one is
  // therefore busy and one can still be sent.
  reply.mutable_armywarview()->mutable_strongholds(1)->set_defendid(5);
  for (const auto& [id, name] : {std::pair(int64_t{5}, "简雍"), {memberId, "糜竺"}}) {
    MemberInfo& member = *reply.add_memberinfos();
    member.set_id(id);
    member.set_name(name);
  }
  return reply;
}

// The reply is taken by value, so the caller's war stays as it was and can be used again.
ArmyGroupResponse ending(ArmyGroupResponse reply, int result) {
  reply.set_fightresulttype(result);
  return reply;
}

class WarTest : public GuildTest {
 protected:
  void enterWar(const ArmyGroupResponse& reply) {
    GlobalTime::getInstance()->checkTime(1700000000);
    // The button shows that the city is open already. Entering again would expect requests that
    // are not sent, so a loop can come back here after 返回.
    if (!find("军团战")) enter(ownGuild());
    guild()->EnterOneInterior(ArmyBuilding::war);
    EXPECT_EQ(requests.take(cmd::guildWar).armygroupid(), ownId);
    requests.answer(reply);
    // Just one step, where the fixture's answer would let a second go by. The tests of the polls
    // count their time from here.
    step();
  }
  // A model of its own for the tests that need no screen. Those that use the map do not look at
  // it.
  ArmyFightModel model;
};

// --- The model

TEST_F(WarTest, SeatsTakeTheirStateFromTheSideThatLooks) {
  using enum SeatState;
  // Positions -1 and 12 lie outside the twelve seats and must be passed over. Position 4 is not
  // named and stays closed. Position 5 comes twice and the later entry wins, type 2 over type 1.
  // Type 5 is none of the usual ones: closed to the attacker, but manned for the defender.
  const ArmyGroupResponse reply = warOf({{0, 0}, {1, 1}, {2, 2}, {3, 5}, {-1, 0}, {12, 0}, {5, 1}, {5, 2}});
  const auto states = [&] {
    std::vector<SeatState> found;
    for (int i = 0; i < 6; ++i) found.push_back(model.strongPoint.seats[i].seatState);
    return found;
  };
  model.setFightData(reply);
  EXPECT_EQ(states(), (std::vector{open, open, captured, closed, closed, captured}));
  // The same reply read by the other side: type 1 is now a free seat, and types 0, 2 and 5 are
  // manned.
  model.setDefentData(reply);
  EXPECT_EQ(states(), (std::vector{manned, free, manned, manned, closed, manned}));

  // Replies without a war's view must leave the seats and the war's id as they were, or a bare
  // reply would wipe the map.
  model.setFightData({});
  model.setDefentData({});
  EXPECT_EQ(states(), (std::vector{manned, free, manned, manned, closed, manned}));
  EXPECT_EQ(model.strongPoint.warId, cityId);
}

TEST_F(WarTest, AGuildSignsUpOnceAndWithinTheCitysLevels) {
  ArmyGroupResponse reply;
  reply.add_manorinfos()->set_fightlevelmin(2);
  reply.mutable_manorinfos(0)->set_fightlevelmax(4);
  // A negative time means that no start is known, so the city gets no start at all instead of one
  // in the past.
  reply.mutable_manorinfos(0)->set_remainingtime(-1);
  model.setCityData(reply);
  EXPECT_FALSE(model.cities[0].warStartsAt);
  EXPECT_EQ(model.cities[0].titlePicPath, "");
  // Both limits belong to the range: 2 and 4 may sign up, 1 and 5 may not.
  for (const auto& [level, may] : {std::pair(1, false), {2, true}, {4, true}, {5, false}})
    EXPECT_EQ(model.canSignUp(model.cities[0], level), may) << level;

  // Another city is signed up for now. That closes the first one too, although level 3 fits it and
  // it is not marked itself.
  reply.add_manorinfos()->set_issignup(1);
  model.setCityData(reply);
  EXPECT_FALSE(model.canSignUp(model.cities[0], 3));
}

// --- The map

TEST_F(WarTest, TheEntryChoosesThePanel) {
  ArmyGroupResponse signedUp, strange = warOf({});
  signedUp.set_fighttype(1);
  strange.set_fighttype(3);
  // Only type 2 opens a map. No type, type 1 and the unknown 3 lead to the list of cities, the
  // last even though it carries a war. 3725 seconds are 1 hour, 2 minutes and 5 seconds. 90000
  // seconds are 25 hours, which must not start again at 24. The largest number must still give a
  // panel.
  const std::pair<ArmyGroupResponse, const char*> cases[] = {{{}, "城池列表"},
                                                             {signedUp, "城池列表"},
                                                             {strange, "城池列表"},
                                                             {warOf({}), "01:02:05"},
                                                             {warOf({}, INT64_MAX), "争夺战剩余时间"},
                                                             {defenceOf(90000), "城池拥有时间： 25:00:00"}};
  for (const auto& [reply, shown] : cases) {
    enterWar(reply);
    EXPECT_TRUE(find(shown)) << shown;
    EXPECT_FALSE(find("聚义厅"));
    tap("返回");
  }
}

TEST_F(WarTest, NoMapOpensOnceTheCityIsLeft) {
  enter(ownGuild());
  guild()->EnterOneInterior(ArmyBuilding::war);
  // The war's reply is still under way when the city goes, so it finds no screen to open the map
  // on.
  removeCurrentScreen();
  answer(warOf({}));
  EXPECT_FALSE(find("争夺战剩余时间"));
}

TEST_F(WarTest, AnInspirationIsPaidAlsoWhenTheMapHasClosed) {
  enterWar(warOf({}));
  tap("Army/JTZ_ui_ban_05.png");
  tap("确定");
  const ArmyGroupRequest asked = requests.take(cmd::inspireGuild);
  EXPECT_EQ(asked.manorid(), cityId);
  EXPECT_EQ(asked.inspiretype(), 2);
  tap("返回");
  // The gold is spent on the server whether the map is open or not, so 80 has to be taken over.
  // Only the message of success depends on the map.
  ArmyGroupResponse reply = warOf({});
  reply.mutable_simpleplayvalue()->set_gold(80);
  answer(reply);
  EXPECT_EQ(Player::getInstance()->getGoldCount(), 80);
  EXPECT_FALSE(find("鼓舞成功！"));
}

TEST_F(WarTest, OnlyASignUpRenewsTheOwnGuild) {
  ArmyGroupResponse reply = warOf({});
  // The reply names another guild. Asking for the war's result must leave the player's own name,
  // while the reply to a sign-up replaces it, even after he has gone back.
  reply.mutable_armygroup()->set_name("守军");
  enterWar(warOf({}));
  guild()->selectResultArmyFightRequest(cityId);
  answer(reply);
  EXPECT_EQ(logic()->getMyArmyName(), "桃园");

  guild()->signUpArmyFightRequest(cityId);
  tap("返回");
  answer(reply);
  EXPECT_EQ(logic()->getMyArmyName(), "守军");
}

TEST_F(WarTest, TheDefenceIsSavedWithAllTwelveSeats) {
  enterWar(defenceOf());
  tap("据点编辑");
  // This opens the choice for the first seat. The member in the second seat is not offered, as he
  // cannot hold two.
  tap(94, 412);
  pass(1);
  EXPECT_FALSE(find("简雍"));  // he has a seat
  tap(240, 490);
  tap("派遣");
  tap("保存");
  const ArmyGroupRequest asked = requests.take(cmd::saveDefence);
  // The reply had named two seats, but all twelve positions are sent. Checked with ASSERT because
  // the lines below read up to index 11.
  ASSERT_EQ(asked.strongholds_size(), 12);
  EXPECT_EQ(asked.strongholds(0).id(), seatId + 1);
  EXPECT_EQ(asked.strongholds(0).defendid(), memberId);
  EXPECT_EQ(asked.strongholds(1).defendid(), 5);
  // The server never named this seat, so it has no id and is identified by its position alone.
  EXPECT_EQ(asked.strongholds(11).id(), 0);
  EXPECT_EQ(asked.strongholds(11).positionindex(), 11);

  // After a lost reply the editor stays open with the new choice in it, so that nothing has to be
  // entered again.
  requests.lose();  // he may try again
  EXPECT_TRUE(find("糜竺"));
  EXPECT_TRUE(find("保存"));
}

TEST_F(WarTest, IdleMembersCanBeAskedFor) {
  enterWar(defenceOf());
  guild()->selectUnFightArmyFightRequest();
  // The request is empty: no guild, city or page is set.
  EXPECT_EQ(requests.take(cmd::idleDefenders).ByteSizeLong(), 0);
  ArmyGroupResponse reply;
  reply.add_memberinfos()->set_name("孙乾");
  // The members in this reply replace those that came with the defence, they are not added to
  // them.
  answer(reply);
  EXPECT_TRUE(find("孙乾"));
  EXPECT_FALSE(find("糜竺"));
}

// --- Polls

TEST_F(WarTest, PollsComeEverySixteenSeconds) {
  enterWar(warOf({}));
  for (int poll = 0; poll < 2; ++poll) {
    // The poll is due after 16 seconds: none at 15.5, one at 16.5. By then half a second of the
    // next wait has passed, so the second round waits 15 to be at 15.5 again.
    pass(poll == 0 ? 15.5f : 15);
    EXPECT_EQ(requests.count(), 0);
    pass(1);
    EXPECT_EQ(requests.take(cmd::cityWarResult).manorid(), cityId);
    requests.answer(warOf({}));
  }
}

TEST_F(WarTest, AfterItsTimeOnePollFollowsTheOtherAndTheServerSaysOnceWhyNot) {
  enterWar(defenceOf(0));
  // The five ways in which a poll can end: lost, failed on the way, refused twice, and answered
  // without an end. After each one the next poll must come within 4 seconds. The reason is told at
  // the first refusal by the server and not repeated at the second.
  const struct {
    std::function<void()> end;
    bool tells = false;
  } polls[] = {{[&] { requests.lose(); }},
               {[&] { requests.answer(0, "不行"); }},
               {[&] { requests.answer(failure()); }, true},
               {[&] { requests.answer(failure()); }},
               {[&] { requests.answer(defenceOf(0)); }}};
  for (const auto& [end, tells] : polls) {
    pass(4);
    // Exactly one request is open, so no second poll is sent while the first still waits for its
    // reply.
    ASSERT_EQ(requests.count(), 1);
    end();
    step();
    EXPECT_EQ(find("不行") != nullptr, tells);
  }
}

TEST_F(WarTest, EachSideHasItsOwnEnds) {
  // The same number means different things to the two sides. 2 ends the war for the attacker but
  // not for the defender, and with 4 it is the other way round.
  const struct {
    bool defends;
    int result;
    const char* told;  // null: the war goes on
  } cases[] = {{false, 1, nullptr}, {false, 2, "成功抢夺【许昌】"}, {false, 3, "争夺时间已到"}, {false, 4, nullptr},
               {true, 2, nullptr},  {true, 4, "已被占领"},          {true, 5, "已到期"}};
  for (const auto& [defends, result, told] : cases) {
    SCOPED_TRACE(result);
    // No time is left, so the first poll is out by 1.2 seconds and its reply can bring the result.
    const ArmyGroupResponse war = defends ? defenceOf(0) : warOf({}, 0);
    enterWar(war);
    pass(1.2f);
    requests.answer(ending(war, result));
    step();
    EXPECT_EQ(find("聚义厅") != nullptr, told != nullptr);
    if (told) EXPECT_TRUE(find(told));
    // The screen is removed so that the next row enters the guild anew, whether its war has ended
    // or not.
    removeCurrentScreen();
  }
}

TEST_F(WarTest, TheCityIsLostAlsoWhileItsDefenceIsEdited) {
  enterWar(defenceOf(0));
  // The poll is sent before the editor opens and answered while it is open. The reply has a result
  // but no view of the war, which must be enough to close the editor.
  pass(1.2f);
  tap("据点编辑");
  answer(ending({}, 4));
  EXPECT_TRUE(find("您的领地已被占领！"));
  EXPECT_FALSE(find("保存"));
}

TEST_F(WarTest, TheWinnerReadsHisGainsBeforeTheMapCloses) {
  enterWar(warOf({{0, 0}}));
  guild()->spointFightArmyFightRequest(cityId, seatId + 1);
  ArmyGroupResponse won = warOf({{0, 2}});
  won.mutable_armyfightresult()->set_winpersonalpayvalue(60);
  requests.take(cmd::attackStronghold);
  answer(won);
  EXPECT_TRUE(find("个人军饷+60"));
  // 20 seconds are longer than the wait of 16, yet no poll goes out while the gains are shown.
  // Otherwise its reply could close the map under the message. After the confirmation the polls go
  // on.
  pass(20);
  EXPECT_EQ(requests.count(), 0u);
  tap("确定");
  pass(20);
  requests.take(cmd::cityWarResult);
  answer(ending(warOf({}), 2));
  EXPECT_TRUE(find("占领权"));
}

// --- Pushes

void comes(int command, const ServerNoticeResponse& push = {}) {
  ServerNotice notice;
  notice.set_command(command);
  // The push is packed into the notice as bytes. The partial form does not insist on required
  // fields, so a test can fill in just what it needs.
  notice.set_data(push.SerializePartialAsString());
  NetServerNotice::getInstance()->onRecvNotice(notice);
}

TEST_F(WarTest, APushWaitsUntilTheGameIsShown) {
  guild()->startArmyFightRequest();
  // Without the middle layer there is nothing to show an alert on. The push must be kept for
  // longer than its usual delay and appear once the layer is back, not at the moment it returns
  // but shortly after.
  Layer* middle = std::exchange(g_gameMidBg, nullptr);
  comes(push::guildWarStarts);
  pass(3);
  g_gameMidBg = middle;
  EXPECT_FALSE(find("告 急"));
  pass(1.2f);
  EXPECT_TRUE(find("告 急"));
}

TEST_F(WarTest, ThereIsOneAlertAtATimeAndNoneAboveTheMap) {
  guild()->startArmyFightRequest();
  // Three pushes before the alert appears and one while it is up give a single alert, so one tap
  // leaves none.
  for (int i = 0; i < 3; ++i) comes(push::guildWarStarts);
  pass(1.2f);
  comes(push::guildWarStarts);
  pass(1.2f);
  tap("确定");
  EXPECT_FALSE(find("告 急"));

  enter(ownGuild());
  // The war has been asked for but not answered, so the alert still comes up over the city. When
  // the map opens, it has to close the alert.
  tap("军团战");
  comes(push::guildWarStarts);
  pass(1.2f);
  EXPECT_TRUE(find("告 急"));
  answer(warOf({{0, 0}}));
  EXPECT_FALSE(find("告 急"));
}

TEST_F(WarTest, ManyNoticesAreShownInTurnUpToTheOneThatLogsInAnew) {
  guild()->commonServerNoticeRequest();
  ServerNoticeResponse notice;
  for (int i = 1; i <= 100; ++i) {
    notice.set_remindtext("第" + std::to_string(i) + "条");
    notice.mutable_simpleplayervalue()->set_gold(1000 + i);
    // Numbers 50 and 70 are of type 1, the rest of type 2.
    notice.set_pushtype(i == 50 || i == 70 ? 1 : 2);
    comes(push::notice, notice);
  }
  // The values of all hundred pushes are taken over on arrival, 1000 + 100 in the end, whether or
  // not their texts are ever shown.
  EXPECT_EQ(Player::getInstance()->getGoldCount(), 1100);
  pass(1.2f);
  // The first nine are read in turn. The tenth to appear is number 50 and not number 10: the
  // ordinary notices from 10 to 49 are left out, but the first of type 1 is kept.
  for (int i = 1; i <= 9; ++i) {
    EXPECT_TRUE(find("第" + std::to_string(i) + "条"));
    tap("确定");
    step(2);
  }
  EXPECT_TRUE(find("第50条"));
}

}  // namespace
