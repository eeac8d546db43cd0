/*
 * Shows the title page and decides when the login may go on. With the cartoon, timed actions run
 * side by side: strips drift, the emblem and its rings grow, a flourish plays, and the emblem's
 * last action calls reSet, which makes the prompt and turns touches on. A tap then hides the
 * prompt and calls goOn_. Without the cartoon, or without waiting, goOn_ is called directly.
 */
#include "login/SplashController.h"

#include "app/MusicManager.h"
#include "app/Session.h"
#include "bridge/JavaBridge.h"
#include "ui/AnimationLayer.h"

namespace {

// From the back to the front; points each tenth of a second.
constexpr struct {
  const char* picture;
  float y, speed;
} stripKinds[] = {{"TitelPage/fmbg_4.png", 188, -1},
                  {"TitelPage/fmbg_3.png", 98, 2},
                  {"TitelPage/fmbg_2.png", 20, -3},
                  {"TitelPage/fmbg_1.png", 0, 4}};
constexpr float screenWidth = 480;

constexpr Vec2 emblemPlace{240, 274};
constexpr float emblemDelay = 1.2f, riseStep = 0.2f, lastWait = 1;

// The waves bend what is on the screen, without regard to the scene's scale.
void ripple(Node* emblem) {
  constexpr float seconds = 4000, radius = 1000, amplitude = 14;
  constexpr int waves = 4000, columns = 12, rows = 10;
  emblem->setScale(VarnelScreenScaleX, VarnelScreenScaleY);
  emblem->setPosition(VarnelScreenScaleX * emblemPlace.x + VarnelScreenGamePosX,
                      VarnelScreenScaleY * emblemPlace.y + VarnelScreenGamePosY);
  const Size window = Director::get().winSize();
  emblem->run(act::ripple(seconds, {window.width / 2, window.height / 2}, radius, waves, amplitude * VarnelScreenScaleY,
                          columns, rows));
}

}  // namespace

SplashController::SplashController(Callback<> goOn, bool waitsForTap)
    : goOn_(std::move(goOn)), title_(place(this, makePicture("TitelPage/fmbg.png"), {0, 0})) {
  place(title_, makeText("Ver:" + tqGetVersionName(), 18, getVernumbColor()), {16, 16}, {0, 0}, 1);
  if (getFmAnimiSwitch()) PlayCarToon(waitsForTap ? Callback<>{this, &SplashController::reSet} : Callback<>{});
  // This runs inside the constructor, so goOn_ must not count on its owner already holding a
  // pointer to this page.
  if (!getFmAnimiSwitch() || !waitsForTap) goOn_();
  // The exchange sets the flag and yields its old value, so only the first title page starts the
  // music and later ones return here.
  if (std::exchange(havePlayMusicInAnim, true)) return;
  MusicManager::getInstance()->initMusicManager();
  MusicManager::getInstance()->play(musicLogin, 0);
}

void SplashController::PlayCarToon(Callback<> over) {
  addStrips();
  placePicture(title_, {"TitelPage/logo.png", {240, 542}, {0.5f, 0}});
  placePicture(title_, {"TitelPage/partner.png", {382, 10}, {0, 0}});
  place(title_, ParticleSystem::fromFile("TitelPage/view/lz_fmtx1_01.plist"), {240, 400});
  // One ring is added before the emblem and one after it, so that the first is drawn behind it and
  // the other in front.
  rings_ = {addEmblem("TitelPage/zy_02.png", act::callWith(ripple))};
  // The wait follows the rise, so the callback comes after 1.2 + 0.2 + 0.2 + 1 = 2.6 seconds.
  addEmblem("TitelPage/zy.png", act::sequence(act::delay(lastWait), act::call(std::move(over))));
  rings_.push_back(addEmblem("TitelPage/zy_03.png", act::callWith(ripple)));
  place(title_, ParticleSystem::fromFile("TitelPage/view/lz_fmtx1_02.plist"), {240, 800});
  run(act::sequence(act::delay(emblemDelay), act::call({this, &SplashController::addFlourish})));
}

void SplashController::addStrips() {
  for (const auto& [picture, y, speed] : stripKinds) {
    Sprite *first = place(title_, makePicture(picture), {0, y}, {0, 0}),
           *second = place(title_, makePicture(picture), {0, y}, {0, 0});
    // A strip that moves right starts with its right end at the screen's right end: a picture 960
    // wide starts at 480 - 960 = -480.
    if (speed > 0) first->setPosition(screenWidth - first->getContentSize().width, y);
    strips_.push_back({first, second, speed});
  }
  schedule(&SplashController::cartoonCallBack, 0.1f);
  // The second copy still lies on top of the first; this call sets it beside it without waiting
  // for the timer.
  cartoonCallBack();
}

// Keeps the first copy's x between -width and 0 and hangs the second on its right end, so the pair
// has no gap while a picture is at least as wide as the screen. At width 960 and speed 2, x = 0
// becomes 2 and wraps to -958, which looks the same.
void SplashController::cartoonCallBack(float) {
  for (const auto& [first, second, speed] : strips_) {
    const float width = first->getContentSize().width;
    const auto [x, y] = first->getPosition() + Vec2{speed, 0};
    first->setPosition(x < -width ? x + width : x > 0 ? x - width : x, y);
    second->setPosition(first->getPosition().x + width, y);
  }
}

Sprite* SplashController::addEmblem(const char* picture, Action* onceRisen) {
  Sprite* emblem = place(title_, makePicture(picture), emblemPlace);
  // Starts almost invisibly small and grows in two steps, to 0.4 and then to full size.
  emblem->setScale(0.01f);
  emblem->run(
      act::sequence(act::delay(emblemDelay), act::scaleTo(riseStep, 0.4f), act::scaleTo(riseStep, 1), onceRisen));
  return emblem;
}

void SplashController::addFlourish() {
  auto* flourish =
      AnimationLayer::create(AnimationLayer::numbered("TitelPage/fm_tx1_%02d.png", 1, 4), 0.05f, {0, 0}, {0, 0});
  flourish->setIsCircle(false);
  title_->addChild(flourish, 3);
}

// --- The tap

void SplashController::reSet() {
  if (!prompt_) {
    prompt_ = place(title_, makePicture("TitelPage/fm_bt_03.png"), {240, 30}, {0.5f, 0});
    prompt_->run(act::repeatForever(act::sequence(act::fadeIn(0.8f), act::delay(0.2f), act::fadeOut(0.8f))));
    // Touches are turned on only once prompt_ exists, because touchBegan uses it unchecked.
    setTouchEnabled(true);
  }
  showPrompt(true);
}

// Without the rings, which would look out below the login's windows.
void SplashController::showPrompt(bool shown) {
  prompt_->setVisible(shown);
  for (Node* ring : rings_) ring->setVisible(shown);
}

bool SplashController::touchBegan(const Touch&) {
  if (prompt_->isVisible()) {
    // Hidden before goOn_ is called: a second tap then does nothing, and a reSet from within goOn_
    // is not undone here.
    showPrompt(false);
    goOn_();
  }
  return true;
}
