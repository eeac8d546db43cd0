// What happens in the sky of the lanterns.
#include <random>

#include "find/FindLogic.h"
#include "find/lantern/KMDLayer.h"
#include "net/Payment.h"
#include "shop/ShopLogic.h"
#include "ui/CommonSprite.h"
#include "ui/Layout.h"

namespace {

// Ten a second: the flame's picture and opacity, and how dark the night is.
constexpr struct {
  int frame, opacity, dim;
} lighting[] = {{0, 255, 0},   {1, 255, 153}, {2, 255, 153}, {3, 255, 153}, {4, 255, 153}, {5, 255, 153},
                {6, 255, 153}, {1, 255, 153}, {1, 204, 153}, {1, 153, 153}, {1, 102, 127}, {1, 51, 102},
                {0, 0, 76},    {0, 0, 51},    {0, 0, 25},    {0, 0, 0}};

// One loop of the figure eight, from the lantern's place and back to it. The other is its mirror image.
constexpr Vec2 swayLoop[] = {{3, 2},   {6, 3},   {10, 4},  {14, 3}, {17, 2}, {18, 0},
                             {17, -2}, {14, -3}, {10, -4}, {6, -3}, {3, -2}, {0, 0}};

// Besides hiding the node, this undoes what an animation broken off halfway leaves behind, such as
// a half-faded lantern or the spark's scale of 0.1. The position isn't restored; whoever shows a
// node that moves sets it first.
void putAway(Node* node) {
  node->stopAllActions();
  node->setVisible(false);
  node->setOpacity(255);
  node->setScale(1);
}

// Stopping the actions matters as much as removing the children: the pending message runs on
// effectLayer and the cycle of the fireworks on fireworksLayer.
void clear(Node* layer) {
  layer->stopAllActions();
  layer->removeAllChildren();
}

int countOf(const std::string& rewards, int index) {
  GIFTS_ITEM item;
  return ShopLogic::genGiftItemByStr(rewards, index, &item) ? item.count : 0;
}

}  // namespace

void KMDLayer::stopAllAnimi() {
  stopAllActions();
  for (Node* node : std::initializer_list<Node*>{curLantern, curLanternAnim, dimLayer, failMark}) putAway(node);
  for (Node* frame : igniteFrames) putAway(frame);
  clear(effectLayer);
  clear(fireworksLayer);
}

// --- Going up

void KMDLayer::startPlayKmdAnimi() {
  stopAllAnimi();
  std::vector<Action*> steps;
  // One step more than there are rows: steps 0 to 15 draw, and step 16, after 1.6 seconds, hands
  // over to the sway.
  for (int step = 0; step <= std::ssize(lighting); ++step)
    steps.insert(steps.end(), {act::call({this, [this, step] { animiStep(step); }}), act::delay(0.1f)});
  run(act::sequence(steps));
}

void KMDLayer::animiStep(int step) {
  if (step == std::ssize(lighting)) {
    startPlayPaceUpAndDownAnimi();
    if (kind == bestKind) startPlayYhAnimi();
    return;
  }
  curLantern->setVisible(step > 0);
  showIgnition(lighting[step].frame, lighting[step].opacity);
  dimLayer->setVisible(lighting[step].dim > 0);
  dimLayer->setOpacity(lighting[step].dim);
}

void KMDLayer::showIgnition(int frame, int opacity) {
  for (int i = 0; i < std::ssize(igniteFrames); ++i) {
    // Frames count from 1 and the array from 0, so frame 0 matches none.
    igniteFrames[i]->setVisible(i + 1 == frame);
    igniteFrames[i]->setOpacity(opacity);
  }
}

// Twelve points of 1/12 second each make a loop of one second, first to the left and then mirrored
// to the right: {18, 0} gives x 222 and later 258. Each loop ends on {0, 0}, so the repeat joins
// without a jump.
void KMDLayer::startPlayPaceUpAndDownAnimi() {
  std::vector<Action*> path;
  for (const float side : {-1, 1})
    for (const Vec2 point : swayLoop)
      path.push_back(act::moveTo(1.f / std::size(swayLoop), lanternSpot + Vec2{side * point.x, point.y}));
  putAway(curLantern);
  curLanternAnim->stopAllActions();
  curLanternAnim->setVisible(true);
  curLanternAnim->setPosition(lanternSpot);
  curLanternAnim->run(act::repeatForever(act::sequence(path)));
}

void KMDLayer::playKmdNameAnimi() {
  namePlate->stopAllActions();
  namePlate->setVisible(true);
  // Half the width beyond 480 puts the plate's left edge right at x 480, so it slides in from
  // outside.
  namePlate->setPosition(480 + namePlate->getContentSize().width / 2, 370);
  namePlate->run(act::easeSineIn(act::moveTo(0.3f, {240, 370})));
}

