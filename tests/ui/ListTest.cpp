/*
 * Drives list boxes, clips and the chat with simulated fingers and checks positions, visible items
 * and the order of callbacks. List writes its callbacks into told as words, so a test can compare
 * a whole touch at once, or put its own functions into pressed and clicked. ListTest sets a window
 * of 400 by 500 at (40, 200), and the touch points and scroll limits below follow from that. Time
 * passes in step and pass, which is why glides and returns are read after a wait.
 */
#include "ui/Widgets.h"

using ::testing::ElementsAre;

namespace {

// A hundred points an item, with a button on each. What happens on a tap is the test's.
class List : public ListBoxClass {
 public:
  explicit List(int count, int direction = vertical) {
    SetListBoxClip({0, 0}, {400, 500});
    setPlayCartoon(false);
    SetListBoxInf(direction, count, 100);
  }
  void ShowItems(int index, Layer* item) override {
    place(item, makeText("item " + std::to_string(index), 20), {50, 50});
    // The handler calls pressed through the list at the moment of the tap, so a test may replace
    // it after the items have been built.
    addMenuChild(Buttons::create(ButtonKind::green, Caption::ok, {this, [this, index] { pressed(index); }}), index);
    // The button has just become the item's last child. At x 300 in the item it lies at 340 on the
    // screen, which is firstButton.
    item->getChildren().back()->setPosition(300, 50);
  }
  void ItemsClickBack(int index, Layer*) override { clicked(index); }
  void ItemsTouchBegan(const Touch&, int, Layer*) override { told.emplace_back("began"); }
  void ItemsTouchEnd(const Touch&, int, Layer*) override { told.emplace_back("ended"); }
  void ItemsTouchCancel(const Touch&, int, Layer*) override { told.emplace_back("cancelled"); }

  std::function<void(int)> pressed = [this](int index) { told.push_back("pressed " + std::to_string(index)); };
  std::function<void(int)> clicked = [this](int index) { told.push_back("clicked " + std::to_string(index)); };
  std::vector<std::string> told;
};

}  // namespace

class ListTest : public Widgets {
 protected:
  List* add(int count, int direction = ListBoxClass::vertical) {
    List* list = place(screen, make<List>(count, direction), {40, 200}, {0, 0});
    step();
    return list;
  }
  // The window ends at 200 + 500 = 700 and the first item fills the top hundred, so its middle is
  // at 650.
  static constexpr Vec2 firstItem{90, 650}, firstButton{340, 650}, secondItem{90, 550};
};

TEST_F(ListTest, TellsTapsFromDrags) {
  List* list = add(20);
  tap(firstItem.x, firstItem.y);
  tap(firstButton.x, firstButton.y);
  // A tap on the button presses it and leaves the item unclicked; the press is told before the end
  // of the touch.
  EXPECT_THAT(list->told, ElementsAre("began", "ended", "clicked 0", "began", "pressed 0", "ended"));
  list->told.clear();
  // Ten points of movement still make a tap, twelve make a drag, which cancels the touch and
  // presses nothing. The list goes back to its start in between, so both are measured from the
  // same place.
  drag(firstButton, firstButton + Vec2{0, 10});
  EXPECT_THAT(list->told, ElementsAre("began", "pressed 0", "ended"));
  pass(1);
  list->SetItemsBegin(0);
  list->told.clear();
  drag(firstButton, firstButton + Vec2{0, 12});
  EXPECT_THAT(list->told, ElementsAre("began", "cancelled"));
}

TEST_F(ListTest, MayBeRefilledEmptiedOrRemovedByItsOwnTap) {
  for (const Vec2 finger : {firstItem, firstButton}) {
    // What a handler may do to the list that is calling it: refill it, empty it, take it off its
    // parent or replace the whole scene. The list is still busy with the touch then, so it must
    // last until the handler returns.
    const std::function<void(List*)> deeds[] = {
        [](List* list) { list->SetListBoxInf(ListBoxClass::vertical, 3, 100); },
        [](List* list) { list->ReleaseListBoxClass(); },
        [](List* list) { list->removeFromParent(); },
        [](List*) { Director::get().runScene(make<Scene>()); },
    };
    for (const auto& deed : deeds) {
      List* list = add(20);
      list->pressed = list->clicked = [&](int) { deed(list); };
      tap(finger.x, finger.y);
      pass(0.5f);
      // The last deed has replaced the scene, so the next round needs a new screen to put its list
      // on.
      freshScreen();
    }
  }
}

