/*
 * Drives a list of pages with touches and calls, and checks where the pages come to rest and what
 * the owner is told. Owner notes each leave, show and tap in heard; news hands the notes over and
 * empties them, so a check sees only what is new. A list needs a frame to lay itself out and time
 * to finish a turn before a test looks. CellsTest does the same for a vertical list whose cells
 * unfold.
 */
#include "ui/Widgets.h"

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// With corner this puts the window at x 40 to 440 and y 300 to 500. Its middle is (240, 400),
// where a page at rest has its origin.
constexpr Size view{400, 200};
constexpr Vec2 corner{40, 300};

// A screen with one list, which notes what it is told.
class Owner : public Layer, public ProtocolCCListView, public ProtocolCCListItemViewLayer {
 public:
  void movestart(int index) override { heard.push_back("leave " + std::to_string(index)); }
  void showIndex(int index) override { heard.push_back("show " + std::to_string(index)); }
  void itemClick(CCListViewItemLayer* page) override {
    heard.push_back("tap " + std::to_string(page->index));
    // The tap is noted first, as onTap may remove or refill the list.
    if (onTap) onTap();
  }
  CCListViewItemLayer* makePage(int index) {
    auto* page = make<CCListViewItemLayer>();
    page->index = index;
    page->setDelegate(this);
    return page;
  }
  CCListView::Pages makePages(int count) {
    CCListView::Pages pages;
    for (int i = 0; i < count; ++i) pages.push_back(makePage(i));
    return pages;
  }

  std::vector<std::string> heard;
  std::function<void()> onTap;
};

class CCListViewTest : public Widgets {
 protected:
  void SetUp() override {
    Widgets::SetUp();
    scene->addChild(owner);
  }
  CCListView* add(const CCListView::Pages& pages, int direction, int scrollMode, int listMode = CCListView::strip) {
    list = place(owner.get(), CCListView::CCListViewWithNodes(pages, direction, view), corner);
    list->SetScrollMode(scrollMode);
    list->SetListMode(listMode);
    list->setDelegate(owner);
    step();
    return list;
  }
  void swipe(float distance) {
    drag({240, 400}, {240 + distance, 400});
    pass(1);
  }
  std::vector<std::string> news() { return std::exchange(owner->heard, {}); }

  Ref<Owner> owner = make<Owner>();
  CCListView* list = nullptr;
};

TEST_F(CCListViewTest, ASwipeOfAnyLengthTurnsOnePage) {
  add(owner->makePages(3), CCListView::horizontal, CCListView::paging);
  // 20 of the page's 400 points are enough to turn it.
  swipe(-20);
  EXPECT_THAT(news(), ElementsAre("leave 0", "show 1"));
  swipe(-180);
  EXPECT_THAT(news(), ElementsAre("leave 1", "show 2"));
  swipe(-100);  // there is no further one
  // At the last page nothing is left behind, but the page is told again.
  EXPECT_THAT(news(), ElementsAre("show 2"));
  swipe(150);
  EXPECT_THAT(news(), ElementsAre("leave 2", "show 1"));
}

TEST_F(CCListViewTest, ARingGoesOnForEver) {
  add(owner->makePages(5), CCListView::horizontal, CCListView::paging, CCListView::ring);
  swipe(100);
  EXPECT_THAT(news(), ElementsAre("leave 0", "show 4"));
  for (const int next : {0, 1, 2, 3, 4, 0}) {
    swipe(-100);
    EXPECT_EQ(news().back(), "show " + std::to_string(next));
  }
  // The one in front is drawn last and at its full size, the others behind and above it.
  for (int i = 1; i < 5; ++i) {
    EXPECT_LT(list->GetItemLayer(i)->getZOrder(), list->GetItemLayer(0)->getZOrder());
    EXPECT_LT(list->GetItemLayer(i)->getScale(), 1);
    EXPECT_GT(list->GetItemLayer(i)->toWorld({0, 0}).y, list->GetItemLayer(0)->toWorld({0, 0}).y);
  }
  EXPECT_EQ(list->GetItemLayer(0)->toWorld({0, 0}), Vec2(240, 400));
  tap(240, 400);
  EXPECT_THAT(news(), ElementsAre("tap 0"));
}

