/*
 * Shows a tip box, then taps it or lets time pass and checks what it tells. BoxTest gives each box
 * a tip and a Listener as its delegate, lets the test change it, then lays it out and adds it to
 * the screen. The Listener notes each callback as a word, so the tests compare the order of calls
 * too. The last test does without the box and asks a plain panel to confirm.
 */
#include "ui/Widgets.h"

using ::testing::ElementsAre;

namespace {

class Listener : public Node, public ProtocalCommonTipBox {
 public:
  void commonTipBoxLeftHandler(Object*) override { heard.emplace_back("left"); }
  void commonTipBoxRightHandler(Object*) override { heard.emplace_back("right"); }
  void commonTipBoxMidHandler(Object*) override { heard.emplace_back("middle"); }
  void commonTipBoxDismiss(Object*) override { heard.emplace_back("gone"); }
  void commonTipBoxAutoClosed(Object*) override { heard.emplace_back("by itself"); }
  void commonTipBoxExitHandler(Object*) override { heard.emplace_back("mark"); }
  std::vector<std::string> heard;
};

}  // namespace

class BoxTest : public Widgets {
 protected:
  CommonTipBox* show(std::function<void(CommonTipBox&)> change = [](CommonTipBox&) {}) {
    auto* box = make<CommonTipBox>();
    box->setTip("要出售吗？");
    box->setDelegate(listener);
    // Changes come before initUI, which builds the box from what has been set.
    change(*box);
    box->initUI();
    screen->addChild(box);
    step();
    return box;
  }
  // The test holds this reference, and dropping it lets the delegate die before the box.
  Ref<Listener> listener = make<Listener>();
};

TEST_F(BoxTest, TellsItsDelegateThenGoes) {
  const auto withAll = [](CommonTipBox& box) {
    box.setLeftBtn(ButtonKind::green, Caption::ok);
    box.setMidBtn(ButtonKind::green, Caption::charge);
    box.setRightBtn(ButtonKind::green, Caption::cancel);
    box.setHasExitBtn(true);
  };
  for (const auto& [button, told] :
       {std::pair{"确定", "left"}, {"充值", "middle"}, {"取消", "right"}, {"SH_UI_obj_17.png", "mark"}}) {
    listener->heard.clear();
    show(withAll);
    tap(button);
    EXPECT_THAT(listener->heard, ElementsAre(told, "gone"));
    EXPECT_FALSE(find("要出售吗？"));
  }
}

TEST_F(BoxTest, HandlersGoBeforeTheDelegateAndMayRemoveAnything) {
  auto* box = show([this](CommonTipBox& box) {
    box.setUserTag(5);
    // The handler is tied to the screen and removes it, and the box with it, in the middle of its
    // own press. The delegate hears that the box has gone, but not "left".
    box.setLeftBtn(ButtonKind::green, Caption::ok, {screen, [this](CommonTipBox* box) {
                                                      EXPECT_EQ(box->getUserTag(), 5);
                                                      screen->removeFromParent();
                                                    }});
  });
  const Weak<CommonTipBox> left = box;
  tap("确定");
  EXPECT_THAT(listener->heard, ElementsAre("gone"));
  // The box may live on until the next frame, no longer.
  step();
  EXPECT_FALSE(left);
}

TEST_F(BoxTest, AListenerThatIsGoneHearsNothing) {
  show([](CommonTipBox& box) { box.setMidBtn(ButtonKind::green, Caption::ok); });
  listener = nullptr;
  step();
  tap("确定");
  EXPECT_FALSE(find("要出售吗？"));
}

TEST_F(BoxTest, GoesByItselfInTime) {
  // A bare notice lasts 2 seconds; a tick of 3 makes it 3, and the opening animation adds 2 more.
  // A button or setNotAutoCloseed keeps the box open.
  const struct {
    std::function<void(CommonTipBox&)> change;
    float seconds;  // 0: never
  } cases[] = {
      {[](CommonTipBox&) {}, 2},
      {[](CommonTipBox& box) { box.setAutoCloseTick(3); }, 3},
      {[](CommonTipBox& box) { box.setAutoCloseTick(3), box.setOpenAnimi(true); }, 5},
      {[](CommonTipBox& box) { box.setNotAutoCloseed(true); }, 0},
      {[](CommonTipBox& box) { box.setMidBtn(ButtonKind::green, Caption::ok); }, 0},
  };
  for (const auto& [change, seconds] : cases) {
    SCOPED_TRACE(&change - &cases[0].change);
    listener->heard.clear();
    CommonTipBox* box = show(change);
    // The time is met from both sides: for 3 seconds, silence at 2.8 and closed at 3.2.
    pass((seconds ? seconds : 10) - 0.2f);
    EXPECT_THAT(listener->heard, ElementsAre());
    if (!seconds) {
      // A box that stays has to be removed, or the next case would show two.
      box->removeFromParent();
      continue;
    }
    pass(0.4f);
    EXPECT_THAT(listener->heard, ElementsAre("by itself", "gone"));
  }
}

TEST_F(BoxTest, ATouchBesideItClosesOnlyANotice) {
  show();
  // This point lies on the box, the next one below it.
  tap(240, 400);
  EXPECT_TRUE(find("要出售吗？"));
  tap(240, 40);
  EXPECT_FALSE(find("要出售吗？"));
  show([](CommonTipBox& box) { box.setMidBtn(ButtonKind::green, Caption::ok); });
  tap(240, 40);
  EXPECT_TRUE(find("要出售吗？"));
}

TEST_F(BoxTest, IsAsHighAsItsContentsNeed) {
  std::string text = "一行";
  for (const char* panel : {"SH_UI_aban_04c.png", "SH_UI_aban_04b.png", "SH_UI_aban_04f.png"}) {
    CommonTipBox* box =
        show([&](CommonTipBox& box) { box.setTip(text), box.setMidBtn(ButtonKind::green, Caption::ok); });
    EXPECT_TRUE(find(panel));
    box->removeFromParent();
    // Seven more lines a round: the texts have 1, 8 and 15 lines, one for each panel.
    for (int i = 0; i < 7; ++i) text += "\n一行";
  }
  // What doesn't fit the largest scrolls.
  show([&](CommonTipBox& box) { box.setTip(text + text + "\n末行"), box.setMidBtn(ButtonKind::green, Caption::ok); });
  EXPECT_FALSE(find("末行"));
  for (int i = 0; i < 3; ++i) drag({240, 300}, {240, 650}, 0.05f);
  EXPECT_TRUE(find("末行"));
}

TEST_F(BoxTest, CanBeBuiltAgain) {
  auto* content = make<Sprite>(make<Texture>(10, 10));
  auto* box = show([&](CommonTipBox& box) {
    box.setTip(""), box.setMidLayer(content), box.setMidBtn(ButtonKind::green, Caption::ok);
  });
  step(3);
  // The second build takes over the same content, which has to be on the stage again afterwards.
  box->initUI();
  step();
  EXPECT_TRUE(content->isRunning());
  tap("确定");
}

TEST_F(BoxTest, AConfirmedPanelIsEmptiedAndTellsItsOwner) {
  struct Asker : Object, ProtocalMBasicLayer {
    void confirmMbasicLayer() override { ++confirmed; }
    // A count, not a flag, so that a second call would be noticed.
    int confirmed = 0;
  } asker;
  auto* panel = MBasicLayer::create(FrameStyle::window, 300, 200);
  panel->setDelegate(&asker);
  panel->willConfirm();
  EXPECT_EQ(panel->getChildrenCount(), 0);
  EXPECT_EQ(asker.confirmed, 1);
}
