/*
 * Drives the scrolling tab bar, the row or column of buttons and the ready-made three-tab bar with
 * simulated touches. Small delegate layers supply plain boxes and texts as content and write down
 * each callback, so a test compares what was heard with the widget's own selection, offsets and
 * rectangles. A widget has to be reloaded before it is touched, since that is when it asks its
 * delegate for sprites. Touch points follow from the box sizes and gaps, so changing one means
 * recomputing the others.
 */
#include "ui/Widgets.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

Sprite* box(float width, float height) {
  auto* sprite = make<Sprite>();
  sprite->setContentSize({width, height});
  return sprite;
}

// Five tabs of 98, 100 apart, in a view of 300.
class TabScreen : public Layer, public TabButtonDelegate {
 public:
  Node* getTabButtonTitle(int index, TabButton*) override { return makeText("tab " + std::to_string(index), 18); }
  Node* getTabButtonHiliTitle(int index, TabButton*) override { return makeText("now " + std::to_string(index), 18); }
  Sprite* getTabButtonHiliItem(TabButton*) override { return box(98, 50); }
  Sprite* getTabButtonNormalItem(TabButton*) override { return box(98, 50); }
  void tabButtonAction(int index, TabButton*) override { picked.push_back(index); }
  std::vector<int> picked;
};

// The member `screen` hides the plain layer of the same name in Widgets; here it is the delegate,
// and the Ref keeps it alive for as long as the test reads `picked`.
class TabButtonTest : public Widgets {
 protected:
  void SetUp() override {
    Widgets::SetUp();
    scene->addChild(screen);
    tabs = place(screen.get(), TabButton::createTab(5, 9, {300, 50}, screen.get()), {0, 0});
    tabs->reload();
    step();
  }
  Ref<TabScreen> screen = make<TabScreen>();
  TabButton* tabs = nullptr;
};

// x 150 lies on tab 1, which spans 100 to 198. The first drag begins on a tab that isn't selected,
// so it picks and the bar stays at 0; the second begins on the same tab, now selected, and moves
// the bar by 50 - 150 = -100 without a second callback.
TEST_F(TabButtonTest, PicksWhenPressedAndDragsByTheSelectedTab) {
  EXPECT_EQ(tabs->getSelecedIdx(), 0);  // the ninth doesn't exist
  drag({150, 25}, {50, 25});
  EXPECT_THAT(screen->picked, ElementsAre(1));
  EXPECT_EQ(tabs->getContentOffset().x, 0);
  EXPECT_TRUE(find("now 1"));
  EXPECT_FALSE(find("now 0"));
  drag({150, 25}, {50, 25});
  EXPECT_THAT(screen->picked, ElementsAre(1));
  EXPECT_NEAR(tabs->getContentOffset().x, -100, 1);
}

// The two drags enclose the tolerance: 16 points make a drag and pick nothing, 14 still count as a
// tap on tab 2. The last touch is left open on tab 0 while the game pauses and resumes, which must
// not pass for a release.
TEST_F(TabButtonTest, PicksWhenReleasedUnlessItWasDragged) {
  tabs->setActionTp(1);
  drag({150, 25}, {134, 25});
  EXPECT_THAT(screen->picked, IsEmpty());
  drag({250, 25}, {236, 25});
  EXPECT_THAT(screen->picked, ElementsAre(2));
  Director::get().touches().began(0, {50, 25});
  Director::get().pause();
  Director::get().resume();
  EXPECT_THAT(screen->picked, ElementsAre(2));
}

// Stepping changes the selection without calling the delegate, hence the empty `picked`. The count
// then shrinks to 2 while tab 4 is selected, so the reload has to fall back to 0. Two tabs take
// about 200 of the 300, which leaves nothing to scroll.
TEST_F(TabButtonTest, StepsAsFarAsThereAreTabs) {
  EXPECT_FALSE(tabs->skipToPre());
  for (int i = 1; i < 5; ++i) EXPECT_TRUE(tabs->skipToNext());
  EXPECT_FALSE(tabs->skipToNext());
  EXPECT_TRUE(find("now 4"));
  EXPECT_THAT(screen->picked, IsEmpty());
  tabs->setCount(2);
  tabs->reload();
  EXPECT_EQ(tabs->getSelecedIdx(), 0);
  drag({50, 25}, {10, 25});  // they fit
  EXPECT_EQ(tabs->getContentOffset().x, 0);
}

class Strip : public Layer, public MultiButtonsDelegate {
 public:
  Sprite* getMultiButtonsSprites(int index, MultiButtons*) override {
    return index == missing ? nullptr : box(100, 50);
  }
  Sprite* getMultiButtonsHiSprite(MultiButtons*) override { return highlight = box(10, 10); }
  bool getMultiButtonsCanSelect(int index, MultiButtons*) override { return index != locked; }
  bool getMultiButtonsCanReSelect(int, MultiButtons*) override { return again; }
  void multiButtonsAction(int index, MultiButtons*) override { heard.push_back(index); }
  // Refusals are kept as negative numbers to tell them from picks. That can't work for button 0,
  // so the tests lock another one.
  void multiButtonsActionByCantSelect(int index, MultiButtons*) override { heard.push_back(-index); }
  int missing = -1, locked = -1;
  bool again = false;
  Sprite* highlight = nullptr;
  std::vector<int> heard;
};

