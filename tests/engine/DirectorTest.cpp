/*
 * Drives the Director frame by frame and compares the order of events with what is expected.
 * Scenes, nodes, callbacks and posted calls each write a word through note(), and takeNotes()
 * hands over the words so far for comparison. Time is mostly passed in by hand through frame(), so
 * that delays and fades end at exact moments; only the last two tests measure real time.
 */
#include <thread>

#include "engine/SceneTest.h"

using namespace engine;

namespace {

class DirectorTest : public SceneTest {
 protected:
  struct Screen : Scene {
    Screen(DirectorTest* test, std::string name) : test(test), name(std::move(name)) { scheduleUpdate(); }
    void onEnter() override {
      Scene::onEnter();
      test->note("+" + name);
    }
    void onExit() override {
      Scene::onExit();
      test->note("-" + name);
    }
    void update(float) override { test->note(name); }
    DirectorTest* test;
    std::string name;
  };
  // Its destructor leaves a note, which shows when in a frame a removed node is really freed.
  struct Probe : Node {
    explicit Probe(DirectorTest* test) : test(test) {}
    ~Probe() override { test->note("pool"); }
    void update(float) override { test->note("update"); }
    DirectorTest* test;
  };
  struct EachFrame : Director::FrameCallback {
    explicit EachFrame(std::function<void()> call) : call(std::move(call)) {}
    void frameDone() override { call(); }
    std::function<void()> call;
  };
};

TEST_F(DirectorTest, AFrameRunsInItsOrder) {
  EachFrame last([&] { note("callback"); });
  director.addFrameCallback(&last);
  auto* probe = make<Probe>(this);
  scene->addChild(probe);
  probe->scheduleUpdate();
  probe->run(act::call([&] { note("action"); }));
  postToMain([&] { note("posted"); });
  frame();
  EXPECT_THAT(takeNotes(), Notes("posted", "action", "update", "callback"));
  // The parent held the last lasting reference, yet the node lives on until the frame's end:
  // "pool" is noted after "callback".
  probe->removeFromParent();
  frame();
  EXPECT_THAT(takeNotes(), Notes("callback", "pool"));
  director.removeFrameCallback(&last);
}

TEST_F(DirectorTest, BothScenesLiveDuringAFade) {
  const Ref<Screen> game = make<Screen>(this, "game");
  director.runScene(make<Screen>(this, "login"));
  frame();
  takeNotes();
  director.runScene(game, 0.5f);
  // The new scene counts as the running one from the start of the fade, not from its end.
  EXPECT_EQ(director.runningScene(), game);
  EXPECT_THAT(takeNotes(), Notes("+game"));
  frame(0.3f);
  EXPECT_THAT(takeNotes(), Notes("game", "login"));
  // 0.3 + 0.2 reaches the fade's 0.5 seconds. The old scene still gets its update in this last
  // frame and leaves after it.
  frame(0.2f);
  EXPECT_THAT(takeNotes(), Notes("game", "login", "-login"));
  EXPECT_FALSE(director.isFading());

  // Out again, and on to the next before that has ended.
  const Ref<Screen> second = make<Screen>(this, "second");
  director.runScene(second, 0.5f);
  frame(0.1f);
  takeNotes();
  // Starting a fade during another ends the earlier one at once: "game" leaves, while "second"
  // stays on as the scene that now fades out.
  director.runScene(make<Screen>(this, "third"), 0.5f);
  EXPECT_THAT(takeNotes(), Notes("-game", "+third"));
  EXPECT_TRUE(second->isRunning());
  // Without a fade both scenes of the unfinished one leave, and "second" enters afresh although it
  // was still running.
  director.runScene(second);
  EXPECT_THAT(takeNotes(), Notes("-second", "-third", "+second"));
}

TEST_F(DirectorTest, APauseStopsTheStageOnly) {
  EachFrame counter([&] { note("callback"); });
  director.addFrameCallback(&counter);
  float longest = 0;
  scene->schedule("tick", [&](float dt) { longest = std::max(longest, dt); });
  director.pause();
  postToMain([&] { note("at once"); });
  postToMain([&] { note("later"); }, 1);
  frame(3600);
  frame(3600);
  // Two hours of paused frames don't bring the call that is due in one second; calls without a
  // delay and frame callbacks go on.
  EXPECT_THAT(takeNotes(), Notes("at once", "callback", "callback"));
  clock::advance(3600);
  director.resume();
  clock::advance(0.01);
  director.frame();
  // The hour that passed before resume() must not reach the scene as one huge step; only the 0.01
  // seconds after it do.
  EXPECT_NEAR(longest, 0.01, 1e-3);
  frame(1);
  EXPECT_THAT(takeNotes(), Notes("callback", "later", "callback"));
  director.removeFrameCallback(&counter);
}

TEST_F(DirectorTest, FrameCallbacksMayComeAndGoWhileTheyRun) {
  std::unique_ptr<EachFrame> a, b, c;
  a = std::make_unique<EachFrame>([&] {
    note("a");
    // b is removed and destroyed while the director is still going through its callbacks, so its
    // pointer must not be touched again in this frame. c, added meanwhile, has its first turn in
    // the next frame.
    director.removeFrameCallback(b.get());
    b.reset();
    director.addFrameCallback(c.get());
    director.removeFrameCallback(a.get());
  });
  b = std::make_unique<EachFrame>([&] { note("b"); });
  c = std::make_unique<EachFrame>([&] { note("c"); });
  director.addFrameCallback(a.get());
  director.addFrameCallback(b.get());
  frame();
  EXPECT_THAT(takeNotes(), Notes("a"));
  frame();
  EXPECT_THAT(takeNotes(), Notes("c"));
  // The director was given a bare pointer, so c has to be taken out before it is destroyed.
  director.removeFrameCallback(c.get());
}

TEST_F(DirectorTest, PostedCallsComeInOrderOfTimeAndDieWithTheirOwner) {
  auto* owner = new Node;
  const Weak<Object> weak = owner;
  std::thread([&, weak] {
    postToMain([&] { note("0.3"); }, 0.3f);
    postToMain([&] { note("0.1"); }, 0.1f);
    // Deletes the owner while another call tied to it is waiting; that one must then be dropped,
    // not run.
    postToMain([&] { note("owned"), delete owner; }, 0, weak);
    postToMain([&] { note("never"); }, 0, weak);
    postToMain([&] { postToMain([&] { note("next frame"); }); });
  }).join();
  // The thread has been joined, so everything is queued by now. The call posted from within a call
  // waits for the next frame, even though it has no delay.
  frame(0);
  EXPECT_THAT(takeNotes(), Notes("owned"));
  frame(1);
  // Sorted by due time, not by posting: 0.1 comes before 0.3, which was posted first.
  EXPECT_THAT(takeNotes(), Notes("next frame", "0.1", "0.3"));
}

TEST_F(DirectorTest, TheFastClockRunsAtRealSpeedWhileSomethingIsUnderWay) {
  int frames = 0;
  const auto measure = [&] {
    const auto start = std::chrono::steady_clock::now();
    for (int i = 0; i < 6; ++i, ++frames) director.frame();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
  };
  clock::setMode(clock::Mode::fast);
  const double before = clock::now();
  measure();
  {
    const clock::Busy busy;
    // Six frames at 60 a second take 0.1 seconds; 0.08 leaves some room.
    EXPECT_GE(measure(), 0.08);
  }
  double least = 1;
  for (int i = 0; i < 100 && least > 0.05; ++i) least = std::min(least, measure());  // the machine may be busy
  EXPECT_LT(least, 0.05);
  // Each frame moves the clock by 1/60 second, whether it was hurried or held to real speed.
  EXPECT_NEAR(clock::now() - before, frames / 60.0, 1e-3);
}

TEST_F(DirectorTest, ManyPostedCallsTakeNoLongerEach) {
  int calls = 0;
  for (int i = 0; i < 50000; ++i) postToMain([&] { ++calls; });
  const auto begin = std::chrono::steady_clock::now();
  // One frame has to run them all. If each call walked the rest of the queue, 50000 calls would
  // cost about 1.25 billion steps and overrun the limit.
  director.frame(0.1f);
  EXPECT_EQ(calls, 50000);
  EXPECT_LT(std::chrono::steady_clock::now() - begin, std::chrono::seconds(2));
}

}  // namespace
