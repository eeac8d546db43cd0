// Pictures one after the other, and the timeline of the battle with actions that turn everything over.
#include <gmock/gmock.h>

#include "support/Stage.h"
#include "ui/ActionVectorLayer.h"
#include "ui/AnimationLayer.h"

using testing::ElementsAre;

namespace {

// Five frames of 1/60 s make 0.083 and six make 0.1, so 0.09 is reached on the sixth however the
// sums are rounded.
constexpr float sixFrames = 0.09f;  // 0.1 s, without its rounding

class TimelineTest : public Stage {
 protected:
  // What is shown at 0.05, 0.15, 0.25 … seconds; 0 for nothing.
  std::vector<int> watch(int count) {
    std::vector<int> shown;
    for (int i = 0; i < count; ++i) {
      // Three frames first, then six each time, puts every look halfway between two changes that
      // fall on tenths of a second.
      step(i ? 6 : 3);
      shown.push_back(0);
      for (size_t node = 0; node < nodes.size(); ++node)
        if (nodes[node]->isShown() && nodes[node]->getParent()) shown.back() = static_cast<int>(node) + 1;
    }
    return shown;
  }
  Node* node() { return nodes.emplace_back(make<Node>()); }

  // Keeps the nodes alive after a timeline has dropped them, so that watch() can still ask them.
  std::vector<Ref<Node>> nodes;
};

TEST_F(TimelineTest, AnimationShowsItsIntroOnce) {
  auto* layer = AnimationLayer::InitAnimationLayer();
  scene->addChild(layer);
  layer->SetFrames(node(), sixFrames, true);
  // An entry without a picture is left out; otherwise its 5 seconds would show as a gap after the
  // intro.
  layer->SetFrames(nullptr, 5);
  layer->SetFrames(node(), sixFrames);
  layer->SetFrames(node(), sixFrames);
  EXPECT_THAT(watch(2), ElementsAre(1, 1));  // not before it plays
  layer->Play();
  EXPECT_THAT(watch(6), ElementsAre(1, 2, 3, 2, 3, 2));
  layer->Stop();
  EXPECT_THAT(watch(2), ElementsAre(1, 1));
  layer->setIsCircle(false);
  layer->Play();
  // The six frames use up the intro, so the looks that follow fall on pictures 2 and 3 and then on
  // nothing, as the round isn't repeated.
  step(6);
  EXPECT_THAT(watch(4), ElementsAre(2, 3, 0, 0));
}

// There is nothing to expect: a round whose length is zero or less would fail by never coming back
// from step().
TEST_F(TimelineTest, AnimationWithoutTimesDoesNotHang) {
  auto* layer = AnimationLayer::InitAnimationLayer();
  scene->addChild(layer);
  layer->Play();
  step();  // nothing in it
  layer->SetFrames(nullptr, 0);
  layer->SetFrames(node(), 0);
  layer->SetFrames(node(), -1);
  step(3);
}

class actionVectorLayerTest : public TimelineTest, public Object, public ProtocalActionVectorLayer {
 protected:
  void SetUp() override {
    TimelineTest::SetUp();
    timeline = actionVectorLayer::InitActionVectorLayer();
    timeline->setDelegate(this);
    scene->addChild(timeline);
  }
  void actionVectorDismiss(actionVectorLayer* sender) override { left += sender == timeline; }

  // The Ref lets the timeline outlive its scene, which a test below replaces before it calls
  // Stop().
  Ref<actionVectorLayer> timeline;
  int left = 0;
};

TEST_F(actionVectorLayerTest, EntriesComeInTheirTime) {
  Node* late = node();
  Node* early = node();
  // The last two numbers are a beginning and an end, not a length: with 0.2 and 0.3 the node is
  // seen at 0.25 and no longer at 0.35.
  timeline->SetFrames(late, 0, nullptr, 0.2f, 0.3f);
  timeline->SetFrames(nullptr, 0, nullptr, 0, 9);
  EXPECT_EQ(timeline->SetFrames(early, 0, nullptr, 0, 0.1f), 3);
  EXPECT_THAT(watch(1), ElementsAre(0));
  timeline->Play();
  EXPECT_THAT(watch(5), ElementsAre(2, 0, 1, 0, 0));
}

TEST_F(actionVectorLayerTest, WaitsForWhatHasRemovedItself) {
  Node* first = node();
  Node* second = node();
  timeline->SetFrames(first, 0, nullptr, 0, 0, act::sequence(act::delay(0.2f), act::removeSelf()));
  // The second entry could begin at 0.1 but waits until the first has gone at 0.2. It is then seen
  // at 0.25, although its own end has passed by that time, and is gone at 0.35.
  timeline->SetFrames(second, 0, first, 0.1f, 0.2f);
  // The new node has no parent, so watch() never reports a 1 and the first two looks give 0.
  nodes[0] = make<Node>();  // from now on the timeline alone keeps the first one
  timeline->Play();
  EXPECT_THAT(watch(4), ElementsAre(0, 0, 2, 0));
}

TEST_F(actionVectorLayerTest, AnActionMayBeginTheNextRound) {
  Node* const member = node();  // belongs to the scene and stays
  scene->addChild(member);
  int rounds = 0;
  // Runs once from the test and then from inside the timeline's own action, where it stops,
  // refills and restarts that timeline. The fourth call returns early, which leaves three rounds
  // of 10 each: x ends at 30.
  std::function<void()> next = [&] {
    timeline->Stop();
    if (++rounds > 3) return;
    timeline->SetFrames(member, 0, nullptr, 0, 0, act::moveBy(0.05f, {10, 0}));
    timeline->SetFrames(make<Node>(), 0, nullptr, 0.1f, 0, act::call(next));
    timeline->Play();
  };
  next();
  pass(1);
  EXPECT_EQ(rounds, 4);
  EXPECT_NEAR(member->getPosition().x, 30, 0.01f);
  EXPECT_EQ(member->getParent(), scene);
  EXPECT_EQ(timeline->getLevel(actionVectorLayer::low)->getChildrenCount(), 0);
}

TEST_F(actionVectorLayerTest, AnActionMayCloseTheScreen) {
  const auto close = [this] { Director::get().runScene(scene = make<Scene>()); };
  // The delay keeps the first action unfinished when the scene goes, and the second entry is still
  // waiting for it. The dismissal must be told exactly once all the same, and a later Stop() must
  // do no harm.
  timeline->SetFrames(node(), 0, nullptr, 0, 0, act::sequence(act::call(close), act::delay(1)));
  timeline->SetFrames(node(), 0, nodes[0], 0, 1);
  timeline->Play();
  pass(0.2f);
  EXPECT_EQ(left, 1);
  timeline->Stop();
}

}  // namespace
