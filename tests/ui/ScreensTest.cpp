/*
 * Checks how panels and notices close: by a swipe, by a tap, or along with their screen. Panels
 * slide in first, so the tests let 0.3 seconds pass before they touch them. Alarms need
 * g_gameLayer to appear on and wait in line there.
 */
#include "ui/Widgets.h"

namespace {

class ScreensTest : public Widgets {};

TEST_F(ScreensTest, ASwipeClosesAPanel) {
  struct Case {
    int direction;
    Vec2 way;
    bool closes;
  };
  // Direction 1 closes to the right, 2 to the left and 0 either way. A hundred points are enough
  // and 70 are not, nor is a hundred with 70 of drift upwards.
  for (const Case& c : {Case{1, {100, 20}, true},
                        {0, {100, 20}, true},
                        {2, {100, 20}, false},
                        {2, {-100, 0}, true},
                        {0, {70, 0}, false},
                        {0, {100, 70}, false}}) {
    const Ref<CommonMoveView> view = make<CommonMoveView>();
    view->setIsCommonMoveViewTouchRemove(true);
    view->setTouchRemoveCommonMoveViewDirection(c.direction);
    view->initUi();
    scene->addChild(view);
    // The panel starts just beyond the right edge of the screen, at 480, and slides to 24.
    EXPECT_EQ(view->getBg()->getPosition(), Vec2(480, 84));
    pass(0.3f);
    EXPECT_EQ(view->getBg()->getPosition(), Vec2(24, 84));
    drag({240, 300}, Vec2{240, 300} + c.way);
    pass(0.3f);
    EXPECT_EQ(!view->getParent(), c.closes) << c.direction << " " << c.way.x << " " << c.way.y;
    view->removeFromParent();
  }
}

TEST_F(ScreensTest, ATouchThatAPauseCutsOffClosesNothing) {
  int closed = 0;
  auto* notice = place(scene, make<NoticeLayer>(200, 100), {240, 400});
  notice->SetCallBack({scene, [&] { ++closed; }});
  Director::get().touches().began(0, {20, 20});
  Director::get().pause();
  Director::get().resume();
  EXPECT_EQ(closed, 0);
  tap(20, 20);
  EXPECT_EQ(closed, 1);

  const Ref<CommonMoveView> panel = make<CommonMoveView>();
  panel->setIsCommonMoveViewTouchRemove(true);
  panel->initUi();
  scene->addChild(panel);
  pass(0.3f);
  Director::get().touches().began(0, {100, 300});
  // A hundred points to the right would close the panel if the finger were lifted now; the pause
  // has to end the touch without that.
  Director::get().touches().moved(0, {200, 300});
  Director::get().pause();
  Director::get().resume();
  pass(0.3f);
  EXPECT_TRUE(panel->getParent());
}

TEST_F(ScreensTest, AlarmsComeOneAfterAnother) {
  auto* alarms = AlarmNotice::getInstance();
  alarms->AddAlarmNotice(make<Node>());  // there is no game yet: nothing waits for it
  g_gameLayer = place(scene, make<Layer>(), {0, 0});
  for (const char* text : {"first", "second", "third"}) alarms->AddAlarmNotice(make<AlarmNoticeBase>(text));
  EXPECT_TRUE(find("first"));
  EXPECT_FALSE(find("second"));
  tap(240, 700);
  EXPECT_TRUE(find("second"));
  // The second notice goes without being tapped. Adding the fourth brings up the third, which has
  // waited longer.
  g_gameLayer->removeAllChildren();  // a notice may also go with its screen
  alarms->AddAlarmNotice(make<AlarmNoticeBase>("fourth"));
  EXPECT_TRUE(find("third"));
  // The queue outlives a test, so it is deleted along with its waiting notices, and the global
  // must not point to a layer that goes with the scene.
  AlarmNotice::deleteInstance();
  g_gameLayer = nullptr;
}

}  // namespace