TEST_F(CCListViewTest, SeveralPagesAreToldOfOnce) {
  add(owner->makePages(5), CCListView::horizontal, CCListView::paging);
  EXPECT_TRUE(list->MoveLeft(3, true));
  pass(2);
  EXPECT_THAT(news(), ElementsAre("leave 0", "show 3"));
  // From page 3 only one of the three steps is possible, which still counts as a move. With none
  // possible the answer is false.
  EXPECT_TRUE(list->MoveLeft(3, true));  // as far as there are pages
  pass(2);
  EXPECT_THAT(news(), ElementsAre("leave 3", "show 4"));
  EXPECT_FALSE(list->MoveLeft(1, true));
  list->setShowIndex(0);
  EXPECT_FALSE(list->MoveRight(1, true));
  EXPECT_EQ(list->getShowIndex(), 0);
}

TEST_F(CCListViewTest, ATapThatStopsATurningPageLetsItGoOn) {
  add(owner->makePages(3), CCListView::horizontal, CCListView::paging);
  list->MoveLeft(1, true);
  step(6);
  tap(240, 400);
  pass(1);
  // Either page will do, as long as one stands exactly in the middle and was the last one told.
  EXPECT_EQ(list->GetItemLayer(list->getShowIndex())->toWorld({0, 0}), Vec2(240, 400));
  EXPECT_EQ(news().back(), "show " + std::to_string(list->getShowIndex()));
}

TEST_F(CCListViewTest, SnapsToTheNearerPage) {
  add(owner->makePages(3), CCListView::horizontal, CCListView::sliding);
  list->SetAutoMove(true);
  // Half a page is 200 points: 160 falls back to page 0, 230 goes on to page 1.
  for (const auto& [distance, page] : {std::pair{-160, 0}, std::pair{-230, 1}}) {
    auto& touches = Director::get().touches();
    touches.began(0, {430, 400});
    touches.moved(0, {430.f + distance, 400});
    touches.moved(0, {430.f + distance, 400});  // without speed
    touches.ended(0, {430.f + distance, 400});
    pass(1);
    EXPECT_EQ(list->getShowIndex(), page);
    EXPECT_EQ(list->GetItemLayer(page)->toWorld({0, 0}).x, 240);
  }
}

TEST_F(CCListViewTest, ATapMayWanderTenPoints) {
  add(owner->makePages(2), CCListView::horizontal, CCListView::sliding);
  drag({240, 400}, {240, 410}, 0.05f);
  EXPECT_THAT(news(), ElementsAre("tap 0"));
  drag({240, 400}, {240, 411}, 0.05f);
  EXPECT_THAT(news(), IsEmpty());
  tap(20, 400);  // beside the list
  EXPECT_THAT(news(), IsEmpty());
}

TEST_F(CCListViewTest, ButtonsAndAnimationsOfPagesLiveWhileItIsLaidOut) {
  auto pages = owner->makePages(2);
  int pressed = 0;
  // The page's origin is in the middle of the window, so (100, 0) on it is (340, 400) on the
  // stage.
  auto* button = place(pages[0], Buttons::create(ButtonKind::green, Caption::ok, {owner.get(), [&] { ++pressed; }}),
                       {100, 0}, {0.5f, 0.5f});
  Node* turning = place(pages[0], make<Node>(), {0, 0});
  turning->run(act::rotateBy(1, 90));
  add(pages, CCListView::horizontal, CCListView::paging);
  pass(1.1f);
  EXPECT_NEAR(turning->getRotation(), 90, 0.01f);

  auto& touches = Director::get().touches();
  touches.began(0, {340, 400});
  step(5);
  EXPECT_TRUE(button->getItem()->isSelected());
  touches.ended(0, {340, 400});
  EXPECT_EQ(pressed, 1);
  // The button lets go once the finger swipes: no second press, and it isn't left selected.
  drag({340, 400}, {200, 400});  // a swipe may begin on a button
  pass(1);
  EXPECT_EQ(pressed, 1);
  EXPECT_FALSE(button->getItem()->isSelected());
  EXPECT_THAT(news(), ElementsAre("leave 0", "show 1"));
}

