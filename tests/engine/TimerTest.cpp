/*
 * Runs timers on a node by passing frames of chosen length and compares the notes that their calls
 * leave. A timer belongs to its node and has a name or a member function as its key; scheduling
 * under the same key replaces it. Time passes for it while the node is on the stage, and one long
 * frame may contain several calls. Fetching the notes empties them, so each check sees what came
 * since the last.
 */
#include "engine/SceneTest.h"

using namespace engine;

namespace {

class TimerTest : public SceneTest {
 protected:
  TimerTest() { scene->addChild(node = make<Node>()); }
  auto noting(const std::string& what) {
    // Copies the text, because the call comes long after the argument is gone.
    return [this, what](float) { note(what); };
  }
  Node* node;
};

TEST_F(TimerTest, FireWhenTheyAreDue) {
  // In the third case the calls come at 2.5 and 3.0. In the fifth each frame of 0.1 catches up on
  // ten calls. In the seventh the delay of 0.15 ends within the second frame, which leaves the
  // second and third.
  const struct {
    float interval;
    int repeat;
    float delay;
    std::vector<float> steps;
    int calls;
  } cases[] = {
      {0.5, Node::forever, -1, {0.4f}, 0},  // first after one interval
      {0.5, Node::forever, -1, {0.4f, 0.1f}, 1},
      {0.5, Node::forever, 2.5, {2.4f, 0.1f, 0.5f}, 2},
      {0.5, 1, 0.1f, {5}, 2},                         // once and one repetition
      {0.01f, Node::forever, -1, {0.1f, 0.1f}, 20},   // shorter than a frame
      {0, Node::forever, -1, {0.1f, 0.1f, 0.1f}, 3},  // each frame
      {0, Node::forever, 0.15f, {0.1f, 0.1f, 0.1f}, 2},
      {0, 0, 0.3f, {0.1f, 0.1f, 0.1f, 0.1f}, 1},
      {0, 0, 0, {0.1f}, 1},
  };
  for (const auto& expected : cases) {
    // The same name again replaces the timer of the case before, so none has to be removed.
    node->schedule("timer", noting("call"), expected.interval, expected.repeat, expected.delay);
    for (const float step : expected.steps) frame(step);
    EXPECT_EQ(takeNotes().size(), expected.calls) << expected.interval << ' ' << expected.delay;
  }
}

TEST_F(TimerTest, SeveralInOneSlowFrameFireInOrderOfTime) {
  // Scheduled against the order of time, so that the order of scheduling cannot pass the test.
  // Within the 2 seconds b is due at 0.4, 0.8, 1.2, 1.6 and 2.0, and c at 1.5 falls between the
  // third and the fourth.
  node->schedule("c", noting("c"), 0, 0, 1.5);
  node->schedule("b", noting("b"), 0.4f, Node::forever);
  node->schedule("a", noting("a"), 0, 0, 0.3f);
  frame(2);
  EXPECT_THAT(takeNotes(), Notes("a", "b", "b", "b", "c", "b", "b"));
}

// The loader does one step a frame, each of which schedules the next.
TEST_F(TimerTest, WhatIsScheduledInAFrameRunsInTheNext) {
  int steps = 0;
  std::function<void(float)> load = [&](float) {
    // With no delay, a call run in the same frame would finish all three steps at once.
    if (++steps < 3) node->schedule("load", load, 0, 0);
  };
  node->schedule("load", load, 0, 0);
  for (int i = 1; i <= 4; ++i) {
    frame(1);
    EXPECT_EQ(steps, std::min(i, 3));
  }
  EXPECT_FALSE(node->isScheduled("load"));

  postToMain([this] { node->schedule("each", noting("each")); });
  frame();
  EXPECT_THAT(takeNotes(), testing::IsEmpty());
  frame();
  EXPECT_THAT(takeNotes(), Notes("each"));
}

TEST_F(TimerTest, SchedulingAgainReplacesAndRestarts) {
  struct Push : Node {
    void arrive() { ++calls; }
    void other() { ++calls; }
    int calls = 0;
  };
  auto* push = make<Push>();
  scene->addChild(push);
  push->scheduleOnce(&Push::arrive, 1);
  frame(0.9f);
  // Starts the second anew: at 1.8 nothing has come yet, at 1.9 it has.
  push->scheduleOnce(&Push::arrive, 1);
  push->scheduleOnce(&Push::other, 5);
  frame(0.9f);
  EXPECT_EQ(push->calls, 0);
  frame(0.1f);
  EXPECT_EQ(push->calls, 1);
  // Otherwise the next frame would reach its 5 seconds and count a second call.
  push->unschedule(&Push::other);
  frame(9);
  EXPECT_EQ(push->calls, 1);

  // Also from inside the call.
  node->schedule(
      "timer", [&](float) { note("first"), node->schedule("timer", noting("second"), 1); }, 1);
  for (int i = 0; i < 3; ++i) frame(1);
  EXPECT_THAT(takeNotes(), Notes("first", "second", "second"));
}

TEST_F(TimerTest, ACallMayEndEverythingAroundIt) {
  struct Screen : Node {
    void update(float) override { ++updates; }
    int updates = 0;
  };
  // The reference keeps the screen readable after it has left the scene.
  const Ref<Screen> screen = make<Screen>();
  scene->addChild(screen);
  screen->scheduleUpdate();
  screen->schedule("a", [&](float) { note("a"), screen->unschedule("b"); });
  screen->schedule("b", noting("b"));
  frame();
  EXPECT_THAT(takeNotes(), Notes("a"));
  EXPECT_EQ(screen->updates, 1);
  // The count of updates stays at 1 below, so timers run before the update of the same frame, and
  // leaving the stage stops both.
  screen->schedule("a", [&](float) { screen->removeFromParent(); });
  screen->schedule("c", noting("c"));
  frame();
  frame();
  EXPECT_THAT(takeNotes(), testing::IsEmpty());
  EXPECT_EQ(screen->updates, 1);
}

TEST_F(TimerTest, WaitOffTheStage) {
  auto* popUp = make<Node>();
  popUp->schedule("tip", noting("tip"), 0, 0, 0.5f);
  // Holds the node while it has no parent.
  const Ref<Node> keep = popUp;
  frame(3);
  scene->addChild(popUp);
  // The 3 seconds off the stage do not count: the delay of 0.5 is used up by 0.4 and 0.1 from
  // here.
  frame(0.4f);
  EXPECT_THAT(takeNotes(), testing::IsEmpty());
  frame(0.1f);
  EXPECT_THAT(takeNotes(), Notes("tip"));
}

}  // namespace
