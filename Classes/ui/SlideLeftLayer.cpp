/*
 * Supplies a panel that slides across the screen and a notice that pops open. The panel builds its
 * ground first and lets derived classes fill it through two hooks; entering the scene starts the
 * slide in, and slideOff ends with the panel removing itself.
 */
#include "ui/SlideLeftLayer.h"

#include "app/MusicManager.h"
#include "ui/Layout.h"
#include "ui/OwnCCMenu.h"

static constexpr Color4 light{223, 247, 244, 255};

// --- The side panel

bool SlideLeftLayer::init() {
  const Size screen(VarnelScreenWidth, VarnelScreenHeight);
  setContentSize(screen);
  // The slide swings to -5, and the 5 extra points keep the screen's right edge covered then.
  const Size size{Width + 5.f, screen.height};  // it swings a little
  auto* ground = place(this, make<ColorLayer>(light, size), {screen.width - Width, 0});
  place(ground, make<ColorLayer>(Color4{0, 0, 0, 120}, Size{10, screen.height}), {-10, 0});
  container_ = place(ground, make<Layer>(), {50, 0});
  container_->setContentSize({509, screen.height});
  initTheContainer();
  categories_ = place(ground, OwnCCMenu::menuWithItems({}), {25, screen.height / 2});
  initTheCategory();
  // After the hook, since only then are there items to line up.
  categories_->alignVertically(10);
  return true;
}

void SlideLeftLayer::onEnter() {
  CommonTouchLayer::onEnter();
  slideOn();
}

void SlideLeftLayer::slideOn() {
  MusicManager::getInstance()->play(soundUnfold, 1);
  setPosition(VarnelScreenWidth, 0);
  run(act::sequence(act::moveTo(0.35f, {-5, 0}), act::moveTo(0.15f, {3, 0}), act::moveTo(0.15f, {-2, 0}),
                    act::moveTo(0.1f, {0, 0})));
}

void SlideLeftLayer::slideOff() {
  MusicManager::getInstance()->play(soundUnfold, 1);
  // Ends a slide in that is still running, which would pull against this one.
  stopAllActions();
  const Vec2 outside(VarnelScreenWidth, 0);
  run(act::sequence(act::moveTo(0.3f, outside), act::removeSelf()));
}

// --- The notice

void NoticeLayer::SetNoticeSize(float width, float height) {
  // A new size replaces the old ground instead of adding a second.
  if (ground_) ground_->removeFromParent();
  ground_ = make<ColorLayer>(light, Size{std::max(width, 100.f), std::min(height, 450.f) - 12});
  // Below the contents, which may have been added earlier.
  addChild(ground_, -1);
}

void NoticeLayer::animShow() {
  ground_->setScale(0);
  ground_->run(act::sequence(act::scaleTo(0.2f, 1), act::scaleTo(0.08f, 0.96f), act::scaleTo(0.08f, 1.02f),
                             act::scaleTo(0.08f, 1)));
}

void NoticeLayer::touchEnded(const Touch& touch) {
  if (!ground_ || !ground_->contains(touch.position)) closed_();
}
