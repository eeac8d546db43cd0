// The sixteen steps of the tutorial. Each changes what the one before has left on the screen.
#include "guide/GuidePanel.h"
#include "guide/NewGuideLayer.h"
#include "ui/AnimationLayer.h"
#include "ui/CommonTipBox.h"
#include "ui/Layout.h"

namespace {

constexpr const char *city = "newguide/xsyd_2_01.png", *battle = "newguide/xsyd_4_01.png",
                     *feeding = "newguide/xsyd_7_01.png", *fed = "newguide/xsyd_7_011.png",
                     *feedNow = "newguide/xsyd_8_01.png", *recruiting = "newguide/xsyd_9_01.png";

// Bits, so that a row can name several with | and initEeverStep() can test each with &: mask |
// arrow is 5.
enum Piece { mask = 1, overlay = 2, arrow = 4, panel = 8, figure = 16 };
// Marks a delay that isn't set. Zero can't do that, for step 9 points its arrow with a delay of 0.
constexpr float never = -1;

}  // namespace

// One row of the table; step n is at index n - 1. What a row leaves at its default keeps what
// earlier steps have put up, so a change in one row can alter the look of later ones.
struct NewGuideLayer::Lesson {
  int hides = 0, shows = 0;  // Pieces
  const char* background = nullptr;
  struct {
    const char* picture = nullptr;
    float fade = 0;
  } spotlight;
  struct {
    float delay = never;
    float y = 0;  // 0: where she stands
  } maid;
  struct {
    float delay = never;
    Vec2 arrow, water;
  } points;
  void (NewGuideLayer::*show)() = nullptr;
};

// clang-format off
const NewGuideLayer::Lesson NewGuideLayer::lessons[] = {
    /*  1 */ {.show = &NewGuideLayer::showWelcome},
    /*  2 */ {.maid = {1 + tick}, .show = &NewGuideLayer::showSkipButton},
    /*  3 */ {.hides = mask, .maid = {2}, .points = {2, {240, 500}, {240, 430}}, .show = &NewGuideLayer::showGate},
    /*  4 */ {.hides = mask | arrow, .background = battle, .spotlight = {"newguide/xsyd_4_02.png", 1}, .maid = {2, 200},
              .show = &NewGuideLayer::showSpoils},
    /*  5 */ {.maid = {2, 350}, .show = &NewGuideLayer::showCards},
    /*  6 */ {.hides = mask, .spotlight = {"newguide/xsyd_4_04.png", 1}, .maid = {2, 460},
              .points = {2, {70, 400}, {70, 330}}},
    /*  7 */ {.hides = mask | arrow, .background = feeding, .spotlight = {"newguide/xsyd_7_05.png", 1},
              .maid = {2, 150}, .show = &NewGuideLayer::showMaterials},
    /*  8 */ {.maid = {1, 150}, .points = {1, {150, 770}, {150, 700}}},
    /*  9 */ {.hides = panel, .background = feedNow, .spotlight = {"newguide/xsyd_4_04.png"},
              .points = {0, {60, 380}, {60, 310}}},
    /* 10 */ {.hides = mask | arrow, .shows = figure, .background = fed, .spotlight = {"newguide/xsyd_7_05.png"},
              .maid = {6 * tick, 150}, .show = &NewGuideLayer::showStrengthened},
    /* 11 */ {.hides = overlay, .shows = mask | figure, .background = fed, .maid = {tick},
              .show = &NewGuideLayer::showLetter},
    /* 12 */ {.hides = mask | panel, .spotlight = {"newguide/xsyd_7_06.png", 1}, .points = {2, {50, 140}, {50, 70}}},
    /* 13 */ {.hides = arrow | figure, .background = city, .spotlight = {"newguide/xsyd_4_05.png", 1},
              .points = {2, {240, 700}, {240, 630}}},
    /* 14 */ {.hides = arrow, .background = recruiting, .spotlight = {"newguide/xsyd_9_02.png", 1}, .maid = {2, 500},
              .points = {2, {360, 330}, {360, 250}}},
    /* 15 */ {.hides = overlay | arrow, .shows = mask, .show = &NewGuideLayer::showNewGeneral},
    /* 16 */ {.maid = {1, 500}, .show = &NewGuideLayer::showFarewell},
};
// clang-format on

void NewGuideLayer::beginStep(int step) {
  // Sets the scene for a start in the middle, as a row without a background relies on an earlier
  // one. Step 5 names none and gets battle here; step 9 gets fed first, then its row puts feedNow
  // in its place.
  changeBg(step <= 3 || step == 13 ? city : step <= 6 ? battle : step <= 12 ? fed : recruiting);
  newGuideStepResult(step);
}

