/*
 * Checks what the renderer puts on screen and what that costs: nested clips, the number of draw
 * calls, very many quads and memory use in a steady frame. Scenes are built with put() and either
 * read back as letters or measured by the renderer's counters. The allocation test exists only in
 * builds with the address sanitizer, whose hooks do the counting.
 */
#include "engine/PictureTest.h"

using namespace engine;

#ifdef __SANITIZE_ADDRESS__
extern "C" int __sanitizer_install_malloc_and_free_hooks(void (*)(const volatile void*, size_t),
                                                         void (*)(const volatile void*));
#endif

namespace {

// Draws its children within a rectangle of its own space.
class Clip : public Node {
 public:
  explicit Clip(Rect rect) : rect_(rect) {}
  void visit(Renderer& renderer) override {
    // The clip is pushed in world space, while the rectangle is in the node's own. It must be
    // popped after the children, or it would cut whatever is drawn next.
    renderer.pushClip(worldTransform().bounds(rect_));
    Node::visit(renderer);
    renderer.popClip();
  }

 private:
  Rect rect_;
};

class RendererTest : public PictureTest {
 protected:
  Renderer& renderer = Director::get().renderer();
};

TEST_F(RendererTest, AnInnerClipIsCutByTheOuterOneAndRestoresIt) {
  const auto fill = [](char letter) { return make<ColorLayer>(colorOf(letter), Size{100, 100}); };
  auto* outer = put(make<Clip>(Rect(0, 0, 30, 30)), {100, 100}, 1);
  // Reaches from 20 to 50, of which the outer clip leaves 20 to 30: one green cell.
  auto* inner = make<Clip>(Rect(20, 20, 30, 30));
  // Lies wholly outside the outer clip, so its white must not show at all.
  auto* apart = make<Clip>(Rect(50, 50, 10, 10));
  outer->addChild(fill('r'));
  outer->addChild(inner);
  inner->addChild(fill('g'));
  outer->addChild(apart);
  apart->addChild(fill('w'));
  // Drawn after both inner clips, it shows that the outer one is back; the yellow one beyond shows
  // that no clip is left at the end.
  auto* after = fill('b');
  after->setContentSize({10, 10});
  outer->addChild(after);
  auto* beyond = put(fill('y'), {140, 100}, 1);
  beyond->setContentSize({10, 10});
  EXPECT_EQ(shown({90, 90, 60, 50}, 6, 5), "....../.rrg../.rrr../.brr.y/......");
}

TEST_F(RendererTest, RunsOfOneTextureAreOneDrawCall) {
  Texture *a = texture("r"), *b = texture("g");
  const int before = renderer.drawCalls();
  for (int i = 0; i < 3000; ++i) {
    auto* sprite = put(make<Sprite>(i < 2000 ? a : b), {float(i % 400), float(i / 10)}, 1 + i % 3);
    // Blend, scale and rotation vary from sprite to sprite, yet only the change of texture after
    // 2000 sprites may start a new call.
    if (i % 2) sprite->setBlend(Blend::additive);
    sprite->setRotation(float(i));
  }
  driver->look();
  // The counter runs on, so only the difference counts.
  EXPECT_EQ(renderer.drawCalls() - before, 2);
  EXPECT_GE(renderer.quadCount(), 3000);
}

TEST_F(RendererTest, MoreQuadsThanIndicesReach) {
  Texture* red = texture("r");
  auto* many = put(make<Node>(), {0, 0}, 1);
  // With the last one that makes 20001 quads and 80004 corners, more than the 65536 a 16-bit index
  // can tell apart. The last sprite must still land in its place.
  for (int i = 0; i < 20000; ++i) many->addChild(make<Sprite>(red));
  auto* last = make<Sprite>(red);
  last->setPosition(205, 205);
  last->setScale(10);
  many->addChild(last);
  EXPECT_EQ(shown({190, 190, 30, 30}, 3, 3), ".../.r./...");
}

#ifdef __SANITIZE_ADDRESS__
// One counter a thread, so the work of other threads does not disturb the result.
thread_local int allocations;

TEST_F(RendererTest, ASteadyFrameAllocatesNothing) {
  Texture* red = texture("r");
  std::vector<Sprite*> sprites;
  for (int i = 0; i < 500; ++i) sprites.push_back(put(make<Sprite>(red), {100, 100}, 1));
  put(make<Clip>(Rect(0, 0, 10, 10)))->addChild(make<ColorLayer>(Color4{0, 255, 0, 255}, Size{10, 10}));
  put(make<Label>("关羽", "", 24));
  const auto frame = [&](int number) {
    // A new place in every frame, so the transforms have to be worked out again and cannot simply
    // be reused.
    for (Sprite* sprite : sprites) sprite->setPosition(float(number), 100);
    step();
  };
  // Two frames to warm up, in which buffers and caches may still grow.
  frame(1);
  frame(2);
  // Static, so that a repeated run does not install the hooks twice.
  static const bool counting = __sanitizer_install_malloc_and_free_hooks(
      [](const volatile void*, size_t) { ++allocations; }, [](const volatile void*) {});
  ASSERT_TRUE(counting);
  allocations = 0;
  frame(3);
  EXPECT_EQ(allocations, 0);
}
#endif

}  // namespace
