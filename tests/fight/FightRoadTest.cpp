// The road to a fight: its steps, and what is left of them when a reply fails or the feature's screen goes.
#include <gmock/gmock.h>

#include "fight/FightAssignLayer.h"
#include "fight/FightLogic.h"
#include "fight/FightRoad.h"
#include "fight/GrabDialogs.h"
#include "server/Rivals.h"
#include "support/Fights.h"
#include "support/Lineup.h"
#include "ui/Layout.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

class FightRoadTest : public Lineup {
 protected:
  void SetUp() override {
    Lineup::SetUp();
    screen = place(g_gameMidBg, make<Layer>(), {0, -10});
    step();
  }
  static FightRoad* road() { return FightRoad::getInstance(); }
  Callback<> note(const char* what) {
    return [this, what] { heard.push_back(what); };
  }
  // Goes the first stretch of the road: the line-up is asked for, an empty one arrives, and the
  // formation has time to appear.
  void arrange(Formation formation = {}) {
    road()->prepare(screen, note("ask"), formation);
    requests.take(cmd::team);
    requests.answer(TeamResponse());
    pass(0.2f);
  }
  // False means that no battle was begun, and then the callback isn't called either.
  bool play(const Fight& fight, Scenery scenery = {}) {
    return road()->play(
        screen, fight, [this](bool isWon) { heard.push_back(isWon ? "won" : "lost"); }, scenery);
  }
  // The waits are for the scene to offer its button, and afterwards for it to go and report.
  void skip() {
    pass(0.5f);
    tap("跳过");
    pass(0.5f);
  }

  Ref<Node> screen;
  std::vector<std::string> heard;
};

TEST_F(FightRoadTest, FromTheLineUpToTheResult) {
  // Hidden before the battle starts, this layer must still be hidden after it: only what the
  // battle itself hid may come back.
  Node* beneath = place(g_gameMidBg, make<Layer>(), {0, 0}, -1);
  beneath->setVisible(false);
  arrange();
  EXPECT_EQ(screen->getChildren().back()->getPosition().y, 10);  // where it would stand without the screen
  tap("出战");
  requests.take(cmd::saveLineup);
  // A refused line-up leaves the formation open and the feature unasked, so the player can press
  // again.
  requests.answer(0, "不行");
  pass(3);
  EXPECT_THAT(heard, IsEmpty());
  tap("出战");
  requests.answer(TeamResponse());
  EXPECT_THAT(heard, ElementsAre("ask"));
  EXPECT_FALSE(find("出战"));

  ASSERT_TRUE(play(makeFight(1)));
  EXPECT_TRUE(road()->isPlaying());
  EXPECT_FALSE(screen->isVisible());
  skip();
  EXPECT_THAT(heard, ElementsAre("ask", "won"));
  EXPECT_FALSE(road()->isPlaying());
  EXPECT_TRUE(screen->isVisible());
  EXPECT_FALSE(beneath->isVisible());
}

TEST_F(FightRoadTest, AReplyWithoutAFightOnlyClosesTheFormation) {
  // Here the formation stays even after the line-up was accepted, and play() closes it, although
  // the fight is empty and nothing gets played.
  arrange({.staysOpen = true});
  tap("出战");
  requests.answer(TeamResponse());
  EXPECT_TRUE(find("出战"));
  EXPECT_FALSE(play(Fight()));
  EXPECT_FALSE(find("出战"));
  EXPECT_FALSE(road()->isPlaying());
}

TEST_F(FightRoadTest, ASecondReplyChangesTheOutcomeButNotTheScene) {
  // Without a banner the model holds 3 for any outcome, so "lost" can only come from the 0 of the
  // second reply. The two children are the screen and a single battle scene.
  play(makeFight(1), {.hasBanner = false});
  play(makeFight(0), {.hasBanner = false});
  EXPECT_EQ(FightLogic::getInstance()->getFightInfo()->iswin(), 3);
  EXPECT_EQ(g_gameMidBg->getChildrenCount(), 2);
  skip();
  EXPECT_THAT(heard, ElementsAre("lost"));
}

TEST_F(FightRoadTest, NothingFollowsOnceTheScreenHasLeft) {
  // Each way stops one step further on: the line-up asked for, the formation open, the line-up
  // being saved, the battle running, a dialog showing.
  const std::function<void()> ways[] = {
      [&] { road()->prepare(screen, note("ask")); }, [&] { arrange(); }, [&] { arrange(), tap("出战"); },
      [&] { play(makeFight(1)); },
      [&] { road()->showVictory(screen, make<grabSucccessDialogLayer>(WarResult{}), note("closed")); }};
  for (const auto& goPartOfTheWay : ways) {
    goPartOfTheWay();
    pass(0.2f);
    removeCurrentScreen();
    // Only some of the ways leave a request open; its answer now comes after the screen has gone
    // and must not bring anything back.
    if (requests.count()) requests.answer(TeamResponse());
    EXPECT_FALSE(play(makeFight(1)));
    EXPECT_EQ(g_gameMidBg->getChildrenCount(), 0);
    EXPECT_THAT(heard, IsEmpty());
    // The last round took the screen away, so the next way needs a new one.
    screen = place(g_gameMidBg, make<Layer>(), {0, 0});
  }
}

TEST_F(FightRoadTest, TheDialogsReplayAndFightAgain) {
  play(makeFight(0));
  skip();
  // A replay closes the dialog first and then reports through the callback once given to play(),
  // hence the second "lost".
  road()->showDefeat(screen, make<grabFailDialogLayer>(WarResult{}), note("again"), note("closed"));
  tap("重播");
  skip();
  EXPECT_THAT(heard, ElementsAre("lost", "closed", "lost"));
  heard.clear();
  road()->showDefeat(screen, make<grabFailDialogLayer>(WarResult{}), note("again"), note("closed"));
  tap("再战");
  EXPECT_THAT(heard, ElementsAre("closed", "again"));
  EXPECT_FALSE(find("你失败了"));
  // Fighting again is left to the feature's callback; the road sends nothing of its own.
  EXPECT_EQ(requests.count(), 0);
}

TEST_F(FightRoadTest, TheSampleServersDuelsEndAsWanted) {
  server::Player player;
  for (const server::Rival& rival : server::rivals())
    for (const bool wins : {true, false}) EXPECT_EQ(duel(player, rival, wins).iswin(), wins) << rival.name;
}

}  // namespace