// Turns the screen of the step before into that of step_. The row's own function comes last
// because it builds on what the row has prepared: showLetter(), for one, hangs a portrait on the
// background just changed.
void NewGuideLayer::initEeverStep() {
  // A step past 16, such as finished (17), closes the layer. It has no row, nor has a step below
  // 1, so both stop here.
  if (step_ > lastStep && delegate_) delegate_->closeNewGuideLayer();
  if (step_ < 1 || step_ > lastStep) return;
  const Lesson& lesson = lessons[step_ - 1];

  // Takes away what only the last step needed. Things on other nodes, like the portrait that
  // showLetter() puts on background_, are not touched.
  stage_->removeAllChildren();
  // Arrow and water share a bit and so come and go together. overlay_ starts as null, hence the
  // test in the loop.
  const std::pair<Piece, Node*> pieces[] = {{mask, mask_},   {overlay, overlay_}, {arrow, bigArrow_},
                                            {arrow, water_}, {panel, panel_},     {figure, figure_}};
  // In step 10 hides is 1 | 4 and shows is 16: mask, arrow and water go, the figure appears,
  // overlay and panel stay as they were. A piece named in both would be shown.
  for (const auto& [piece, node] : pieces)
    if (node && (lesson.hides | lesson.shows) & piece) node->setVisible(lesson.shows & piece);
  if (lesson.background) changeBg(lesson.background);
  if (lesson.spotlight.picture) changeOverlay(lesson.spotlight.picture, lesson.spotlight.fade);

  panel_->setText(getTipsByStep());
  if (lesson.maid.y > 0) panel_->setPosition(0, lesson.maid.y);
  if (lesson.maid.delay != never) addBeautyAnimation(lesson.maid.delay);
  // The call runs later, but it can hold the row by reference because the table is static.
  if (lesson.points.delay != never)
    after(lesson.points.delay, [this, &lesson] { addBigArrowAnimation(lesson.points.arrow, lesson.points.water); });
  if (lesson.show) (this->*lesson.show)();
}

// ---- What several of them are made of

namespace {

// The first size takes a tick too: on a sprite that starts at 4, {4, 2, 1} holds for one tick and
// shrinks in two. The tick is a parameter because functions outside the class can't read its
// private constant.
Action* scales(float tick, std::initializer_list<float> sizes) {
  std::vector<Action*> steps;
  for (const float size : sizes) steps.push_back(act::scaleTo(tick, size));
  return act::sequence(steps);
}

Sprite* addScaled(Node* parent, const char* picture, Vec2 position, float scale, int z = 0) {
  Sprite* sprite = place(parent, makePicture(picture), position, z);
  sprite->setScale(scale);
  return sprite;
}

Sprite* addUnseen(Node* parent, const char* picture, Vec2 position) {
  Sprite* sprite = place(parent, makePicture(picture), position);
  sprite->setOpacity(0);
  return sprite;
}

void addGlow(Node* parent, Vec2 position, float scale, float secondsATurn) {
  addScaled(parent, "SH_UI_light_01.png", position, scale)->run(act::repeatForever(act::rotateBy(secondsATurn, -360)));
}

// The general whom the story strengthens.
Sprite* addPortrait(Node* parent, Vec2 position, float scale = 1) {
  Sprite* frame = addScaled(parent, "SH_UI_05i.png", position, scale, 1);
  placeInMiddle(frame, makePicture("generals/f5001.png"));
  return frame;
}

// Pulses for as long as the node lives. The values begin and end at 255, so the loop has no jump.
void addXieArrowAnimation(Node* parent, float tick, const char* picture, Vec2 position) {
  place(parent, makePicture(picture), position)->run(act::repeatForever(fades(tick, {255, 204, 153, 204, 255})));
}

// A card jumps, flashes through its three pictures and comes down again.
void addCardAnimation(Node* parent, Vec2 position, int firstPicture, std::initializer_list<int> frames) {
  // A firstPicture of 1 gives 01 to 03, and 4 gives 04 to 06. The frames are indices into these
  // three, so they must be 0 to 2.
  const auto pictures = AnimationLayer::numbered("newguide/xsyd_6_%02d.png", firstPicture, firstPicture + 2);
  auto* card = place(parent, make<Node>(), position);
  card->addChild(makePicture(pictures[0]));
  std::vector<Action*> steps{act::moveBy(0.2f, {0, 60})};
  // Each frame lasts 0.2 seconds, so seven of them take 0.2 + 1.4 + 0.4 = 2 seconds from jump to
  // landing.
  for (const int frame : frames) {
    // The picture is copied into the call, for the local list is gone by the time it runs.
    steps.push_back(act::call([card, picture = pictures[frame]] {
      card->removeAllChildren();
      card->addChild(makePicture(picture));
    }));
    steps.push_back(act::delay(0.2f));
  }
  steps.push_back(act::moveBy(0.4f, {0, -60}));
  card->run(act::sequence(steps));
}

}  // namespace