// The four fireworks in a new order each time, until they are stopped.
void KMDLayer::startPlayYhAnimi() {
  std::array order{1, 2, 3, 4};
  std::ranges::shuffle(order, std::minstd_rand(std::rand()));
  std::vector<Action*> cycle;
  for (const int firework : order) {
    const auto fire = [this, firework] { place(fireworksLayer, CommonSprite::genParticleForKmd(firework), {0, 0}); };
    cycle.insert(cycle.end(), {act::delay(0.2f), act::call({this, fire})});
  }
  // The cycle takes 4 x 0.2 + 0.6 = 1.4 seconds and then calls this method again instead of
  // repeating, since a repeated action would keep the old order.
  cycle.insert(cycle.end(), {act::delay(0.6f), act::call({this, &KMDLayer::startPlayYhAnimi})});
  fireworksLayer->removeAllChildren();
  fireworksLayer->run(act::sequence(cycle));
}

// --- Higher

void KMDLayer::successPlayKmdAnimi(const std::string& lastAward, const std::string& message) {
  constexpr struct {
    const char* picture;
    float turn;
  } halos[] = {{"find/kmd_tx_1_02.png", -360}, {"find/kmd_tx_1_01.png", 360}};
  // Just the effects are cleared, so the lantern goes on swaying. This has to come before
  // getMultiNum and tellLater, which put their own things on the same layer.
  clear(effectLayer);
  for (int i = 0; i < awardCount(); ++i) {
    for (const auto& [picture, turn] : halos) {
      Sprite* halo = place(effectLayer, makePicture(picture), awardPoint(i));
      halo->setScale(1.7f);
      // Two turns of 1.25 seconds each, so the halos vanish as the message comes.
      halo->run(act::sequence(act::repeat(act::rotateBy(1.25f, turn), 2), act::removeSelf()));
    }
  }
  getMultiNum(lastAward);
  tellLater(2.5f, message);
}

// A badge jumps from each reward that has become two or four times as much.
void KMDLayer::getMultiNum(const std::string& lastAward) {
  const std::string& award = FindLogic::getInstance()->getKmdInfo().awardinfo();
  float wait = 0;
  for (int i = 0; i < awardCount(); ++i) {
    // Whole division: 300 to 600 gives 2, and so does 300 to 700; 300 to 900 gives 3 and no badge.
    // An entry that was missing before counts as 0 and gets none either.
    const int before = countOf(lastAward, i), multiple = before > 0 ? countOf(award, i) / before : 0;
    if (multiple != 2 && multiple != 4) continue;
    const Vec2 point = awardPoint(i);
    Sprite* badge =
        place(effectLayer, makePicture(multiple == 2 ? "find/kmd_tx_2_01.png" : "find/kmd_tx_2_02.png"), point);
    badge->setVisible(false);
    badge->setScale(1 + 0.2f * i);
    // Grows just for badges that are shown, so they start 0.2 seconds apart without gaps.
    wait += 0.2f;
    badge->run(act::sequence(
        act::delay(wait), act::show(), act::easeSineOut(act::scaleTo(0.4f, 2)), act::easeSineOut(act::scaleTo(0.4f, 1)),
        act::easeSineOut(act::moveTo(0.4f, point + Vec2{0, 100})),
        act::easeSineIn(act::moveTo(0.4f, point + Vec2{0, 85})), act::scaleTo(0.5f, 1.6f), act::removeSelf()));
  }
}

void KMDLayer::failedPlayKmdAnimi(const std::string& lastAward) {
  stopAllAnimi();
  getMultiNum(lastAward);
  namePlate->setVisible(false);
  failMark->setVisible(true);
  failMark->setPosition(33, 440);
  failMark->run(act::sequence(act::spawn(act::easeSineIn(act::moveTo(0.5f, {33, 390})), act::fadeOut(1)), act::hide()));
  curLantern->setVisible(true);
  curLantern->run(
      act::sequence(act::easeSineIn(act::fadeOut(0.5f)), act::hide(), act::call({this, &KMDLayer::animiFlyFailStep})));
  // By then the fading lantern (0.5 seconds) and the spark (another 0.5) are over.
  tellLater(1.8f, "很遗憾这次高飞没有成功，请收取奖励");
}

// A last spark blinks.
void KMDLayer::animiFlyFailStep() {
  // The fade runs from the start but the spark shows itself after 0.25 seconds, so it appears
  // already partly faded.
  Action* blink = act::sequence(act::delay(0.25f), act::show());
  igniteFrames[0]->setScale(0.1f);
  igniteFrames[0]->run(act::sequence(act::spawn(blink, act::easeSineIn(act::fadeOut(0.5f))), act::hide()));
}

// Until then the next flight can't be paid for.
void KMDLayer::tellLater(float seconds, const std::string& message) {
  // `paying` is kept inside the action, so it lasts until the message has been told or effectLayer
  // is cleared.
  const auto tell = [this, message, paying = stillPaying(cmd::raiseLantern)] {
    if (delegate && isShown()) delegate->kmdTipInfo(message);
  };
  effectLayer->run(act::sequence(act::delay(seconds), act::call({this, tell})));
}
