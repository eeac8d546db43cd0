/*
 * Shows a value as a fill cropped to its left part over a background, with figures on top. setNumb
 * sets text and width at once; setPercent changes only the width and may leave it to update to
 * widen the fill frame by frame up to target_.
 */
#include "ui/NumberInfoBar.h"

#include "ui/Layout.h"

namespace {

constexpr float growth = 200;  // points a second
constexpr float textMargin = 4;
constexpr Color outline{24, 12, 4};  // the fill is as light as the figures

}  // namespace

NumberInfoBar* NumberInfoBar::create(int cur, int max, const std::string& fill, const std::string& background) {
  return make<NumberInfoBar>(cur, max, makePicture(fill), makePicture(background));
}

// fullWidth_ is taken before setNumb crops the fill, since cropping changes the size it is read
// from.
NumberInfoBar::NumberInfoBar(int cur, int max, Sprite* fill, Sprite* background)
    : fill_(fill),
      label_(makeText("", 12, {255, 255, 255}, bold)),
      fullWidth_(std::trunc(fill->getContentSize().width)) {
  const Size size = background->getContentSize();
  setContentSize(size);
  place(this, background, {0, 0}, {0, 0});
  place(this, fill_, {(size.width - fullWidth_) / 2, size.height / 2}, {0, 0.5f});
  place(this, label_, {size.width / 2, size.height / 2});
  label_->setOutline(outline, 1.5f);
  setNumb(cur, max);
}

void NumberInfoBar::setNumb(int cur, int max) {
  cur = std::max(cur, 0), max = std::max(max, 0);
  label_->setString(max > 0 ? fraction(cur, max) : std::to_string(cur));
  fitWidth(label_, getContentSize().width - textMargin);
  // For 42 of 60, a fill 200 wide is cropped to 140. A value above the maximum stops at the full
  // width.
  fillTo(max > 0 ? fullWidth_ * std::min(cur, max) / max : fullWidth_);
}

void NumberInfoBar::setPercent(int percent) {
  target_ = std::trunc(fullWidth_ * std::clamp(percent, 0, 100) / 100);
  if (target_ - fill_->getContentSize().width < 1)
    fillTo(target_);
  else
    scheduleUpdate();
}

void NumberInfoBar::update(float dt) {
  const float width = fill_->getContentSize().width + growth * dt;
  if (width < target_)
    fill_->setTextureRect({0, 0, width, fill_->getContentSize().height});
  else
    fillTo(target_);
}

// Ends any growth under way, so that update can't carry on towards an older target_.
void NumberInfoBar::fillTo(float width) {
  unscheduleUpdate();
  fill_->setTextureRect({0, 0, std::trunc(width), fill_->getContentSize().height});
}
