/*
 * Checks the notice for features that can't be opened: it goes away by itself, leaves an open
 * screen and the server alone, and brings up the city when no screen is open.
 */
#include "app/NotBuiltYet.h"
#include "data/hub/CCDataCenter.h"
#include "protos/Team.pb.h"
#include "support/GameStage.h"
#include "support/Requests.h"

namespace {

class NotBuiltYetTest : public GameStage {
 protected:
  Requests requests;
};

TEST_F(NotBuiltYetTest, TellsThePlayerAndLeavesHisScreenAlone) {
  auto* screen = make<Layer>();
  g_gameMidBg->addChild(screen);
  notBuiltYet("Shop::open");
  EXPECT_TRUE(find("尚未开放"));
  pass(4);
  EXPECT_FALSE(find("尚未开放"));
  EXPECT_EQ(g_gameMidBg->getChildrenCount(), 1);
  EXPECT_EQ(requests.count(), 0u);
}

TEST_F(NotBuiltYetTest, LeadsBackFromAnEmptyScreen) {
  notBuiltYet("Shop::open");
  pass(4);
  // The city appears only after this request is answered.
  requests.take(cmd::allTeams);  // the city wants it first
  requests.answer(TeamResponse());
  EXPECT_TRUE(CCDataCenter::getInstance()->getCurMainLayer());
}

}  // namespace