TEST_F(CCListViewTest, ATapMayRefillOrRemoveTheList) {
  add(owner->makePages(3), CCListView::horizontal, CCListView::paging);
  // The tapped page is replaced while its own callback runs, first by a single page, then by none,
  // and at last the list itself goes.
  owner->onTap = [this] { list->initWithNodes(owner->makePages(1), CCListView::horizontal, view); };
  tap(240, 400);
  EXPECT_EQ(list->getListNum(), 1);
  step();
  tap(240, 400);
  owner->onTap = [this] { list->initWithNodes({}, CCListView::horizontal, view); };
  tap(240, 400);
  step();
  news();
  tap(240, 400);
  EXPECT_THAT(news(), IsEmpty());

  add(owner->makePages(3), CCListView::horizontal, CCListView::paging);
  owner->onTap = [this] { owner->removeAllChildren(); };
  tap(240, 400);
  pass(1);
  EXPECT_THAT(news(), ElementsAre("tap 0"));
}

TEST_F(CCListViewTest, WorksAgainAfterALostTouch) {
  add(owner->makePages(3), CCListView::horizontal, CCListView::paging);
  auto& touches = Director::get().touches();
  const auto beginSwipe = [&] {
    touches.began(0, {300, 400});
    touches.moved(0, {200, 400});
  };
  beginSwipe();
  // A cancelled touch brings no end, so the list has to return by itself to a whole page.
  touches.cancelled(0);
  pass(1);
  EXPECT_EQ(list->GetItemLayer(0)->toWorld({0, 0}).x, 240);  // back where it was

  beginSwipe();
  // The Ref keeps the list alive off the stage. The touch ends there unheard, and back on the
  // stage the list must not wait for it.
  const Ref<CCListView> kept = list;
  list->removeFromParent();
  step();
  touches.ended(0, {200, 400});
  owner->addChild(list);
  pass(1);
  EXPECT_EQ(list->GetItemLayer(0)->toWorld({0, 0}).x, 240);
  news();
  swipe(-100);
  EXPECT_THAT(news(), ElementsAre("leave 0", "show 1"));
}

TEST_F(CCListViewTest, AnOwnerMayHandItTouchesAndKeepTheEndOfATap) {
  add(owner->makePages(3), CCListView::horizontal, CCListView::paging);
  list->setTouchEnabled(false);
  const Touch down{0, {300, 400}, {300, 400}, {300, 400}}, moved{0, {200, 400}, {300, 400}, {300, 400}};
  EXPECT_TRUE(list->touchBegan(down));
  // An owner may pass on the same beginning twice; the swipe must still turn just one page.
  EXPECT_TRUE(list->touchBegan(down));
  list->touchMoved(moved);
  list->touchEnded(moved);
  pass(1);
  EXPECT_THAT(news(), ElementsAre("leave 0", "show 1"));
}

