/*
 * Draws a bar from a cap, a stretch of repeated tube and the cap mirrored, and shows a percentage
 * by scaling one fill sprite sideways. The constructor fixes the width that a full bar has; later
 * changes only rescale the fill. The figures are a separate label that only createWithNumb adds,
 * so showing a new value takes both setNumb and setPercent.
 */
#include "ui/HeroBlood.h"

#include "data/Numbers.h"
#include "ui/Layout.h"

namespace {

constexpr const char* fills[] = {"MainLayer/SH_UI_obj_06a.png", "MainLayer/SH_UI_obj_06b.png",
                                 "MainLayer/SH_UI_obj_06c.png", "MainLayer/SH_UI_obj_07.png"};
constexpr const char* tube = "MainLayer/ce/SH_UI_obj_05a.png";  // repeated between the caps
constexpr Color outline{24, 12, 4};                             // the fill is as light as the figures

// Multiplying in 64 bits keeps a large cur from overflowing. It rounds down: 1 of 3 gives 33.
int percentOf(int cur, int max) { return max > 0 ? clampToInt(int64_t{std::max(cur, 0)} * 100 / max) : 0; }

}  // namespace

HeroBlood* HeroBlood::create(int width, int percent, int type) { return make<HeroBlood>(width, percent, type); }

HeroBlood* HeroBlood::createWithNumb(int type, int width, int cur, int max, Color textColor) {
  HeroBlood* bar = create(width, percentOf(cur, max), type);
  const Size size = bar->getContentSize();
  bar->label_ = place(bar, makeText(fraction(cur, max), 14, textColor), {size.width / 2, size.height / 2}, 1);
  bar->label_->setOutline(outline, 1.5f);
  fitWidth(bar->label_, size.width);
  return bar;
}

HeroBlood::HeroBlood(int width, int percent, int type) {
  setAnchorIgnored(false);
  Sprite* left = makePicture("SH_UI_obj_05.png");
  Sprite* right = makePicture("SH_UI_obj_05.png");
  right->setFlipX(true);
  const Size cap = left->getContentSize();
  setContentSize({static_cast<float>(width), cap.height});
  // With caps 10 wide, a bar of 80 leaves 60 for the fill.
  fullWidth_ = std::max(0.f, std::trunc(width - 2 * cap.width));
  place(this, left, {0, 0}, {0, 0});
  place(this, right, {width - cap.width, 0}, {0, 0});
  if (Sprite* middle = place(this, makePicture(tube), {cap.width, 0}, {0, 0})) {
    if (Texture* texture = middle->getTexture()) texture->setWrap(Texture::Wrap::repeat, Texture::Wrap::clamp);
    middle->setTextureRect({0, 0, fullWidth_, cap.height});
  }
  fill_ = place(this, makePicture(fills[type >= 0 && type < 4 ? type : 0]), {cap.width, cap.height / 2}, {0, 0.5f});
  setPercent(percent);
}

void HeroBlood::setNumb(int cur, int max) {
  if (!label_) return;
  label_->setString(fraction(std::max(cur, 0), std::max(max, 0)));
  fitWidth(label_, getContentSize().width);
}

void HeroBlood::setPercent(int cur, int max, float seconds) { setPercent(percentOf(cur, max), seconds); }

void HeroBlood::setPercent(int percent, float seconds) {
  const float width = fill_->getContentSize().width;
  // Half of a fullWidth_ of 60 with a picture 20 wide: 60 * 50 / 100 / 20 = 1.5.
  const float scale = width > 0 ? fullWidth_ * std::clamp(percent, 0, 100) / 100 / width : 0;
  // A move still under way would go on overwriting the new scale.
  fill_->stopAllActions();
  if (seconds <= 0) return fill_->setScaleX(scale);
  fill_->run(act::scaleTo(seconds, scale, 1));
}