class MultiButtonsTest : public Widgets {
 protected:
  MultiButtons* add(int align, int actionType, int keep) {
    scene->addChild(strip);
    auto* buttons = MultiButtons::createMultiButtons(3, align, actionType, keep, {10, 5}, strip.get());
    buttons->reload();
    place(strip.get(), buttons, {0, 0}, {0, 0});
    step();
    return buttons;
  }
  // Empties the list as it reads it, so each check sees just what came since the one before.
  std::vector<int> heard() { return std::exchange(strip->heard, {}); }
  // Centres of the three boxes in a row: 100 wide and 10 apart gives 50, 160, 270, and the margin
  // of 5 below a height of 50 gives 30. `beside` is past the row's width of 320.
  static constexpr Vec2 first{50, 30}, second{160, 30}, third{270, 30}, beside{400, 30};
  Ref<Strip> strip = make<Strip>();
};

TEST_F(MultiButtonsTest, StandInARowOrAColumn) {
  auto* row = add(0, 0, 1);
  // Along the row the gap stands between boxes alone, 2 * (100 + 10) = 220; across it the gap is a
  // margin on both sides, 50 + 2 * 5 = 60.
  EXPECT_EQ(row->getItemRect(2), Rect(220, 5, 100, 50));
  EXPECT_EQ(row->getContentSize(), Size(320, 60));
  EXPECT_EQ(row->getItemRect(3), Rect());
  auto* column = add(1, 0, 1);
  // A column counts from the top, so button 0 has the highest y, 2 * (50 + 5) = 110.
  EXPECT_EQ(column->getItemRect(0), Rect(10, 110, 100, 50));
  EXPECT_EQ(column->getContentSize(), Size(120, 160));
  strip->missing = 1;
  column->reload();
  // Without a sprite for button 1, button 2 keeps its place at the bottom and button 0 gets an
  // empty rectangle, although its own sprite exists.
  EXPECT_EQ(column->getItemRect(2), Rect(10, 0, 100, 50));
  EXPECT_EQ(column->getItemRect(0), Rect());
}

TEST_F(MultiButtonsTest, ActWhenPressed) {
  strip->locked = 2;
  auto* buttons = add(0, 0, 1);
  tap(second.x, second.y);
  tap(second.x, second.y);
  EXPECT_THAT(heard(), ElementsAre(1));
  strip->again = true;
  tap(second.x, second.y);
  EXPECT_THAT(heard(), ElementsAre(1));
  tap(third.x, third.y);
  EXPECT_THAT(heard(), ElementsAre(-2));
  EXPECT_EQ(buttons->getSelecedIdx(), 1);
  EXPECT_EQ(strip->highlight->getPosition(), second);
  // Without a kept status the tap still acts, but afterwards nothing is selected and the highlight
  // is hidden.
  buttons->setKeepSelectStatus(0);
  tap(first.x, first.y);
  EXPECT_EQ(buttons->getSelecedIdx(), -1);
  EXPECT_FALSE(strip->highlight->isVisible());
}

TEST_F(MultiButtonsTest, ActWhenReleased) {
  auto* buttons = add(0, 1, 1);
  // The button under the release counts, not the one under the press.
  drag(first, second);
  EXPECT_THAT(heard(), ElementsAre(1));
  drag(first, beside);
  EXPECT_THAT(heard(), IsEmpty());
  EXPECT_EQ(buttons->getSelecedIdx(), 1);
  // The highlight follows the finger at once, while the selection waits for the release; a
  // cancelled touch therefore leaves it at 1.
  Director::get().touches().began(0, third);
  EXPECT_EQ(strip->highlight->getPosition(), third);
  Director::get().touches().cancelled(0);
  EXPECT_THAT(heard(), IsEmpty());
  EXPECT_EQ(buttons->getSelecedIdx(), 1);
}

TEST_F(Widgets, ThreeTabsTellOfAnotherOne) {
  std::vector<int> picked;
  auto* tabs = place(screen, make<CommonTabLayer>(), {0, 0});
  tabs->initUi(std::vector<CommonTabLayer::Label>(5), {screen, [&](int index) { picked.push_back(index); }});
  EXPECT_EQ(tabs->getContentSize(), Size(390, 67));
  // The width of 390 gives each tab 130, so these taps hit tabs 0, 2, 2 and 1. Tab 0 is selected
  // from the start and the second tap on 2 brings no change, so two are told.
  for (const float x : {60, 320, 320, 190}) tap(x, 30);
  EXPECT_THAT(picked, ElementsAre(2, 1));
  // setIdx() moves the selection without telling, which makes tab 1 another one again for the next
  // tap.
  tabs->setIdx(0);
  tap(190, 30);
  EXPECT_THAT(picked, ElementsAre(2, 1, 1));
}

}  // namespace
