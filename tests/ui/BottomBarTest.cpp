/*
 * Checks how the wishes of several screens to show or hide the bottom bar settle on one state: the
 * newest wish whose screen is on the stage wins, and with none left the bar shows.
 */
#include "support/GameStage.h"
#include "team/BtmButtons.h"
#include "ui/BottomBar.h"

namespace {

class BottomBarTest : public GameStage {
 protected:
  static Node* open(void (*wish)(Node*) = nullptr) {
    auto* screen = make<Layer>();
    // The wish is made before the screen enters the stage and counts once it is there.
    if (wish) wish(screen);
    g_gameMidBg->addChild(screen);
    return screen;
  }
  static bool isShown() { return g_btmButton->isVisible(); }
};

TEST_F(BottomBarTest, TheLatestLivingWishDecides) {
  Node* first = open(hideBottomBar);
  Node* second = open(hideBottomBar);
  open();  // has no wish
  first->removeFromParent();
  EXPECT_FALSE(isShown());
  Node* third = open(showBottomBar);
  EXPECT_TRUE(isShown());
  third->removeFromParent();
  EXPECT_FALSE(isShown());
  second->removeFromParent();
  EXPECT_TRUE(isShown());
}

TEST_F(BottomBarTest, AWishCountsOnTheStageOnly) {
  hideBottomBar(make<Layer>());
  hideBottomBar(nullptr);
  EXPECT_TRUE(isShown());
  hideBottomBar(open());
  EXPECT_FALSE(isShown());
  removeCurrentScreen();
  EXPECT_TRUE(isShown());
}

TEST_F(BottomBarTest, ASecondWishKeepsThePlaceOfTheFirst) {
  Node* screen = open(hideBottomBar);
  Node* popUp = open(hideBottomBar);
  // The pop-up's newer wish still hides the bar; the changed one decides after it has gone.
  showBottomBar(screen);
  EXPECT_FALSE(isShown());
  popUp->removeFromParent();
  EXPECT_TRUE(isShown());
}

}  // namespace
