// Another player's team: only shown, and only as the last reply has it.
#include "support/Lineup.h"
#include "team/LineupViewer.h"
#include "ui/Layout.h"

namespace {

// Asks for another player's team, answers by hand and checks the window that opens. One look is a
// whole round: the request is taken, the reply given, and two steps pass for the screen to appear.
// SetUp places a plain layer first to play the screen that asks, and windows() leaves that layer
// out of its count.
class LineupViewerTest : public Lineup {
 protected:
  void SetUp() override {
    Lineup::SetUp();
    place(g_gameMidBg, make<Layer>(), {0, 0});  // the screen that asks
    step();
  }
  static LineupViewer* viewer() { return LineupViewer::getInstance(); }
  // The position counts from 0 but cardindex from 1, so position 4 is written as 5. The same
  // number serves as the card's id.
  static Team& add(TeamResponse& reply, int position, int typeId) {
    Team& entry = *reply.add_teams();
    entry.set_cardindex(position + 1);
    *entry.mutable_general() = makeGeneral(position + 1, typeId);
    return entry;
  }
  void look(const TeamResponse& reply, const std::string& name = "") {
    viewer()->gotoLookTeam(207, name);
    EXPECT_EQ(requests.take(cmd::team).userid(), 207);
    requests.answer(reply);
    step(2);
  }
  static int windows() { return g_gameMidBg->getChildrenCount() - 1; }
};

TEST_F(LineupViewerTest, ASecondTeamLeavesNothingOfTheFirst) {
  TeamResponse first, second;
  *add(first, 0, 2001).mutable_weapon() = makeEquipment(9, 206, 2);
  add(first, 1, 2003);
  add(second, 0, 3001);
  look(first, "魏武挥鞭");
  EXPECT_TRUE(find("魏武挥鞭的阵型"));
  look(second);
  EXPECT_EQ(windows(), 1);
  EXPECT_TRUE(find("他的阵型"));
  EXPECT_TRUE(find("孙权"));
  // Only the first reply had a general at position 1 and a weapon at position 0. If either is
  // still found, the second reply was merged into the first instead of replacing it.
  EXPECT_FALSE(viewer()->getTeamHeroDataForView(nullptr, 1));
  EXPECT_FALSE(viewer()->getTeamWpsDataForView(nullptr, 0, 0));
  EXPECT_EQ(TeamLogic::getInstance()->getGeneralCardInCurTeam(0)->cardtypeid(), 1001);  // the player's own
  look({});
  tap("返回");
  EXPECT_EQ(windows(), 0);
}

TEST_F(LineupViewerTest, NothingOfItCanBeChanged) {
  TeamResponse reply;
  Team& first = add(reply, 0, 2001);
  *first.mutable_weapon() = makeEquipment(9, 206, 2);
  first.mutable_general()->set_cardid(1);  // like one of the player's own
  first.set_force(7770);
  look(reply);
  EXPECT_FALSE(find("切换阵型") || find("更换武将") || find("Team/ZR_ui_obj_05.png"));
  // This is the head of position 1, at 64 + 88 = 152, which the reply leaves empty. In the
  // player's own team a free place asks for generals, but here no request may go out.
  tap(152, 672);
  EXPECT_EQ(requests.count(), 0u);
  tap("装备");
  pass(0.6f);
  EXPECT_FALSE(find("卸下"));
  viewer()->gotoShowHeroCard(nullptr, 0);
  EXPECT_TRUE(find("777"));
}

TEST_F(LineupViewerTest, OnlyCardsHavePages) {
  TeamResponse reply;
  // Type 0 fills the place without being a card, so position 0 has to be turned down like the
  // empty 1 and the impossible -1 and 5.
  add(reply, 0, 0);
  *add(reply, 4, 2001).mutable_treasure() = makeEquipment(9, 505, 5);
  look(reply);
  for (const int position : {-1, 0, 1, 5}) viewer()->gotoShowHeroCard(nullptr, position);
  for (const int slot : {-1, 0, 4}) viewer()->gotoShowWps(nullptr, 4, slot);
  viewer()->gotoShowFuJiang(nullptr, 4, 0);
  EXPECT_EQ(windows(), 1);
  // The treasure is in slot 3, the one slot at position 4 that holds anything.
  viewer()->gotoShowWps(nullptr, 4, 3);
  EXPECT_EQ(windows(), 2);
  EXPECT_TRUE(find("装备详情"));
}

TEST_F(LineupViewerTest, NothingOpensAfterARefusalOrOverAnotherScreen) {
  viewer()->gotoLookTeam(207);
  requests.answer(0, "没有这个玩家");
  EXPECT_FALSE(find("他的阵型"));
  viewer()->gotoLookTeam(207);
  // The layer that asked is exchanged for another while the request is still out, so the reply has
  // no screen left to open over.
  removeCurrentScreen();
  place(g_gameMidBg, make<Layer>(), {0, 0});
  requests.answer(TeamResponse());
  EXPECT_EQ(windows(), 0);
}

}  // namespace
