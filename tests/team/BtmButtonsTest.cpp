// The bottom bar: what a touch selects, and listeners that turn the scene over.
#include "app/flow/GameScene.h"
#include "data/Player.h"
#include "data/tables/ReadPlayerConfig.h"
#include "support/GameStage.h"
#include "team/BtmButtons.h"
#include "ui/BottomBar.h"

namespace {

// Sends touches to the bottom bar and watches the two calls it makes to its listener, btmAction
// and btmDismiss. The fixture is that listener. Its put hangs a fresh bar in the global slot and
// in the game layer, and a function stored in act runs in the middle of btmAction, which lets a
// test pull the scene away while the bar is still handling a touch.
constexpr Vec2 buttons[] = {{54, 38}, {147, 38}, {240, 38}, {333, 38}, {426, 38}};
constexpr Vec2 above{240, 300};

class BtmButtonsTest : public GameStage, public Object, public BtmButtonsAction {
 protected:
  void SetUp() override {
    GameStage::SetUp();
    ReadPlayerConfig::getInstance()->createPlayerConfig();
    put(make<BtmButtons>(0));
  }
  // The old bar has to leave its parent before the global is overwritten, or both bars would stand
  // in the layer. The count is cleared last, so that anything the old bar reports on going isn't
  // held against the new one.
  void put(BtmButtons* newBar) {
    g_btmButton->removeFromParent();
    g_btmButton = bar = newBar;
    bar->setBtmAction(this);
    bar->setAnchorPoint(0.5f, 0);
    bar->setPosition(240, 0);
    g_gameLayer->addChild(bar);
    dismissed = 0;
  }
  void btmAction(int index, Object*) override {
    asked = index;
    if (act) act();
  }
  void btmDismiss(Object*) override { ++dismissed; }
  // Finds the button by its place among the bar's children, so adding a child before it changes
  // what is measured.
  bool beckons() const { return bar->getChildren()[3]->runningActions() > 0; }

  Ref<BtmButtons> bar;
  std::function<void()> act;
  int asked = -1, dismissed = 0;
};

TEST_F(BtmButtonsTest, ATouchSelectsWhereItBeganAndEnds) {
  const struct {
    Vec2 from, to;
    int during, after, asked;
  } touches[] = {
      {buttons[3], buttons[3], 3, 3, 3},  {buttons[3], buttons[4], 3, 0, -1}, {buttons[3], above, 3, 0, -1},
      {buttons[0], buttons[0], 0, 0, -1}, {above, buttons[2], 0, 0, -1},
  };
  auto& dispatcher = Director::get().touches();
  for (const auto& touch : touches) {
    SCOPED_TRACE(&touch - touches);
    // Each row starts from button 0. That is why the fourth row asks for nothing: touching the
    // button that is already selected is no change.
    bar->setSelectIdx(0);
    asked = -1;
    dispatcher.began(0, touch.from);
    EXPECT_EQ(bar->getSelectIdx(), touch.during);
    dispatcher.moved(0, touch.to);
    dispatcher.ended(0, touch.to);
    EXPECT_EQ(bar->getSelectIdx(), touch.after);
    EXPECT_EQ(asked, touch.asked);
  }
  dispatcher.began(0, buttons[3]);
  // The touch began while 0 was selected. A cancel that simply restored the earlier choice would
  // bring back 0 and lose the 2.
  bar->setSelectIdx(2);  // something else opens a screen meanwhile
  dispatcher.cancelled(0);
  EXPECT_EQ(bar->getSelectIdx(), 2);
}

TEST_F(BtmButtonsTest, LetsTouchesThroughWhenHidden) {
  hideBottomBar(g_gameLayer);
  tap(buttons[3].x, buttons[3].y);
  EXPECT_EQ(asked, -1);
  EXPECT_EQ(bar->getSelectIdx(), 0);
}

TEST_F(BtmButtonsTest, AScreenChangeMayTakeTheBarAway) {
  act = [this] {
    // The test lets go of its own reference first, so that it doesn't keep the bar alive through
    // the release.
    bar = nullptr;
    releaseGameScene();
    Director::get().runScene(scene = make<Scene>());
  };
  tap(buttons[4].x, buttons[4].y);
  step(2);
  EXPECT_EQ(asked, 4);
  EXPECT_EQ(dismissed, 1);
}

TEST_F(BtmButtonsTest, BeckonsNewPlayersToTheCampaign) {
  Player::getInstance()->setLevel(5);
  put(make<BtmButtons>(1));
  EXPECT_FALSE(beckons());
  put(make<BtmButtons>(0));
  EXPECT_TRUE(beckons());
  tap(buttons[2].x, buttons[2].y);
  EXPECT_TRUE(beckons());
  act = [this] { bar->stopBtmTaskAction(); };
  tap(buttons[1].x, buttons[1].y);
  EXPECT_FALSE(beckons());
  Player::getInstance()->setLevel(6);
  put(make<BtmButtons>(0));
  EXPECT_FALSE(beckons());
}

}  // namespace
