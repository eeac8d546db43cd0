/*
 * Drives a tree of nodes by hand-turned frames and checks what becomes of it: entering and
 * leaving, deferred deletion, timers, drawing order and transforms. Actors write each hook, tick
 * and draw into the notes of the fixture, and a test compares these with the order it expects.
 * Since all nodes share one list, a test empties it after the set-up and before the step that
 * matters. Several tests change the tree from within an exit hook, a timer, a drawing pass or a
 * destructor, where the engine is in the middle of walking it.
 */
#include <random>

#include "engine/SceneTest.h"

using namespace engine;

namespace {

class NodeTest : public SceneTest {
 protected:
  // Notes what happens to it; `onLeave` is what its exit hook does to others.
  struct Actor : Node {
    Actor(NodeTest* test, std::string name) : test(test), name(std::move(name)) {}
    // Runs before the destructor of Node lets go of the children, so a parent is noted ahead of a
    // child that dies with it.
    ~Actor() override { test->note("~" + name); }
    void onEnter() override {
      Node::onEnter();
      test->note("+" + name);
    }
    void onExit() override {
      // The engine's part comes first and takes the children out, which is why a child's "-"
      // stands before its parent's.
      Node::onExit();
      test->note("-" + name);
      if (onLeave) onLeave();
    }
    void update(float) override { test->note(name + " ticks"); }
    void draw(Renderer&) override { test->note(name); }
    NodeTest* test;
    std::string name;
    std::function<void()> onLeave;
  };

