/*
 * Runs each flame as a four-frame animation on an endless sequence of its own: wait, fall in a
 * straight line, fade over the last four steps, wait again. The sequences share nothing but the
 * cycle length, which keeps the flames in the same order round after round.
 */
#include "main/FireLayer.h"

#include "ui/AnimationLayer.h"
#include "ui/Layout.h"

namespace {

constexpr float step = 0.08f;  // seconds
// At least the largest delay + steps, or the last wait in addFlame turns negative. The longest now
// is 63 + 37 = 100.
constexpr int cycle = 113;     // steps, for all of them

constexpr struct {
  int opacity;
  float scale;
} sizes[] = {{255, 1}, {153, 0.5f}, {76, 0.3f}};  // near, farther, far

// Delay and duration are counted in steps, and size is an index into sizes. Steps must exceed 4,
// since the fade takes four of them.
constexpr struct Flame {
  int delay, steps, size;
  Vec2 from, to;
} flames[] = {
    {1, 43, 2, {455, 678}, {259, 507}},  {2, 29, 1, {374, 678}, {176, 504}},  {2, 49, 2, {540, 678}, {262, 433}},
    {21, 54, 2, {194, 678}, {-38, 475}}, {25, 35, 1, {166, 678}, {-74, 468}}, {27, 23, 0, {253, 678}, {-160, 315}},
    {31, 20, 1, {640, 678}, {340, 415}}, {40, 24, 1, {558, 678}, {320, 470}}, {41, 14, 0, {503, 678}, {216, 429}},
    {43, 35, 2, {586, 678}, {324, 450}}, {51, 40, 2, {322, 678}, {146, 524}}, {63, 37, 2, {472, 678}, {306, 532}},
    {70, 14, 0, {66, 678}, {-160, 480}},
};

void addFlame(Node* layer, const Flame& flame) {
  auto* pictures = AnimationLayer::InitAnimationLayer();
  std::vector<Sprite*> frames;
  for (const std::string& name : AnimationLayer::numbered("TX_55_%02d.png", 1, 4)) {
    frames.push_back(makePicture(name));
    frames.back()->setAnchorPoint(0, 0);
    frames.back()->setScale(sizes[flame.size].scale);
    pictures->SetFrames(frames.back(), step);
  }
  pictures->Play();
  place(layer, pictures, flame.from);

  const Vec2 oneStep = (flame.to - flame.from) * (1.f / flame.steps);
  // The inner lambda copies the frame pointers because it runs long after addFlame has returned. A
  // flame of size 1 at 0.48 gets 153 * 0.48, cut to 73.
  const auto move = [&](int steps, float opacity) {
    return act::sequence(act::call({pictures,
                                    [=] {
                                      for (Sprite* frame : frames)
                                        frame->setOpacity(static_cast<int>(sizes[flame.size].opacity * opacity));
                                    }}),
                         act::moveBy(steps * step, oneStep * static_cast<float>(steps)));
  };
  // One round lasts exactly one cycle. For the first flame that is 1 + 39 + 4 + 69 = 113 steps,
  // about 9 seconds. The moves are relative, so each round has to begin by placing the flame at
  // its start again.
  pictures->run(act::repeatForever(act::sequence(act::place(flame.from), act::hide(), act::delay(flame.delay * step),
                                                 act::show(), move(flame.steps - 4, 1), move(1, 0.8f), move(1, 0.48f),
                                                 move(1, 0.19f), move(1, 0.04f), act::hide(),
                                                 act::delay((cycle - flame.delay - flame.steps) * step))));
}

}  // namespace

FireLayer::FireLayer() {
  for (const Flame& flame : flames) addFlame(this, flame);
}