// Sparks at one point after the other.
void NewGuideLayer::addLizi(std::initializer_list<const char*> files, std::initializer_list<Vec2> points, float delay) {
  // All files spark together at a point, and each further point waits 3 ticks more: a delay of 2
  // gives 2, 2.18 and 2.36 seconds. The calls copy file and point, since the lists need not
  // outlive this function.
  for (const Vec2 point : points) {
    for (const char* file : files)
      after(delay, [=, this] {
        ParticleSystem* sparks = place(stage_, ParticleSystem::fromFile(file), point, 2);
        if (!sparks) return;
        sparks->setBlend(Blend::additive);
        sparks->setAutoRemove(true);
      });
    delay += 3 * tick;
  }
}

// ---- Step by step

void NewGuideLayer::showWelcome() {
  // showSkipButton() brings it back in step 2. Until then the way out is the box's exit button,
  // which ends the tutorial as declined.
  skipButton_->setVisible(false);
  auto* box = make<CommonTipBox>();
  box->setTip(getTipsByStep());
  box->setMidBtn(ButtonKind::green, Caption::activate, {this, &NewGuideLayer::gotoNextStep});
  box->setHasExitBtn(true);
  box->setDelegate(this);
  box->initUI();
  addChild(box, topZ);
}

void NewGuideLayer::showSkipButton() {
  after(1 + 5 * tick, [this] { skipButton_->setVisible(true); });
}

void NewGuideLayer::showGate() {
  changeOverlay("newguide/xsyd_2_02.png", 0);
  overlay_->run(act::sequence(act::delay(1), act::call([this] { changeOverlay("newguide/xsyd_2_03.png", 0); })));
}

void NewGuideLayer::showSpoils() { addLizi({"newguide/lz_xsyd03_1.plist"}, {{115, 170}, {240, 170}, {355, 170}}, 2); }

void NewGuideLayer::showCards() {
  fadeInMask();
  after(2, [this] { addScaled(stage_, "newguide/xsyd_5_01.png", {320, 100}, 4)->run(scales(tick, {4, 2, 1})); });
  // This card takes 2 seconds and the next one 1.8: they start at 2.12 and 2.18 but land at 4.12
  // and 3.98.
  after(2 + 2 * tick, [this] { addCardAnimation(stage_, {100, 150}, 1, {0, 0, 1, 0, 2, 1, 0}); });
  after(2 + 3 * tick, [this] { addCardAnimation(stage_, {240, 210}, 4, {0, 1, 0, 2, 1, 0}); });
  after(2 + 6 * tick, [this] {
    addGlow(stage_, {380, 270}, 0.5f, 2 * tick);
    addScaled(stage_, "newguide/xsyd_6_07.png", {380, 270}, 0.25f)
        ->run(scales(tick, {0.25f, 0.5f, 1, 1.2f, 1, 1.2f, 1}));
  });
}

void NewGuideLayer::showMaterials() {
  after(2 + 2 * tick, [this] { addXieArrowAnimation(stage_, tick, "newguide/xsyd_7_03.png", {150, 550}); });
  addLizi({"newguide/lz_xsyd06_1.plist"}, {{110, 438}, {210, 438}, {390, 438}}, 2 + tick);
}

