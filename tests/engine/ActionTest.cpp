/*
 * Runs actions on a node and checks what they do as time passes. The fixture hangs one fresh node
 * in the scene for each test; frame() then moves time on by the given seconds, and the effect is
 * read from the node or from notes that call actions leave behind. takeNotes() empties the list,
 * so a check sees what happened since the one before. Apart from single steps, the tests cover
 * sequences, groups and repeats, and callbacks that stop, restart or delete what is running.
 */
#include "engine/SceneTest.h"

using namespace engine;

namespace {

class ActionTest : public SceneTest {
 protected:
  ActionTest() { scene->addChild(node = make<Node>()); }
  // Leaves a mark when its turn comes, which makes the order of steps visible.
  Action* noting(const std::string& what) {
    return act::call([this, what] { note(what); });
  }
  float x() const { return node->getPosition().x; }
  Node* node;
};

TEST_F(ActionTest, ASlowFrameRunsEveryStepInOrderAndHandsSurplusTimeOn) {
  // The first frame of 0.5 spends 0.2 on the two delays and hands the remaining 0.3 to the move,
  // so x is 30. The second frame brings the 0.7 that is missing.
  node->run(act::sequence(noting("1"), act::delay(0.1f), noting("2"), act::delay(0.1f), noting("3"),
                          act::moveBy(1, {100, 0}), noting("4")));
  EXPECT_THAT(takeNotes(), testing::IsEmpty());  // starting runs nothing
  frame(0.5f);
  EXPECT_THAT(takeNotes(), Notes("1", "2", "3"));
  EXPECT_NEAR(x(), 30, 1e-3);
  frame(0.7f);
  EXPECT_THAT(takeNotes(), Notes("4"));
  EXPECT_EQ(x(), 100);
  EXPECT_EQ(node->runningActions(), 0);

  node->run(act::repeatForever(act::sequence(act::delay(0.08f), noting("step"))));
  for (int i = 0; i < 60; ++i) frame();
  // Twelve rounds of 0.08 seconds take 0.96, which sixty frames of the usual length just cover.
  EXPECT_EQ(takeNotes().size(), 12);
}

// How lists glide: each step is a move of almost no time, and a call that starts the next.
TEST_F(ActionTest, AGlideAdvancesOneStepAFrame) {
  std::function<void()> glide = [&] { node->run(act::sequence(act::moveTo(0.0001f, {x() + 1, 0}), act::call(glide))); };
  glide();
  for (int i = 1; i < 10; ++i) {
    // Even the long frame of 0.2 must advance one step. If an action started by a call got the
    // surplus time of that frame, hundreds of tiny steps would run at once.
    frame(i % 2 ? 0.016f : 0.2f);
    EXPECT_EQ(x(), i);
  }
}

// Each of these actions adds its own change since the last frame instead of setting an absolute
// value, so several can share a node. The x of the move and of the curve add up to 10 + 10, and
// the y of 8 up and 8 down cancels.
TEST_F(ActionTest, DifferencesAddUp) {
  for (int i = 0; i < 3; ++i) node->run(act::repeatForever(act::rotateBy(2.5f, 360)));
  node->run(act::moveBy(1, {10, 0}));
  node->run(act::sequence(act::moveBy(0.5f, {0, 8}), act::moveBy(0.5f, {0, -8})));
  node->run(act::bezierBy(1, {0, 5}, {5, 5}, {10, 0}));
  for (int i = 0; i < 100; ++i) frame(0.01f);
  EXPECT_NEAR(node->getPosition().x, 20, 1e-3);
  EXPECT_NEAR(node->getPosition().y, 0, 1e-3);
  // Three rotations of 360 degrees in 2.5 seconds make 432 after one second; the angle is not
  // wrapped at 360.
  EXPECT_NEAR(node->getRotation(), 3 * 360 / 2.5, 0.1);
  EXPECT_EQ(node->runningActions(), 3);
}

// The cases share the node and each starts where the one before ended, so their order matters.
// easeIn begins at the 8 left by bezierTo: half time squared is 0.25, and 8 + 0.25 x 92 = 31.
TEST_F(ActionTest, EndsExactly) {
  const struct {
    const char* name;
    Ref<Action> action;
    std::function<float()> value;
    float half, end;
  } cases[] = {
      {"moveTo", act::moveTo(1, {0.3f, 0}), [&] { return x(); }, 0.15f, 0.3f},
      {"bezierTo", act::bezierTo(1, {0, 0}, {0, 0}, {8, 0}), [&] { return x(); }, 1.11f, 8},
      {"scaleTo", act::scaleTo(1, 3, 1), [&] { return node->getScaleX(); }, 2, 3},
      {"rotateTo", act::rotateTo(1, 90), [&] { return node->getRotation(); }, 45, 90},
      {"fadeOut", act::fadeOut(1), [&] { return float(node->getOpacity()); }, 127, 0},
      {"fadeIn", act::fadeIn(1), [&] { return float(node->getOpacity()); }, 127, 255},
      {"fadeTo", act::fadeTo(1, 55), [&] { return float(node->getOpacity()); }, 155, 55},
      {"tintTo", act::tintTo(1, {55, 0, 0}), [&] { return float(node->getColor().r); }, 155, 55},
      {"easeIn", act::easeIn(act::moveTo(1, {100, 0}), 2), [&] { return x(); }, 31, 100},
      {"easeOut", act::easeOut(act::moveTo(1, {0, 0}), 2), [&] { return x(); }, 29.3f, 0},
      {"easeInOut", act::easeInOut(act::moveTo(1, {100, 0}), 2), [&] { return x(); }, 50, 100},
      {"easeSineIn", act::easeSineIn(act::moveTo(1, {0, 0})), [&] { return x(); }, 70.7f, 0},
      {"easeSineOut", act::easeSineOut(act::moveTo(1, {100, 0})), [&] { return x(); }, 70.7f, 100},
  };
  for (const auto& expected : cases) {
    // A copy runs, so the action in the table stays unused.
    node->run(expected.action->copy());
    frame(0.5f);
    EXPECT_NEAR(expected.value(), expected.half, 0.1) << expected.name;
    frame(0.5f);
    // Compared without tolerance: the last frame must set the target itself, as adding up small
    // differences would miss values such as 0.3.
    EXPECT_EQ(expected.value(), expected.end) << expected.name;
    EXPECT_EQ(node->runningActions(), 0) << expected.name;
  }
}

TEST_F(ActionTest, GroupsLastAsLongAsTheirLongest) {
  // The group lasts 0.5 seconds, like its longest member. The rounds therefore begin at 0.5 and
  // 0.7, and "end" comes at 0.9; the frames below stop at 0.1, 0.6 and 0.9.
  node->run(act::sequence(act::spawn(act::delay(0.1f), act::moveBy(0.5f, {10, 0}), noting("at once")),
                          act::repeat(act::sequence(noting("round"), act::delay(0.2f)), 2), noting("end")));
  frame(0.1f);
  EXPECT_THAT(takeNotes(), Notes("at once"));
  frame(0.5f);
  EXPECT_THAT(takeNotes(), Notes("round"));
  frame(0.3f);
  EXPECT_THAT(takeNotes(), Notes("round", "end"));
  // An action that takes no time would repeat without end inside a single frame, so it is held to
  // one round a frame.
  node->run(act::repeatForever(noting("each frame")));
  frame();
  frame();
  EXPECT_EQ(takeNotes().size(), 2);
}

TEST_F(ActionTest, ACallMayEndOrRestartWhatRuns) {
  // Stops itself with everything else and starts another.
  node->run(act::sequence(act::call([&] {
                            node->stopAllActions();
                            node->run(act::moveBy(1, {10, 0}));
                          }),
                          noting("never")));
  // Queued after the sequence, so it is already stopped when its turn in the same frame would
  // come.
  node->run(noting("stopped"));
  frame();
  EXPECT_THAT(takeNotes(), testing::IsEmpty());
  // The move started inside the call survives the stop that came before it.
  EXPECT_EQ(node->runningActions(), 1);
  frame(1);
  EXPECT_EQ(x(), 10);

  // The same action object again, from inside itself.
  int pulses = 0;
  // Declared before it is filled because the call inside refers to it. It also keeps the action
  // alive while stopAllActions() makes the node let go of it.
  Ref<Action> pulse;
  pulse = act::sequence(act::delay(0.1f), act::call([&] {
                          node->stopAllActions();
                          if (++pulses < 3) node->run(pulse);
                        }));
  node->run(pulse);
  for (int i = 0; i < 10; ++i) frame(0.1f);
  // Three of the ten frames bring a pulse. A restarted action must begin its delay again from
  // zero.
  EXPECT_EQ(pulses, 3);
  EXPECT_EQ(node->runningActions(), 0);

  // Removes the node, which goes at the end of the frame.
  const Weak<Node> weak = node;
  node->run(act::sequence(act::removeSelf(), noting("never")));
  node->run(noting("neither"));
  frame();
  EXPECT_FALSE(weak);
  EXPECT_THAT(takeNotes(), testing::IsEmpty());

  auto* controller = new Node;  // never in a scene, deleted by its own action
  // No scene calls this for a node outside it, so it is done by hand.
  controller->onEnter();
  controller->run(act::sequence(act::call([controller] { delete controller; }), noting("never")));
  controller->run(noting("neither"));
  frame();
  // A second frame shows that nothing of the deleted node is still scheduled.
  frame();
  EXPECT_THAT(takeNotes(), testing::IsEmpty());
}

TEST_F(ActionTest, ClientsWriteTheirOwn) {
  struct CountUp : IntervalAction {
    using IntervalAction::IntervalAction;
    void update(float progress) override { target_->setTag(static_cast<int>(100 * progress)); }
    // Each action type must make its own copy with the same duration.
    Action* copy() const override { return make<CountUp>(duration()); }
  };
  // An easing with rate 1 changes nothing, so 0.25 arrives as 25. The far too long second frame
  // must stop at progress 1.
  node->run(act::easeIn(make<CountUp>(1.f), 1));
  frame(0.25f);
  EXPECT_EQ(node->getTag(), 25);
  frame(9);
  EXPECT_EQ(node->getTag(), 100);
}

TEST_F(ActionTest, ARippledNodeIsPlacedInWindowPixels) {
  // The scene is moved and doubled so that its transform would show in any position that still
  // goes through it.
  scene->setPosition(50, 50);
  scene->setScale(2);
  auto* child = make<Node>();
  node->addChild(child);
  node->setPosition(240, 274);
  child->setPosition(1, 0);
  EXPECT_NE(child->toWorld({}), (Vec2{241, 274}));
  Action* ripple = node->run(act::ripple(4000, {240, 400}, 1000, 4000, 14, 12, 10));
  EXPECT_EQ(child->toWorld({}), (Vec2{241, 274}));
  // Moving the scene has no effect while the ripple runs. After the stop its scale of 2 counts
  // again, so the position differs even with the scene at 0.
  scene->setPosition(0, 0);
  frame();
  EXPECT_EQ(child->toWorld({}), (Vec2{241, 274}));
  node->stop(ripple);
  EXPECT_NE(child->toWorld({}), (Vec2{241, 274}));
}

}  // namespace
