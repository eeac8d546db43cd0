/*
 * Plays the tutorial as numbered steps over the whole screen. A tap raises step_; a replay shows
 * that step at once, while otherwise the delegate is asked and its answer, which may be another
 * step, comes in through newGuideStepResult(). The steps share the nodes that the constructor
 * builds, and show, move or fade them as needed. Delayed calls run as actions of the layer itself,
 * so each change of step can cancel them together.
 */
#include "guide/NewGuideLayer.h"

#include "engine/Modal.h"
#include "guide/GuidePanel.h"
#include "guide/Pointing.h"
#include "guide/ReadNewGuideConfig.h"
#include "ui/AnimationLayer.h"
#include "ui/BottomBar.h"
#include "ui/Buttons.h"
#include "ui/Layout.h"
#include "ui/UnaskedPopUp.h"

namespace {

constexpr Vec2 middle{240, 400};

}  // namespace

NewGuideLayer::NewGuideLayer(Weak<ProtocolNewGuideLayer> delegate, bool isReplay)
    : delegate_(std::move(delegate)), isReplay_(isReplay) {
  makeModal(this);
  hideBottomBar(this);
  holdPopUps(this);
  mask_ = place(this, makePicture("newguide/xsyd_2_02.png"), middle, maskZ);
  figure_ = place(this, makeText("5760", 16, {194, 0, 0}, bold), {420, 510}, maskZ);
  panel_ = place(this, make<GuidePanel>(), {0, 530}, panelZ);
  // A child of the panel, so GuidePanel::fadeOut(), which goes through the children, fades it as
  // well.
  nextArrow_ = place(panel_, makePicture("MainLayer/zhu_newshou_02.png"), {0, 0}, {1, 0});
  nextArrow_->setScale(0.5f);
  skipButton_ = place(this, Buttons::create(ButtonKind::red, Caption::skip, {this, [this] { end(skipped); }}), {480, 0},
                      {1, 0}, frontZ);

  Sprite* arrow = makePicture("MainLayer/Z_UI_jian_01.png");
  arrow->setFlipY(true);
  bigArrow_ = place(this, arrow, {0, 0}, frontZ);
  water_ = AnimationLayer::create(AnimationLayer::numbered("newguide/xsyd_3_%02d.png", 1, 5), 2 * tick);
  addChild(water_, frontZ);
  stage_ = place(this, make<Node>(), {0, 0}, frontZ);
  place(this, makePicture("newguide/xsyd_10.png"), {240, 780}, topZ);
  for (Node* later : std::initializer_list<Node*>{figure_, panel_, bigArrow_, water_}) later->setVisible(false);
}

// ---- From step to step

bool NewGuideLayer::touchBegan(const Touch&) {
  if (step_ != 1) skipButton_->setVisible(true);
  // step_ is still the step being left here, so this clears the stage just before the last step.
  if (step_ == lastStep - 1) stage_->removeAllChildren();  // the new general covers everything
  gotoNextStep();
  return true;
}

void NewGuideLayer::gotoNextStep() {
  // Drops what after() still has pending, or a delayed call of the old step would act on the new
  // one.
  stopAllActions();
  ++step_;
  if (isReplay_)
    initEeverStep();
  else if (delegate_)
    delegate_->newGuideStepRequest(step_);
}

void NewGuideLayer::newGuideStepResult(int step) {
  stopAllActions();
  // Keeps a step from outside within 0 and `finished`, whatever the server has stored.
  step_ = std::clamp<int>(step, 0, finished);
  initEeverStep();
}

void NewGuideLayer::end(Ending ending) {
  if (!delegate_) return;
  // Closed before the report, so that NewGuideCtr finds no open tutorial that would play the
  // ending as a step. A replay reports nothing.
  delegate_->closeNewGuideLayer();
  if (!isReplay_) delegate_->newGuideStepRequest(ending);
}

void NewGuideLayer::after(float seconds, Callback<> call) { run(act::sequence(act::delay(seconds), act::call(call))); }

// ---- What the steps share

std::string NewGuideLayer::getTipsByStep() const {
  const NewGuideConfig* row = ReadNewGuideConfig::getInstance()->getNewGuideConfigById(step_);
  // A step without a row gives an empty text.
  return row ? row->getGuideNotifText() : "";
}

void NewGuideLayer::changeBg(const char* picture) {
  if (background_) background_->removeFromParent();
  background_ = place(this, makePicture(picture), {0, 0}, {0, 0}, backgroundZ);
}

void NewGuideLayer::changeOverlay(const char* picture, float fadeSeconds) {
  if (overlay_) overlay_->removeFromParent();
  overlay_ = place(this, makePicture(picture), middle, maskZ);
  // With 0 seconds the picture stands there at once, in full.
  if (fadeSeconds == 0) return;
  overlay_->setOpacity(0);
  overlay_->run(act::fadeIn(fadeSeconds));
}

void NewGuideLayer::fadeInMask() {
  mask_->setVisible(true);
  mask_->setOpacity(0);
  mask_->run(act::fadeIn(1));
}

void NewGuideLayer::addBeautyAnimation(float delay) {
  panel_->setVisible(true);
  panel_->fadeIn(delay, tick);
  nextArrow_->setVisible(false);
  // Waits for the four fades of GuidePanel::fadeIn(), so the arrow comes when the words can be
  // read: with a delay of 1 and a tick of 0.1, after 1.4 seconds.
  after(delay + 4 * tick, [this] {
    nextArrow_->setVisible(true);
    bob(nextArrow_, {panel_->getContentSize().width - 20, 10}, {0, 10});
  });
}

void NewGuideLayer::removeBeautyAnimation() {
  panel_->fadeOut(tick);
  skipButton_->run(act::sequence(act::delay(2 * tick), act::hide()));
  // The first fade holds a full mask for two ticks, while the panel goes and until the skip button
  // hides; then it clears in four more, six in all.
  mask_->run(act::sequence(act::fadeTo(2 * tick, 255), fades(tick, {204, 153, 76, 0})));
}

void NewGuideLayer::addBigArrowAnimation(Vec2 arrow, Vec2 water) {
  bigArrow_->setVisible(true);
  bob(bigArrow_, arrow, {0, 20});
  water_->setVisible(true);
  water_->setPosition(water);
}
