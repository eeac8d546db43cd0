#include "app/NotBuiltYet.h"
#include "protos/Team.pb.h"
#include "support/GameStage.h"
#include "support/Requests.h"

namespace {

class NotBuiltYetTest : public GameStage {};

TEST_F(NotBuiltYetTest, TellsThePlayerAndLeavesHisScreenAlone) {
  auto* screen = make<Layer>();
  g_gameMidBg->addChild(screen);
  notBuiltYet("Shop::open");
  EXPECT_TRUE(find("尚未开放"));
  pass(4);
  EXPECT_FALSE(find("尚未开放"));
  EXPECT_EQ(g_gameMidBg->getChildrenCount(), 1);
  EXPECT_TRUE(screen->isRunning());
}

TEST_F(NotBuiltYetTest, LeadsBackFromAnEmptyScreen) {
  Requests requests;
  notBuiltYet("Shop::open");
  pass(4);
  requests.take(cmd::allTeams);  // the main city is on its way
}

}  // namespace
