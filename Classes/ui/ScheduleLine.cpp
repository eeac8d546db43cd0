/*
 * Lays out a bar from two caps and a stretched middle, with a coloured fill above them.
 * SetScheduleLen crops the caps and scales the middle; SetPercent then measures the fill by that
 * scaled middle. So the length comes first, and after a new length the percentage must be set
 * again.
 */
#include "ui/ScheduleLine.h"

#include "ui/Layout.h"

namespace {

constexpr int rims = 4, longest = 150;  // the length with the rims of both caps
constexpr float overlap = 3;            // of the middle with the left cap

// Shows a part of a cap, where it would be in the whole one.
void showPart(Sprite* cap, const Rect& whole, float x, float width, float left) {
  Rect part = whole;
  // A flipped cap shows its texture mirrored, so x counts from the other side: of a cap 20 wide,
  // the part at 12 with width 8 is read from 0.
  part.x += cap->isFlipX() ? whole.width - x - width : x;
  part.width = width;
  cap->setTextureRect(part);
  cap->setPosition(left + x, 0);
}

}  // namespace

bool ScheduleLine::initWithSprites(Sprite* leftCap, Sprite* middle, Sprite* rightCap, int inset) {
  inset_ = inset;
  left_ = place(this, leftCap, {0, 0}, {0, 0});
  middle_ = place(this, middle, {0, 0}, {0, 0});
  right_ = place(this, rightCap, {leftCap->getContentSize().width, 0}, {0, 0});
  fill_ = place(this, make<ColorLayer>(Color4{}, Size{}), {0, 0}, 1);
  shade_ = place(fill_, make<ColorLayer>(Color4{}, Size{}), {0, 0});
  light_ = place(fill_, make<ColorLayer>(Color4{}, Size{}), {0, 0});
  leftCap_ = left_->getTextureRect(), rightCap_ = right_->getTextureRect();
  middle_->setVisible(false);
  return true;
}

void ScheduleLine::SetScheduleLen(int length) {
  const float cap = leftCap_.width;
  // A length of 112 gives 116, while 147 gives 0 and hides the bar.
  const int whole = length <= longest - rims ? length + rims : 0;
  setVisible(whole > 1);
  if (whole <= 1) return;

  setContentSize({static_cast<float>(length), leftCap_.height});
  const bool isLong = whole > 2 * cap - 2;
  middle_->setVisible(isLong);
  if (isLong) {
    const float stretch = std::trunc(whole - 2 * cap);
    // The middle reaches 2 under the right cap to hide the seam. With caps of 20 and a whole of
    // 116, it runs from 17 to 95 and the right cap starts at 93.
    middle_->setScaleX((stretch > 1 ? stretch + 2 : 4) / std::max(1.f, middle_->getContentSize().width));
    middle_->setPosition(cap - overlap, 0);
    showPart(left_, leftCap_, 0, cap, 0);
    showPart(right_, rightCap_, 0, cap, cap + stretch - overlap);
  } else {  // the caps meet in the middle
    const float half = static_cast<float>(whole / 2);
    // The extra 1.9 closes the gap of an odd length: at 31 the right half starts at 16 and the
    // left part ends at 16.45.
    showPart(left_, leftCap_, 0, (whole + 1.9f) / 2, 0);
    showPart(right_, rightCap_, cap - half, half, whole - cap);
  }
}

void ScheduleLine::SetPercent(float fraction, Color4 color) {
  if (fraction > 1) return;
  const Size middle{middle_->getContentSize().width * middle_->getScaleX(), middle_->getContentSize().height};
  const Size fill{middle.width * std::max(fraction, 0.f), middle.height - 2 * inset_};
  fill_->reset(color, fill);
  fill_->setPosition(leftCap_.width - overlap, inset_);
  shade_->reset({0, 40, 10, 110}, {fill.width, fill.height * 0.4f});
  light_->reset({255, 255, 255, 110}, {fill.width, fill.height * 0.25f});
  light_->setPosition(0, fill.height * 0.65f);
}