void NewGuideLayer::showStrengthened() {
  constexpr Vec2 head{150, 675};
  after(tick, [=, this] { addPortrait(stage_, head)->run(scales(tick, {3, 2, 1.3f, 1, 0.9f})); });
  after(4 * tick, [=, this] {
    Sprite* ring = place(stage_, makePicture("find/ymsj_tx_4_01.png"), head);
    // Both actions run at once: the ring grows for 8 ticks, and its fade begins after 6 and ends
    // after 9.
    ring->run(scales(tick, {1, 1.2f, 1.4f, 1.6f, 1.8f, 2, 2.2f, 2.4f}));
    ring->run(act::sequence(act::delay(6 * tick), fades(tick, {153, 76, 0})));
  });
  after(5 * tick, [this] {
    addPortrait(stage_, {110, 438}, 0.7f);
    place(stage_, makePicture("newguide/xsyd_7_07.png"), {390, 438}, 1);
    addXieArrowAnimation(stage_, tick, "newguide/xsyd_7_04.png", {120, 550});
    addXieArrowAnimation(stage_, tick, "newguide/xsyd_7_03.png", {150, 550});
    addXieArrowAnimation(stage_, tick, "newguide/xsyd_8_03.png", {225, 433});
    Sprite* gain = addUnseen(stage_, "newguide/xsyd_8_04.png", {380, 580});
    // It rises for 16 ticks while the fades take 4 + 11 + 5 = 20, so it hangs still for its last
    // 4.
    gain->run(act::moveTo(16 * tick, {380, 600}));
    gain->run(act::sequence(fades(tick, {51, 102, 153, 204}), act::fadeTo(11 * tick, 255),
                            fades(tick, {204, 153, 102, 51, 0})));
    // The figure isn't on the stage: the row has to make it visible first, and it stays until row
    // 13 hides it. This sequence leaves it at size 1 and an opacity of 153.
    figure_->run(act::sequence(act::scaleTo(tick, 2.5f), act::scaleTo(5 * tick, 3.75f), act::fadeTo(tick, 153),
                               act::scaleTo(tick, 1)));
  });
  addLizi({"newguide/lz_xsyd_01.plist", "newguide/lz_xsyd_02.plist", "newguide/lz_xsyd_03.plist"},
          {{110, 438}, {210, 438}, {390, 438}}, 5 * tick);
}

void NewGuideLayer::showLetter() {
  // On the background rather than the stage, because step 12 clears the stage but sets no new
  // background.
  addPortrait(background_, {150, 673});
  after(12 * tick, [this] {
    addGlow(stage_, {240, 500}, 1, 4);
    addUnseen(stage_, "props/D_jujianshu_01.png", {240, 500})
        ->run(act::sequence(fades(tick, {51, 102, 153, 204}), act::fadeTo(10 * tick, 255)));
    addUnseen(stage_, "newguide/xsyd_8_05.png", {240, 430})
        ->run(act::sequence(fades(tick, {51, 102, 153, 204}), act::fadeOut(13 * tick), act::fadeTo(tick, 255)));
  });
}

// His card turns over; he stands in the light for a moment.
void NewGuideLayer::showNewGeneral() {
  // Static, because endBlank runs after this function has returned and captures only this.
  static constexpr Vec2 spot{240, 510};
  static constexpr std::pair<const char*, float> lights[] = {{"MainLayer/zxplist/cicle14.plist", 1.5f},
                                                             {"MainLayer/zxplist/12.plist", 1},
                                                             {"MainLayer/zxplist/13.plist", 2},
                                                             {"MainLayer/zxplist/16.plist", 1.5f},
                                                             {"MainLayer/zxplist/17.plist", 1.5f}};
  // Added from back to front, so that the general stands before the lights. A light that can't be
  // loaded is left out.
  const auto endBlank = [this] {
    place(stage_, makePicture("Pattern/BAO_bg.png"), {0, 0}, {0, 0});
    place(stage_, makePicture("Pattern/BAO_bg_01.png"), spot);
    for (const auto& [file, scale] : lights)
      if (Node* light = place(stage_, ParticleSystem::fromFile(file), spot)) light->setScale(scale);
    place(stage_, makePicture("generals/h1026.png"), spot);
  };
  place(stage_, makePicture("Shop/S_UI_obj_06b.png"), spot)
      ->run(act::sequence(act::spawn(act::turnCard(0.75f, 0, -540), act::scaleTo(0.75f, 1.5f)), act::hide(),
                          act::call(endBlank)));
  // The scene, up since 0.75 seconds, has then stood for 1.75. Only the stage is emptied; the mask
  // from row 15 remains.
  after(2.5f, [this] { stage_->removeAllChildren(); });
}

void NewGuideLayer::showFarewell() {
  fadeInMask();
  after(1 + 11 * tick, [this] {
    // finished is 17, one past lastStep, the value on which initEeverStep() closes the layer.
    place(stage_, Buttons::create(ButtonKind::red, Caption::tutorialDone, {this, [this] { end(finished); }}),
          {240, 400});
  });
  after(1 + 13 * tick, [this] { skipButton_->setVisible(false); });
}