TEST_F(ListTest, StaysUsableAfterALostTouch) {
  List* list = add(20);
  auto& touches = Director::get().touches();
  const auto press = [&] {
    touches.began(0, firstButton);
    step();
  };
  // Three ways for a press to miss its proper end: it is cancelled, the list leaves the screen for
  // a frame, or it is refilled under the finger.
  const std::function<void()> losses[] = {
      [&] { touches.cancelled(0); },
      [&] {
        // Holds the list while it has no parent; without it the removal could free it before it is
        // added again.
        const Ref<List> kept = list;
        list->removeFromParent(false);
        step();
        screen->addChild(list);
      },
      [&] { list->SetListBoxInf(ListBoxClass::vertical, 20, 100); },
  };
  for (const auto& lose : losses) {
    press();
    lose();
    step();
    // The finger is lifted late, after the press was lost. Whatever that tells is cleared, and the
    // tap that follows must run through completely.
    touches.ended(0, firstButton);
    step();
    list->told.clear();
    tap(firstButton.x, firstButton.y);
    EXPECT_THAT(list->told, ElementsAre("began", "pressed 0", "ended"));
  }
}

TEST_F(ListTest, ScrollsGlidesAndComesBack) {
  List* list = add(20);
  EXPECT_EQ(list->GetPositionInfo(), ListBoxClass::atStart);
  drag({90, 300}, {90, 500}, 0.1f);
  const float released = list->GetmLayerPosition().y;
  // The list follows the finger for nearly its 200 points, then glides at least another hundred.
  EXPECT_GT(released, 190);
  pass(3);
  EXPECT_GT(list->GetmLayerPosition().y, released + 100);
  EXPECT_EQ(list->GetPositionInfo(), ListBoxClass::between);
  for (int i = 0; i < 10; ++i) drag({90, 300}, {90, 650}, 0.1f);
  pass(3);
  // Ten drags of 350 would go far beyond the end; it stops where the last item meets the lower
  // edge, at 2000 - 500 = 1500.
  EXPECT_FLOAT_EQ(list->GetmLayerPosition().y, 20 * 100 - 500);
  EXPECT_TRUE(find("item 19"));
  EXPECT_FALSE(find("item 0"));
  list->SetItemsBegin(0);
  EXPECT_TRUE(find("item 0"));

  // A short list gives way by half and comes back.
  list->SetListBoxInf(ListBoxClass::vertical, 3, 100);
  // Three items take 300 of the 500 points, so there is nothing to scroll and both ends are in
  // view.
  drag({90, 500}, {90, 600}, 0.5f);
  EXPECT_NEAR(list->GetmLayerPosition().y, 50, 10);  // the way back has begun
  pass(1);
  EXPECT_EQ(list->GetmLayerPosition().y, 0);
  EXPECT_EQ(list->GetPositionInfo(), ListBoxClass::atStart);
}

TEST_F(ListTest, ShowsAnItemWhereItIsAskedFor) {
  // Vertically the item goes to the top: 4 * 100 = 400, while 19 stops at the end, 2000 - 500 =
  // 1500. Horizontally it goes to the right edge of the 400: item 9 ends at 1000, so the layer
  // moves by -600; item 1 ends at 200 and needs no move.
  const struct {
    int direction, index;
    Vec2 position;
  } cases[] = {{ListBoxClass::vertical, 4, {0, 400}},
               {ListBoxClass::vertical, 19, {0, 1500}},
               {ListBoxClass::horizontal, 9, {-600, 0}},
               {ListBoxClass::horizontal, 1, {0, 0}}};
  for (const auto& [direction, index, position] : cases) {
    List* list = add(20, direction);
    list->SetItemsBeginByIdx(index);
    EXPECT_EQ(list->GetmLayerPosition(), position);
    EXPECT_TRUE(find("item " + std::to_string(index)));
    list->removeFromParent();
  }
}

TEST_F(ListTest, NothingToShowHidesIt) {
  List* list = add(20);
  // No items, a negative count and items without length are treated alike: the list hides and has
  // no item layers.
  for (const auto& [count, step] : {std::pair{0, 100.f}, {-3, 100.f}, {5, 0.f}}) {
    list->SetListBoxInf(ListBoxClass::vertical, count, step);
    EXPECT_FALSE(list->isVisible());
    EXPECT_EQ(list->GetItemLayer(0), nullptr);
  }
  List* fresh = add(0);  // whose screen shows it all the same
  fresh->setVisible(true);
  tap(firstItem.x, firstItem.y);
  EXPECT_THAT(fresh->told, testing::IsEmpty());
}

