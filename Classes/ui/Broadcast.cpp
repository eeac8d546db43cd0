/*
 * Builds two kinds of announcement: a fixed line of text cut at a window, and a panel that slides
 * with its whole layer. Entering the stage starts the slide down with a sound; slideUp moves the
 * layer out again but leaves it in its parent.
 */
#include "ui/Broadcast.h"

#include "app/MusicManager.h"
#include "ui/CCLayerScroll.h"
#include "ui/Layout.h"

// --- The line

Broadcast::Broadcast() {
  setContentSize({363, 32});
  place(this, MBasicLayer::create(FrameStyle::wood, 363, 32), {0, 0}, {0, 0});
  auto* window = place(this, make<CCLayerClip>(), {16, 2});
  window->SetClip({0, 0}, {331, 28});
  text_ = place(window, makeText(".....BroadCast info.....", 20, {82, 37, 10}), {165.5f, 14});
}

// --- The panel

static constexpr float shownHeight = 60, slideTime = 0.6f;

bool NotifTopLayer::init() {
  setContentSize(Size(VarnelScreenWidth, VarnelScreenHeight));
  setTouchPriority(Menu::defaultPriority - 1);
  setTouchEnabled(true);
  // The panel is 100 high but begins 60 below the top edge, so 40 of it stay above the screen.
  panel_ = place(this, MBasicLayer::create(FrameStyle::wood, VarnelScreenWidth, 100),
                 {0, VarnelScreenHeight - shownHeight}, {0, 0});
  initContains();
  return true;
}

void NotifTopLayer::onEnter() {
  Layer::onEnter();
  slideDown();
}

void NotifTopLayer::slideDown() {
  MusicManager::getInstance()->play(soundError, 1);
  setPosition(0, VarnelScreenHeight);
  run(act::moveTo(slideTime, {0, 0}));
}

void NotifTopLayer::slideUp() {
  MusicManager::getInstance()->play(soundButton, 1);
  run(act::moveTo(slideTime, Vec2(0, VarnelScreenHeight)));
}

bool NotifTopLayer::touchBegan(const Touch& touch) {
  // Measured in the parent's space, so the strip stays put while the layer slides.
  return getParent()->toLocal(touch.position).y >= VarnelScreenHeight - shownHeight;
}
