// The shot: the arrow goes to the bow, bursts from it as a streak, and the prize that it hits glows. All of it stands
// on a node of its own, which goes at the end.
#include <cmath>
#include <numbers>

#include "find/archery/YMSJLayer.h"
#include "find/FindLogic.h"
#include "ui/AnimationLayer.h"
#include "ui/CCLayerScroll.h"
#include "ui/Layout.h"

namespace {

constexpr float tick = 0.06f;

// What lies over the frames of the burst, from a first one on.
struct Overlay {
  const char* picture;
  Vec2 position;
  size_t firstFrame;
  struct Look {
    float scale;
    int opacity = 255;
  };
  std::vector<Look> looks;
};
// The looks go onto successive frames, and makeBurst() doesn't check the range: firstFrame plus
// the number of looks must not exceed its 12 frames. The last overlay starts at 2 and has eight
// looks, so it ends on frame 9.
const Overlay overlays[] = {
    {"find/ymsj_tx_3_01.png", {180, 60}, 0, {{1}}},
    {"find/ymsj_tx_3_02.png", {170, 90}, 1, {{1}, {1, 204}, {1, 153}, {1, 102}, {1, 51}}},
    {"find/ymsj_tx_2_01.png", {200, 70}, 0, {{1}, {1.4f}, {1.5f, 153}, {1.5f, 76}}},
    {"find/ymsj_tx_4_01.png", {180, 60}, 2, {{1}, {1.2f}, {1.4f}, {1.6f}, {1.8f}, {2}, {2.2f, 153}, {2.4f, 76}}}};

AnimationLayer* playOnce(Size size) {
  auto* player = AnimationLayer::InitAnimationLayer();
  player->setContentSize(size);
  player->setIsCircle(false);
  player->Play();
  return player;
}

Node* makeBurst() {
  AnimationLayer* burst = playOnce({360, 120});
  // Remembers the frames after the burst has taken them, so that the overlays can be laid on top
  // by index.
  std::vector<Node*> frames;
  for (const std::string& swirl : AnimationLayer::numbered("TX_57_%02d.png", 1, 12)) {
    Node* frame = frames.emplace_back(make<Node>());
    placePicture(frame, {swirl.c_str(), {0, 0}, {0, 0}});
    // The same swirl mirrored, as the right half of the burst.
    placePicture(frame, {.name = swirl.c_str(), .position = {245, 0}, .anchor = {0, 0}, .flipX = true});
    burst->SetFrames(frame, tick);
  }
  for (const Overlay& overlay : overlays) {
    size_t frame = overlay.firstFrame;
    for (const auto [scale, opacity] : overlay.looks) {
      Sprite* picture = place(frames[frame++], makePicture(overlay.picture), overlay.position);
      picture->setScale(scale);
      picture->setOpacity(opacity);
    }
  }
  return burst;
}

// It points down, until it is turned along `way`.
Node* makeStreak(Vec2 way) {
  AnimationLayer* streak = playOnce({169, 371});
  for (int i = 0; i < 5; ++i) {
    Sprite* frame = makePicture(i % 2 ? "TX_15_03.png" : "TX_15_02.png");
    frame->setPosition(84, 185);
    if (i == 4) frame->setOpacity(127);
    streak->SetFrames(frame, 0.1f);
  }
  // atan2 counts counterclockwise from the right and the rotation clockwise, hence the minus; the
  // 90 allows for a picture that points down. Straight down is -90 and gives 0, while to the right
  // is 0 and gives -90.
  const float angle = std::atan2(way.y, way.x) * 180 / std::numbers::pi_v<float>;
  streak->setRotation(-(angle + 90));
  return streak;
}

}  // namespace

void YMSJLayer::showDoArrowAnimi(int kind, int dropIndex) {
  const int shown = std::min<int>(FindLogic::getInstance()->getArchery(kind).drops_size(), prizes.size());
  // A prize without a place on the board has no target, so the flight is skipped and the result
  // shown at once. With 12 drops and index 11 the award still appears, as the end checks against
  // the full list.
  if (dropIndex < 0 || dropIndex >= shown) return showDoArrowAnimiEnd(kind, dropIndex);
  isAnimi = true;
  Node* stage = place(background, make<Node>(), {0, 0});
  Sprite* arrow = place(stage, makePicture("find/ymsj_tx_1_01.png"), bow);
  // The arrow starts hidden and first appears in its place after one tick. Three steps bring it
  // from y 500 over 546 to the bow at 556, while it shrinks to a quarter.
  const auto step = [arrow](float y, float scale) {
    return act::sequence(act::delay(tick), act::place({bow.x, y}), act::show(),
                         act::call({arrow, [arrow, scale] { arrow->setScale(scale); }}));
  };
  arrow->setVisible(false);
  arrow->run(act::sequence(step(500, 1), step(546, 0.5f), step(bow.y, 0.25f),
                           act::call({this, [=, this] { release(stage, kind, dropIndex); }})));
}

void YMSJLayer::release(Node* stage, int kind, int dropIndex) {
  const Vec2 target = converItemSpToBgLayer(dropIndex);
  place(stage, makeBurst(), bow, {0.5f, 0.5f});
  auto* belowBow = place(stage, make<CCLayerClip>(), {0, 0});
  // The streak is 371 long and held at 0.15 of that, so some 315 trail behind the point that
  // moves. The clip ends at 560, just over the bow at 556, and hides what would stick out above
  // it.
  belowBow->SetClip({0, 0}, {480, 560});
  place(belowBow, makeStreak(target - bow), bow, {0.5f, 0.15f})
      ->run(act::sequence(act::moveTo(0.2f, target), act::call({this, [=, this] { hit(stage, kind, dropIndex); }})));
}

void YMSJLayer::hit(Node* stage, int kind, int dropIndex) {
  const auto glow = AnimationLayer::numbered("find/ymsj_tx_5_%02d.png", 1, 8);
  place(stage, AnimationLayer::create(glow, tick), converItemSpToBgLayer(dropIndex));
  // The result is shown before the stage goes, since the stage itself runs this sequence. Its
  // removal takes the arrow, the burst and the streak along.
  stage->run(act::sequence(act::delay(1), act::call({this, [=, this] { showDoArrowAnimiEnd(kind, dropIndex); }}),
                           act::removeSelf()));
}

Vec2 YMSJLayer::converItemSpToBgLayer(int index) const {
  // Prizes are placed on the board, whose lower edge is at 190 on the background: the first one,
  // at {53.5, 149}, becomes {65.5, 339}. A drop without a picture has no node, so the streak goes
  // to the background's corner.
  return prizes[index] ? prizes[index]->getPosition() + Vec2{12, 190} : Vec2{0, 0};
}
