/*
 * Sends touches straight to the dispatcher and compares the notes of who got them. A touch begins,
 * is offered to the handlers in order until one claims and swallows it, and then moves, ends or is
 * cancelled for its claimants alone. Catchers claim as they are told, wherever the touch is, while
 * menus look at the place and the state of their items. The later tests are about time as well:
 * what a tap may press depends on the taps shortly before it, so frames between the taps set the
 * pace.
 */
#include "engine/Modal.h"
#include "engine/SceneTest.h"

using namespace engine;

namespace {

class TouchTest : public SceneTest {
 protected:
  // Notes what reaches it; `claims` says whether it takes touches.
  struct Catcher : Layer {
    Catcher(TouchTest* test, std::string name, int priority) : test(test), name(std::move(name)) {
      setTouchPriority(priority);
      setTouchEnabled(true);
    }
    bool touchBegan(const Touch&) override {
      test->note(name);
      // The answer is read and the function copied before the call; afterwards this object, and
      // the function stored in it, may be gone.
      const bool result = claims;
      if (const auto call = onTouch) call();  // which may delete this
      return result;
    }
    void touchMoved(const Touch& touch) override { test->note(name + " moved"); }
    void touchEnded(const Touch& touch) override {
      test->note(name + " ended");
      if (onEnd) onEnd();
    }
    void touchCancelled(const Touch&) override { test->note(name + " cancelled"); }
    TouchTest* test;
    std::string name;
    bool claims = false;
    std::function<void()> onTouch, onEnd;
  };

