/*
 * Moves strips of digit pictures down behind clipping windows, so that a strip's position alone
 * decides which digit is seen. start sets the reels spinning, stopOn gives each its digit and its
 * moment to slow down, and update moves them frame by frame until all rest, then calls rested.
 */
#include "activity/Reels.h"

#include <numbers>

#include "ui/CCLayerScroll.h"
#include "ui/Layout.h"

namespace {

constexpr float windowsX[] = {45, 127, 207, 289, 370};
constexpr Size window{70, 152};
constexpr float digitHeight = 154, fullTurn = 10 * digitHeight;
constexpr float spinSpeed = 2000, slowSpeed = 1500;  // points a second; the latter on average
constexpr float stopGap = 0.2f, pauseAtEnd = 0.1f;

Node* makeStrip() {
  Node* strip = make<Node>();
  for (int i = 0; i <= 10; ++i)  // 0 follows 9 once more, so that a turn ends as it begins
    place(strip, makePicture(std::string("ActivitySystem/HDN_ui_txt_01") + static_cast<char>('a' + i % 10) + ".png"),
          {window.width / 2, digitHeight * (i + 0.5f)});
  return strip;
}

}  // namespace

Reels::Reels(Callback<> rested) : rested(std::move(rested)) {
  setContentSize({windowsX[4] + window.width, window.height});
  for (size_t i = 0; i < reels.size(); ++i) {
    auto* clip = place(this, make<CCLayerClip>(), {windowsX[i], 16});
    clip->SetClip({0, 0}, {window.width, window.height});
    clip->SetScrolls({.y = true});
    reels[i].strip = place(clip, makeStrip(), {0, 0});
  }
}

bool Reels::isTurning() const {
  return std::ranges::any_of(reels, [](const Reel& reel) { return reel.state != Reel::resting; });
}

void Reels::start() {
  if (isTurning()) return;
  for (Reel& reel : reels) {
    reel.distance = digitHeight * (std::rand() % 9);
    reel.state = Reel::spinning;
  }
  scheduleUpdate();
}

void Reels::stopOn(int amount) {
  start();
  amount = std::max(amount, 0);
  // Fills from the right: 168 puts 8, 6, 1, 0, 0 on reels 4 down to 0. Reel 0 slows down first,
  // reel 4 0.8 seconds later.
  for (int i = reels.size() - 1; i >= 0; --i, amount /= 10) {
    reels[i].digit = amount % 10;
    reels[i].state = Reel::told;
    reels[i].time = stopGap * i;
  }
}

void Reels::update(float dt) {
  for (Reel& reel : reels) {
    reel.advance(dt);
    reel.strip->setPosition(0, -reel.distance);
  }
  if (isTurning()) return;
  // Comes before rested, which may start the reels again; unscheduling after it would halt them.
  unscheduleUpdate();
  rested();
}

void Reels::Reel::advance(float dt) {
  if (state == slowing) {
    time += dt;
    const float length = way / slowSpeed;
    // A quarter of a sine wave: it begins at 1500 * pi / 2, about 2356 points a second, and ends
    // at 0. Once length is over, the exact place of the digit is set, free of rounding.
    distance = time < length ? std::fmod(from + way * std::sin(time / length * std::numbers::pi_v<float> / 2), fullTurn)
                             : digit * digitHeight;
    if (time >= length + pauseAtEnd) state = resting;
  } else if (state != resting) {
    distance = std::fmod(distance + spinSpeed * dt, fullTurn);
  }
  if (state == told && (time -= dt) <= 0) {  // once round, and on to its digit
    state = slowing;
    time = 0;
    from = distance;
    // One full turn plus the way forward to the digit. From 616 (digit 4) to digit 1 that is 1540
    // + 1078 = 2618, and 616 + 2618 is 154 after two turns.
    way = fullTurn + std::fmod(digit * digitHeight - from + fullTurn, fullTurn);
  }
}

std::string Reels::describe() const {
  std::string digits;
  if (isTurning()) return digits;
  for (const Reel& reel : reels) digits += std::to_string(std::lround(-reel.strip->getPosition().y / digitHeight));
  return digits;
}