TEST_F(ListTest, ASwipeAsideClosesItOnce) {
  struct Owner : Node, ProtocolListBoxClass {
    void ListBoxClassClose() override { ++closed; }
    int closed = 0;
  };
  const Ref<Owner> owner = make<Owner>();
  List* list = add(20);
  list->setListBoxClassDelegate(owner.get());
  list->setIsTouchRemove(true);
  // 2 stands for a swipe to the left: 90 points to the right close nothing, 90 to the left do, and
  // a second swipe isn't reported again.
  list->setTouchRemoveDirection(2);
  drag({200, 400}, {290, 420});
  EXPECT_EQ(owner->closed, 0);
  drag({290, 400}, {200, 430});
  drag({290, 400}, {200, 430});
  EXPECT_EQ(owner->closed, 1);
}

TEST_F(ListTest, TheCommonListKeepsItsPlaceWhenItsContentGrows) {
  auto* content = make<Node>();
  content->setContentSize({300, 1000});
  auto* list = place(screen, CommonList::scrolling(content, {300, 300}), {50, 300}, {0, 0});
  step();
  drag({100, 320}, {100, 520});
  pass(2);
  const Vec2 position = list->GetmLayerPosition();
  EXPECT_GT(position.y, 100);
  content->setContentSize({300, 1200});
  // The content has grown from 1000 to 1200; the new length is taken over without a jump, and the
  // content stays in the running scene.
  list->UpdataMoreInf();
  EXPECT_EQ(list->GetmLayerPosition(), position);
  EXPECT_TRUE(content->isRunning());
}

TEST_F(ListTest, AClipInAClipEndsWithIt) {
  const auto clip = [](Node* parent, Vec2 position, Size size) {
    auto* layer = place(parent, make<CCLayerClip>(), position);
    layer->SetClip({0, 0}, {size.width, size.height});
    return layer;
  };
  const auto fill = [](Node* parent, Color4 color) {
    place(parent, make<ColorLayer>(color, Size{480, 800}), {-100, -100});
  };
  // The outer clip shows 100 to 300 both ways. Red would reach x 500 and green y 500, but both
  // must end at 300, hence black at 350.
  auto* outer = clip(screen, {100, 100}, {200, 200});
  fill(clip(outer, {100, 0}, {300, 50}), {255, 0, 0, 255});
  fill(clip(outer, {0, 100}, {50, 300}), {0, 255, 0, 255});
  // Drawn after the two inner clips, at x 160 to 180. It shows that the outer clip is in force
  // again once they are done: blue at y 250, black at 350.
  auto* after = place(outer, make<ColorLayer>(Color4{0, 0, 255, 255}, Size{20, 480}), {60, 0});
  (void)after;
  const Color4 black{0, 0, 0, 255};
  EXPECT_EQ(pixel(250, 120), (Color4{255, 0, 0, 255}));
  EXPECT_EQ(pixel(350, 120), black);
  EXPECT_EQ(pixel(120, 250), (Color4{0, 255, 0, 255}));
  EXPECT_EQ(pixel(120, 350), black);
  EXPECT_EQ(pixel(170, 250), (Color4{0, 0, 255, 255}));
  EXPECT_EQ(pixel(170, 350), black);
}

TEST_F(ListTest, TheChatKeepsItsLastMessages) {
  auto* chat = place(screen, make<CCLayerScrollForChat>(), {20, 100});
  chat->initWithParam({400, 300}, 1);
  Node* messages = chat->getContainer();
  chat->setContentSize(400, 0);
  for (int i = 0; i < 21; ++i) {
    // Older messages move up by one line first, which frees the bottom for the new one; then the
    // content grows by the same 30 and the view follows.
    for (Node* message : messages->getChildren()) message->setPosition(message->getPosition() + Vec2{0, 30});
    auto* label = make<Node>();
    label->setContentSize({400, 30});
    label->setId(i);
    messages->addChild(label);
    chat->setContentSize_NoSkip(400, static_cast<int>(messages->getContentSize().height) + 30);
    chat->moveAdd({0, 30});
    pass(0.3f);
  }
  // The 21st message pushes out the oldest: 20 remain, 20 * 30 = 600 high, and the newest stands
  // on the chat's lower edge at 100.
  EXPECT_EQ(messages->getChildrenCount(), 20);
  EXPECT_EQ(messages->getContentSize().height, 600);
  EXPECT_EQ(messages->getChildren().back()->worldBox().y, 100);
  // Pulled past its end it comes back.
  drag({200, 150}, {200, 250});
  pass(1);
  EXPECT_EQ(messages->getChildren().back()->worldBox().y, 100);
}
