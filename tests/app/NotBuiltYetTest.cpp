#include "app/NotBuiltYet.h"
#include "support/GameStage.h"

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
  EXPECT_EQ(recentLog().find("goToMainLayer"), std::string::npos);
}

TEST_F(NotBuiltYetTest, LeadsBackFromAnEmptyScreen) {
  notBuiltYet("Shop::open");
  pass(4);
  EXPECT_NE(recentLog().find("goToMainLayer"), std::string::npos);
}

}  // namespace
