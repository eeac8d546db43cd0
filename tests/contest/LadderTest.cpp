// The ranking ladder: which buttons a row has, what a battle's end says, and the day's reward.
#include "contest/ladder/RankLayer.h"
#include "data/Player.h"
#include "shop/ShopLogic.h"
#include "support/Fights.h"
#include "support/Lineup.h"
#include "ui/Layout.h"

namespace {

// Builds ladder states by hand and puts RankLayer on the screen without a controller. A challenge
// goes through the team screen: its team is answered, the battle button sends the team, and that
// reply lets the fight be asked for. After the battle the layer loads the ladder anew, so a test
// has one more request to answer.
class LadderTest : public Lineup {
 protected:
  static constexpr Vec2 fightButton{392, 546}, teamButton{295, 546};  // of the first row

  // With one row, the fifth place.
  static RankResponse ladder(int ownRank, int fightType = 0, int made = 0) {
    RankResponse state;
    state.set_rankvalue(ownRank);
    state.set_curtime(made);
    state.set_maxtime(10);
    RankInfo& entry = *state.add_ranklist();
    entry.set_userid(205);
    entry.set_rankvalue(5);
    entry.set_fighttype(fightType);
    entry.set_type(2);
    return state;
  }
  void open(const RankResponse& state) {
    removeCurrentScreen();
    place(g_gameMidBg, make<RankLayer>(state), {0, 0});
    pass(1);
  }
  // The request is dropped unanswered, so that trying one button doesn't change the screen for the
  // next.
  bool asks(Vec2 button) {
    tap(button.x, button.y);
    if (!requests.count()) return false;
    requests.lose();
    return true;
  }
  void challenge() {
    tap(fightButton.x, fightButton.y);
    requests.take(cmd::team);
    requests.answer(TeamResponse());
    pass(0.2f);
    tap("出战");
    requests.answer(TeamResponse());
    EXPECT_EQ(requests.take(cmd::ladderFight).rankvalue(), 5);
  }
  void fight(int isWin) {  // for the fifth place, to the battle's end
    challenge();
    RankResponse reply;
    reply.set_rankvalue(5);
    *reply.mutable_fight() = makeFight(isWin);
    requests.answer(reply);
    pass(0.5f);
    tap("跳过");
    tap(240, 400);  // a hasty finger closes nothing
    pass(0.5f);
  }
};

TEST_F(LadderTest, WhoMayBeChallenged) {
  // Fight types 0 and 1 allow a challenge, as long as fewer than ten have been made.
  constexpr struct {
    int fightType, made;
    bool may;
  } cases[] = {{0, 9, true}, {1, 0, true}, {2, 0, false}, {7, 0, false}, {0, 10, false}, {1, 12, false}};
  for (const auto& [fightType, made, may] : cases) {
    open(ladder(9, fightType, made));
    EXPECT_EQ(asks(fightButton), may) << fightType << " " << made;
    EXPECT_TRUE(asks(teamButton));
  }
  // The last case made 12 of 10 challenges: 10 - 12 = -2.
  EXPECT_TRUE(find("-2"));  // challenges left

  RankResponse state = ladder(5);
  // The row becomes the player's own, which has neither button.
  state.mutable_ranklist(0)->set_userid(Player::getInstance()->getIdentity());
  state.mutable_ranklist(0)->set_type(1);
  open(state);
  EXPECT_FALSE(asks(fightButton));
  EXPECT_FALSE(asks(teamButton));
}

TEST_F(LadderTest, WhatTheEndOfABattleSays) {
  constexpr struct {
    int ownRank, isWin;
    const char* text;
  } cases[] = {{9, 1, "您的排名升至第5名"},
               {0, 1, "您的排名升至第5名"},
               {2, 1, "这不是切菜嘛！"},
               {9, 0, "强化自己的队伍再来试试."},
               {2, 0, "晕倒，被菜切了！"}};
  // Rank 0 means no place yet, so winning the fifth is a rise. From the second place it is none,
  // and the text differs.
  for (const auto& [ownRank, isWin, text] : cases) {
    open(ladder(ownRank));
    fight(isWin);
    EXPECT_TRUE(find(text)) << text;
    requests.take(cmd::ladder);
    requests.answer(ladder(5));
    pass(1);
    EXPECT_FALSE(asks(teamButton));  // that touch only closes the pop-up
    EXPECT_FALSE(find(text));
  }
}

TEST_F(LadderTest, TheNewPlaceIsShownAlsoWhenTheListDoesNotCome) {
  open(ladder(9, 0, 3));
  fight(1);
  requests.take(cmd::ladder);
  requests.answer(0, "稍候");
  EXPECT_TRUE(find("第5名"));
  EXPECT_FALSE(find("第9名"));
  // Three were made before and this one makes four, counted without the server's list.
  EXPECT_TRUE(find("4/10"));
}

TEST_F(LadderTest, AReplyWithoutAFightOnlyRefreshes) {
  open(ladder(9));
  challenge();
  requests.answer(RankResponse());
  EXPECT_FALSE(find("跳过"));
  EXPECT_TRUE(find("网络不给力"));
  requests.take(cmd::ladder);
  requests.answer(2, "稍候");  // no message: the ladder stays
  EXPECT_TRUE(find("第9名"));
}

TEST_F(LadderTest, TheRewardStaysUntilTheServerHasGivenIt) {
  RankResponse state = ladder(9);
  state.set_candoaward(1);
  open(state);
  // After answer 0 the button can be pressed again; after 2 its place no longer sends anything.
  for (const int answer : {0, 2}) {
    tap("领取");
    requests.take(cmd::ladderAward);
    requests.answer(answer, "");
    pass(3);
  }
  EXPECT_FALSE(asks({386, 125}));

  open(state);
  tap("领取");
  // The middle number is the prop and the last one its count, so two of 1001 reach the bag.
  state.mutable_dropboxinfo()->set_awardlist("6-1001-2");
  requests.answer(state);
  EXPECT_EQ(ShopLogic::getInstance()->getBagItemCountById(1001), 2);
}

}  // namespace