  Actor* add(const std::string& name, Node* parent = nullptr, int z = 0) {
    auto* actor = make<Actor>(this, name);
    (parent ? parent : scene)->addChild(actor, z);
    return actor;
  }
  std::vector<std::string> drawn(Node* node) {
    // Drops what entering or ticking has noted, so that the result holds draws alone.
    notes.clear();
    node->visit(director.renderer());
    return takeNotes();
  }
};

TEST_F(NodeTest, RemovalRunsTheExitHookOnceAndTheNodeLivesOnToTheEndOfTheFrame) {
  Actor* screen = add("screen");
  Actor* button = add("button", screen);
  frame();
  takeNotes();
  button->onLeave = [&] { screen->removeFromParent(); };  // the button takes its screen with it
  // Leaving reaches the button first, whose hook asks for the same removal again. The nested call
  // must not run either hook a second time.
  screen->removeFromParent();
  EXPECT_THAT(takeNotes(), Notes("-button", "-screen"));  // each once
  EXPECT_EQ(screen->getParent(), nullptr);
  // The screen has no parent any more, so this does nothing.
  screen->removeFromParent();
  EXPECT_THAT(takeNotes(), testing::IsEmpty());
  // Nothing else owns the two, so they die when the frame ends, not inside the removal.
  frame();
  EXPECT_THAT(takeNotes(), Notes("~screen", "~button"));
}

TEST_F(NodeTest, RemovingAllChildrenBearsWhatTheirExitHooksDo) {
  Actor* a = add("a");
  Actor* b = add("b");
  Actor* c = add("c");
  Actor* d = add("d");
  d->setVisible(false);
  frame();
  takeNotes();
  Actor* late = nullptr;
  // Runs while the outer call is still going through the children: one sibling goes, one arrives,
  // and d changes its place in the order.
  a->onLeave = [&] {
    c->removeFromParent();
    late = add("late");
    d->setVisible(true);
    d->setZOrder(-5);
  };
  b->onLeave = [&] {
    // b is already on its way out, so this adds no second "-b".
    b->removeFromParent();
    // Takes d and the late one before the outer call gets to d; the outer call then finds nothing
    // left to repeat. Only "later", added after this, remains.
    scene->removeAllChildren();  // takes the late one as well
    late = add("later");
  };
  scene->removeAllChildren();
  EXPECT_THAT(takeNotes(), Notes("-a", "-c", "+late", "-b", "-d", "-late", "+later"));
  EXPECT_THAT(scene->getChildren(), testing::ElementsAre(late));
  EXPECT_TRUE(late->isRunning());
}

TEST_F(NodeTest, AnExitHookMayPutItsNodeElsewhere) {
  Actor* strip = add("strip");
  Actor* home = add("home");
  strip->scheduleUpdate();
  // The hook captures locals by reference, so it clears itself: a later exit of the strip must not
  // run it again.
  strip->onLeave = [&] { strip->onLeave = nullptr, home->addChild(strip); };
  scene->removeChild(strip);
  EXPECT_EQ(strip->getParent(), home);
  frame();
  takeNotes();
  // A whole frame after the move the strip still ticks, so its schedule has survived the removal
  // that the hook overruled.
  frame();
  EXPECT_THAT(takeNotes(), testing::Contains("strip ticks"));
}

TEST_F(NodeTest, RemovalWithoutCleanUpPausesTimersAndActions) {
  Actor* actor = add("actor");
  // Without an owner the actor would be deleted at the end of the first frame it spends outside
  // the tree.
  const Ref<Node> keep = actor;
  actor->scheduleUpdate();
  actor->run(act::moveBy(1, {100, 0}));
  frame(0.25);
  // False keeps the timers and the action, at rest. A quarter of the second has moved it by 25,
  // the frame outside adds nothing, and the next one inside brings it to 50.
  actor->removeFromParent(false);
  frame(0.25);
  EXPECT_EQ(actor->getPosition(), (Vec2{25, 0}));
  scene->addChild(actor);
  takeNotes();
  frame(0.25);
  EXPECT_EQ(actor->getPosition(), (Vec2{50, 0}));
  EXPECT_THAT(takeNotes(), testing::Contains("actor ticks"));
  // The plain removal drops both, so after the return it stays at 50 with no action left.
  actor->removeFromParent();
  scene->addChild(actor);
  takeNotes();
  frame(0.25);
  EXPECT_EQ(actor->getPosition(), (Vec2{50, 0}));
  EXPECT_EQ(actor->runningActions(), 0);
}

// A screen that goes on downloading after it has closed: its exit hook leaves the engine's out.
TEST_F(NodeTest, ANodeWhoseHookSkipsTheExitRunsOnUnseen) {
  struct Loader : Layer {
    void onExit() override {}
    void update(float) override { ++ticks; }
    bool touchBegan(const Touch&) override { return true; }
    int ticks = 0;
  };
  const Ref<Loader> loader = make<Loader>();
  loader->setTouchEnabled(true);
  loader->scheduleUpdate();
  scene->addChild(loader);
  // The schedule is kept and the empty hook never tells the engine to pause it, so both frames
  // tick.
  loader->removeFromParent(false);
  frame();
  frame();
  EXPECT_EQ(loader->ticks, 2);
  director.touches().began(1, {});
  // The loader would accept any touch, so a null claimant shows that a layer outside the scene is
  // passed over.
  EXPECT_EQ(director.touches().claimant(1), nullptr);
}

TEST_F(NodeTest, AController_NeverInAScene_RunsItsTimersIsCopiedAndPlainlyDeleted) {
  struct Player : Node {
    void update(float) override { ++seconds; }
    int seconds = 0;
  };
  auto* player = new Player;
  player->setPosition(3, 4);
  // Scheduling alone is not enough: the first frame leaves the count at 0 until onEnter() sets the
  // node running.
  player->scheduleUpdate();
  frame();
  EXPECT_EQ(player->seconds, 0);
  player->onEnter();
  // Entering twice must not schedule twice; one frame still gives one tick.
  player->onEnter();
  frame();
  EXPECT_EQ(player->seconds, 1);
  {
    // Takes the position and the count of 1, but neither the running state nor the schedule: even
    // after its own onEnter() the copy's count stays at 1.
    Player copy = *player;
    copy.addChild(make<Node>());
    EXPECT_EQ(copy.getPosition(), (Vec2{3, 4}));
    EXPECT_FALSE(copy.isRunning());
    copy.onEnter();
    frame();
    EXPECT_EQ(copy.seconds, 1);
    *player = copy;
    // The player had reached 2, the assignment put it back to 1, and this tick makes it 2 again.
    // So assignment leaves the target's own schedule in force.
    frame();
    EXPECT_EQ(player->seconds, 2);
  }
  // The timer deletes its own node in mid-frame, with an update and an action still pending. The
  // second frame would run into whatever still pointed to it.
  player->scheduleOnce(
      "end", [player] { delete player; }, 0);
  player->run(act::delay(1));
  frame();
  frame();
}

TEST_F(NodeTest, ADyingParentLetsGoOfItsChildren) {
  auto* parent = new Layer;
  // The reference keeps the child alive beyond its parent, so that its state can be looked at
  // afterwards.
  const Ref<Layer> child = make<Layer>();
  child->setTouchEnabled(true);
  parent->addChild(child);
  parent->onEnter();
  EXPECT_TRUE(director.touches().has(child));
  delete parent;
  EXPECT_EQ(child->getParent(), nullptr);
  EXPECT_FALSE(child->isRunning());
  EXPECT_FALSE(director.touches().has(child));

  auto* inTree = new Actor(this, "deleted where it stands");
  scene->addChild(inTree);
  // A plain delete must also take the node off its parent's list, or the scene would keep a
  // dangling child.
  delete inTree;
  EXPECT_EQ(scene->getChildrenCount(), 0);
}

TEST_F(NodeTest, DrawsByZThenInOrderOfArrival) {
  Actor* root = add("root");
  Actor* a = add("a", root);
  // Negative z is drawn before the parent itself, zero and above after it.
  add("behind", root, -1);
  add("b", root);
  Actor* top = add("top", root, 5);
  EXPECT_THAT(drawn(root), Notes("behind", "root", "a", "b", "top"));
  // The value is the same, yet setting it counts as a new arrival, which puts a behind b.
  a->setZOrder(0);
  EXPECT_THAT(drawn(root), Notes("behind", "root", "b", "a", "top"));
  // The raw setter stores the value without sorting. The order changes only when the next child is
  // added.
  top->setZOrderRaw(-3);
  EXPECT_THAT(drawn(root), Notes("behind", "root", "b", "a", "top"));
  add("c", root);
  EXPECT_THAT(drawn(root), Notes("top", "behind", "root", "b", "a", "c"));
  root->addChild(a);  // is there already: a new arrival, no more
  EXPECT_THAT(takeNotes(), testing::IsEmpty());
  EXPECT_THAT(drawn(root), Notes("top", "behind", "root", "b", "c", "a"));
  a->setVisible(false);
  // A hidden node hides its whole branch, so the new child is not drawn either.
  a->addChild(make<Actor>(this, "below a"));
  EXPECT_THAT(drawn(root), Notes("top", "behind", "root", "b", "c"));

  a->setTag(7);
  top->setTag(7);
  // Both carry the tag; the first in drawing order wins, and top now stands at -3 before a at 0.
  EXPECT_EQ(root->getChildByTag(7), top);
}

// The paged list takes all its pages out and puts them back whenever it is drawn.
TEST_F(NodeTest, AListMayRebuildItselfWhileItIsDrawn) {
  struct List : Node {
    std::vector<Ref<Node>> pages;
    void visit(Renderer& renderer) override {
      // False keeps the timers and actions of the pages, and the references in `pages` keep the
      // pages themselves while they are out.
      removeAllChildren(false);
      for (const auto& page : pages) addChild(page);
      auto* shade = make<Node>();
      // Needs at least one page, so the pages are filled in before the list is first drawn.
      pages[0]->addChild(shade, -1);
      Node::visit(renderer);
      shade->removeFromParent();
    }
  };
  auto* list = make<List>();
  for (const char* name : {"p", "q"}) {
    auto* page = make<Actor>(this, name);
    page->run(act::moveBy(1, {60, 0}));
    page->schedule(
        "tick", [this, name](float) { note(std::string("tick ") + name); }, 0.05f);
    list->pages.emplace_back(page);
  }
  scene->addChild(list);
  for (int i = 0; i < 30; ++i) {
    list->visit(director.renderer());
    frame();
  }
  // Thirty frames of 1/60 s make half a second: half of the 60 points, and ten ticks of 0.05 s.
  // Being taken out and put back has cost no time.
  EXPECT_NEAR(list->pages[1]->getPosition().x, 30, 0.01);
  EXPECT_EQ(std::ranges::count(notes, "tick q"), 10);
}

TEST_F(NodeTest, AnchorAndItsSwitch) {
  // With the switch on, the middle of the 20 by 40 node lies at (110, 120). Turned by 90 degrees
  // it is 40 by 20, so its box starts at 110 - 20 = 90 and 120 - 10 = 110.
  const struct {
    bool ignored;
    float scale, rotation;
    Rect box;
  } cases[] = {
      {false, 1, 0, {90, 80, 20, 40}},   // placed by its middle
      {true, 1, 0, {100, 100, 20, 40}},  // by its corner
      {true, 2, 0, {90, 80, 40, 80}},    // yet grows from the middle
      {false, 1, 90, {80, 90, 40, 20}}, {true, 1, 90, {90, 110, 40, 20}},
  };
  for (const auto& expected : cases) {
    Node node;
    node.setContentSize({20, 40});
    node.setAnchorPoint(0.5, 0.5);
    node.setPosition(100, 100);
    node.setAnchorIgnored(expected.ignored);
    node.setScale(expected.scale);
    node.setRotation(expected.rotation);
    const Rect box = node.boundingBox();
    EXPECT_NEAR(box.x, expected.box.x, 1e-3);
    EXPECT_NEAR(box.y, expected.box.y, 1e-3);
    EXPECT_NEAR(box.width, expected.box.width, 1e-3);
    EXPECT_NEAR(box.height, expected.box.height, 1e-3);
  }
  Node node;
  node.setRotation(90);  // clockwise
  // A point straight above the origin ends up to the right of it.
  EXPECT_NEAR(node.toWorld({0, 10}).x, 10, 1e-4);
}

TEST_F(NodeTest, CachedTransformsFollowEveryChangeAbove) {
  // A fixed seed, so that a failing round comes back in the next run.
  std::mt19937 random(1);
  const auto pick = [&](size_t below) { return random() % below; };
  std::vector<Ref<Node>> nodes;
  for (int i = 0; i < 30; ++i) {
    nodes.emplace_back(make<Node>());
    (i ? nodes[pick(i)].get() : scene)->addChild(nodes[i]);
  }
  // From 0.5 to 1.4: a scale is never zero.
  const auto value = [&] { return 0.5f + static_cast<float>(pick(10)) / 10; };
  for (int round = 0; round < 2000; ++round) {
    const size_t index = 1 + pick(nodes.size() - 1);
    Node* node = nodes[index];
    switch (pick(8)) {
      case 0:
        node->setPosition(value(), value());
        break;
      case 1:
        node->setScale(value(), value());
        break;
      case 2:
        node->setRotation(value() * 360);
        break;
      case 3:
        node->setAnchorPoint(value(), value());
        break;
      case 4:
        node->setContentSize({value(), value()});
        break;
      case 5:
        node->setAnchorIgnored(pick(2));
        break;
      case 6:
        // The new parent has a lower index, as every parent here has, so no node can end up below
        // itself.
        nodes[pick(index)]->addChild(node);
        break;
      default:
        break;
    }
    // Looks at one node a round, so the caches of the others stay out of date for a while and
    // changes pile up on them.
    const Node* looked = nodes[pick(nodes.size())];
    Transform expected;
    // Multiplies the local transforms afresh from the node up to the root, without using the
    // cached result.
    for (const Node* n = looked; n; n = n->getParent()) expected = n->localTransform() * expected;
    const Transform& actual = looked->worldTransform();
    // Deep branches multiply the numbers up, so the tolerance grows with them.
    const float scale = 1 + std::abs(expected.tx) + std::abs(expected.ty) + std::abs(expected.a) + std::abs(expected.d);
    ASSERT_NEAR(actual.tx, expected.tx, 1e-3 * scale) << round;
    ASSERT_NEAR(actual.ty, expected.ty, 1e-3 * scale) << round;
    ASSERT_NEAR(actual.a, expected.a, 1e-3 * scale) << round;
    ASSERT_NEAR(actual.c, expected.c, 1e-3 * scale) << round;
  }
}

TEST_F(NodeTest, WhatIsBeingDestroyedIsOutOfReach) {
  struct Talker : Actor {
    using Actor::Actor;
    ~Talker() override {
      // Holding a node that is already being destroyed must neither revive it nor delete it again.
      const KeepAlive keep(this);
      lastWord();
    }
    Callback<> lastWord;
  };
  auto* talker = make<Talker>(this, "talker");
  // Bound to the talker as its target. By the time the destructor calls it the target counts as
  // gone, so "called" is never noted.
  talker->lastWord = {talker, [this] { note("called"); }};
  frame();
  EXPECT_THAT(takeNotes(), Notes("~talker"));
}

TEST_F(NodeTest, NullIsNoChild) {
  // Null is ignored, with and without a z.
  scene->addChild(nullptr);
  scene->addChild(nullptr, 1);
  EXPECT_EQ(scene->getChildrenCount(), 0);
}

}  // namespace
