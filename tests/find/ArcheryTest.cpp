// Archery: kinds, shots, and the choice from a box.
#include "Explore.h"

namespace {

constexpr const char *shoot = "find/X_UI_zmtxt_03.png", *choose = "find/X_UI_zmtxt_03a.png";

class ArcheryTest : public Explore {
 protected:
  // These are indexes into the drops that state() fills. It adds drops 0 to 11, so unseen is the
  // last valid index and unseen + 1 the first one past the end.
  enum { prize, box, broken, unseen = 11 };  // on each board

  // A shot costs 20 gold times its kind.
  static ArcheryResponse state(int gold, int silver, int copper) {
    ArcheryResponse reply;
    int kind = 0;
    // The kinds are numbered 1, 2 and 3 in this order, so a gold shot costs 20, a silver one 40
    // and a copper one 60. The tests recognise the kind on show by that price.
    for (const auto [arrows, left] : {std::pair{reply.mutable_goldarchery(), gold},
                                      {reply.mutable_silverarchery(), silver},
                                      {reply.mutable_copperarchery(), copper}}) {
      arrows->set_archeryid(++kind);
      arrows->set_archerynums(left);
      arrows->set_archerytotal(9);
      arrows->set_cointype(rewardGold);
      arrows->set_coinvalue(20 * kind);
      // Only the drop at box has award type 2 and two choices, 70 and 71. The one at broken has no
      // choice at all, which stands for a drop that cannot be shown.
      for (int i = 0; i <= unseen; ++i) {
        ArcheryDrop& drop = *arrows->add_drops();
        drop.set_awardtype(i == box ? 2 : 1);
        if (i != broken) addChoice(drop, 70, "6-1013-1");
        if (i == box) addChoice(drop, 71, "2-203-1");
      }
    }
    return reply;
  }
  static void addChoice(ArcheryDrop& drop, int id, const std::string& rewards) {
    ArcheryBoxInfo& choice = *drop.add_dropboxinfo();
    choice.set_bcid(id);
    choice.set_awardlist(rewards);
  }
  void open(const ArcheryResponse& reply) {
    openHub({dailyArchery, dailyRetiring});
    requests.take(cmd::archery);
    requests.answer(reply);
  }
  // With a copper arrow.
  void hit(int index, int left, const std::string& rewards = "") {
    // The shot must go out before the reply is built, and the test fails if another kind than
    // copper was on show. The reply carries only the copper count, so gold and silver have to keep
    // what the opening state gave them.
    tap(shoot);
    EXPECT_EQ(requests.take(cmd::shootArrow).archeryid(), copperArrow);
    ArcheryResponse reply;
    reply.set_dropsindex(index);
    reply.set_awardlist(rewards);
    reply.mutable_copperarchery()->set_archerynums(left);
    // Only a hit on the box leaves a last drop. The state is built just to copy that one drop from
    // it, and its counts are not used.
    if (index == box) *reply.mutable_lastdrop() = state(1, 1, 1).copperarchery().drops(box);
    requests.answer(reply);
  }
};

TEST_F(ArcheryTest, ItOpensOnTheCheapestKindThatIsLeft) {
  // Copper is preferred, then silver, then gold. With nothing left the screen falls back to
  // copper, so the last case shows 60 again.
  const std::pair<ArcheryResponse, const char*> cases[] = {{state(1, 1, 1), "花费:60"},
                                                           {state(1, 1, 0), "花费:40"},
                                                           {state(1, 0, 0), "花费:20"},
                                                           {state(0, 0, 0), "花费:60"}};
  for (const auto& [reply, fee] : cases) {
    open(reply);
    EXPECT_TRUE(find(fee)) << fee;
  }
  tap("find/X_UI_icon_10.png");
  // The reply has 7 copper arrows of a total of 9, hence 7/9.
  requests.answer(state(0, 0, 7));
  EXPECT_TRUE(find("每日7/9次"));
}

TEST_F(ArcheryTest, AShotNeedsItsPriceAndARefusedOneChangesNothing) {
  open(state(0, 0, 2));
  tap(shoot);
  // The refusal also carries a prize, one arrow fewer and 40 gold, which is 100 less the price of
  // 60. If the screen took over any of them in spite of the result code, one of the checks below
  // would fail.
  ArcheryResponse refusal = state(0, 0, 1);
  refusal.set_operateresultcode(1);
  refusal.set_awardlist("6-1013-1");
  refusal.mutable_simpleplayvalue()->set_gold(40);
  requests.answer(refusal);
  EXPECT_TRUE(find(noReasonGiven));
  EXPECT_EQ(player()->getGoldCount(), 100);
  EXPECT_EQ(bag()->getBagItemCountById(1013), 0);
  EXPECT_EQ(logic()->getArchery(copperArrow).archerynums(), 2);

  open(state(0, 0, 2));
  // One gold short of the copper price of 60, so the tap must not even send a request.
  player()->setGoldCount(59);
  tap(shoot);
  EXPECT_EQ(requests.count(), 0u);
}

TEST_F(ArcheryTest, ThePrizeIsHisAtOnceAndShownAfterTheFlight) {
  open(state(0, 0, 2));
  hit(prize, 1, "6-1013-1");
  EXPECT_EQ(bag()->getBagItemCountById(1013), 1);
  // Neither tap may send anything while the arrow is in flight. The prize is already in the bag,
  // but its name appears only between 0.9 and 1.6 seconds after the hit.
  tap(shoot);
  tap(65, 339);
  pass(0.9f);
  EXPECT_EQ(requests.count(), 0u);
  EXPECT_FALSE(find("兵书残卷"));
  pass(0.7f);
  EXPECT_TRUE(find("兵书残卷"));
}

TEST_F(ArcheryTest, HitsBesideTheBoardLeaveItWorking) {
  open(state(0, 0, 4));
  // The indexes are one before the first drop, one past the last, and a drop without a choice.
  // None of them may show a prize or block the following shot.
  hit(-1, 3);
  hit(unseen + 1, 2);
  hit(broken, 1);
  pass(1.5f);
  EXPECT_FALSE(find("兵书残卷"));
  // This reply lists no rewards, so the name that is found has to come from the drop on the board.
  hit(unseen, 0);
  pass(0.5f);
  EXPECT_TRUE(find("兵书残卷"));
  tap("继续");
  EXPECT_TRUE(find("SH_UI_30b.png"));
}

TEST_F(ArcheryTest, AChoiceNamesTheKindThatWasShot) {
  open(state(1, 1, 1));
  hit(box, 0);
  // This tap comes before the arrow has landed, and copper has no arrows left by then. The request
  // below must still name copper, the kind that was shot.
  tap("find/X_UI_zmtxt_05c.png");
  pass(1.5f);
  // Picks the second choice, so 71 is sent instead of the first one, 70.
  tap("丈八蛇矛");
  tap(choose);
  const ArcheryRequest asked = requests.take(cmd::chooseArcheryPrize);
  EXPECT_EQ(asked.archeryid(), copperArrow);
  EXPECT_EQ(asked.selectrareboxid(), 71);
}

TEST_F(ArcheryTest, ABoxThatWaitsComesBeforeTheNextShot) {
  open(state(1, 1, 2));
  hit(box, 1);
  pass(1.5f);
  tap(choose);
  // A refused choice leaves the box unopened. The next tap on the shoot button therefore asks for
  // the state instead of shooting, and that state brings the box back.
  requests.answer(0, "宝箱打不开");
  closeTip();

  tap(shoot);
  requests.take(cmd::archery);
  ArcheryResponse waiting = state(1, 1, 1);
  *waiting.mutable_lastdrop() = waiting.copperarchery().drops(box);
  requests.answer(waiting);
  tap(choose);
  requests.take(cmd::chooseArcheryPrize);
  // Only after the choice was accepted does the same button shoot again.
  requests.answer(ArcheryResponse());
  tap(shoot);
  requests.take(cmd::shootArrow);
}

TEST_F(ArcheryTest, OnlyAWaitingBoxIsOfferedAgain) {
  // A last drop of award type 1 is an ordinary prize and offers nothing to choose. The second
  // state differs only in having the box there.
  ArcheryResponse reply = state(1, 1, 1);
  *reply.mutable_lastdrop() = reply.goldarchery().drops(prize);
  open(reply);
  EXPECT_FALSE(find(choose));
  *reply.mutable_lastdrop() = reply.goldarchery().drops(box);
  open(reply);
  tap(choose);
  const ArcheryRequest asked = requests.take(cmd::chooseArcheryPrize);
  // Nothing was shot on this screen and the state does not name the kind, so the id stays 0.
  // Without a pick the first choice, 70, is sent.
  EXPECT_EQ(asked.archeryid(), 0);
  EXPECT_EQ(asked.selectrareboxid(), 70);
}

}  // namespace