  Catcher* add(const std::string& name, int priority = 0, bool claims = false) {
    auto* catcher = make<Catcher>(this, name, priority);
    catcher->claims = claims;
    scene->addChild(catcher);
    return catcher;
  }
  // A button of 100 × 40 whose middle is at `place`.
  MenuItem* button(Node* parent, const std::string& name, Vec2 place) {
    // An empty node is enough, as its size alone makes the button's area: 50 to each side of the
    // middle, 20 up and down.
    auto* picture = make<Node>();
    picture->setContentSize({100, 40});
    auto* item = make<MenuItemSprite>(picture, nullptr, nullptr, [this, name] { note("tap " + name); });
    item->setPosition(place);
    auto* menu = make<Menu>(std::initializer_list<MenuItem*>{item});
    // With the menu in the corner, the item's position is a place on the screen as long as the
    // parent is not moved.
    menu->setPosition(0, 0);
    parent->addChild(menu);
    return item;
  }
  void tap(Vec2 place) {
    // Both in one frame, so no time passes within a tap.
    touches.began(1, place);
    touches.ended(1, place);
  }
  TouchDispatcher& touches = director.touches();
};

// A lower number is asked earlier. Among the three of priority 0, the one added last comes first.
TEST_F(TouchTest, AskedByPriorityThenLastRegisteredFirst) {
  add("a");
  add("b");
  add("first", -5);
  add("last", 5);
  add("hidden")->setVisible(false);  // decides itself
  touches.began(1, {});
  EXPECT_THAT(takeNotes(), Notes("first", "hidden", "b", "a", "last"));
  // Without a claim nobody hears of the end.
  EXPECT_EQ(touches.claimant(1), nullptr);
  touches.ended(1, {});
  EXPECT_THAT(takeNotes(), testing::IsEmpty());
}

TEST_F(TouchTest, NothingDrawnBeneathAModalLayerIsAsked) {
  Catcher* popUp = add("pop-up");
  popUp->setZOrder(10);
  makeModal(popUp);
  // Drawn beneath the pop-up itself, but as its child it belongs to the modal part and is still
  // asked.
  popUp->addChild(make<Catcher>(this, "its button", 0), -1);
  add("above", 5)->setZOrder(11);
  // Neither the early priority nor the order 99 helps the child: that order counts among its
  // siblings, and its parent lies at 0, beneath the pop-up's 10.
  add("later")->addChild(make<Catcher>(this, "urgent", -351), 99);
  tap({});
  EXPECT_THAT(takeNotes(), Notes("its button", "pop-up", "above"));

  // While hidden, the modal layer holds nothing back and is asked like any other.
  popUp->setVisible(false);
  tap({});
  EXPECT_THAT(takeNotes(), Notes("urgent", "later", "its button", "pop-up", "above"));
  popUp->setVisible(true);
  popUp->removeFromParent();
  tap({});
  EXPECT_THAT(takeNotes(), Notes("urgent", "later", "above"));
}

TEST_F(TouchTest, AModalLayerCancelsTheTouchesBeneathIt) {
  button(scene, "ok", {100, 100});
  add("list", 1, true);
  // The first finger holds the button, the second the list. Both lose the touch when the pop-up
  // comes, so there is no tap, and the list hears of neither the move nor the end.
  for (const Vec2 finger : {Vec2{100, 100}, {300, 300}}) {
    touches.began(1, finger);
    Catcher* popUp = add("pop-up", -1);
    makeModal(popUp);
    touches.moved(1, finger);
    touches.ended(1, finger);
    popUp->removeFromParent();
  }
  EXPECT_THAT(takeNotes(), Notes("list", "list cancelled"));
}

TEST_F(TouchTest, ATouchWhoseEndGotLostInAPauseBlocksNoOther) {
  add("list", 1, true);
  touches.began(7, {300, 300});
  // The pause cancels what is held. Otherwise finger 7, which never ends, would remain the first
  // finger and make the button wait for it.
  director.pause();
  director.resume();
  button(scene, "ok", {100, 100});
  tap({100, 100});
  EXPECT_THAT(takeNotes(), Notes("list", "list cancelled", "tap ok"));
}

TEST_F(TouchTest, ASwallowingClaimEndsTheSearch) {
  add("below", 1);
  Catcher* swallows = add("swallows", 0, true);
  Catcher* watches = add("watches", -1, true);
  // Switched off and on around the change, so that the layer is registered with the new setting.
  watches->setTouchEnabled(false);
  watches->setTouchSwallows(false);
  watches->setTouchEnabled(true);
  touches.began(1, {});
  EXPECT_THAT(takeNotes(), Notes("watches", "swallows"));
  // Two layers hold the touch; the one asked first is named.
  EXPECT_EQ(touches.claimant(1), watches);
  touches.cancelled(1);
  EXPECT_THAT(takeNotes(), Notes("watches cancelled", "swallows cancelled"));
  touches.began(2, {});
  touches.moved(2, {9, 9});
  swallows->removeFromParent();  // loses its claims
  touches.ended(2, {9, 9});
  EXPECT_THAT(takeNotes(), Notes("watches", "swallows", "watches moved", "swallows moved", "watches ended"));
}

TEST_F(TouchTest, APopUpsButtonsWinOverThePopUp) {
  auto* popUp = make<Catcher>(this, "popUp", Menu::defaultPriority);
  popUp->claims = true;
  button(popUp, "ok", {100, 100});
  scene->addChild(popUp);
  // If this registered the pop-up anew, it would be the last at equal priority, be asked before
  // its button and swallow the tap.
  popUp->onEnter();  // again, as effects do
  tap({100, 100});
  EXPECT_THAT(takeNotes(), Notes("tap ok"));
  // The button reaches up to y = 120, so this touch falls to the pop-up.
  tap({100, 200});
  EXPECT_THAT(takeNotes(), Notes("popUp", "popUp ended"));
}

TEST_F(TouchTest, HandlersComeAndGoDuringADispatch) {
  Catcher* below = add("below", 3, true);
  Catcher* leaves = add("leaves", 2);
  Catcher* box = add("box", 1);
  box->onTouch = [&] {  // closes itself and others, opens another
    box->removeFromParent();
    leaves->removeFromParent();
    add("new", 2, true);
  };
  touches.began(1, {});
  // A handler removed during the dispatch is not asked any more, and one added during it has to
  // wait for the next touch, though its priority comes before that of "below".
  EXPECT_THAT(takeNotes(), Notes("box", "below"));
  touches.ended(1, {});
  tap({});
  EXPECT_THAT(takeNotes(), Notes("below ended", "new", "new ended"));

  // Belongs to no scene, so the test calls onEnter itself to have it registered.
  auto* controller = new Catcher(this, "controller", 0);  // deleted by its own touch
  controller->claims = true;
  controller->onTouch = [&] { delete controller; };
  controller->onEnter();
  touches.began(1, {});
  touches.ended(1, {});
  // Its claim still swallows the touch although the object is gone: "new" and "below" are not
  // asked, and the end reaches nobody.
  EXPECT_THAT(takeNotes(), Notes("controller"));
  EXPECT_TRUE(below->isRunning());
}

TEST_F(TouchTest, ATapMayChangeTheSceneUnderAFade) {
  Catcher* button = add("button", 0, true);
  Catcher* other = add("other", 1, true);
  button->setTouchEnabled(false);
  button->setTouchSwallows(false);  // both have the touch
  button->setTouchEnabled(true);
  touches.began(1, {});
  takeNotes();
  button->onEnd = [&] { director.runScene(make<Scene>(), 0.5f); };
  touches.ended(1, {});
  // The second claimant gets a cancel instead of the end, because the first one's handler has
  // changed the scene.
  EXPECT_THAT(takeNotes(), Notes("button ended", "other cancelled"));
  tap({});
  // During the fade the old scene is still running but takes no touches.
  EXPECT_THAT(takeNotes(), testing::IsEmpty());
  EXPECT_TRUE(other->isRunning());
}

TEST_F(TouchTest, AMenuTakesTouchesOnlyOnWhatCanBeTapped) {
  auto* panel = make<Node>();
  scene->addChild(panel);
  MenuItem* item = button(panel, "ok", {100, 100});
  const struct {
    const char* name;
    std::function<void(bool)> set;
  } cases[] = {
      {"panel hidden", [&](bool on) { panel->setVisible(!on); }},
      {"menu hidden", [&](bool on) { item->getParent()->setVisible(!on); }},
      {"item hidden", [&](bool on) { item->setVisible(!on); }},
      {"disabled", [&](bool on) { item->setEnabled(!on); }},
      {"shrunk to nothing", [&](bool on) { item->setScale(on ? 0 : 1); }},
      {"moved away", [&](bool on) { panel->setPosition(on ? 200 : 0, 0); }},
  };
  for (const auto& refuses : cases) {
    refuses.set(true);
    // Needs no end, since nobody has claimed it.
    touches.began(1, {100, 100});
    EXPECT_EQ(touches.claimant(1), nullptr) << refuses.name;
    refuses.set(false);
    // Just inside the corner: the button spans x 50 to 150 and y 80 to 120. It also shows that the
    // button is back to its old state for the next case.
    tap({149, 119});
    EXPECT_THAT(takeNotes(), Notes("tap ok")) << refuses.name;
  }
}

TEST_F(TouchTest, SlidingOffAButtonLetsItGo) {
  MenuItem* item = button(scene, "ok", {100, 100});
  touches.began(1, {100, 100});
  EXPECT_TRUE(item->isSelected());
  touches.moved(1, {300, 100});
  EXPECT_FALSE(item->isSelected());
  touches.moved(1, {110, 100});
  EXPECT_TRUE(item->isSelected());
  // What counts is the place where the finger leaves: the item was selected a moment ago, but
  // there is no tap.
  touches.ended(1, {300, 100});
  EXPECT_FALSE(item->isSelected());
  touches.began(1, {100, 100});
  touches.cancelled(1);
  EXPECT_THAT(takeNotes(), testing::IsEmpty());
}

// Lists and maps switch the menus of their items off and pass touches on themselves, the moves left out.
TEST_F(TouchTest, AMenuWorksWhenItsOwnerCallsIt) {
  MenuItem* item = button(scene, "city", {100, 100});
  auto* menu = static_cast<Menu*>(item->getParent());
  // Takes the menu out of the dispatch; direct calls must still work.
  menu->setTouchEnabled(false);
  tap({100, 100});
  EXPECT_THAT(takeNotes(), testing::IsEmpty());
  const Touch on{1, {100, 100}}, off{1, {100, 300}};
  EXPECT_FALSE(menu->touchBegan(off));
  EXPECT_TRUE(menu->touchBegan(on));
  // No move has told the menu that the finger left the item, so it has to look at the place again
  // when the touch ends.
  menu->touchEnded(off);
  EXPECT_FALSE(item->isSelected());
  menu->touchBegan(on);
  menu->touchCancelled(on);
  // An end after a cancel finds nothing held and must not tap.
  menu->touchEnded(on);
  EXPECT_THAT(takeNotes(), testing::IsEmpty());
  menu->touchBegan(on);
  menu->touchEnded(on);
  EXPECT_THAT(takeNotes(), Notes("tap city"));
}

TEST_F(TouchTest, ATapMayRemoveItsWholeScreen) {
  const Ref<Layer> screen = make<Layer>();
  scene->addChild(screen);
  MenuItem* item = button(screen, "close", {100, 100});
  // The call empties the scene while the item is still handling the touch; the sender must remain
  // usable until the call returns. The second tap then finds nothing.
  item->onTap({screen, [&](MenuItem* sender) {
                 scene->removeAllChildren();
                 note("closed " + std::to_string(sender == item));
               }});
  tap({100, 100});
  tap({100, 100});
  EXPECT_THAT(takeNotes(), Notes("closed 1"));
}

TEST_F(TouchTest, AnItemShowsThePictureOfItsState) {
  const auto picture = [](float width) {
    auto* node = make<Node>();
    node->setContentSize({width, 10});
    return node;
  };
  Node *normal = picture(10), *pressed = picture(20), *disabled = picture(30);
  auto* item = make<MenuItemSprite>(normal, pressed);
  const auto shown = [&] {
    std::vector<Node*> nodes;
    for (Node* node : item->getChildren())
      if (node->isVisible()) nodes.push_back(node);
    return nodes;
  };
  EXPECT_THAT(shown(), testing::ElementsAre(normal));
  item->selected();
  EXPECT_THAT(shown(), testing::ElementsAre(pressed));
  item->setEnabled(false);
  // There is no picture for disabled yet, so the normal one stands in.
  EXPECT_THAT(shown(), testing::ElementsAre(normal));
  item->setDisabled(disabled);
  EXPECT_THAT(shown(), testing::ElementsAre(disabled));
  item->setEnabled(true);
  // Showing one state's node and hiding the other's would hide this one, as it is both.
  item->setPressed(normal);  // one node for two states
  EXPECT_THAT(shown(), testing::ElementsAre(normal));
  item->setNormal(pressed);
  item->unselected();
  EXPECT_THAT(shown(), testing::ElementsAre(pressed));
  // The size follows the normal picture, now the one of width 20.
  EXPECT_EQ(item->getContentSize(), (Size{20, 10}));
  // The three nodes have changed roles, but none was added twice.
  EXPECT_EQ(item->getChildrenCount(), 3);
}

TEST_F(TouchTest, ASecondFingerWaitsForTheFirst) {
  const Vec2 sell{100, 100}, keep{300, 100}, nowhere{100, 300};
  button(scene, "sell", sell);
  button(scene, "keep", keep);
  for (const Vec2 second : {keep, nowhere}) {
    touches.began(1, sell);
    touches.began(2, second);
    // The second finger gets nothing, even on a button of another menu, and does not disturb the
    // first.
    touches.ended(2, second);
    touches.ended(1, sell);
    EXPECT_THAT(takeNotes(), Notes("tap sell"));
  }
  // Nobody claims this touch, so it does not make others wait.
  touches.began(2, nowhere);  // a hand that rests beside the buttons
  tap(keep);
  EXPECT_THAT(takeNotes(), Notes("tap keep"));
}

TEST_F(TouchTest, ADoubleTapPressesNothingElse) {
  // Left and right both lie on the button but 80 apart, which is far enough for two separate taps.
  constexpr Vec2 middle{100, 100}, left{60, 100}, right{140, 100};
  const auto ask = [&](Node* window) {
    auto* question = make<Layer>();
    question->setTouchEnabled(true);
    makeModal(question);
    button(question, "pay", middle);
    window->addChild(question);
  };
  const auto offer = [&](Node* window) {
    struct List : Layer {  // hands touches to its rows by itself
      // The comma drops the row's answer: the list claims the touch in any case.
      bool touchBegan(const Touch& touch) override { return row->touchBegan(touch), true; }
      void touchEnded(const Touch& touch) override { row->touchEnded(touch); }
      Menu* row = nullptr;
    };
    auto* list = make<List>();
    list->setTouchEnabled(true);
    makeModal(list);
    list->row = static_cast<Menu*>(button(list, "use", middle)->getParent());
    // The row gets its touches from the list alone and not from the dispatcher as well.
    list->row->setTouchEnabled(false);
    window->addChild(list);
  };
  const auto disable = [](Node* window) {
    // The window's first child is the menu that `button` made, and the item is the first child of
    // that.
    Node* menu = window->getChildren().front();
    static_cast<MenuItem*>(menu->getChildren().front())->setEnabled(false);
  };
  // The place (60, 126) is just 26 away from the first tap but on the button "beside", which
  // begins at y = 125, so it counts there. A modal window that has just opened gets nothing after
  // 0.1 seconds and its tap after 0.4. A button put in place of the old one can be pressed at
  // once.
  const struct {
    const char* name;
    std::function<void(Node*)> tapped;  // what the first tap does to the window
    Vec2 second;
    float pause;
    std::vector<std::string> gets;
  } cases[] = {
      {"still there", [](Node*) {}, left, 0.1f, {"tap ok"}},
      {"its neighbour", [](Node*) {}, {60, 126}, 0.1f, {"tap beside"}},
      {"button disabled", disable, left, 0.1f, {}},
      {"beside a disabled one", disable, {60, 126}, 0.1f, {"tap beside"}},
      {"window gone", [](Node* window) { window->removeFromParent(); }, left, 0.1f, {}},
      {"button hidden", [](Node* window) { window->setVisible(false); }, left, 0.1f, {}},
      {"button moved", [](Node* window) { window->setPosition(300, 0); }, left, 0.1f, {}},
      {"a question opened", ask, left, 0.1f, {}},
      {"the question is read", ask, left, 0.4f, {"tap pay"}},
      {"a list opened", offer, left, 0.1f, {}},
      {"the list is read", offer, left, 0.4f, {"tap use"}},
      {"button replaced",
       [&](Node* window) {
         window->removeAllChildren();
         button(window, "next", middle);
       },
       left,
       0.1f,
       {"tap next"}},
      {"somewhere else", [](Node* window) { window->removeFromParent(); }, right, 0.1f, {"tap beneath"}},
      {"later", [](Node* window) { window->removeFromParent(); }, left, 0.4f, {"tap beneath"}},
  };
  button(scene, "beneath", middle);
  button(scene, "beside", {100, 145});
  for (const auto& twice : cases) {
    // The reference lets a case take the window off the stage and still leaves it usable for the
    // clean-up below.
    const Ref<Node> window = make<Node>();
    scene->addChild(window);
    // Replaces the call that `button` has set, so the note is made here before the case changes
    // the window.
    button(window, "ok", middle)->onTap([&](MenuItem*) {
      note("tap ok");
      twice.tapped(window);
    });
    tap(left);
    EXPECT_THAT(takeNotes(), Notes("tap ok")) << twice.name;
    frame(twice.pause);
    tap(twice.second);
    EXPECT_EQ(takeNotes(), twice.gets) << twice.name;
    window->removeFromParent();
    // A second without taps, so that the next case's first tap is not taken for a quick one.
    frame(1);
  }
}

TEST_F(TouchTest, QuickTapsAnswerAQuestionThatHasBeenSeen) {
  button(scene, "buy", {100, 100})->onTap([&](MenuItem*) {
    note("tap buy");
    Catcher* question = add("question", Menu::defaultPriority, true);
    makeModal(question);
    // Copies the pointer, since the local variable is gone when this button is tapped.
    button(question, "pay", {100, 100})->onTap([=, this](MenuItem*) {
      note("tap pay");
      question->removeFromParent();
    });
  });
  // The taps come at 0, 0.25, 0.5, 0.75 and 1 second. After a break 0.4 would be enough, but in a
  // quick row the question still takes the taps at 0.25 and 0.5 itself, and the one at 0.75 pays.
  // The tap at 1 would hit "buy" and must not.
  for (int taps = 0; taps < 5; ++taps) {  // the last one finds only what lay beneath
    tap({100, 100});
    frame(0.25f);
  }
  EXPECT_THAT(takeNotes(), Notes("tap buy", "question", "question ended", "question", "question ended", "tap pay"));
}

TEST_F(TouchTest, TapsOnASpinnerDoNotCount) {
  const auto tapSpinner = [&] {
    Catcher* spinner = add("spinner", -500, true);
    tap({100, 100});
    spinner->removeFromParent();
    // Throws away the spinner's notes, and below that of "ok" with them.
    takeNotes();
  };
  button(scene, "beneath", {100, 100});
  frame(1);
  tapSpinner();
  // The spinner went without being closed by the tap, so a tap right after it is a fresh one.
  tap({100, 100});
  EXPECT_THAT(takeNotes(), Notes("tap beneath"));
  frame(1);

  auto* window = make<Node>();
  scene->addChild(window);
  button(window, "ok", {100, 100});
  tap({100, 100});
  tapSpinner();
  window->removeFromParent();  // with the reply
  // The tap on the spinner does not wipe out the one on "ok" before it: the window has gone from
  // under the finger, and what lay beneath stays untouched.
  tap({100, 100});
  EXPECT_THAT(takeNotes(), testing::IsEmpty());
}

TEST_F(TouchTest, ADoubleTapPressesNothingBeneathANoticeThatItCloses) {
  button(scene, "beneath", {100, 100});
  // Closes the notice when the touch begins, then in a second round when it ends. Unlike the
  // spinner, the notice goes by the tap itself, so the next tap counts as the second of a pair.
  for (const auto moment : {&Catcher::onTouch, &Catcher::onEnd}) {
    frame(1);
    Catcher* notice = add("notice", -500, true);
    notice->*moment = [notice] { notice->removeFromParent(); };
    tap({100, 100});
    takeNotes();
    tap({100, 100});
    EXPECT_THAT(takeNotes(), testing::IsEmpty());
  }
}

TEST_F(TouchTest, QuickTapsGoOnWhenASpinnerHasTakenOne) {
  button(scene, "strengthen", {100, 100});
  tap({100, 100});
  Catcher* spinner = add("spinner", -500, true);
  tap({100, 100});
  spinner->removeFromParent();
  // The button is the one pressed before the spinner came, so quick tapping goes on.
  tap({100, 100});
  EXPECT_THAT(takeNotes(), Notes("tap strengthen", "spinner", "spinner ended", "tap strengthen"));
}

TEST_F(TouchTest, QuickTapsEndAtTheButtonThatClosesAWindow) {
  button(scene, "draw", {100, 100});
  tap({100, 100});
  const Ref<Node> window = make<Node>();
  scene->addChild(window);
  // Leaves no note, as it replaces the call that would make one.
  button(window, "go on", {100, 100})->onTap([&](MenuItem*) { window->removeFromParent(); });
  tap({100, 100});
  // "draw" was pressed in this quick row, too, but the last button pressed went with its window,
  // and that ends the row.
  tap({100, 100});
  EXPECT_THAT(takeNotes(), Notes("tap draw"));
}

}  // namespace
