/*
 * Checks how the design area is fitted into a window, what becomes of the global node pointers
 * when the scene is released, and how screens take turns in showing or hiding the notice bar. The
 * scene and the window are shared state, so the order of the calls matters throughout.
 */
#include "app/flow/GameScene.h"
#include "app/flow/StateManager.h"
#include "app/SceneGlobals.h"
#include "message/NoticeBar.h"
#include "support/GameStage.h"
#include "ui/BottomBar.h"

namespace {

TEST(Metrics, FitTheDesignAreaIntoAnyWindow) {
  struct Case {
    Size window;
    float scale, left, bottom;
  };
  // The scale is the smaller of width / 480 and height / 800, and what remains is split evenly.
  // For 720 x 1280 that is 1.5 against 1.6, so 1200 of the height are used and 40 remain at each
  // end.
  const Case cases[] = {
      {{480, 800}, 1, 0, 0},
      {{768, 1280}, 1.6f, 0, 0},
      {{720, 1280}, 1.5f, 0, 40},
      {{1080, 1920}, 2.25f, 0, 60},
      {{800, 1280}, 1.6f, 16, 0},
      {{600, 1024}, 1.25f, 0, 12},
      {{1536, 2048}, 2.56f, 153.6f, 0},
      // Rounding alone must not give a margin, above all not a negative one.
      {{486, 810}, 1.0125f, 0, 0},
      {{1200, 2000}, 2.5f, 0, 0},
  };
  for (const auto& [window, scale, left, bottom] : cases) {
    SCOPED_TRACE(testing::Message() << window.width << " x " << window.height);
    fitScreen(window);
    EXPECT_FLOAT_EQ(VarnelScreenScaleX, scale);
    EXPECT_FLOAT_EQ(VarnelScreenScaleY, scale);
    EXPECT_NEAR(VarnelScreenGamePosX, left, 1e-3);
    EXPECT_NEAR(VarnelScreenGamePosY, bottom, 1e-3);
    EXPECT_GE(std::min(VarnelScreenGamePosX, VarnelScreenGamePosY), 0);
  }
  EXPECT_EQ(VarnelScreenWidth, 480);
  EXPECT_EQ(VarnelScreenHeight, 800);
}

class SceneGlobalsTest : public GameStage {};

// At 900 x 800 the scale is 1 and 420 units of width are left over, 210 for each bar. The bars
// come after the layer among the scene's children, so they cover what sticks out of it.
TEST_F(SceneGlobalsTest, DesignPointsLandInsideTheBars) {
  const Size wide{900, 800};
  fitScreen(wide);
  Director::get().openView(wide);
  auto* scene = make<Scene>();
  Layer* layer = addDesignLayer(scene);
  EXPECT_EQ(layer->toWorld({0, 0}), (Vec2{210, 0}));
  EXPECT_EQ(layer->toWorld({480, 800}), (Vec2{690, 800}));
  ASSERT_EQ(scene->getChildrenCount(), 3);
  EXPECT_EQ(scene->getChildren()[1]->worldBox(), Rect(0, 0, 210, 800));
  EXPECT_EQ(scene->getChildren()[2]->worldBox(), Rect(690, 0, 210, 800));
  // The director outlives the test, so the usual window has to be put back.
  Director::get().openView({480, 800});
}

TEST_F(SceneGlobalsTest, PointersGoWithTheirNodesAndTheSceneStays) {
  releaseGameScene();
  // The pointers are checked only after a frame has passed since the release.
  step();
  EXPECT_FALSE(g_gameMidSprite || g_gameMidBg || g_btmButton || g_noticeBar || g_WSceneSprite);
  Director::get().runScene(make<Scene>());
  step();
  EXPECT_EQ(g_gameLayer->getChildrenCount(), 0);  // still usable by whoever comes late
  // Both calls must bear that there is no bar at the bottom.
  hideBottomBar(g_gameLayer);
  selectBottomButton(-1);
}

TEST_F(SceneGlobalsTest, NoticeBarFollowsTheTopmostScreen) {
  // Only the addresses serve as keys; the values are never used.
  int market = 0, chat = 0;
  setNoticeBarState(&market, false);  // before there is a bar
  g_noticeBar = make<NoticeBar>();
  g_gameLayer->addChild(g_noticeBar);
  EXPECT_TRUE(g_noticeBar->isVisible());

  setNoticeBarState(&chat, true);
  EXPECT_TRUE(g_noticeBar->isVisible());
  // The entries are now market off, chat on, market off, from the bottom up. Each reset takes out
  // one entry of its owner, and the bar follows whatever is then on top; with none left it is
  // visible.
  setNoticeBarState(&market, false);  // the market again, above the chat
  EXPECT_FALSE(g_noticeBar->isVisible());
  resetNoticeBarState(&market);  // only the topmost of the two
  EXPECT_TRUE(g_noticeBar->isVisible());
  resetNoticeBarState(&chat);
  EXPECT_FALSE(g_noticeBar->isVisible());
  resetNoticeBarState(&chat);  // unknown now
  EXPECT_FALSE(g_noticeBar->isVisible());
  resetNoticeBarState(&market);
  EXPECT_TRUE(g_noticeBar->isVisible());

  setNoticeBarState(&market, false);
  // Clearing the entries leaves the bar hidden as it was; only the next reset shows it again.
  releaseNoticeBarStateStack();
  EXPECT_FALSE(g_noticeBar->isVisible());
  setNoticeBarState(&chat, false);
  resetNoticeBarState(&chat);
  EXPECT_TRUE(g_noticeBar->isVisible());
}

}  // namespace