// Three cells of 80 in a view of 200; each unfolds by 100.
class CellsTest : public CCListViewTest {
 protected:
  void SetUp() override {
    CCListViewTest::SetUp();
    const auto box = [](float height) {
      auto* sprite = make<Sprite>();
      sprite->setContentSize({400, height});
      return sprite;
    };
    CCListView::Pages cells;
    for (int i = 0; i < 3; ++i) {
      CCListViewItemLayer* cell = owner->makePage(i);
      cell->setContentSize({400, 80});
      place(cell, box(80), {0, 0}, 0, face);
      cell->addOtherLayer(box(100), {0, -90}, box(80), box(80), {0, 0});
      cells.push_back(cell);
    }
    list =
        place(owner.get(), CCListView::CCListViewWithNodes(cells, CCListView::vertical, view, {1, 3}, false), corner);
    step();
  }
  // Measures the upper edge of the face on the stage, not of the cell, so that what unfolds
  // doesn't count.
  float heightOf(int cell) { return list->GetItemLayer(cell)->getChildByTag(face)->worldBox().top(); }
  static constexpr int face = 7;
};

TEST_F(CellsTest, UnfoldOneAtATime) {
  EXPECT_EQ(heightOf(0), 500);
  EXPECT_EQ(heightOf(1), 420);
  // The tap at 460 lies on cell 0, between 420 and 500. Unfolding adds 100 below it, so cell 1
  // drops from 420 to 320.
  tap(240, 460);
  step();
  EXPECT_EQ(heightOf(0), 500);
  EXPECT_EQ(heightOf(1), 320);
  tap(240, 310);  // folds the first
  step();
  EXPECT_EQ(heightOf(1), 420);
  // Cell 1 is now open from 420: 80 for its face and 100 unfolded put cell 2 at 240.
  EXPECT_EQ(heightOf(2), 240);
  tap(240, 380);
  step();
  EXPECT_EQ(heightOf(2), 340);
}

TEST_F(CellsTest, ScrollToTheirEndsAndComeBackWhenTheyFold) {
  // Three cells are 240 high in a window of 200, so they scroll by 40 at most, and cell 2 rises
  // from 340 to 380.
  drag({240, 320}, {240, 490}, 0.1f);
  pass(3);
  EXPECT_NEAR(heightOf(2), 380, 1);  // the last one's lower edge at the window's
  tap(240, 340);
  drag({240, 320}, {240, 490}, 0.1f);
  pass(3);
  // Unfolded, the cell reaches 180 below its upper edge, and 480 - 180 is the window's lower edge
  // at 300.
  EXPECT_NEAR(heightOf(2), 480, 1);
  tap(240, 440);
  pass(1);
  // Folding takes 100 away, so the list has to move back or it would leave a gap below.
  EXPECT_NEAR(heightOf(2), 380, 1);
}

TEST_F(CCListViewTest, TurnsToAPageFromTheMiddleOfAnotherTurn) {
  add(owner->makePages(4), CCListView::horizontal, CCListView::paging);
  // The second turn comes at once or up to half a second into the first, and may name the same
  // goal 3 or the start 1. The last page told must be the wanted one.
  for (const float after : {0.f, 0.1f, 0.2f, 0.5f})
    for (const int wanted : {0, 1, 2, 3}) {
      list->setBeginShowIndex(1);
      list->turnTo(3);
      pass(after);
      list->turnTo(wanted);
      pass(2);
      EXPECT_EQ(list->getShowIndex(), wanted) << after;
      EXPECT_EQ(news().back(), "show " + std::to_string(wanted)) << after;
    }
}

TEST_F(CCListViewTest, MayBeHeldStillAndThinnedOut) {
  const CCListView::Pages pages = owner->makePages(3);
  add(pages, CCListView::horizontal, CCListView::paging)->SetScrollEnable(false);
  swipe(-150);
  EXPECT_EQ(list->getShowIndex(), 0);
  list->RemoveItemLayer2(0);
  // The tag follows the place in the list: page 2 has moved up to 1.
  EXPECT_EQ(pages[2]->getTag(), 1);

  auto* page = static_cast<CCListViewItemLayer*>(pages[1]);
  page->addOtherLayer(makePicture("SH_UI_obj_17.png"), makePicture("SH_UI_obj_17.png"), false);
  step();
  tap(240, 400);
  EXPECT_THAT(news(), IsEmpty());  // the button has taken it
}

}  // namespace
